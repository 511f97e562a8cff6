using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>All that lies on one side of a line through <paramref name="Point"/>: the side that the normal points to.</summary>
public readonly record struct HalfPlane(Vector2 Point, Vector2 Normal)
{
    /// <summary>Further than any screen reaches.</summary>
    private const float Far = 8000;

    /// <summary>The point's image in the line.</summary>
    public Vector2 Reflect(Vector2 point) => point - 2 * Vector2.Dot(point - Point, Normal) * Normal;

    /// <summary>Right for transformations that keep angles, as those of a canvas do.</summary>
    internal HalfPlane Transformed(in Matrix3x2 matrix) =>
        new(Vector2.Transform(Point, matrix), Vector2.TransformNormal(Normal, matrix).Normalized());

    internal SKPath ToPath()
    {
        var (along, inwards) = (Normal.Rotated(90) * Far, Normal * Far);
        Vector2[] corners = [Point - along, Point + along, Point + along + inwards, Point - along + inwards];
        using var path = new SKPathBuilder();
        path.AddPoly(Array.ConvertAll(corners, corner => corner.ToSkia()), true);
        return path.Detach();
    }
}
