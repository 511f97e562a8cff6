namespace Roriv.Server.Battles.Simulation;

/// <summary>Tells clients when a condition changes a hero's magazine, health bar or aim shape, and again when it ends.</summary>
public sealed class Modifiers(HeroFighter hero)
{
    private float magazine;
    private float health;
    private float narrowing;
    private float widening;

    private float AngleFactor => 1 - narrowing / 100;

    public void Announce()
    {
        var events = hero.World.Events;
        if (Changed(ref magazine, EffectKind.Magazine))
            events.Add(new PlayerMagazineModifiedEvent { pid = hero.Pid, value = (int)magazine });
        if (Changed(ref health, EffectKind.Fortify))
            events.Add(new PlayerOverallHealthModifiedEvent { pid = hero.Pid, value = (short)health });
        if (Changed(ref narrowing, EffectKind.Narrow))
            events.Add(new PlayerAngleModifiedEvent { pid = hero.Pid, angleModified = AngleFactor });
        if (Changed(ref widening, EffectKind.Widen))
            events.Add(new PlayerRadiusModifiedEvent { pid = hero.Pid, radiusModified = widening });
    }

    public void Describe(BattleInitPlayer entry)
    {
        entry.magazineModified = (int)magazine;
        entry.overallHealthModified = (short)health;
        entry.angleModified = AngleFactor;
        entry.radiusModified = widening;
    }

    private bool Changed(ref float told, EffectKind kind)
    {
        var before = told;
        told = hero.Conditions.Amount(kind);
        return told != before;
    }
}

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

    public void Describe(BattleInitPlayer entry) => (entry.targetPid, entry.targetStep, entry.targetLimit) = (target?.Pid ?? 0, count, limit);

    private void Announce() =>
        hero.World.Events.Add(new PlayerSetTargetEvent { pid = hero.Pid, targetPid = target?.Pid ?? 0, targetStep = count, targetLimit = limit });
}
