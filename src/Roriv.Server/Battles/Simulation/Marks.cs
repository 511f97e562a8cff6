namespace Roriv.Server.Battles.Simulation;

/// <summary>The marks that a hero has put on one enemy. They fade, and are lost when he turns to another.</summary>
public sealed class Marks(HeroFighter hero)
{
    private const float LastingSeconds = 4;

    private Fighter? target;
    private int count;
    private int limit;
    private float markedAt;

    /// <summary>True when this mark fills the count, which then starts afresh.</summary>
    public bool Add(Fighter victim, int limit)
    {
        count = victim == target ? count % limit + 1 : 1;
        (target, this.limit, markedAt) = (victim, limit, hero.World.Time);
        Announce();
        return count == limit;
    }

    public void Step()
    {
        if (target is null || target.IsAlive && hero.World.Time - markedAt < LastingSeconds)
            return;

        (target, count) = (null, 0);
        Announce();
    }

    public void Describe(BattleInitPlayer entry) =>
        (entry.targetPid, entry.targetStep, entry.targetLimit) = (target?.Pid ?? 0, count, limit);

    private void Announce() =>
        hero.World.Events.Add(new PlayerSetTargetEvent
        {
            pid = hero.Pid,
            targetPid = target?.Pid ?? 0,
            targetStep = count,
            targetLimit = limit,
        });
}
