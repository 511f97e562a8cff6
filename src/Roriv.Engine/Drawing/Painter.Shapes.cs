using Roriv.Engine.Drawing.Textures;
using SkiaSharp;

namespace Roriv.Engine.Drawing;

public sealed partial class Painter
{
    /// <summary>
    /// In pixels. Skia draws rounder boxes itself, and plain ones of more than <see cref="LargestBatchedArea"/>.
    /// </summary>
    private const int LargestBatchedRadius = 100;

    private const float LargestBatchedArea = 300 * 300;

    /// <summary>A radius larger than the box allows makes a pill or a disc.</summary>
    public void FillBox(Rect box, float radius, Gradient fill)
    {
        if (fill.From.A <= 0 && fill.To.A <= 0)
            return;
        var isLarge = box.Width * box.Height * MathF.Abs(toDevice.GetDeterminant()) > LargestBatchedArea;
        if ((isLarge && fill.From == fill.To) || !TryBatch(box, radius, lineWidth: 0, fill))
            DrawBox(box, radius, PaintOf(fill, box));
    }

    /// <summary>The line lies inside the box.</summary>
    public void OutlineBox(Rect box, float radius, float width, Color color)
    {
        if (width <= 0 || TryBatch(box, radius, width, color))
            return;
        var paint = PaintOf(color);
        (paint.IsStroke, paint.StrokeWidth) = (true, width);
        DrawBox(box.Grown(-width / 2), radius - width / 2, paint);
    }

    public void DrawBox(Rect box, float radius, SKPaint paint)
    {
        if (box.Width <= 0 || box.Height <= 0)
            return;
        radius = Fitting(radius, box);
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

    /// <summary>
    /// A band with soft edges. Each rung reaches from its left edge to its right; past the last one it ends round.
    /// </summary>
    internal void DrawRibbon(ReadOnlySpan<(Vector2 Left, Vector2 Right)> rungs, in Matrix3x2 transform, Color color)
    {
        const int radius = 6;
        var (disc, colour, space) = (UseDisc(radius, lineWidth: 0), Shown(color), transform * toDevice);
        for (var i = 1; i < rungs.Length; i++)
            batch.Add(At(rungs[i - 1].Left, 0), At(rungs[i - 1].Right, 1), At(rungs[i].Right, 1), At(rungs[i].Left, 0));
        var (left, right) = rungs[^1];
        var ahead = (right - left).Rotated(90) / 2;
        batch.Add(At(left, 0), At(right, 1), At(right + ahead, 1, along: 1), At(left + ahead, 0, along: 1));

        Corner At(Vector2 point, float across, float along = 0.5f) =>
            new(Vector2.Transform(point, space), disc.TexelAt(new(across, along)), colour);
    }

    private static float Fitting(float radius, Rect box) => Math.Clamp(radius, 0, Math.Min(box.Width, box.Height) / 2);

    private Raster UseDisc(int radius, float lineWidth)
    {
        var picture = Discs.Of(radius, lineWidth);
        var disc = Rasters.Now(new(picture, (int)picture.Size.X, (int)picture.Size.Y), mayPack: true);
        batch.Use(disc.Texture, filter: null, blend);
        return disc;
    }

    /// <summary>Draws a box as nine slices of a disc or a ring.</summary>
    private bool TryBatch(Rect box, float radius, float lineWidth, Gradient fill)
    {
        if (box.Width <= 0 || box.Height <= 0)
            return true;
        (radius, lineWidth) = (Fitting(radius, box), Fitting(lineWidth, box));
        var density = ScaleOf(toDevice);
        if (Math.Max(radius, lineWidth) * density > LargestBatchedRadius)
            return false;

        // The disc has a whole number of pixels, and is stretched by the little that is missing.
        var pixels = (int)MathF.Round(radius * density);
        var texel = pixels > 0 ? radius / pixels : 1 / density;
        var disc = UseDisc(pixels, lineWidth / texel);
        var corner = Vector2.Min(new Vector2(Discs.ReachOf(pixels, lineWidth / texel) * texel), box.Size / 2);
        var (outer, cut) = (box.Grown(Discs.Rim * texel), (corner / texel + new Vector2(Discs.Rim)) / disc.Size);
        ReadOnlySpan<Vector2> edges = [outer.Min, box.Min + corner, box.Max - corner, outer.Max];
        ReadOnlySpan<Vector2> cuts = [Vector2.Zero, cut, Vector2.One - cut, Vector2.One];

        Span<Corner> grid = stackalloc Corner[16];
        var even = Shown(fill.From);
        for (var i = 0; i < grid.Length; i++)
        {
            var point = new Vector2(edges[i % 4].X, edges[i / 4].Y);
            var colour = fill.From == fill.To ? even : Shown(fill.At(point, box));
            grid[i] = new(Vector2.Transform(point, toDevice), disc.TexelAt(new(cuts[i % 4].X, cuts[i / 4].Y)), colour);
        }

        for (var slice = 0; slice < 9; slice++)
        {
            var (x, y) = (slice % 3, slice / 3);
            var isHole = slice == 4 && lineWidth > 0;
            if (!isHole && edges[x + 1].X > edges[x].X && edges[y + 1].Y > edges[y].Y)
                batch.Add(grid[4 * y + x], grid[4 * y + x + 1], grid[4 * y + x + 5], grid[4 * y + x + 4]);
        }

        return true;
    }
}

public static class SkiaConversions
{
    public static SKRect ToSkia(this Rect rect) => new(rect.Left, rect.Bottom, rect.Right, rect.Top);

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, point.Y);
}
