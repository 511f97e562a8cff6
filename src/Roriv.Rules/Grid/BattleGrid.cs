namespace Roriv.Rules.Grid;

/// <summary>
/// Says what stops whom in an arena. Cell (i, j) covers [i, i + 1) × [j, j + 1) and y points up. No query allocates.
/// </summary>
/// <param name="standingAt">What stands now on the cell with the index column × height + row.</param>
public sealed class BattleGrid(int width, int height, Func<int, BlockType> standingAt)
{
    public const float playerWidth = 0.9f;
    public const float playerHeight = 0.9f;

    public int Width => width;
    public int Height => height;

    public static bool Stops(BlockType type, RaycastType mover) => mover switch
    {
        RaycastType.playerMove => type is not (BlockType.None_Cosmetic or BlockType.Hidden),
        RaycastType.playerForceWithDestroy => type is BlockType.ExtremeHard,
        RaycastType.bullet => type is BlockType.Hard or BlockType.OneHit or BlockType.ExtremeHard or BlockType.Cosmetic,
        RaycastType.ball => type is BlockType.Fence || Stops(type, RaycastType.bullet),
        _ => false,
    };

    public bool Contains(int x, int y) => x >= 0 && y >= 0 && x < width && y < height;

    /// <summary>Everything outside the grid stops every mover.</summary>
    public bool Stops(int x, int y, RaycastType mover) => !Contains(x, y) || Stops(standingAt(x * height + y), mover);

    /// <summary>Walks the cells along a unit direction for speed × maxDeltaTime. The start cell is never tested.</summary>
    public RayHit Raycast(RaycastType raycastType, Vector2 startPoint, Vector2 direction, float speed, float maxDeltaTime)
    {
        if (startPoint.X >= width)
            return new RayHit(0, startPoint with { X = width - 0.01f }, CollisionSide.Right);
        if (startPoint.Y >= height)
            return new RayHit(0, startPoint with { Y = height - 0.01f }, CollisionSide.Top);

        var length = speed * maxDeltaTime;
        if (direction == Vector2.Zero || !(length > 0))
            return RayHit.None;

        var columns = new Crossings(startPoint.X, direction.X, direction.Y);
        var rows = new Crossings(startPoint.Y, direction.Y, direction.X);
        while (true)
        {
            var sideways = columns.Next < rows.Next;
            var distance = sideways ? columns.Cross() : rows.Cross();
            if (!(distance <= length))
                return RayHit.None;

            if (Stops(columns.Cell, rows.Cell, raycastType))
            {
                var point = startPoint + direction * distance;
                var inside = new Vector2(Confine(point.X, width), Confine(point.Y, height));
                return new RayHit(distance, inside, SideOf(direction, sideways));
            }

            if (distance >= length)
                return RayHit.None;
        }
    }

    /// <summary>When a hero's box, given by its lower-left corner, meets a wall.</summary>
    public SweepHit CollisionTime_PlayerToBlock(
        Vector2 playerPosition, Vector2 playerDirection, float playerSpeed, float maxDeltaTime, bool isForceDestroy)
    {
        var mover = isForceDestroy ? RaycastType.playerForceWithDestroy : RaycastType.playerMove;
        var best = RayHit.None;

        // The box is smaller than a cell, so every cell it enters holds one of its leading corners.
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(0, 1), new(0, 0), new(1, 1), new(1, 0)])
        {
            var (leadsSideways, leadsUpright) =
                (playerDirection.X * (corner.X - 0.5f) > 0, playerDirection.Y * (corner.Y - 0.5f) > 0);
            if (!leadsSideways && !leadsUpright)
                continue;

            var start = playerPosition + corner * new Vector2(playerWidth, playerHeight);
            var hit = Raycast(mover, start, playerDirection, playerSpeed, maxDeltaTime);
            if (!IsEarlier(hit, best))
                continue;

            // Where it just meets a wall's corner, rounding may say that a rear edge has hit.
            best = leadsSideways && leadsUpright ? hit : hit with { Side = SideOf(playerDirection, leadsSideways) };
        }

        return Sweep(best, playerSpeed);
    }

    /// <summary>When a circle meets a wall, judged by its front and its two flanks.</summary>
    public SweepHit CollisionTime_CircleToBlock(
        RaycastType raycastType, Vector2 position, Vector2 direction, float radius, float speed, float maxDeltaTime)
    {
        var flank = new Vector2(-direction.Y, direction.X) * radius;
        ReadOnlySpan<Vector2> points = [position + direction * radius, position + flank, position - flank];
        return Earliest(raycastType, points, direction, speed, maxDeltaTime);
    }

    private SweepHit Earliest(RaycastType mover, ReadOnlySpan<Vector2> starts, Vector2 direction, float speed, float maxDeltaTime)
    {
        var best = RayHit.None;
        foreach (var start in starts)
        {
            var hit = Raycast(mover, start, direction, speed, maxDeltaTime);
            if (IsEarlier(hit, best))
                best = hit;
        }

        return Sweep(best, speed);
    }

    private static bool IsEarlier(RayHit hit, RayHit other) => hit.IsHit && (!other.IsHit || hit.Distance < other.Distance);

    private static SweepHit Sweep(RayHit hit, float speed) =>
        hit.IsHit ? new SweepHit(hit.Distance == 0 ? 0 : hit.Distance / speed, hit.Side, hit.Point) : SweepHit.None;

    private static CollisionSide SideOf(Vector2 direction, bool sideways) => sideways
        ? direction.X < 0 ? CollisionSide.Left : CollisionSide.Right
        : direction.Y < 0 ? CollisionSide.Bottom : CollisionSide.Top;

    private static float Confine(float value, int size) => value < 0 ? 0 : value >= size + 1 ? size : value;

    /// <summary>A ray's progress over the grid lines of one axis.</summary>
    private struct Crossings
    {
        private readonly int step;
        private readonly float spacing;

        public Crossings(float start, float along, float across)
        {
            var slope = across / along;
            Cell = (int)start;
            step = along < 0 ? -1 : 1;
            spacing = MathF.Sqrt(slope * slope + 1);
            Next = spacing * (along < 0 ? start - Cell : Cell + 1 - start);
        }

        public int Cell { get; private set; }

        /// <summary>The distance along the ray to the next line.</summary>
        public float Next { get; private set; }

        public float Cross()
        {
            var distance = Next;
            Next += spacing;
            Cell += step;
            return distance;
        }
    }
}
