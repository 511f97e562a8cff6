using Roriv.Game.Battle;
using Roriv.Server.Battles.Combat;

namespace Roriv.Tools.Lines.Views;

/// <summary>The map's tiles, what lies on them, and the bullets over them.</summary>
internal sealed class FieldViews(Scene scene, Witness witness)
{
    /// <summary>Items pop up after a moment.</summary>
    private const float PopUpSeconds = 3;

    /// <summary>Ropes and guns outlast their bullets.</summary>
    private const float LongestFarewell = 6;

    public void Look()
    {
        LookAtTiles();
        LookAtItems();
        LookAtBullets();
    }

    private void LookAtTiles()
    {
        var (standing, terrain) = (scene.Battle.GridPhysics.StandingBlocks(), scene.World.Terrain);
        for (var x = 0; x < terrain.Grid.Width; x++)
        {
            for (var y = 0; y < terrain.Grid.Height; y++)
            {
                var (shown, real) = (standing[(int)scene.Mirror.Tile(x), y].blockType, terrain.TypeAt(x, y));
                if (shown != real)
                    witness.Compare("A tile is wrong", (x, y), shown, real);
            }
        }
    }

    private void LookAtItems()
    {
        foreach (var station in scene.World.Stations)
        {
            var item = scene.Battle.BoostManager.dropBoostItems.GetValueOrDefault(station.Id);
            witness.Compare("An item is wrongly there or missing", station.Id, item is not null, station.Item is not null);
            if (item is not null)
                witness.Expect("An item cannot be seen", station.Id,
                    item.Node is { ActiveInTree: true, Scale.X: > 0.9f }, PopUpSeconds);
        }
    }

    private void LookAtBullets()
    {
        var (shown, real) = (scene.Battle.BulletManager.Shown, scene.World.Projectiles);
        foreach (var bullet in shown)
            witness.Expect("A bullet stays when it is gone", bullet.bulletData.uniqueID,
                real.Exists(projectile => projectile.Id == bullet.bulletData.uniqueID), LongestFarewell,
                () => $"{bullet.GetType().Name} {bullet.bulletData.bulletID}");
        foreach (var trap in real.OfType<Trap>().Where(trap => !trap.IsSpent && trap.Volley.Shooter.Team == scene.Me.Team))
            witness.Expect("A trap is missing", trap.Id, shown.Any(bullet => bullet.bulletData.uniqueID == trap.Id));
    }
}
