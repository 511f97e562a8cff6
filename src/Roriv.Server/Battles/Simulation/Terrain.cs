namespace Roriv.Server.Battles.Simulation;

/// <summary>The tiles as they stand now. Every change is told to the clients.</summary>
public sealed class Terrain
{
    /// <summary>From the lower-left corner of a fighter's box to its centre.</summary>
    public static readonly Vector2 HalfBox = new(BattleGrid.playerWidth / 2, BattleGrid.playerHeight / 2);

    /// <summary>A box may touch a wall, and rounding may put it a hair inside.</summary>
    private const float Tolerance = 0.004f;

    /// <summary>From a wall's middle to that of a fighter whom it may stop within a step.</summary>
    private const float Beside = 2;

    private readonly World world;
    private readonly BlockType[] cells;

    public Terrain(World world)
    {
        this.world = world;
        var map = world.Map;
        cells =
            [.. Enumerable.Range(0, map.Width * map.Height).Select(index => map.TypeAt(index / map.Height, index % map.Height))];
        Grid = new BattleGrid(map.Width, map.Height, index => cells[index]);
    }

    public BattleGrid Grid { get; }

    /// <summary>Rises with every change, so that routes know when they are stale.</summary>
    public int Version { get; private set; }

    /// <summary>Water and the hardest walls outlast everything.</summary>
    public static bool IsBreakable(BlockType type) =>
        type is not (BlockType.None_Cosmetic or BlockType.Water or BlockType.ExtremeHard);

    public BlockType TypeAt(int x, int y) => Grid.Contains(x, y) ? cells[x * Grid.Height + y] : BlockType.ExtremeHard;

    public BlockType TypeAt(Vector2 point) => TypeAt((int)MathF.Floor(point.X), (int)MathF.Floor(point.Y));

    /// <summary>The lower-left corner of the box around a centre.</summary>
    public static Vector2 CornerOf(Vector2 centre) => Walking.Aligned(centre - HalfBox);

    /// <summary>Whether a fighter's box around this centre is clear of walls and water.</summary>
    public bool Fits(Vector2 centre)
    {
        var reach = HalfBox.X - Tolerance;
        return IsWalkable(-reach, -reach) && IsWalkable(reach, -reach) && IsWalkable(-reach, reach) && IsWalkable(reach, reach);

        bool IsWalkable(float x, float y) => !BattleGrid.Stops(TypeAt(centre + new Vector2(x, y)), RaycastType.playerMove);
    }

    public Vector2 NearestFree(Vector2 centre) => Fits(centre)
        ? centre
        : Enumerable.Range(0, cells.Length).Select(CentreOf).Where(Fits).MinBy(cell => Vector2.DistanceSquared(cell, centre));

    public bool IsClear(RaycastType mover, Vector2 from, Vector2 to, float radius = 0) =>
        !Grid.CollisionTime_CircleToBlock(mover, from, (to - from).Direction(), radius, 1, Vector2.Distance(from, to) - radius)
            .IsHit;

    /// <summary>The cells whose centres lie within a radius.</summary>
    public IEnumerable<int> Around(Vector2 point, float radius) =>
        Enumerable.Range(0, cells.Length).Where(index => Vector2.Distance(CentreOf(index), point) <= radius);

    /// <summary>The cells that hold these points.</summary>
    public IEnumerable<int> Under(IEnumerable<Vector2> points) => points
        .Where(point => point.X >= 0 && point.Y >= 0 && Grid.Contains((int)point.X, (int)point.Y))
        .Select(point => (int)point.X * Grid.Height + (int)point.Y)
        .Distinct();

    public void Break(IEnumerable<int> indexes, Predicate<BlockType> breaks)
    {
        if (Clear(indexes, breaks) is [_, ..] broken)
            world.Events.Add(new TileDestroyEvent { destroyedTileId = broken });
    }

    public void Burn(IEnumerable<int> indexes)
    {
        if (Clear(indexes, type => type is BlockType.Hidden or BlockType.Fence or BlockType.OneHit) is [_, ..] burnt)
            world.Events.Add(new TileBurnEvent { burnedTileId = burnt });
    }

    public void BreakAll()
    {
        Clear(Enumerable.Range(0, cells.Length), IsBreakable);
        world.Events.Add(new StatusEvent(StatusEventType.Event_Tile_Destroy_All));
    }

    /// <summary>
    /// Raises tiles for a while on those of the cells that are bare. No wall rises on a fighter or an objective.
    /// </summary>
    public void Build(Fighter builder, BlockType type, IEnumerable<int> indexes, float seconds)
    {
        var isWall = BattleGrid.Stops(type, RaycastType.playerMove);
        var built = indexes.Where(index => cells[index] == BlockType.None_Cosmetic && !(isWall && IsTaken(CentreOf(index))))
            .ToList();
        if (built.Count == 0)
            return;

        Change(built, type);
        world.Events.Add(new TileSpawnEvent
        {
            ownerPid = builder.Pid,
            tileType = type,
            mapBlocks = built.ConvertAll(index => new MapBlock { index = index }),
        });
        world.After(seconds, () => Break(built, standing => standing == type));
    }

    private bool IsTaken(Vector2 cell)
    {
        return world.Fighters.Exists(fighter => Touches(fighter.Centre) || Touches(fighter.Motion.Destination))
            || world.Referee.Objectives.Any(Touches);

        bool Touches(Vector2 centre) => MathF.Max(MathF.Abs(centre.X - cell.X), MathF.Abs(centre.Y - cell.Y)) < 0.5f + HalfBox.X;
    }

    private List<ushort> Clear(IEnumerable<int> indexes, Predicate<BlockType> goes)
    {
        var cleared = indexes.Where(index => goes(cells[index])).ToList();
        Change(cleared, BlockType.None_Cosmetic);
        return cleared.ConvertAll(index => (ushort)index);
    }

    /// <summary>Who walks beside a changing cell may have passed it before the change, and his client after it, or the reverse.</summary>
    private void Change(List<int> indexes, BlockType type)
    {
        indexes.ForEach(index => cells[index] = type);
        Version += indexes.Count;
        foreach (var fighter in world.Fighters)
        {
            if (indexes.Exists(index => Vector2.Distance(CentreOf(index), fighter.Centre) < Beside))
                fighter.Motion.DoubtOwner();
        }
    }

    private Vector2 CentreOf(int index) => new(index / Grid.Height + 0.5f, index % Grid.Height + 0.5f);
}
