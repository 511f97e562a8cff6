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

/// <summary>The kill and revive feeds. Snapshots may be lost, so each entry is repeated for a second.</summary>
public sealed class Feeds
{
    private const float RepeatSeconds = 1;

    private readonly List<(float Time, DeathLog Entry)> deaths = [];
    private readonly List<(float Time, ReviveLog Entry)> revives = [];

    public void AddKill(HeroFighter killer, HeroFighter victim) =>
        deaths.Add((victim.World.Time, new() { logIndex = (byte)(deaths.Count + 1), killerPid = killer.Pid, victimPid = victim.Pid }));

    public void AddRevival(HeroFighter helper, HeroFighter revived) =>
        revives.Add((helper.World.Time, new() { logIndex = (byte)(revives.Count + 1), reviverPid = helper.Pid, revivedPid = revived.Pid }));

    public void Describe(StatusFrame frame, float now)
    {
        frame.deaths.AddRange(Recent(deaths, now));
        frame.revives.AddRange(Recent(revives, now));
    }

    private static IEnumerable<T> Recent<T>(List<(float Time, T Entry)> feed, float now) =>
        feed.Where(line => now - line.Time < RepeatSeconds).Select(line => line.Entry);
}
