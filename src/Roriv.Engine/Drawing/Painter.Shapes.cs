using SkiaSharp;

namespace Roriv.Engine.Drawing;

public sealed partial class Painter
{
    /// <summary>A radius larger than the box allows makes a pill or a disc.</summary>
    public void FillBox(Rect box, float radius, Gradient fill)
    {
        if (fill.From.A > 0 || fill.To.A > 0)
            DrawBox(box, radius, PaintOf(fill, box));
    }

    /// <summary>The line lies inside the box.</summary>
    public void OutlineBox(Rect box, float radius, float width, Color color)
    {
        var paint = PaintOf(color);
        (paint.IsStroke, paint.StrokeWidth) = (true, width);
        DrawBox(box.Grown(-width / 2), radius - width / 2, paint);
    }

    public void DrawBox(Rect box, float radius, SKPaint paint)
    {
        if (box.Width <= 0 || box.Height <= 0)
            return;
        radius = Math.Clamp(radius, 0, Math.Min(box.Width, box.Height) / 2);
        Sketch().DrawRoundRect(box.ToSkia(), radius, radius, paint);
    }

    /// <summary>A paint whose colour runs across <paramref name="box"/>. Good until the next call.</summary>
    public SKPaint PaintOf(Gradient fill, Rect box)
    {
        if (fill.From == fill.To)
            return PaintOf(fill.From);
        var paint = PaintOf(Color.White);
        paint.Shader = Effects.Running(
            fill with { From = Effects.Apply(fill.From, appearance), To = Effects.Apply(fill.To, appearance) }, box);
        return paint;
    }
}

public static class SkiaConversions
{
    public static SKRect ToSkia(this Rect rect) => new(rect.Left, rect.Bottom, rect.Right, rect.Top);

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, point.Y);
}
