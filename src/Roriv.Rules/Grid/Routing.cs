namespace Roriv.Rules.Grid;

/// <summary>One request for a route over the map as it was at the join.</summary>
public sealed class RoutingConfig
{
    /// <summary>Indexed [x, y].</summary>
    public MapBlock[,] map = new MapBlock[0, 0];

    public int width;
    public int height;
    public Vector2 position;
    public Vector2 target;

    /// <summary>
    /// Gets every cell of the route with the start on top, and its corners and goal; both are empty without a route.
    /// </summary>
    public Action<Stack<Vector2>, Queue<Vector2>>? pathwayCallback;
}

/// <summary>
/// Finds a pet's walking route, breadth first with diagonal steps. The two results are reused by the next search.
/// </summary>
public sealed class Routing
{
    /// <summary>The order settles ties: straight before diagonal, then clockwise from up.</summary>
    private static readonly Vector2[] Steps =
        [new(0, 1), new(1, 0), new(0, -1), new(-1, 0), new(1, 1), new(1, -1), new(-1, -1), new(-1, 1)];

    public readonly Stack<Vector2> pathway = new();
    public readonly Queue<Vector2> walkablePath = new();

    /// <summary>Hears of a failed search or callback.</summary>
    public Action<Exception>? onError;

    private readonly Queue<Vector2> routableQueue = new();

    /// <summary>Every cell reached, with the cell it was first reached from.</summary>
    private readonly Dictionary<Vector2, Vector2> allRoutes = [];

    public static bool IsBlock(BlockType type) => type is not (BlockType.None_Cosmetic or BlockType.Hidden or BlockType.Cosmetic);

    /// <summary>Searches, and calls back before it returns: with empty routes when there is none or something failed.</summary>
    public void FindPathway(RoutingConfig config)
    {
        if (!Attempt(config, search: true))
            Attempt(config, search: false);
    }

    private bool Attempt(RoutingConfig config, bool search)
    {
        pathway.Clear();
        walkablePath.Clear();
        try
        {
            if (search && RoutingByBFS(config))
                TrimPathway();
            config.pathwayCallback?.Invoke(pathway, walkablePath);
            return true;
        }
        catch (Exception error)
        {
            onError?.Invoke(error);
            return false;
        }
    }

    private bool RoutingByBFS(RoutingConfig config)
    {
        var start = config.position = CellOf(config.position);
        config.target = CellOf(config.target);
        allRoutes.Clear();
        routableQueue.Clear();
        allRoutes[start] = start;
        routableQueue.Enqueue(start);
        while (routableQueue.TryDequeue(out var cell))
        {
            foreach (var step in Steps)
            {
                var next = cell + step;
                if (!CanStep(config, cell, next) || !allRoutes.TryAdd(next, cell))
                    continue;

                routableQueue.Enqueue(next);
                if (next != config.target)
                    continue;

                for (; next != start; next = allRoutes[next])
                    pathway.Push(next);
                pathway.Push(start);
                return true;
            }
        }

        return false;
    }

    private void TrimPathway()
    {
        var previous = pathway.Peek();
        var corner = previous;
        foreach (var cell in pathway)
        {
            if (!((cell - previous).Direction() - (cell - corner).Direction()).IsStill())
                walkablePath.Enqueue(corner = previous);
            previous = cell;
        }

        walkablePath.Enqueue(previous);
    }

    /// <summary>A diagonal step may cut a corner as long as one of the two cells beside it is free.</summary>
    private static bool CanStep(RoutingConfig config, Vector2 from, Vector2 to) =>
        Routable(config, to.X, to.Y) && (Routable(config, from.X, to.Y) || Routable(config, to.X, from.Y));

    private static bool Routable(RoutingConfig config, float x, float y) =>
        x >= 0 && y >= 0 && x < config.width && y < config.height && !IsBlock(config.map[(int)x, (int)y].blockType);

    private static Vector2 CellOf(Vector2 point) => new((int)point.X, (int)point.Y);
}
