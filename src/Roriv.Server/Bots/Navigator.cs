namespace Roriv.Server.Bots;

/// <summary>
/// Finds bots their way. Routes run over the grid's corners that have four free cells around them: a hero is almost a cell wide,
/// and with steps of half a cell he could not line up with a narrower gap.
/// </summary>
public sealed class Navigator(Terrain terrain)
{
    private const int Unreachable = short.MaxValue;

    /// <summary>How many corners ahead a bot looks for one that it can walk straight to.</summary>
    private const int LookAhead = 6;

    private static readonly (int X, int Y)[] Steps = [(1, 0), (-1, 0), (0, 1), (0, -1), (1, 1), (1, -1), (-1, 1), (-1, -1)];

    private readonly int rows = terrain.Grid.Height + 1;
    private readonly bool[] open = new bool[(terrain.Grid.Width + 1) * (terrain.Grid.Height + 1)];

    /// <summary>For each goal that was asked for, every corner's distance to it.</summary>
    private readonly Dictionary<int, short[]> distancesTo = [];

    private int version = -1;

    /// <summary>The direction in which a fighter walks to get his centre to a goal; zero when he can get no nearer.</summary>
    public Vector2 Steer(Fighter walker, Vector2 goal)
    {
        var from = walker.Motion.Destination;
        if (IsWalkable(from, goal))
            return from.Towards(goal);

        Refresh();
        var distances = DistancesTo(NearestCorner(goal));
        var corner = NearestCorner(from);
        var waypoint = corner;
        for (var i = 0; i < LookAhead; i++)
        {
            corner = Downhill(distances, corner);
            waypoint = IsWalkable(from, PlaceOf(corner)) ? corner : waypoint;
        }

        // With no way round, sliding along the wall is the best there is.
        if (distances[waypoint] == Unreachable)
            return from.Towards(goal);
        if (distances[waypoint] > 0)
            return from.Towards(PlaceOf(waypoint));

        var isThere = Vector2.Distance(from, PlaceOf(waypoint)) < 0.5f;
        return LineUp(from, goal, walker.Speed * Motion.Interval) ?? (isThere ? Vector2.Zero : from.Towards(PlaceOf(waypoint)));
    }

    public bool IsWalkable(Vector2 from, Vector2 to) =>
        !terrain.Grid.CollisionTime_PlayerToBlock(Terrain.CornerOf(from), from.Towards(to), 1, Vector2.Distance(from, to), false)
            .IsHit;

    /// <summary>Whether a route leads from one place right up to the other, without a gap that is hard to get into.</summary>
    public bool Connects(Vector2 from, Vector2 to)
    {
        Refresh();
        var end = NearestCorner(to);
        return Vector2.Distance(PlaceOf(end), to) < 1 && DistancesTo(end)[NearestCorner(from)] != Unreachable;
    }

    /// <summary>
    /// For a goal off the routes, as in a narrow gap: a step after which it lies straight ahead, with as small a detour as can be.
    /// </summary>
    private Vector2? LineUp(Vector2 from, Vector2 goal, float stride)
    {
        var straight = from.Towards(goal);
        for (var degrees = 0; degrees <= 180; degrees += 5)
        {
            foreach (var way in (ReadOnlySpan<Vector2>)[straight.Turned(degrees), straight.Turned(-degrees)])
            {
                if (IsWalkable(from, from + way * stride) && IsWalkable(from + way * stride, goal))
                    return way;
            }
        }

        return null;
    }

    private void Refresh()
    {
        if (version == terrain.Version)
            return;

        version = terrain.Version;
        distancesTo.Clear();
        for (var corner = 0; corner < open.Length; corner++)
            open[corner] = terrain.Fits(PlaceOf(corner));
    }

    private short[] DistancesTo(int goal)
    {
        if (distancesTo.TryGetValue(goal, out var distances))
            return distances;

        distancesTo[goal] = distances = new short[open.Length];
        Array.Fill(distances, (short)Unreachable);
        distances[goal] = 0;
        var frontier = new Queue<int>([goal]);
        while (frontier.TryDequeue(out var corner))
        {
            // Corners on the border are never open, so the neighbours of an open one are all on the grid.
            foreach (var (x, y) in Steps.AsSpan(0, 4))
            {
                var next = corner + x * rows + y;
                if (!open[next] || distances[next] != Unreachable)
                    continue;

                distances[next] = (short)(distances[corner] + 1);
                frontier.Enqueue(next);
            }
        }

        return distances;
    }

    private int Downhill(short[] distances, int corner)
    {
        var best = corner;
        foreach (var (x, y) in Steps)
        {
            var next = corner + x * rows + y;
            if (distances[next] < distances[best] && open[corner + x * rows] && open[corner + y])
                best = next;
        }

        return best;
    }

    private int NearestCorner(Vector2 place)
    {
        var rounded = (int)MathF.Round(place.X) * rows + (int)MathF.Round(place.Y);
        if (rounded >= 0 && rounded < open.Length && open[rounded])
            return rounded;

        var (best, bestDistance) = (0, float.PositiveInfinity);
        for (var corner = 0; corner < open.Length; corner++)
        {
            if (open[corner] && Vector2.DistanceSquared(PlaceOf(corner), place) is var distance && distance < bestDistance)
                (best, bestDistance) = (corner, distance);
        }

        return best;
    }

    private Vector2 PlaceOf(int corner) => new(corner / rows, corner % rows);
}
