using SkiaSharp;

namespace Roriv.Engine.Drawing.Lines;

/// <summary>
/// A shape of triangles in the node's space, to be cleared and refilled as often as every frame, as an aiming fan is.
/// It is filled as one shape: smooth at its rim, without seams, and no darker where triangles overlap.
/// </summary>
public sealed class Mesh : Graphic
{
    [field: ThreadStatic]
    private static SKPathBuilder Builder => field ??= new();

    public List<Vector2> Vertices { get; } = [];

    /// <summary>Three indices into <see cref="Vertices"/> for each triangle.</summary>
    public List<int> Triangles { get; } = [];

    /// <summary>A rim around the whole shape.</summary>
    public Color Edge { get; set; }

    public float EdgeWidth { get; set; }

    protected internal override Rect? Bounds => null;

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    public void AddTriangle(Vector2 a, Vector2 b, Vector2 c)
    {
        Triangles.AddRange(Vertices.Count, Vertices.Count + 1, Vertices.Count + 2);
        Vertices.AddRange(a, b, c);
    }

    /// <summary>The corners go round the quadrilateral, either way.</summary>
    public void AddQuad(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);
    }

    protected internal override void Draw(Painter painter)
    {
        for (var i = 0; i + 2 < Triangles.Count; i += 3)
            Trace(Vertices[Triangles[i]], Vertices[Triangles[i + 1]], Vertices[Triangles[i + 2]]);
        Builder.FillType = SKPathFillType.Winding;
        using var shape = Builder.Detach();
        painter.Sketch().DrawPath(shape, painter.PaintOf(Color));
        if (EdgeWidth <= 0)
            return;

        using var rim = shape.Simplify();
        var paint = painter.PaintOf(Edge);
        (paint.IsStroke, paint.StrokeWidth, paint.StrokeJoin) = (true, EdgeWidth, SKStrokeJoin.Round);
        painter.Sketch().DrawPath(rim ?? shape, paint);
    }

    /// <summary>All triangles are wound the same way, or overlapping ones would cut holes into each other.</summary>
    private static void Trace(Vector2 a, Vector2 b, Vector2 c)
    {
        if (Vector2.Cross(b - a, c - a) < 0)
            (b, c) = (c, b);
        Builder.MoveTo(a.ToSkia());
        Builder.LineTo(b.ToSkia());
        Builder.LineTo(c.ToSkia());
        Builder.Close();
    }
}
