namespace Roriv.Rules.Events;

/// <summary>A hero is pushed. The move itself comes as a movement record.</summary>
public sealed class PlayerMoveForceEvent() : PlayerEvent(StatusEventType.Event_Player_MoveForce)
{
    public Vector2 position;
    public Vector2 velocity;
    public float lifeTime;
    public bool hasDestroy;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Point(ref position, MirrorForm.Bullet);
        wire.Velocity(ref velocity);
        wire.Signed(ref lifeTime);
        wire.Bool(ref hasDestroy);
    }
}

/// <summary>A hero vanishes and appears elsewhere after <see cref="time"/> seconds.</summary>
public sealed class PlayerTeleportEvent() : PlayerEvent(StatusEventType.Event_Player_Teleport)
{
    public Vector2 position;
    public float time;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Point(ref position, MirrorForm.Bullet);
        wire.Signed(ref time);
    }
}

/// <summary>A hero is hidden from his enemies for <see cref="time"/> seconds; with 0 he is seen again.</summary>
public sealed class PlayerInvisibleEvent() : PlayerEvent(StatusEventType.Event_Player_Invisible)
{
    public float time;

    private protected override void TransferDetails(Wire wire) => wire.Signed(ref time);
}

/// <summary>A hero sees every hidden enemy and trap for <see cref="time"/> seconds.</summary>
public sealed class PlayerInSightEvent() : PlayerEvent(StatusEventType.Event_Player_InSight)
{
    public float time;

    private protected override void TransferDetails(Wire wire) => wire.Signed(ref time);
}

/// <summary>A weapon's spread is multiplied by a new factor. Weapon 0 is the main one, 1 the ultimate.</summary>
public sealed class PlayerAngleModifiedEvent() : PlayerEvent(StatusEventType.Event_Player_AngleModified)
{
    public int weaponType;
    public float angleModified;

    private protected override void TransferDetails(Wire wire)
    {
        var change = angleModified - 1;
        wire.Byte(ref weaponType);
        wire.Float(ref change);
        angleModified = change + 1;
    }
}

/// <summary>A weapon's blast is wider than usual by so many cells.</summary>
public sealed class PlayerRadiusModifiedEvent() : PlayerEvent(StatusEventType.Event_Player_RadiusModified)
{
    public int weaponType;
    public float radiusModified;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Byte(ref weaponType);
        wire.Float(ref radiusModified);
    }
}

/// <summary>A hero's magazine holds so many more shots than usual.</summary>
public sealed class PlayerMagazineModifiedEvent() : PlayerEvent(StatusEventType.Event_Player_MagazineModified)
{
    public int value;

    private protected override void TransferDetails(Wire wire) => wire.Offset(ref value);
}

/// <summary>A hero's full health is so much more than usual.</summary>
public sealed class PlayerOverallHealthModifiedEvent() : PlayerEvent(StatusEventType.Event_Player_OverallHealthModified)
{
    public short value;

    private protected override void TransferDetails(Wire wire) => wire.Int16(ref value);
}

/// <summary>A hero has marked an enemy, or lifted his mark with a target of 0.</summary>
public sealed class PlayerSetTargetEvent() : PlayerEvent(StatusEventType.Event_Player_SetTarget)
{
    public int targetPid;
    public int targetStep;
    public int targetLimit;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Byte(ref targetPid);
        wire.Byte(ref targetStep);
        wire.Byte(ref targetLimit);
    }
}

/// <summary>A hero used an item and has so many uses left.</summary>
public sealed class PlayerUseActiveItemEvent() : PlayerEvent(StatusEventType.Event_Player_UseActiveItem)
{
    public int itemIndex;
    public int itemCount;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Byte(ref itemIndex);
        wire.Byte(ref itemCount);
    }
}
