using SkiaSharp;

namespace Roriv.Engine.Drawing.Lines;

/// <summary>A line with round ends through points that may change every frame: a beam, a rope, a route.</summary>
public sealed class Line(float width) : Graphic
{
    [field: ThreadStatic]
    private static SKPathBuilder Builder => field ??= new();

    public List<Vector2> Points { get; } = [];

    public float Width { get; set; } = width;

    /// <summary>Points and width are in the world's units and do not follow the node.</summary>
    public bool InWorld { get; set; }

    /// <summary>Stretched along each piece from its left to its right, in place of the plain colour.</summary>
    public Picture? Picture { get; set; }

    protected internal override Rect? Bounds => null;

    protected internal override void Draw(Painter painter)
    {
        if (Points.Count < 2 || Width <= 0)
            return;
        var space = InWorld ? painter.WorldToLocal : Matrix3x2.Identity;
        if (Picture is null)
            DrawStroke(painter, space);
        else
            DrawPieces(painter, Picture, space);
    }

    private void DrawStroke(Painter painter, in Matrix3x2 space)
    {
        Builder.MoveTo(Points[0].ToSkia());
        for (var i = 1; i < Points.Count; i++)
            Builder.LineTo(Points[i].ToSkia());
        using var path = Builder.Detach();
        var paint = painter.PaintOf(Color);
        (paint.IsStroke, paint.StrokeWidth) = (true, Width);
        (paint.StrokeCap, paint.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        painter.Sketch(space).DrawPath(path, paint);
    }

    private void DrawPieces(Painter painter, Picture picture, in Matrix3x2 space)
    {
        for (var i = 1; i < Points.Count; i++)
        {
            // The box only ever doubles and the transformation does the rest, so a growing beam seldom needs new pixels.
            var widths = (uint)MathF.Ceiling(Vector2.Distance(Points[i - 1], Points[i]) / Width);
            var box = new Rect(0, -Width / 2, Width * BitOperations.RoundUpToPowerOf2(Math.Max(widths, 1)), Width);
            var (from, along) = (Points[i - 1], (Points[i] - Points[i - 1]) / box.Width);
            var across = along.Normalized().Rotated(90);
            painter.Draw(picture, box, new Matrix3x2(along.X, along.Y, across.X, across.Y, from.X, from.Y) * space, Color);
        }
    }
}
