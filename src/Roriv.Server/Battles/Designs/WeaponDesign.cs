namespace Roriv.Server.Battles.Designs;

/// <summary>How a weapon's damage gets to its victim.</summary>
public enum Delivery
{
    /// <summary>No bullet: the weapon only has effects on use.</summary>
    None,

    /// <summary>Flies straight until it meets someone or something.</summary>
    Shot,

    /// <summary>Arcs over everything and bursts where it lands.</summary>
    Lob,

    /// <summary>Bursts around the shooter.</summary>
    Blast,

    /// <summary>A shot that arrives at once.</summary>
    Laser,

    /// <summary>A laser that never stops firing.</summary>
    Beam,

    /// <summary>Lies hidden and bursts under an enemy.</summary>
    Trap,
}

/// <summary>
/// A weapon. It fires one bullet for each of its damages: fanned over its angles, or one after another with a delay.
/// </summary>
public sealed record WeaponDesign(Delivery Delivery, int[] Damages)
{
    /// <summary>The kind in the bullet table.</summary>
    public byte Bullet { get; init; }

    public float MinAngle { get; init; }
    public float MaxAngle { get; init; }
    public float Range { get; init; }
    public float Width { get; init; }
    public float DamageRadius { get; init; }
    public int ShotCount { get; init; }
    public float DelayBetweenShots { get; init; }
    public bool IsBouncy { get; init; }
    public bool AimPassThru { get; init; }
    public bool AutoFireOnAiming { get; init; }
    public HoldDesign? Hold { get; init; }

    /// <summary>Shots between two reloads; 0 for a weapon that never runs out.</summary>
    public int Magazine { get; init; }

    /// <summary>Seconds to fill an empty magazine.</summary>
    public float ReloadSpeed { get; init; }

    /// <summary>Seconds between two shots.</summary>
    public float Cooldown { get; init; }

    /// <summary>Seconds that a trap lies in wait.</summary>
    public float Lingers { get; init; }

    public bool Pierces { get; init; }
    public bool HealsAllies { get; init; }
    public bool BreaksWalls { get; init; }

    /// <summary>Happens to the shooter when he fires.</summary>
    public Effect[] OnUse { get; init; } = [];

    /// <summary>Happens to each enemy who is hurt, once a volley.</summary>
    public Effect[] OnHit { get; init; } = [];

    /// <summary>Happens to the shooter, about the place where a bullet burst or struck.</summary>
    public Effect[] OnEnd { get; init; } = [];

    public IEnumerable<Effect> Effects => [.. OnUse, .. OnHit, .. OnEnd];

    /// <summary>How far from the shooter it can hurt.</summary>
    public float Reach => Delivery == Delivery.Blast ? DamageRadius : Range;

    public HeroBattleWeapon Describe() => new()
    {
        weaponFireType = HealsAllies ? WeaponFireType.AttackerHealer : WeaponFireType.Attacker,
        minAngle = MinAngle,
        maxAngle = MaxAngle,
        range = Range,
        isBouncy = IsBouncy,
        width = Width,
        dynamicRange = Delivery == Delivery.Lob,
        pass = Delivery == Delivery.Lob,
        aimPassThru = AimPassThru,
        shotCount = ShotCount,
        delayBetweenShots = DelayBetweenShots,
        hold = new HoldWeapon { StepCount = Hold?.StepCount ?? 0, StepTime = Hold?.StepTime ?? 0 },
        damageRadius = DamageRadius,
        autoFireOnAiming = AutoFireOnAiming,
    };
}

/// <summary>The steps in which a held weapon gains damage.</summary>
public sealed record HoldDesign(int StepCount, float StepTime);

/// <summary>A row of the bullet table, which the client replays flights by.</summary>
public sealed record BulletDesign(byte Id, float Radius, int BounceCount, bool CanPassWall, float Speed);
