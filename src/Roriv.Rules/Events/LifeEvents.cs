namespace Roriv.Rules.Events;

/// <summary>An event whose body starts with the participant it is about.</summary>
public abstract class PlayerEvent(StatusEventType type) : StatusEvent(type)
{
    public byte pid;

    private protected sealed override void TransferBody(Wire wire)
    {
        wire.Byte(ref pid);
        TransferDetails(wire);
    }

    private protected virtual void TransferDetails(Wire wire)
    {
    }
}

/// <summary>A hero was revived or has respawned.</summary>
public sealed class PlayerAliveEvent() : PlayerEvent(StatusEventType.Event_Player_Alive)
{
    public Vector2 position;
    public float speed;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Point(ref position, MirrorForm.Character);
        wire.Signed(ref speed);
    }
}

/// <summary>A hero is about to appear at this place.</summary>
public sealed class PlayerRespawningEvent() : PlayerEvent(StatusEventType.Event_Player_Respawning)
{
    public Vector2 position;

    private protected override void TransferDetails(Wire wire) => wire.Point(ref position, MirrorForm.Character);
}

/// <summary>A hero is beyond reviving.</summary>
public sealed class PlayerDeadEvent() : PlayerEvent(StatusEventType.Event_Player_Dead)
{
    public Vector2 position;

    private protected override void TransferDetails(Wire wire) => wire.Point(ref position, MirrorForm.Character);
}

/// <summary>A hero is down and waits for a teammate.</summary>
public sealed class PlayerCapsuleEvent() : PlayerEvent(StatusEventType.Event_Player_Capsule)
{
    public Vector2 position;
    public float capsuleLifeTime;
    public float reviveValue;

    private protected override void TransferDetails(Wire wire)
    {
        wire.Point(ref position, MirrorForm.Character);
        wire.Timer(ref capsuleLifeTime);
        wire.Scaled(ref reviveValue, 255);
    }
}

/// <summary>A hero takes another form for a while.</summary>
public sealed class PlayerTransformEvent() : PlayerEvent(StatusEventType.Event_Player_Transform)
{
    public byte heroId;
    public ushort maxHealth;
    public TransformInitData transformInitData = new();

    private protected override void TransferDetails(Wire wire)
    {
        wire.Byte(ref heroId);
        wire.Scaled(ref transformInitData.maxTime, 1);
        wire.UInt16(ref maxHealth);
        transformInitData.initTime = eventTime;
    }
}

/// <summary>A hero has his own form again.</summary>
public sealed class PlayerInverseTransformEvent() : PlayerEvent(StatusEventType.Event_Player_InverseTransform);

/// <summary>A pet enters the battle.</summary>
public sealed class PetSpawnEvent() : StatusEvent(StatusEventType.Event_Pet_Spawn)
{
    public BattleInitPlayer battleInitPet = new();
    public PetInitData petInitData = new();

    private protected override void TransferBody(Wire wire)
    {
        var body = battleInitPet.battleHeroStatus;
        wire.Byte(ref battleInitPet.pid);
        wire.Byte(ref battleInitPet.teamid);
        wire.Byte(ref body.heroId);
        wire.Byte(ref petInitData.ownerid);
        wire.Byte(ref body.maxAmmo);
        wire.Scaled(ref petInitData.maxTime, 1);
        wire.Enum(ref petInitData.followTargetType);
        wire.UInt16(ref body.maxHealth);
        wire.Point(ref battleInitPet.initPosition, MirrorForm.Character);
        wire.Int16(ref battleInitPet.overallHealthModified);
        wire.Signed(ref battleInitPet.radiusModified);
        body.defaultWeapon.TransferAsPet(wire);
        petInitData.pid = battleInitPet.pid;
        petInitData.initTime = eventTime;
    }
}

/// <summary>A pet was killed, or its time is up.</summary>
public sealed class PetDeadEvent() : PlayerEvent(StatusEventType.Event_Pet_Dead);
