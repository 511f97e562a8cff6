namespace Roriv.Game.Battle;

/// <summary>The grid that this battle's movers collide with, and the pace of its inputs.</summary>
public sealed class GridPhysics
{
    public float maxPredictTime = 0.1f;
    public float sendDataInterval = 0.1f;

    private Block?[] blocks = [];
    private MapBlock[,] standing = new MapBlock[0, 0];

    public static GridPhysics Instance => BattleManager.Instance.GridPhysics;

    /// <summary>It reads the map's own cells, so it follows every tile that is broken or built.</summary>
    public BattleGrid Grid { get; private set; } = new(0, 0, _ => default);

    public void SetInterpolation(float interpolationInterval) => maxPredictTime = sendDataInterval = interpolationInterval;

    public void Initial(Block?[] mapBlocks, int width, int height)
    {
        (blocks, standing) = (mapBlocks, new MapBlock[width, height]);
        Grid = new(width, height, StandingAt);
    }

    /// <summary>The same cells where the server has them.</summary>
    public BattleGrid ServerGrid(Mirror mirror) => !mirror.IsActive ? Grid : new(Grid.Width, Grid.Height, index =>
    {
        var (column, row) = Math.DivRem(index, Grid.Height);
        return StandingAt((int)mirror.Tile(column) * Grid.Height + row);
    });

    /// <summary>The cells as they stand now, for finding routes. The array is reused by the next call.</summary>
    public MapBlock[,] StandingBlocks()
    {
        for (var index = 0; index < standing.Length; index++)
            standing[index / Grid.Height, index % Grid.Height].blockType = StandingAt(index);
        return standing;
    }

    private BlockType StandingAt(int index) => index < blocks.Length ? blocks[index]?.block.Standing ?? default : default;
}
