namespace Roriv.Rules.Status;

/// <summary>One of a hero's three meters. It is off while both numbers are 0.</summary>
public struct CapabilityType
{
    public int value;
    public int maxValue;

    public readonly bool state => value != 0 || maxValue != 0;
}

/// <summary>A hero or pet in one snapshot. What its state does not carry stays 0.</summary>
public struct BattlePlayer
{
    public const int CapabilityCount = 3;

    /// <summary>The steps in which a full charge travels. Clients take exactly this many for "ready".</summary>
    public const int RageSteps = 17;

    /// <summary>
    /// Clients see an ultimate as a full charge followed by a spell without <see cref="canRage"/>. Each lasts this long at least, so an
    /// ultimate may have to wait.
    /// </summary>
    public const float RageSignalSeconds = 0.2f;

    public byte pid;
    public PlayerStatusType state;
    public bool canRevive;

    /// <summary>Going from true to false is how others learn of a shot.</summary>
    public bool canFire;

    /// <summary>
    /// True also while the ultimate charges; going to false with a spent charge is how others learn of its use.
    /// </summary>
    public bool canRage;

    public bool isAFK;
    public bool extraDamageCurse;
    public ushort health;
    public float remainingAmmo;

    /// <summary>1 is a full charge.</summary>
    public float rage;

    public bool isReloading;
    public bool canReload;

    /// <summary>Degrees clockwise from straight up.</summary>
    public float aimRotation;

    public byte revivingId;
    public float capsuleLifeTime;
    public bool canSuicide;
    public float reviveValue;
    public byte teammateID;
    public float deadTimer;
    public float respawnTimer;
    public bool hasShield;
    public bool unStoppable;
    public float shieldValue;

    /// <summary>Something else than the stick decides where the hero is.</summary>
    public bool displacement;

    public MoveSpeed moveSpeed;
    public Stun stun;
    public bool lifeSteal;
    public bool immortal;
    public RangeEffect range;
    public DotDamage dotDamage;
    public byte score;

    /// <summary>A running total of damage taken, lowered by healing.</summary>
    public int damage;

    /// <summary>A running total of the critical hits taken.</summary>
    public int criticalDamage;

    /// <summary>Only a living hero has them.</summary>
    public CapabilityType[]? capabilityTypes;

    internal void TransferAsHero(Wire wire)
    {
        wire.Byte(ref pid);
        wire.Enum(ref state, bits: 4);
        wire.Flag(ref isAFK);
        wire.Flag(ref canRage);
        wire.Flag(ref canFire);
        wire.Flag(ref canRevive);
        wire.Int32(ref damage);
        wire.Int32(ref criticalDamage);
        switch (state)
        {
            case PlayerStatusType.Alive:
                TransferAlive(wire);
                break;
            case PlayerStatusType.Capsule:
                wire.Timer(ref capsuleLifeTime);
                wire.Scaled(ref reviveValue, 127, bits: 7);
                wire.Flag(ref canSuicide);
                wire.Byte(ref teammateID);
                wire.Byte(ref score);
                break;
            case PlayerStatusType.Dead:
                wire.Timer(ref deadTimer);
                break;
            case PlayerStatusType.Spawning:
                wire.Timer(ref respawnTimer);
                break;
        }
    }

    internal void TransferAsPet(Wire wire)
    {
        wire.Byte(ref pid);
        wire.Spare(5);
        wire.Flag(ref canRage);
        wire.Flag(ref canFire);
        wire.Spare(1);
        wire.Int32(ref damage);
        wire.Int32(ref criticalDamage);
        wire.UInt16(ref health);
        wire.Scaled(ref remainingAmmo, 10);
        wire.Scaled(ref rage, RageSteps, bits: 6);
        wire.Spare(2);
        wire.Angle(ref aimRotation);
        TransferEffects(wire);
        extraDamageCurse = false;
    }

    private void TransferAlive(Wire wire)
    {
        wire.UInt16(ref health);
        wire.Scaled(ref remainingAmmo, 5);
        wire.Scaled(ref rage, RageSteps, bits: 6);
        wire.Flag(ref canReload);
        wire.Flag(ref isReloading);
        wire.Angle(ref aimRotation);
        wire.Byte(ref revivingId);
        wire.Byte(ref score);
        TransferEffects(wire);
        foreach (ref var capability in (capabilityTypes ??= new CapabilityType[CapabilityCount]).AsSpan())
        {
            wire.Byte(ref capability.value);
            wire.Byte(ref capability.maxValue);
        }
    }

    private void TransferEffects(Wire wire)
    {
        wire.Scaled(ref shieldValue, 63, bits: 6);
        wire.Flag(ref unStoppable);
        wire.Flag(ref hasShield);

        wire.Enum(ref stun, bits: 3);
        wire.Enum(ref moveSpeed, bits: 2);
        wire.Flag(ref displacement);
        wire.Spare(1);
        wire.Flag(ref extraDamageCurse);

        wire.Enum(ref dotDamage, bits: 3);
        wire.Enum(ref range, bits: 2);
        wire.Flag(ref immortal);
        wire.Spare(1);
        wire.Flag(ref lifeSteal);

        // Codes beyond those that the protocol reserves count as no effect.
        stun = stun > Stun.PerSecond ? Stun.None : stun;
        moveSpeed = moveSpeed > MoveSpeed.Slow ? MoveSpeed.None : moveSpeed;
        dotDamage = (int)dotDamage > 5 ? DotDamage.None : dotDamage;
        range = range > RangeEffect.Minus ? RangeEffect.None : range;
    }
}
