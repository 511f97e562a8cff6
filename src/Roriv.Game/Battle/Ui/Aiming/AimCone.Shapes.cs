using Roriv.Engine.Physics;

namespace Roriv.Game.Battle;

public sealed partial class AimCone
{
    private const int MaxReflections = 1;
    private const int CurvePieces = 24;
    private const float ChevronGap = 1.1f;

    private static readonly LayerMask Walls = LayerMask.Of(BattleLayers.Block);

    private float HalfWidth => Math.Max(weapon.width, LeastWidth) / 2;

    /// <summary>Draws the dashed arc of a lob in place of a weapon's shape.</summary>
    public void Curve(Vector2 startPosition, Vector2 endPosition, float angle)
    {
        mesh.Clear();
        chevrons.Clear();
        var height = Vector2.Distance(startPosition, endPosition) / 2;

        // The first dashes would lie across the hero's face.
        for (var piece = 3; piece < CurvePieces; piece++)
        {
            var (from, to) = (PointAt(piece), PointAt(piece + 0.6f));
            var across = (to == from ? Maths.Direction(angle) : (to - from).Normalized()).Rotated(90) * 0.05f;
            mesh.AddQuad(from + across, to + across, to - across, from - across);
        }

        Outline();

        // The same lift as a lobbed bullet's.
        Vector2 PointAt(float piece) =>
            Vector2.Lerp(startPosition, endPosition, piece / CurvePieces)
            + new Vector2(0, height * MathF.Sin(MathF.Sin(MathF.PI * piece / CurvePieces)));
    }

    /// <summary>Where an aim begins: clear of the hero's figure, which is taller than it is wide.</summary>
    private static Vector2 Muzzle(Vector2 way, float length) => way * Math.Min(0.6f + 0.7f * Math.Max(0, way.Y), length * 0.8f);

    private void Outline()
    {
        rim.Clear();
        rim.Vertices.AddRange(mesh.Vertices);
        rim.Triangles.AddRange(mesh.Triangles);
    }

    private CastHit? WallAlong(Vector2 from, Vector2 way, float range) => Casts.Ray(Node.WorldPosition + from, way, range, Walls);

    /// <summary>The strip ends where either of its edges meets a wall.</summary>
    private void BuildStrip(float range)
    {
        var side = direction.Rotated(90) * HalfWidth;
        if (!weapon.aimPassThru)
            range = Math.Min(
                WallAlong(side, direction, range)?.Distance ?? range, WallAlong(-side, direction, range)?.Distance ?? range);
        AddStrip(Vector2.Zero, direction, range);
        LookForTarget(side, direction, range);
        LookForTarget(-side, direction, range);
    }

    private void BuildFan(float range, float start, int spread, bool stopsAtWalls)
    {
        var segments = Math.Max(3, Maths.RoundToInt(range) + spread / 5);
        var previous = (Near: Vector2.Zero, Far: Vector2.Zero);
        for (var i = 0; i <= segments; i++)
        {
            var way = Maths.Direction(start + (float)spread * i / segments);
            var reach = stopsAtWalls ? WallAlong(Vector2.Zero, way, range)?.Distance ?? range : range;
            var (near, far) = (isCircle ? Vector2.Zero : Muzzle(way, reach), way * reach);
            if (i > 0)
                mesh.AddQuad(previous.Near, previous.Far, far, near);
            previous = (near, far);
            LookForTarget(Vector2.Zero, way, reach);
        }
    }

    private void BuildReflected(float range)
    {
        var (from, way) = (Vector2.Zero, direction);
        for (var piece = 0; piece <= MaxReflections; piece++)
        {
            var hit = WallAlong(from, way, range);
            var length = hit?.Distance ?? range;
            AddStrip(from, way, length);
            LookForTarget(from, way, length);
            if (hit is not { Normal: var normal })
                return;

            // The next piece starts just off the wall, or it would meet the same one at once.
            (from, way, range) = (from + way * length + normal * 0.001f, Vector2.Reflect(way, normal), range - length);
        }
    }

    private void AddStrip(Vector2 from, Vector2 way, float length)
    {
        var (side, to) = (way.Rotated(90) * HalfWidth, from + way * length);
        var start = from == Vector2.Zero ? Muzzle(way, length) : from;
        mesh.AddQuad(start + side, to + side, to - side, start - side);
        if (isAutoFireAim)
            return;

        var wing = side.ClampedTo(0.4f) * 0.55f;
        var (back, thickness) = (way * wing.Length(), way * 0.12f);
        var first = Vector2.Distance(from, start) + 0.3f + Clock.Time * 2.5f % ChevronGap;
        for (var along = first; along < length - 0.2f; along += ChevronGap)
        {
            var tip = from + way * along;
            chevrons.AddQuad(tip, tip - back + wing, tip - back + wing - thickness, tip - thickness);
            chevrons.AddQuad(tip, tip - back - wing, tip - back - wing - thickness, tip - thickness);
        }
    }
}
