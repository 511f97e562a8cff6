using System.Net;

namespace Roriv.Server.Battles.Clients;

/// <summary>One endpoint that has joined a battle, to play or to watch.</summary>
/// <param name="seat">Null for a viewer.</param>
/// <param name="answer">Frozen at the join, so that all its parts fit together however long they take.</param>
internal sealed class BattleClient(
    Battle battle, EndPoint address, SeatKey key, HumanSeat? seat, JoinAnswer answer, SendDatagram send)
{
    private const int PartSize = 1000;

    /// <summary>What happened before the join is in its answer, but for the bullets that were still there.</summary>
    private readonly IReadOnlyList<byte[]> flightsAtJoin = battle.World.Events.EntriesOfFlights();

    private readonly byte[][] parts = [.. Wire.ToBytes(answer).Chunk(PartSize)];
    private readonly Wire wire = new();
    private readonly List<MovementEvent> records = [];
    private uint acknowledged = answer.lastEventId;
    private uint lastEventSent;
    private uint? catchesUpTo;

    /// <summary>The join answer has the tallies of its moment, so its snapshots name only who fell since.</summary>
    private readonly float joinedAt = battle.World.Time;

    public Battle Battle => battle;
    public EndPoint Address => address;
    public SeatKey Key => key;
    public HumanSeat? Seat => seat;
    public double HeardAt { get; set; } = battle.Age;
    public double Silence => battle.Age - HeardAt;

    /// <summary>It has the whole join answer, so it can read the other frames.</summary>
    public bool HasJoined { get; set; }

    /// <summary>It has sent an input, so its battle is built and it heeds movement records.</summary>
    public bool IsPlaying { get; set; }

    public void Acknowledge(uint eventId)
    {
        HasJoined = true;
        if (eventId <= battle.World.Events.LastId)
            acknowledged = Math.Max(acknowledged, eventId);
    }

    /// <summary>The events until now tell of older places than where his hero stands, so he hears of that after them.</summary>
    public void CatchUp() => catchesUpTo = battle.World.Events.LastId;

    /// <summary>True once, when he has heard of the events that he missed.</summary>
    public bool HasCaughtUp()
    {
        if (catchesUpTo is null || acknowledged < catchesUpTo)
            return false;
        catchesUpTo = null;
        return true;
    }

    public void SendJoinPart(int index)
    {
        if (index >= parts.Length)
            return;

        var start = wire.BeginFrame(FrameType.JoinPart);
        wire.Write([(byte)index, (byte)parts.Length]);
        wire.Write(parts[index]);
        wire.EndFrame(start);
        Flush();
    }

    public void Send(FrameType type, IWireRecord? body = null)
    {
        wire.WriteFrame(type, body);
        Flush();
    }

    /// <summary>Sends new events at once, and with each snapshot those that are still unacknowledged.</summary>
    public void SendEvents(bool repeat)
    {
        var log = battle.World.Events;
        if (acknowledged == log.LastId || lastEventSent == log.LastId && !repeat)
            return;

        lastEventSent = log.LastId;
        EventsFrame.Write(wire, acknowledged < flightsAtJoin.Count ? flightsAtJoin : log.Entries, acknowledged);
        Flush();
    }

    public void SendMovement()
    {
        records.Clear();
        foreach (var fighter in battle.World.Fighters)
        {
            if ((fighter == seat?.Hero ? fighter.Motion.ForOwner : fighter.Motion.ForOthers) is { } record)
                records.Add(record);
        }

        if (records.Count == 0)
            return;

        var start = wire.BeginFrame(FrameType.Movement);
        wire.List(records);
        wire.EndFrame(start);
        Flush();
    }

    public void SendSnapshot(StatusFrame snapshot)
    {
        battle.World.Feeds.Describe(snapshot, since: joinedAt);
        snapshot.status.playerTick = seat?.Tick ?? 0;
        Send(FrameType.Status, snapshot);
    }

    private void Flush()
    {
        send(address, wire.Written);
        wire.Rewind();
    }
}
