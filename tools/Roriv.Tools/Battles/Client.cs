using System.Net;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Battles;

/// <summary>A person's client. It joins, acknowledges, and reads every frame as the game does.</summary>
internal sealed class Client
{
    private const float LongestCountdown = 15;

    private readonly Bout bout;
    private readonly HeroFighter hero;
    private readonly FrameSplitter splitter;
    private readonly Mirror mirror;
    private readonly Strides strides;
    private readonly Wire outgoing = new();
    private readonly List<byte> joinData = [];
    private JoinAnswer? answer;
    private byte part;
    private ushort tick;
    private uint lastEventId;
    private float lastTime;
    private MovementEvent? ownMove;

    public Client(Bout bout, HeroFighter hero)
    {
        (this.bout, this.hero) = (bout, hero);
        Address = bout.NextAddress();
        mirror = new Mirror(hero.Team == 1 && hero.World.Rules.Mirrored, hero.World.Map.Width);
        strides = new Strides(hero, mirror);
        splitter = new FrameSplitter(Read, error => throw error);
    }

    public IPEndPoint Address { get; }
    public bool HasJoined => answer is not null;
    public ResultFrame? Result { get; private set; }

    /// <summary>They run from 1 to 65535 and then start again.</summary>
    public ushort NextTick() => tick = (ushort)(tick % ushort.MaxValue + 1);

    public void AskToJoin()
    {
        var key = hero.Seat.Key!;
        bout.Send(Address, ClientDatagrams.Join(outgoing, new JoinRequest(key.PlayerId, key.GameId, part)));
    }

    public void Acknowledge(uint? eventId) => bout.Send(Address, ClientDatagrams.Acknowledge(outgoing, eventId ?? lastEventId));

    public void Send(InputDatagram input)
    {
        var mayWalk = hero.CanWalk && !hero.Motion.IsDisplaced;
        ownMove = null;
        bout.Send(Address, ClientDatagrams.Input(outgoing, input));
        if (mayWalk && ownMove is { } move && move.sample == MovementEvent.NumberOf(input.tick))
            strides.Compare(input.velocity.Direction(), move);
    }

    public void Receive(byte[] datagram) => splitter.Feed(datagram);

    private void Read(FrameType type, ReadOnlyMemory<byte> body)
    {
        var wire = new Wire(body) { Mirror = mirror, MapHeight = hero.World.Map.Height };
        switch (type)
        {
            case FrameType.JoinPart:
                ReadJoinPart(body.Span);
                return;
            case FrameType.Status:
                Look(wire.Transfer(new StatusFrame(hero.World.Rules.Mode)));
                break;
            case FrameType.Events:
                EventsFrame.Read(wire, ref lastEventId);
                break;
            case FrameType.Movement:
                List<MovementEvent> moves = [];
                wire.List(moves);
                ownMove = moves.Exists(move => move.pid == hero.Pid) ? moves.Find(move => move.pid == hero.Pid) : ownMove;
                break;
            case FrameType.Result:
                Result = wire.Transfer(new ResultFrame());
                break;
            default:
                return;
        }

        if (!wire.Unread.IsEmpty)
            throw new Foul($"A {type} frame has bytes left over");
    }

    private void ReadJoinPart(ReadOnlySpan<byte> body)
    {
        if (HasJoined || body[0] != part)
            return;

        joinData.AddRange(body[2..]);
        if (++part < body[1])
            return;

        answer = JoinAnswer.Read(joinData.ToArray(), mirror.IsActive);
        (lastEventId, tick) = (answer.lastEventId, answer.initialData.players[hero.Pid].playerTick);
    }

    private void Look(StatusFrame frame)
    {
        var time = frame.status.gameTime;
        if (time < lastTime)
            throw new Foul("The battle clock runs back", $"from {lastTime} to {time}");
        lastTime = time;
        if (frame.countdownValue > LongestCountdown || frame.countdownStarted != frame.countdownValue > 0)
            throw new Foul("A countdown is wrong", $"{frame.countdownStarted} {frame.countdownValue}");
    }
}
