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
