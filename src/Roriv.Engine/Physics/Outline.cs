namespace Roriv.Engine.Physics;

/// <summary>
/// A collider's shape in the world: a turned box, grown all round by a radius. A circle is a box without size, and a box
/// has no radius, so one set of tests serves both.
/// </summary>
/// <param name="Right">The unit vector along the box's width.</param>
internal readonly record struct Outline(Vector2 Centre, Vector2 HalfSize, Vector2 Right, float Radius)
{
    private Vector2 Up => new(-Right.Y, Right.X);

    private bool IsCircle => HalfSize == Vector2.Zero;

    public static Outline Circle(Vector2 centre, float radius) => new(centre, Vector2.Zero, Vector2.UnitX, radius);

    public Vector2 ClosestPoint(Vector2 point)
    {
        if (IsCircle)
            return Contains(point) ? point : Centre + Vector2.Normalize(point - Centre) * Radius;
        var inside = Vector2.Clamp(ToLocal(point - Centre), -HalfSize, HalfSize);
        return Centre + Right * inside.X + Up * inside.Y;
    }

    public bool Contains(Vector2 point) => IsWithin(point, Radius);

    public bool Overlaps(in Outline other)
    {
        if (other.IsCircle)
            return IsWithin(other.Centre, Radius + other.Radius);
        if (IsCircle)
            return other.IsWithin(Centre, Radius);
        return !IsApartAlong(Right, other) && !IsApartAlong(Up, other)
            && !IsApartAlong(other.Right, other) && !IsApartAlong(other.Up, other);
    }

    /// <summary>Where a ray with a unit direction first meets the shape. A ray that starts inside meets it at once.</summary>
    public (float Distance, Vector2 Normal)? Cast(Vector2 origin, Vector2 direction)
    {
        if (Contains(origin))
            return (0, -direction);
        return IsCircle ? CastAtCircle(origin - Centre, direction) : CastAtBox(ToLocal(origin - Centre), ToLocal(direction));
    }

    private (float, Vector2)? CastAtCircle(Vector2 origin, Vector2 direction)
    {
        var nearest = -Vector2.Dot(origin, direction);
        var halfChordSquared = Radius * Radius - (origin.LengthSquared() - nearest * nearest);
        if (nearest <= 0 || halfChordSquared < 0 || Radius == 0)
            return null;
        var distance = nearest - MathF.Sqrt(halfChordSquared);
        return (distance, (origin + direction * distance) / Radius);
    }

    private (float, Vector2)? CastAtBox(Vector2 origin, Vector2 direction)
    {
        var x = Crossing(origin.X, direction.X, HalfSize.X);
        var y = Crossing(origin.Y, direction.Y, HalfSize.Y);
        var distance = Math.Max(x.Enters, y.Enters);
        if (distance < 0 || distance > Math.Min(x.Leaves, y.Leaves) || float.IsInfinity(distance))
            return null;
        return (distance, x.Enters > y.Enters ? Right * -MathF.Sign(direction.X) : Up * -MathF.Sign(direction.Y));
    }

    /// <summary>The distances at which a ray enters and leaves the band between two opposite sides.</summary>
    private static (float Enters, float Leaves) Crossing(float origin, float direction, float half)
    {
        if (direction == 0)
            return (Math.Abs(origin) <= half ? float.NegativeInfinity : float.PositiveInfinity, float.PositiveInfinity);
        var (a, b) = ((-half - origin) / direction, (half - origin) / direction);
        return (Math.Min(a, b), Math.Max(a, b));
    }

    private bool IsWithin(Vector2 point, float distance) =>
        Vector2.Max(Vector2.Abs(ToLocal(point - Centre)) - HalfSize, Vector2.Zero).LengthSquared() <= distance * distance;

    private bool IsApartAlong(Vector2 axis, in Outline other) =>
        Math.Abs(Vector2.Dot(other.Centre - Centre, axis)) > Reach(axis) + other.Reach(axis);

    private float Reach(Vector2 axis) => Vector2.Dot(Vector2.Abs(ToLocal(axis)), HalfSize);

    private Vector2 ToLocal(Vector2 vector) => new(Vector2.Dot(vector, Right), Vector2.Dot(vector, Up));
}
