namespace Roriv.Server.Battles.Combat;

/// <summary>Plane geometry for shots and for those who aim them.</summary>
public static class Geometry
{
    /// <summary>Counter-clockwise.</summary>
    public static Vector2 Turned(this Vector2 vector, float degrees) =>
        degrees == 0 ? vector : Vector2.Transform(vector, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees)));

    /// <summary>The vector turned a quarter to the left.</summary>
    public static Vector2 Across(this Vector2 vector) => new(-vector.Y, vector.X);

    public static Vector2 Towards(this Vector2 from, Vector2 to) => (to - from).Direction();

    /// <summary>How far a ray goes until it enters a circle: 0 from inside, and infinity if it never does.</summary>
    public static float DistanceToCircle(Vector2 start, Vector2 direction, Vector2 centre, float radius)
    {
        var offset = centre - start;
        var along = Vector2.Dot(offset, direction);
        var depthSquared = radius * radius - (offset.LengthSquared() - along * along);

        // Someone who overlaps the shooter but stands behind him is not in the way.
        return depthSquared < 0 || along < -radius / 2 ? float.PositiveInfinity : MathF.Max(along - MathF.Sqrt(depthSquared), 0);
    }
}
