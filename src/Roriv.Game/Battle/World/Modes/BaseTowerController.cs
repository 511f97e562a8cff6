namespace Roriv.Game.Battle;

/// <summary>A fixed object of a mode that has a look of its own.</summary>
public abstract class BaseTowerController : Component
{
    public Tower towerData { get; private set; } = new();

    /// <param name="inverse">The view is mirrored.</param>
    public virtual void Init(Tower tower, int mapWidth, bool inverse)
    {
        towerData = tower;
        Node.Position = tower.position;
    }

    /// <summary>This tower as one of that kind, if it is.</summary>
    public T? Get<T>() where T : BaseTowerController => this as T;
}

/// <summary>The circle to which a team brings the enemy's flag.</summary>
public sealed class FlagDropAreaTowerController : BaseTowerController
{
    public override void Init(Tower tower, int mapWidth, bool inverse)
    {
        base.Init(tower, mapWidth, inverse);
        Node.Add(FieldArt.Sprite($"items/drop-area-{FieldArt.SideOf(tower.metaData)}").Sorted(SortingLayer.Floor, -1));
    }
}

/// <summary>A team's goal, open towards the middle of the map.</summary>
public sealed class GoalTowerController : BaseTowerController
{
    public override void Init(Tower tower, int mapWidth, bool inverse)
    {
        base.Init(tower, mapWidth, inverse);

        // Its place is a point of the grid, but is mirrored on the wire as a cell is.
        if (inverse)
            Node.X += 1;
        Node.Scale = new(Node.X < mapWidth / 2f ? 1 : -1, 1);
        var net = new Image(FieldArt.Load($"items/goal-{FieldArt.SideOf(tower.metaData)}"))
        {
            Fit = ImageFit.Sliced,
            Border = new(70, 80),
            PictureScale = 1 / FieldArt.UnitsPerCell,
        };
        Node.Position -= FieldArt.HalfCell;
        Node.Add(net.Sized(1.7f, 5.2f).At(0.25f, 0.1f).Sorted(SortingLayer.Floor, 3));
    }
}
