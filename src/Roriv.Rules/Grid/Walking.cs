namespace Roriv.Rules.Grid;

/// <summary>
/// The sweep that moves a hero's box along walls. Client and server both run it, so its quirks are part of the protocol:
/// any difference between the two shows as jitter.
/// </summary>
public static class Walking
{
    private const int MaxCollisions = 255;
    private const float Width = BattleGrid.playerWidth;
    private const float Height = BattleGrid.playerHeight;

    /// <summary>
    /// Right and top edges stop this short of a grid line, because a point on the line belongs to the next cell.
    /// </summary>
    private const float EdgeGap = 0.005f;

    /// <summary>
    /// In an inner corner two edges arrive at once. The one that did not hit stays this far behind, but never behind its start, or
    /// rounding could carry it over its line, and the probes would then push the box a whole cell aside.
    /// </summary>
    private const float Hair = 3e-5f;

    /// <summary>An edge that is no further than this over a line was carried there by rounding.</summary>
    private const float Rounding = 0.004f;

    /// <summary>
    /// Where a step ends, given by the box's lower-left corner: a place that the wire carries unchanged, so that both sides begin
    /// the next step alike. A box that reaches a hair over a grid line is taken back, since a sweep from inside a wall goes right
    /// through it, and a mirrored client would see it there.
    /// </summary>
    public static Vector2 Aligned(Vector2 corner)
    {
        return new Vector2(Align(Align(corner.X)), Align(Align(corner.Y)));

        // The first time it may round the box onto a line again.
        static float Align(float low)
        {
            var (line, over) = (MathF.Ceiling(low), (low + Width) % 1);
            return Wire.Rounded(line - low < Rounding ? line : over < Rounding ? low - over - Rounding : low);
        }
    }

    /// <summary>
    /// Where a box ends up after deltaTime. It slides along walls at full speed unless told to stop at the first.
    /// </summary>
    public static Vector2 SimulateMove(
        this BattleGrid grid, Vector2 startPosition, Vector2 velocity, float deltaTime, bool isForceDestroy = false,
        bool stopsAtWall = false)
    {
        var speed = velocity.Length();
        var direction = velocity.Direction();
        var position = startPosition;
        var remaining = deltaTime;
        for (var collisions = 0; remaining > 0 && collisions < MaxCollisions; collisions++)
        {
            var hit = grid.CollisionTime_PlayerToBlock(position, direction, speed, remaining, isForceDestroy);
            var time = MathF.Max(hit.Time, 0);
            if (!hit.IsHit || time >= remaining)
                return position + direction * speed * remaining;

            var slide = hit.IsSideways ? new Vector2(0, MathF.Sign(direction.Y)) : new Vector2(MathF.Sign(direction.X), 0);
            var way = direction * speed * time;
            way -= slide * MathF.Min(Hair, MathF.Abs(Vector2.Dot(way, slide)));
            position = Touching(position + way, hit.Side);
            position = grid.Unstick(position, hit, velocity);
            remaining -= time;
            direction = slide;
            if (stopsAtWall)
                break;
        }

        return position;
    }

    /// <summary>Puts the edge that hit on its own side of the line, which rounding may have carried it over.</summary>
    private static Vector2 Touching(Vector2 box, CollisionSide side) => side switch
    {
        CollisionSide.Left => box with { X = MathF.Round(box.X) },
        CollisionSide.Right => box with { X = MathF.Round(box.X + Width) - Width - EdgeGap },
        CollisionSide.Bottom => box with { Y = MathF.Round(box.Y) },
        _ => box with { Y = MathF.Round(box.Y + Height) - Height - EdgeGap },
    };

    private static Vector2 Unstick(this BattleGrid grid, Vector2 position, SweepHit hit, Vector2 velocity)
    {
        if (hit.IsSideways)
        {
            position = hit.Side == CollisionSide.Left ? grid.FixLeft(position) : grid.FixRight(position);

            // Moving down applies the top probe. It looks swapped, but it is what the other side does.
            return velocity.Y < 0 ? grid.FixTop(position) : grid.FixBottom(position);
        }

        position = hit.Side == CollisionSide.Top ? grid.FixTop(position) : grid.FixBottom(position);
        return velocity.X < 0 ? grid.FixLeft(position) : grid.FixRight(position);
    }

    private static Vector2 FixLeft(this BattleGrid grid, Vector2 box)
    {
        foreach (var rise in (ReadOnlySpan<float>)[0, Height / 2, Height])
        {
            if (grid.Blocks(box.X, box.Y + rise))
                box.X = MathF.Floor(box.X) + 1;
        }

        return box;
    }

    private static Vector2 FixBottom(this BattleGrid grid, Vector2 box)
    {
        foreach (var reach in (ReadOnlySpan<float>)[0, Width])
        {
            if (grid.Blocks(box.X + reach, box.Y))
                box.Y = MathF.Floor(box.Y) + 1;
        }

        return box;
    }

    private static Vector2 FixRight(this BattleGrid grid, Vector2 box)
    {
        var edge = box.X + Width;
        if (grid.Blocks(edge, box.Y) || grid.Blocks(edge, box.Y + Height / 2) || grid.Blocks(edge, box.Y + Height))
            box.X -= edge - MathF.Floor(edge) + EdgeGap;
        return box;
    }

    private static Vector2 FixTop(this BattleGrid grid, Vector2 box)
    {
        var edge = box.Y + Height;
        if (grid.Blocks(box.X, edge) || grid.Blocks(box.X + Width, edge))
            box.Y -= edge - MathF.Floor(edge) + EdgeGap;
        return box;
    }

    private static bool Blocks(this BattleGrid grid, float x, float y) => grid.Stops((int)x, (int)y, RaycastType.playerMove);
}
