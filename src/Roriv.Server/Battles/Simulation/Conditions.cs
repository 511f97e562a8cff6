/*
 * Keeps one timed entry for each kind of condition, in an array indexed by the kind. Nothing
 * counts the entries down: Has compares an entry's end with the world's clock, and most other
 * queries build on it, so an expired entry just stops counting. The order of EffectKind matters
 * here: Fortify is the last condition, and the kinds up to Slow are those that Unstoppable keeps
 * off.
 */
namespace Roriv.Server.Battles.Simulation;

/// <summary>The effects that lie on a fighter for a time. A new one replaces the old one of its kind.</summary>
public sealed class Conditions(World world)
{
    private readonly Entry[] entries = new Entry[(int)EffectKind.Fortify + 1];

    public bool CanWalk => !IsOut && !Has(EffectKind.Root);
    public bool CanAct => !IsOut && !Has(EffectKind.Silence);
    public bool IsOut => Has(EffectKind.Stun) || Has(EffectKind.Sleep);
    /// <summary>
    /// Both amounts are percentages and offset each other: haste 25 with slow 40 gives 1 + (25 -
    /// 40) / 100 = 0.85.
    /// </summary>
    public float SpeedFactor => 1 + (Amount(EffectKind.Haste) - Amount(EffectKind.Slow)) / 100;

    public static bool IsCondition(EffectKind kind) => kind <= EffectKind.Fortify;

    public bool Has(EffectKind kind) => world.Time < entries[(int)kind].Until;

    public float Amount(EffectKind kind) => Has(kind) ? entries[(int)kind].Amount : 0;

    /// <summary>
    /// Unlike Amount it ignores the time, so an expired entry still names its source until it is
    /// replaced or removed.
    /// </summary>
    public HeroFighter? Source(EffectKind kind) => entries[(int)kind].Source;

    public void Add(EffectKind kind, float seconds, float amount = 0, HeroFighter? source = null)
    {
        if (kind <= EffectKind.Slow && Has(EffectKind.Unstoppable))
            return;

        // Add refuses the kinds up to Slow while this lasts; those already there must be wiped as
        // well, or they would run on beside it.
        if (kind == EffectKind.Unstoppable)
            Array.Clear(entries, 0, (int)EffectKind.Slow + 1);
        entries[(int)kind] = new Entry(world.Time + seconds, seconds, amount, amount, source);
    }

    public void Remove(EffectKind kind) => entries[(int)kind] = default;

    public void Clear() => Array.Clear(entries);

    /// <summary>Lets the shield take what it can, and returns the rest.</summary>
    public float Absorb(float damage)
    {
        // A shield of 300 hit for 100 keeps 200 and returns 0; hit for 400 it is removed and 100
        // is returned. FullAmount stays unchanged, as Describe divides by it.
        var absorbed = MathF.Min(Amount(EffectKind.Shield), damage);
        ref var shield = ref entries[(int)EffectKind.Shield];
        shield = absorbed < shield.Amount ? shield with { Amount = shield.Amount - absorbed } : default;
        return damage - absorbed;
    }

    /// <summary>The seconds left of the seconds given, both rounded up.</summary>
    public CapabilityType Meter(EffectKind kind) => !Has(kind) ? default : new CapabilityType
    {
        value = world.SecondsUntil(entries[(int)kind].Until),
        maxValue = (int)MathF.Ceiling(entries[(int)kind].Seconds),
    };

    public void Describe(ref BattlePlayer status)
    {
        // The status holds only one of these, so the first match hides the later ones.
        status.stun = Has(EffectKind.Stun) ? Stun.Stun
            : Has(EffectKind.Sleep) ? Stun.Sleep
            : Has(EffectKind.Root) ? Stun.Root
            : Has(EffectKind.Silence) ? Stun.Silence
            : Stun.None;
        status.dotDamage = Has(EffectKind.Burn) ? DotDamage.Burning
            : Has(EffectKind.Poison) ? DotDamage.Poison
            : Has(EffectKind.Bleed) ? DotDamage.Blood
            : DotDamage.None;
        status.moveSpeed = SpeedFactor > 1 ? MoveSpeed.Speed : SpeedFactor < 1 ? MoveSpeed.Slow : MoveSpeed.None;
        status.hasShield = Has(EffectKind.Shield);
        status.shieldValue = status.hasShield ? Amount(EffectKind.Shield) / entries[(int)EffectKind.Shield].FullAmount : 0;
        status.extraDamageCurse = Has(EffectKind.Curse);
        status.immortal = Has(EffectKind.Immortal);
        status.unStoppable = Has(EffectKind.Unstoppable);
        status.lifeSteal = Has(EffectKind.LifeSteal);
    }

    private readonly record struct Entry(float Until, float Seconds, float Amount, float FullAmount, HeroFighter? Source);
}
