namespace Roriv.Server.Battles.Designs;

/// <summary>One thing that a weapon or item does besides its damage.</summary>
public sealed record Effect(EffectKind Do)
{
    public float? Amount { get; init; }
    public float? Seconds { get; init; }
    public WeaponDesign? Weapon { get; init; }

    /// <summary>The id of a pet or form.</summary>
    public int Body { get; init; }

    public BlockType Tile { get; init; }

    /// <summary>What a full count of marks does.</summary>
    public Effect[] Then { get; init; } = [];

    public IEnumerable<Effect> WithNested() =>
        Then.Concat(Weapon?.Effects ?? []).SelectMany(inner => inner.WithNested()).Prepend(this);
}

/// <summary>The effects. Those up to <see cref="Fortify"/> are conditions, which stay on a fighter for some seconds.</summary>
public enum EffectKind
{
    Stun,

    /// <summary>A stun that a hit ends.</summary>
    Sleep,

    Root,
    Silence,

    /// <summary>By a percentage, like <see cref="Haste"/>.</summary>
    Slow,

    Haste,

    /// <summary>Damage a second, like <see cref="Burn"/> and <see cref="Poison"/>.</summary>
    Bleed,

    Burn,
    Poison,

    /// <summary>More damage taken.</summary>
    Curse,

    Shield,
    Immortal,

    /// <summary>Proof against everything up to <see cref="Slow"/>, and against being pushed.</summary>
    Unstoppable,

    /// <summary>A percentage of the damage dealt heals.</summary>
    LifeSteal,

    Invisible,

    /// <summary>Sees what is hidden.</summary>
    Reveal,

    /// <summary>A percentage more damage dealt.</summary>
    Empower,

    Magazine,

    /// <summary>A percentage less spread.</summary>
    Narrow,

    /// <summary>Cells more blast radius.</summary>
    Widen,

    /// <summary>More full health.</summary>
    Fortify,

    Heal,
    MendPets,

    /// <summary>Pays a percentage of full health.</summary>
    Sacrifice,

    /// <summary>A percentage of the ultimate's charge.</summary>
    Charge,

    /// <summary>Counts hits on one enemy up to the amount.</summary>
    Mark,

    KnockBack,

    /// <summary>Drags the victim to the shooter.</summary>
    Hook,

    /// <summary>Drags the shooter to what he hit.</summary>
    Pull,

    Dash,

    /// <summary>A dash that breaks walls.</summary>
    Ram,

    Teleport,
    Transform,
    Summon,

    /// <summary>Fires another weapon.</summary>
    Fire,

    /// <summary>Lays so many traps in a ring.</summary>
    Scatter,

    /// <summary>Sets down a gun that fires by itself.</summary>
    Deploy,

    /// <summary>Raises a wall across the aim, so many cells to each side.</summary>
    Build,

    /// <summary>Grows bushes within a radius.</summary>
    Grow,

    /// <summary>Burns bushes and fences within a radius.</summary>
    Ignite,
}
