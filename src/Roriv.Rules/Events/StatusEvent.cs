using static Roriv.Rules.Events.StatusEventType;

namespace Roriv.Rules.Events;

/// <summary>
/// Something that happened at one moment of a battle. The server repeats it until the client has acknowledged its id.
/// </summary>
public class StatusEvent(StatusEventType type) : IWireRecord
{
    public StatusEventType eventType = type;
    public uint eventId;

    /// <summary>Seconds on the battle clock.</summary>
    public float eventTime;

    /// <summary>Null for a type that this version does not know. Such an event has no body.</summary>
    public static StatusEvent? Read(Wire wire)
    {
        var type = wire.Unread.IsEmpty ? default : (StatusEventType)wire.Unread.Span[0];
        var known = Create(type);
        wire.Transfer(known ?? new StatusEvent(type));
        return known;
    }

    public void Transfer(Wire wire)
    {
        wire.Enum(ref eventType);
        wire.UInt32(ref eventId);
        wire.Measure(ref eventTime);
        TransferBody(wire);
    }

    private protected virtual void TransferBody(Wire wire)
    {
    }

    private static StatusEvent? Create(StatusEventType type) => type switch
    {
        Event_Bullet_Missed or Event_Bullet_HitBlock or Event_Bullet_Explode => new BulletPositionEvent(type),
        Event_Bullet_HitPlayer or Event_Bullet_HitShield or Event_Bullet_Block => new BulletHitPlayerEvent(type),
        Event_Bullet_Bounce or Event_Bullet_Spawn => new BulletSpawnEvent(type),
        Event_Bullet_Delete => new BulletEvent(type),
        Event_Tile_Destroy => new TileDestroyEvent(),
        Event_Tile_Destroy_All => new StatusEvent(type),
        Event_Player_MoveForce => new PlayerMoveForceEvent(),
        Event_Player_LifeSteal => new PlayerLifeStealEvent(),
        Event_Tile_Spawn => new TileSpawnEvent(),
        Event_Player_Teleport => new PlayerTeleportEvent(),
        Event_Player_Invisible => new PlayerInvisibleEvent(),
        Event_Player_BlockAttack => new PlayerBlockAttackEvent(),
        Event_Player_Transform => new PlayerTransformEvent(),
        Event_Player_InverseTransform => new PlayerInverseTransformEvent(),
        Event_Player_AngleModified => new PlayerAngleModifiedEvent(),
        Event_Player_RadiusModified => new PlayerRadiusModifiedEvent(),
        Event_Player_InSight => new PlayerInSightEvent(),
        Event_Player_MagazineModified => new PlayerMagazineModifiedEvent(),
        Event_Player_OverallHealthModified => new PlayerOverallHealthModifiedEvent(),
        Event_Players_Damage => new PlayersDamageEvent(),
        Event_Player_CriticalDamage => new PlayerCriticalDamageEvent(),
        Event_Pet_Spawn => new PetSpawnEvent(),
        Event_Pet_Dead => new PetDeadEvent(),
        Event_Player_SetTarget => new PlayerSetTargetEvent(),
        Event_Player_UseActiveItem => new PlayerUseActiveItemEvent(),
        Event_HealthItem_Spawn or Event_BoostItem_Spawn => new BoostItemSpawnEvent(type),
        Event_HealthItem_Grab or Event_BoostItem_Grab => new BoostItemGrabEvent(type),
        Event_Player_Alive => new PlayerAliveEvent(),
        Event_Player_Respawning => new PlayerRespawningEvent(),
        Event_Player_Dead => new PlayerDeadEvent(),
        Event_Player_Capsule => new PlayerCapsuleEvent(),
        Event_Player_SendEmoji => new PlayerSendEmojiEvent(),
        Event_Player_Spray => new PlayerSprayEvent(),
        Event_Ball_Bounce => new BallBounceEvent(),
        Event_Ball_ChangeStatus => new BallChangeStatusEvent(),
        Event_Football_Goal_Score => new FootballGoalScoreEvent(),
        Event_Tile_Burn => new TileBurnEvent(),
        _ => null,
    };
}
