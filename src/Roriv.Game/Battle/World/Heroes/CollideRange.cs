using Roriv.Engine.Physics;

namespace Roriv.Game.Battle;

/// <summary>The circle around a participant within which an opponent finds him, in a bush or invisible.</summary>
public sealed class CollideRange(PlayerManager player) : Component
{
    private const float Radius = 1.8f;

    protected override Node Build()
    {
        var opponents = player.IsOnMyTeam
            ? LayerMask.Of(BattleLayers.Enemies)
            : LayerMask.Of(BattleLayers.Me, BattleLayers.Teammates, BattleLayers.Enemies);
        var circle = new CircleCollider(Radius) { Meets = opponents };
        circle.Entered += other => Count(other, +1);
        circle.Exited += other => Count(other, -1);
        return new Node { Tag = BattleLayers.ViewRangeTag, Layer = player.Node.Layer }.With(circle);
    }

    private void Count(Collider other, int change)
    {
        if (other.Node.Tag == BattleLayers.ViewRangeTag)
            return;

        // Where everybody fights alone, one enemy ends another's invisibility, but doesn't show the player who is in a bush.
        var isAmongEnemies = !player.IsOnMyTeam && other.Node.Layer == player.Node.Layer;
        if (!isAmongEnemies)
            player.playerStateManager.enemyContacts += change;
        else if (other.Node.GetInParent<PlayerManager>()?.teamid == player.teamid)
            return;
        if (change > 0)
            player.playerStateManager.GiveAway();
    }
}
