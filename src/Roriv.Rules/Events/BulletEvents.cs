namespace Roriv.Rules.Events;

/// <summary>A bullet as it was fired. A bounce carries only its id, position, velocity and remaining life.</summary>
public struct BattleBullet
{
    public ushort uniqueID;

    /// <summary>The kind, from the bullet table.</summary>
    public byte bulletID;

    public Vector2 position;
    public Vector2 velocity;
    public byte ownerId;
    public float lifeTime;
    public bool isTrap;
    public bool extraEffect;

    /// <summary>Who sees a trap: 0 everyone, 1 the owner's team, 2 the other teams, 3 nobody.</summary>
    public int bulletVisibility;

    public bool hasDamageBooster;
}

/// <summary>A bullet is fired, or bounces.</summary>
public sealed class BulletSpawnEvent(StatusEventType type) : StatusEvent(type)
{
    public BattleBullet battleBullet;

    private protected override void TransferBody(Wire wire)
    {
        var isFired = eventType == StatusEventType.Event_Bullet_Spawn;
        wire.UInt16(ref battleBullet.uniqueID);
        if (isFired)
        {
            wire.Byte(ref battleBullet.bulletID);
            wire.Byte(ref battleBullet.ownerId);
        }

        wire.Point(ref battleBullet.position, MirrorForm.Bullet);
        wire.Velocity(ref battleBullet.velocity);
        wire.Signed(ref battleBullet.lifeTime);
        if (!isFired)
            return;

        wire.Bits(ref battleBullet.bulletVisibility, 2);
        wire.Spare(3);
        wire.Flag(ref battleBullet.hasDamageBooster);
        wire.Flag(ref battleBullet.extraEffect);
        wire.Flag(ref battleBullet.isTrap);
    }
}

/// <summary>An event about a bullet in flight; on its own, the bullet's end.</summary>
public class BulletEvent(StatusEventType type) : StatusEvent(type)
{
    public ushort uniqueID;

    private protected override void TransferBody(Wire wire) => wire.UInt16(ref uniqueID);
}

/// <summary>A bullet missed, hit a wall or exploded.</summary>
public class BulletPositionEvent(StatusEventType type) : BulletEvent(type)
{
    public float positionX;
    public float positionY;

    private protected override void TransferBody(Wire wire)
    {
        wire.UInt16(ref uniqueID);
        wire.Point(ref positionX, ref positionY, MirrorForm.Bullet);
    }
}

/// <summary>A bullet hit a participant or his shield, or was blocked by him.</summary>
public sealed class BulletHitPlayerEvent(StatusEventType type) : BulletPositionEvent(type)
{
    public byte pid;

    private protected override void TransferBody(Wire wire)
    {
        wire.UInt16(ref uniqueID);
        wire.Byte(ref pid);
        wire.Point(ref positionX, ref positionY, MirrorForm.Bullet);
    }
}
