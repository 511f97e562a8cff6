namespace Roriv.Server.Battles.Simulation;

/// <summary>The kill and revive feeds. Snapshots may be lost, so each entry is repeated for a second.</summary>
public sealed class Feeds
{
    private const float RepeatSeconds = 1;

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

    public void Describe(StatusFrame frame, float now)
    {
        frame.deaths.AddRange(Recent(deaths, now));
        frame.revives.AddRange(Recent(revives, now));
    }

    private static IEnumerable<T> Recent<T>(List<(float Time, T Entry)> feed, float now) =>
        feed.Where(line => now - line.Time < RepeatSeconds).Select(line => line.Entry);
}
