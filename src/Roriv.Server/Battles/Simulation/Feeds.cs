namespace Roriv.Server.Battles.Simulation;

/// <summary>The kill and revive feeds. Snapshots may be lost, so each repeats the earlier entries.</summary>
public sealed class Feeds
{
    /// <summary>Their numbers start again after 255, and a client takes one that is more than 64 behind for a new one.</summary>
    private const int MostRepeated = 60;

    private readonly List<(float Time, DeathLog Entry)> deaths = [];
    private readonly List<(float Time, ReviveLog Entry)> revives = [];

    public void AddKill(HeroFighter killer, HeroFighter victim)
    {
        var entry = new DeathLog { logIndex = (byte)(deaths.Count + 1), killerPid = killer.Pid, victimPid = victim.Pid };
        deaths.Add((victim.World.Time, entry));
    }

    public void AddRevival(HeroFighter helper, HeroFighter revived)
    {
        var entry = new ReviveLog { logIndex = (byte)(revives.Count + 1), reviverPid = helper.Pid, revivedPid = revived.Pid };
        revives.Add((helper.World.Time, entry));
    }

    /// <summary>Puts the latest entries after that time into a snapshot, in place of those that it has.</summary>
    public void Describe(StatusFrame frame, float since)
    {
        frame.deaths.Clear();
        frame.revives.Clear();
        frame.deaths.AddRange(After(deaths, since));
        frame.revives.AddRange(After(revives, since));
    }

    private static IEnumerable<T> After<T>(List<(float Time, T Entry)> feed, float since) =>
        feed.TakeLast(MostRepeated).Where(line => line.Time > since).Select(line => line.Entry);
}
