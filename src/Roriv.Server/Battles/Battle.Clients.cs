using System.Net;
using System.Security.Cryptography;
using System.Text;
using Roriv.Server.Battles.Clients;

namespace Roriv.Server.Battles;

// Who is connected to a battle, what they may ask, and what they are sent.
public sealed partial class Battle
{
    /// <summary>After the end: first the flag in the snapshots, then "wait for result", then the result.</summary>
    private const double WaitFrameDelay = 0.5, ResultDelay = 3;

    /// <summary>The closing frames are never acknowledged, so they are repeated.</summary>
    private const double RepeatSeconds = 0.5;

    /// <summary>A client that says nothing for this long is sent nothing until it is heard again.</summary>
    private const double GoneSeconds = 5;

    /// <summary>After a gap like this, a client may have missed where his hero was put.</summary>
    private const double GapSeconds = 1;

    /// <summary>A join from the same endpoint after this much silence is a new start, not a late repeat.</summary>
    private const double RestartSeconds = 2;

    private readonly SendDatagram send;
    private readonly List<SeatKey> viewers = [];
    private readonly List<BattleClient> clients = [];
    private ushort snapshots;
    private double repeatedAt;

    /// <summary>Nobody comes for the result any more. Who has it and who lost his line just before it are equally silent.</summary>
    internal bool IsFinished => Age - endedAt > LongestAbsence;

    /// <summary>Nobody sees the field any more.</summary>
    private bool IsStill => Age - endedAt > ResultDelay + 1;

    /// <summary>
    /// Lets the holder of this key watch, in place of any earlier key of his. The caller has checked that he may.
    /// </summary>
    public void AddViewer(SeatKey key)
    {
        viewers.RemoveAll(viewer => viewer.PlayerId == key.PlayerId);
        viewers.Add(key);
    }

    internal BattleClient? ClientAt(EndPoint address) => clients.Find(client => client.Address.Equals(address));

    internal void Forget(BattleClient client) => clients.Remove(client);

    /// <summary>Answers a join request, if its key is one of this battle's, and returns the client who asked.</summary>
    internal BattleClient? Join(EndPoint from, JoinRequest request)
    {
        var isViewer = request.ViewerPid is not null;
        var seat = isViewer ? null : seats.Find(seat => Opens(seat.Hero.Seat.Key!, request));
        if ((isViewer ? viewers.Find(viewer => Opens(viewer, request)) : seat?.Hero.Seat.Key) is not { } key)
            return null;

        var client = clients.Find(client => client.Key == key);
        var isKnown = client is not null && client.Address.Equals(from);
        if (request.Part == 0 && (!isKnown || client!.Silence > RestartSeconds))
        {
            clients.RemoveAll(old => old.Key == key || old.Address.Equals(from));
            clients.Add(client = new BattleClient(this, from, key, seat, Reports.Join(World, Setup.Mode, seats), send));
        }
        else if (!isKnown)
        {
            return null;
        }

        client!.HeardAt = Age;
        client.SendJoinPart(request.Part);
        return client;
    }

    internal void Take(BattleClient client, InputDatagram input)
    {
        if (client.Seat is not { IsKicked: false } seat)
            return;

        if (!client.IsPlaying || seat.Silence(Age) > GapSeconds)
            client.CatchUp();
        client.HasJoined = client.IsPlaying = true;
        if (Setup.Mode == GameMode.Try && input.pressedButton == PressedButton.ExitTryMode)
        {
            World.Referee.End(winner: null);
            client.Send(FrameType.EndTutorialBattle, new TutorialEndFrame(IsWin: false));
        }

        seat.Take(input, Age);
        if (client.HasCaughtUp())
            seat.Hero.Motion.Resend();
        Broadcast(withSnapshot: false);
    }

    /// <summary>Sends everyone away, after a failure that the battle cannot go on from.</summary>
    internal void Abort() =>
        clients.ForEach(client => client.Send(FrameType.Restart, new RestartFrame(RestartReason.Disconnect)));

    private static bool Opens(SeatKey key, JoinRequest request) => key.PlayerId == request.PlayerId
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(key.GameId), Encoding.UTF8.GetBytes(request.GameId));

    private void Broadcast(bool withSnapshot)
    {
        StatusFrame? snapshot = null;
        var repeats = Age - repeatedAt >= RepeatSeconds;
        repeatedAt = repeats ? Age : repeatedAt;
        foreach (var client in clients)
        {
            if (client.Silence > GoneSeconds)
                continue;

            if (repeats)
                SendFarewell(client);
            if (!client.HasJoined || client.Seat is { IsKicked: true } || IsStill)
                continue;

            client.SendEvents(repeat: withSnapshot);
            client.SendMovement();
            if (withSnapshot)
                client.SendSnapshot(snapshot ??= Reports.Snapshot(World, ++snapshots));
        }

        foreach (var fighter in World.Fighters)
            fighter.Motion.MarkSent();
    }

    private void SendFarewell(BattleClient client)
    {
        if (client.Seat is { IsKicked: true })
            client.Send(FrameType.Restart, new RestartFrame(RestartReason.AFK));
        else if (IsOver && IsPractice)
            client.Send(FrameType.EndTutorialBattle, new TutorialEndFrame(IsWin: World.Referee.Winner == 0));
        else if (Age - endedAt >= ResultDelay)
            client.Send(FrameType.Result, Reports.Result(client.Seat?.Hero.Pid, Outcome!, rewards!));
        else if (Age - endedAt >= WaitFrameDelay)
            client.Send(FrameType.WaitForResult);
    }
}
