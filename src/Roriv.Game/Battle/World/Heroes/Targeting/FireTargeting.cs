using Roriv.Engine.Physics;

namespace Roriv.Game.Battle;

/// <summary>Chooses whom a tap or a pet shoots at.</summary>
public static class FireTargeting
{
    /// <summary>The nearest within reach and in a clear line of fire, or else the nearest on screen.</summary>
    public static PlayerManager? FindTarget(PlayerManager shooter, HeroBattleWeapon weapon)
    {
        var battle = BattleManager.Instance;
        var here = shooter.Node.WorldPosition;
        var range = weapon.range == 0 ? weapon.damageRadius + weapon.radiusModified : weapon.range;
        var (reachable, onScreen) = (new Choice(), new Choice());
        foreach (var other in battle.Bodies)
        {
            if (other == shooter || !IsLive(other) || !Suits(other, shooter, weapon))
                continue;
            var there = other.Node.WorldPosition;

            // A shield is shot at only when there is nobody else.
            var rank = (IsShielded: weapon.weaponFireType == WeaponFireType.Attacker && other.playerStateManager.hasShield,
                Distance: Vector2.Distance(here, there));
            if (Vector2.Distance(here, other.collider.ClosestPoint(here)) <= range
                && (weapon.aimPassThru || weapon.pass || Casts.Line(here, there, LayerMask.Of(BattleLayers.Block)) is null))
            {
                reachable.Consider(other, rank);
            }

            if (other.isMainPlayer || battle.enemiesInSight.Contains(other.collider)
                || battle.teammatesInSight.Contains(other.collider))
                onScreen.Consider(other, rank);
        }

        return reachable.Best ?? onScreen.Best;
    }

    internal static bool IsLive(PlayerManager body) =>
        body.playerStateManager is { isAlive: true, isObservable: true, isInTeleport: false };

    private static bool Suits(PlayerManager other, PlayerManager shooter, HeroBattleWeapon weapon)
    {
        if (other.teamid != shooter.teamid)
            return weapon.weaponFireType != WeaponFireType.Healer;
        var fullHealth = other.initialData.battleHeroStatus.maxHealth + other.initialData.overallHealthModified;
        return weapon.weaponFireType != WeaponFireType.Attacker && other.playerData.health < fullHealth;
    }

    private struct Choice
    {
        private (bool, float) bestRank;

        public PlayerManager? Best { get; private set; }

        public void Consider(PlayerManager body, (bool, float) rank)
        {
            if (Best is null || rank.CompareTo(bestRank) < 0)
                (Best, bestRank) = (body, rank);
        }
    }
}
