namespace Roriv.Server.Battles.Simulation;

/// <summary>Every event of a battle as the bytes that each client gets. The event at index i has the id i + 1.</summary>
public sealed class EventLog(World world)
{
    private readonly List<byte[]> entries = [];
    private readonly Wire wire = new();

    public IReadOnlyList<byte[]> Entries => entries;
    public uint LastId => (uint)entries.Count;

    public void Add(StatusEvent happened)
    {
        happened.eventId = LastId + 1;
        happened.eventTime = world.Time;
        wire.Rewind();
        happened.Transfer(wire);
        entries.Add(wire.Written.ToArray());
    }
}
