/*
 * Draws the shading of a page being turned, in the book's coordinates with the middle of the spine
 * as origin. Book makes two for each turn, one under the flap and one over it, and gives both the
 * same Fold whenever the corner moves. Draw derives strength and width from that fold, then Within
 * clips each shape to one side of it before Band or a plain paint fills it.
 */
using Roriv.Engine.Drawing;
using SkiaSharp;

namespace Roriv.Engine.Ui.Controls;

/// <summary>
/// The light on a turning page of a <see cref="Book"/>: the roundness of its back, or the shadows that it casts.
/// </summary>
internal sealed class FoldShade(Vector2 pageSize, int side, bool isOnBack) : Graphic
{
    private static readonly Color Dark = new(0.2f, 0.1f, 0.12f);
    private static readonly Vector2 ShadowOffset = new(-14, -12);

    public HalfPlane Fold { get; set; }

    protected internal override Rect? Bounds => null;

    private Rect Page => new(Math.Min(0, side * pageSize.X), -pageSize.Y / 2, pageSize.X, pageSize.Y);

    protected internal override void Draw(Painter painter)
    {
        // The shade grows as the corner lifts, and is gone again when the page lies flat on the other side.
        var lifted = Vector2.Distance(Fold.Point, new(side * pageSize.X, -pageSize.Y / 2)) / pageSize.X;
        // The fold lies midway between the corner and its rest, so a full turn gives lifted = 1,
        // not 2. With the corner at the foot of the spine, lifted is 0.5, strength 1 and width
        // 160.
        var strength = Maths.Clamp01(4 * MathF.Sin(MathF.PI * Maths.Clamp01(lifted)));
        var width = 30 + 130 * Math.Min(1, 2 * lifted);
        var (shade, light) = (Dark.WithAlpha(0.45f * strength), Color.White.WithAlpha(0.5f * strength));
        if (isOnBack)
        {
            Within(painter, Flap(Vector2.Zero), Fold, (canvas, flap) =>
            {
                Band(painter, canvas, width, [shade, shade.WithAlpha(0), light, light.WithAlpha(0)]);
                var outline = painter.PaintOf(Dark.WithAlpha(0.8f * strength));
                (outline.IsStroke, outline.StrokeWidth) = (true, 5);
                canvas.DrawPath(flap, outline);
                canvas.DrawLine(Along(-2000), Along(2000), outline);
            });
            return;
        }

        // This alpha does not fade; as strength nears 0 the offset shrinks instead, and the shadow
        // slips under the flap.
        Within(painter, Flap(ShadowOffset * strength), Fold, (canvas, _) =>
            canvas.DrawPaint(painter.PaintOf(Dark.WithAlpha(0.2f))));
        // The flipped normal selects the other side of the fold. Band still reads Fold.Normal, so
        // its width must be negative to run that way.
        Within(painter, Outline(point => point), Fold with { Normal = -Fold.Normal }, (canvas, _) =>
            Band(painter, canvas, -width, [shade, shade.WithAlpha(0)]));
    }

    private static void Within(Painter painter, SKPath shape, HalfPlane cut, Action<SKCanvas, SKPath> draw)
    {
        // Takes ownership of the shape and disposes it after drawing, so each call needs a fresh
        // path.
        using var kept = cut.ToPath();
        using var owned = shape;
        var canvas = painter.Sketch();
        canvas.Save();
        canvas.ClipPath(kept, antialias: true);
        canvas.ClipPath(shape, antialias: true);
        draw(canvas, shape);
        canvas.Restore();
    }

    private SKPoint Along(float distance) => (Fold.Point + Fold.Normal.Rotated(90) * distance).ToSkia();

    private SKPath Flap(Vector2 offset) => Outline(point => Fold.Reflect(point) + offset);

    private SKPath Outline(Func<Vector2, Vector2> place)
    {
        Vector2[] corners = [Page.Min, new(Page.Right, Page.Bottom), Page.Max, new(Page.Left, Page.Top)];
        using var path = new SKPathBuilder();
        path.AddPoly(Array.ConvertAll(corners, corner => place(corner).ToSkia()), true);
        return path.Detach();
    }

    /// <summary>Colours that run away from the fold, that far along its normal.</summary>
    private void Band(Painter painter, SKCanvas canvas, float width, Color[] colors)
    {
        var (from, to) = (Fold.Point.ToSkia(), (Fold.Point + Fold.Normal * width).ToSkia());
        // Clamp repeats the last colour past the end, so each list must end transparent.
        using var shader = SKShader.CreateLinearGradient(
            from, to, Array.ConvertAll(colors, color => color.ToSkia()), SKShaderTileMode.Clamp);
        var paint = painter.PaintOf(Color.White);
        paint.Shader = shader;
        canvas.DrawPaint(paint);
    }
}
