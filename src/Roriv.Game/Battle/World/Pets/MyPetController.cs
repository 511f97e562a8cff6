namespace Roriv.Game.Battle;

/// <summary>
/// Decides where one of the player's own pets wants to walk, where it aims and whether it fires. The server carries that out,
/// and the pet is shown like any other participant.
/// </summary>
public sealed partial class MyPetController(PlayerManager pet, FollowTargetTypes followTargetType) : Component
{
    private const float followInvokeInterval = 1;
    private const float followSyncInterval = 0.05f;

    /// <summary>A line without width would let it settle where every shot grazes a corner.</summary>
    private const float ShotRadius = 0.3f;

    /// <summary>How close a pet keeps to a friend.</summary>
    private const float AllyDistance = 2;

    /// <summary>A hunter goes for the enemy whom it can reach soonest, who is not always the nearest.</summary>
    private readonly FollowTargeting followTargeting = new(pet, followTargetType == FollowTargetTypes.FollowNearestEnemy
        ? FollowTargetAlgorithms.BFS
        : FollowTargetAlgorithms.Distance);

    private PetInput input = new() { pid = pet.playerKey };
    private PlayerManager? target;

    public PetInput Input => input;

    private static BattleManager Battle => BattleManager.Instance;

    private HeroBattleWeapon Weapon => pet.initialData.battleHeroStatus.defaultWeapon;

    private float FireRange => Weapon is { range: 0 } or { dynamicRange: true, pass: true }
        ? Weapon.damageRadius + Weapon.radiusModified
        : Weapon.range;

    private bool HuntsEnemies => followTargetType is FollowTargetTypes.FollowNearestEnemy or FollowTargetTypes.FollowWeakestEnemy;
    private bool IsMovementStun => pet.playerData.stun is Stun.Stun or Stun.Sleep or Stun.Root;
    private bool CanFire => pet.playerData is { canFire: true, stun: not (Stun.Stun or Stun.Sleep or Stun.Silence) };
    private bool IsTargetAlive => target is { Exists: true, transformedState: false, playerStateManager.isAlive: true };

    public bool IsManualPet() => followTargetType == FollowTargetTypes.Manual;

    internal void OnGetPlayerStatus()
    {
        input.firePressed = false;
        if (IsManualPet() || !CanFire || FireTargeting.FindTarget(pet, Weapon) is not { } victim
            || DistanceTo(victim) > FireRange)
            return;
        FireAt(victim);
        if (followTargetType == FollowTargetTypes.FollowNearestEnemy && Weapon.weaponFireType == WeaponFireType.Attacker
            && victim != target && HasClearShotAt(victim))
        {
            target = victim;
            followTargeting.walkablePath.Clear();
        }
    }

    protected override void OnCreated()
    {
        if (IsManualPet())
        {
            TakeTheControls();
        }
        else if (followTargetType != FollowTargetTypes.NoMove)
        {
            Repeat(FindFollowTarget, 0, followInvokeInterval);
            Repeat(Walk, 0, followSyncInterval);
        }
    }

    private void FireAt(PlayerManager victim)
    {
        var way = (victim.Node.Position - Node.Position) / (Weapon.dynamicRange && FireRange > 0 ? FireRange : 1);
        (input.aimDirection, input.magnitude, input.firePressed) = (way.Normalized(), way.Length(), true);
    }

    private void FindFollowTarget()
    {
        if (IsMovementStun)
            return;
        if (!IsTargetAlive)
            target = followTargeting.FindTarget(followTargetType, Battle.map.width);
        RouteToTarget();
    }

    private void RouteToTarget()
    {
        if (IsMovementStun || !IsTargetAlive || IsWithin(HuntsEnemies ? FireRange : AllyDistance))
            return;
        followTargeting.FindTargetPathway(target!);
    }

    private void Walk()
    {
        var route = followTargeting.walkablePath;
        input.velocity = default;
        if (target is not null && !IsTargetAlive)
            FindFollowTarget();
        if (target is null || IsMovementStun)
            return;

        // It comes well within its reach, so that it need not set off again at its target's every step.
        if (IsWithin(HuntsEnemies ? FireRange / 2 : AllyDistance))
            route.Clear();
        else if (route.Count == 0)
            RouteToTarget();
        if (route.TryPeek(out var corner) && Vector2.Distance(corner, Node.Position) < 1)
            route.Dequeue();
        if (route.TryPeek(out corner))
            input.velocity = (corner - Node.Position).Normalized();
    }

    private float DistanceTo(PlayerManager other) => Vector2.Distance(Node.Position, other.Node.Position);

    private bool IsWithin(float reach) => DistanceTo(target!) <= reach && HasClearShotAt(target!);

    private bool HasClearShotAt(PlayerManager other)
    {
        var (middle, way) = (Node.Position + new Vector2(BattleGrid.playerWidth / 2), other.Node.Position - Node.Position);
        return !Battle.GridPhysics.Grid
            .CollisionTime_CircleToBlock(RaycastType.bullet, middle, way.Direction(), ShotRadius, 1, way.Length()).IsHit;
    }
}
