namespace Roriv.Server.Battles.Simulation;

/// <summary>Every event of a battle as the bytes that each client gets. The event at index i has the id i + 1.</summary>
public sealed class EventLog(World world)
{
    /// <summary>By then a bullet's end has reached everyone whose line is sound.</summary>
    private const float NewsSeconds = 2;

    private readonly List<byte[]> entries = [];
    private readonly Wire wire = new();

    /// <summary>The bullet that each event tells of, if it does. A bullet's end is always told, so it counts as none.</summary>
    private readonly List<Flight?> flights = [];

    private readonly Dictionary<ushort, Flight> inFlight = [];

    public IReadOnlyList<byte[]> Entries => entries;
    public uint LastId => (uint)entries.Count;

    /// <summary>The last event before the first that tells of a bullet which is still there.</summary>
    public uint LastIdBeforeBullets => inFlight.Count == 0 ? LastId : inFlight.Values.Min(flight => flight.FirstId) - 1;

    public void Add(StatusEvent happened)
    {
        happened.eventId = LastId + 1;
        happened.eventTime = world.Time;
        wire.Rewind();
        happened.Transfer(wire);
        entries.Add(wire.Written.ToArray());
        flights.Add(FlightOf(happened));
    }

    public bool IsOfBulletInFlight(int index) => flights[index] is { EndedAt: float.PositiveInfinity };

    /// <summary>It tells of a bullet that is long gone, as most events do. Whoever has been away catches up without them.</summary>
    public bool IsStale(int index) => flights[index]?.EndedAt < world.Time - NewsSeconds;

    private Flight? FlightOf(StatusEvent happened)
    {
        if (happened is BulletSpawnEvent { eventType: StatusEventType.Event_Bullet_Spawn } shot)
            return inFlight[shot.battleBullet.uniqueID] = new Flight(happened.eventId);
        if (happened is BulletSpawnEvent bounce)
            return inFlight.GetValueOrDefault(bounce.battleBullet.uniqueID);
        if (happened is BulletPositionEvent hit)
            return inFlight.GetValueOrDefault(hit.uniqueID);
        if (happened is BulletEvent end && inFlight.Remove(end.uniqueID, out var flight))
            flight.EndedAt = world.Time;
        return null;
    }

    private sealed class Flight(uint firstId)
    {
        public uint FirstId => firstId;
        public float EndedAt { get; set; } = float.PositiveInfinity;
    }
}
