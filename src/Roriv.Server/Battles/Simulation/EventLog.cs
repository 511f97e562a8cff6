namespace Roriv.Server.Battles.Simulation;

/// <summary>Every event of a battle as the bytes that each client gets. The event at index i has the id i + 1.</summary>
public sealed class EventLog(World world)
{
    /// <summary>A flight that ended longer ago is left out, so that whoever comes back soon knows how things stand.</summary>
    private const float FlightSeconds = 2;

    private readonly List<byte[]> entries = [];
    private readonly Wire wire = new();

    /// <summary>The events of each bullet that still flies, by its id.</summary>
    private readonly Dictionary<int, List<int>> flights = [];

    private readonly Queue<(float EndedAt, List<int> Events)> pastFlights = new();

    /// <summary>One that need not be told any more is empty.</summary>
    public IReadOnlyList<byte[]> Entries => entries;

    public uint LastId => (uint)entries.Count;

    /// <summary>The last one before the first that tells of a bullet which is still there.</summary>
    public uint LastIdBeforeFlights => flights.Count == 0 ? LastId : (uint)flights.Values.Min(flight => flight[0]);

    /// <summary>The same, with only what tells of the bullets that are still there.</summary>
    public IReadOnlyList<byte[]> EntriesOfFlights()
    {
        var told = flights.Values.SelectMany(flight => flight).ToHashSet();
        return [.. entries.Select((entry, index) => told.Contains(index) ? entry : [])];
    }

    public void Add(StatusEvent happened)
    {
        happened.eventId = LastId + 1;
        happened.eventTime = world.Time;
        wire.Rewind();
        happened.Transfer(wire);
        switch (happened)
        {
            case BulletEvent { eventType: StatusEventType.Event_Bullet_Delete } end:
                EndFlight(end.uniqueID);
                break;
            case BulletEvent impact:
                AddToFlight(impact.uniqueID);
                break;
            case BulletSpawnEvent flight:
                AddToFlight(flight.battleBullet.uniqueID);
                break;
        }

        entries.Add(wire.Written.ToArray());
    }

    private void AddToFlight(int bullet)
    {
        if (!flights.TryGetValue(bullet, out var flight))
            flights[bullet] = flight = [];
        flight.Add(entries.Count);
    }

    /// <summary>The end itself is kept, for those who saw the beginning.</summary>
    private void EndFlight(int bullet)
    {
        if (flights.Remove(bullet, out var flight))
            pastFlights.Enqueue((world.Time, flight));
        while (pastFlights.TryPeek(out var oldest) && world.Time - oldest.EndedAt > FlightSeconds)
            pastFlights.Dequeue().Events.ForEach(index => entries[index] = []);
    }
}
