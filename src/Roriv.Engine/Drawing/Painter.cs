using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>What a <see cref="Graphic"/> draws with: in its node's space, with the inherited alpha and effects applied.</summary>
public sealed partial class Painter
{
    private const int LargestRaster = 4096;
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    private static readonly Rect Whole = new(0, 0, 1, 1);

    private readonly Rasters rasters = new();
    private readonly SKPaint imagePaint = new();
    private readonly SKPaint shapePaint = new();
    private SKCanvas canvas = null!;
    private Matrix3x2 toDevice;
    private Appearance appearance;
    private SKBlendMode blend;
    private (SKColorFilter? Filter, SKBlendMode Blend, float Alpha) imageState = (null, SKBlendMode.SrcOver, 1);

    internal Painter()
    {
    }

    /// <summary>For what is kept in world coordinates, such as trails: pass it as the transformation.</summary>
    public Matrix3x2 WorldToLocal => Camera.Main.WorldToScreenMatrix * appearance.ToScreen.Inverted();

    public void Draw(Picture picture, Rect box, Color tint) => Draw(picture, box, Matrix3x2.Identity, tint);

    /// <summary>The box is turned, scaled and moved by <paramref name="transform"/> within the node's space.</summary>
    public void Draw(Picture picture, Rect box, in Matrix3x2 transform, Color tint) =>
        Blit(RasterOf(picture, box.Size, transform, mayPack: true), Whole, box, transform, tint);

    /// <summary>Draws a part of a picture, given in shares from its lower left corner, stretched over a box.</summary>
    /// <param name="wholeSize">The size in the node's units at which the whole picture should be sharp.</param>
    public void DrawPart(Picture picture, Vector2 wholeSize, Rect part, Rect box, Color tint) =>
        Blit(RasterOf(picture, wholeSize, Matrix3x2.Identity, mayPack: true), part, box, Matrix3x2.Identity, tint);

    /// <summary>The canvas itself, set to the node's space with y pointing up. Draw on it with <see cref="PaintOf"/>.</summary>
    public SKCanvas Sketch() => Sketch(Matrix3x2.Identity);

    /// <inheritdoc cref="Sketch()"/>
    public SKCanvas Sketch(in Matrix3x2 transform)
    {
        var m = transform * toDevice;
        canvas.SetMatrix(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        return canvas;
    }

    /// <summary>A smooth filling paint, good until the next call.</summary>
    public SKPaint PaintOf(Color color)
    {
        shapePaint.Reset();
        shapePaint.IsAntialias = true;
        shapePaint.Color = Effects.Apply(color, appearance).WithAlpha(color.A * appearance.Alpha).ToSkia();
        shapePaint.BlendMode = blend;
        return shapePaint;
    }

    /// <summary>A paint that repeats a picture, one copy covering <paramref name="tile"/>. Good until the next call.</summary>
    public SKPaint PaintOf(Picture picture, Rect tile, Color tint)
    {
        var image = RasterOf(picture, tile.Size, Matrix3x2.Identity, mayPack: false).Image;
        var paint = PaintOf(Color.White.WithAlpha(tint.A));
        paint.Shader = Effects.Repeating(image, tile);
        paint.ColorFilter = Effects.FilterFor(tint, appearance);
        return paint;
    }

    /// <summary>For pictures that come and go, such as texts: they stay out of the shared pages.</summary>
    internal void DrawPassing(Picture picture, Rect box, float alpha)
    {
        var raster = RasterOf(picture, box.Size, Matrix3x2.Identity, mayPack: false);
        Blit(raster, Whole, box, Matrix3x2.Identity, Color.White.WithAlpha(alpha));
    }

    internal void BeginFrame(SKCanvas target)
    {
        canvas = target;
        rasters.BeginFrame();
    }

    internal void Begin(in Appearance inherited, in Matrix3x2 screenToDevice, bool additive)
    {
        appearance = inherited;
        toDevice = inherited.ToScreen * screenToDevice;
        blend = additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
    }

    /// <summary>Up to a sixteenth more than asked, so that a box that grows does not need new pixels in every frame.</summary>
    private static int Pixels(float length)
    {
        var exact = Math.Clamp((int)MathF.Ceiling(MathF.Abs(length) - 0.01f), 1, LargestRaster);
        var step = Math.Max(1, (int)BitOperations.RoundUpToPowerOf2((uint)exact) / 32);
        return (exact + step - 1) / step * step;
    }

    private Raster RasterOf(Picture picture, Vector2 size, in Matrix3x2 transform, bool mayPack)
    {
        // Scaling is mostly a passing motion, so it only ever halves or doubles the pixels of the thing at rest.
        var m = transform * toDevice;
        var zoom = MathF.Sqrt(Math.Max(m.M11 * m.M11 + m.M12 * m.M12, m.M21 * m.M21 + m.M22 * m.M22)) / appearance.PixelsPerUnit;
        var density = appearance.PixelsPerUnit * MathF.ScaleB(1, MathF.ILogB(Math.Max(zoom, 1e-4f) / 1.2f) + 1);
        return rasters.Get(picture, Pixels(size.X * density), Pixels(size.Y * density), mayPack);
    }

    private void Blit(Raster raster, Rect part, Rect box, in Matrix3x2 transform, Color tint)
    {
        var state = (Effects.FilterFor(tint, appearance), blend, Maths.Clamp01(tint.A * appearance.Alpha));
        if (state != imageState)
        {
            imageState = state;
            (imagePaint.ColorFilter, imagePaint.BlendMode) = (imageState.Filter, blend);
            imagePaint.ColorF = new SKColorF(1, 1, 1, imageState.Alpha);
        }

        var all = raster.Source;
        var source = SKRect.Create(
            all.Left + part.Left * all.Width, all.Bottom - part.Top * all.Height,
            part.Width * all.Width, part.Height * all.Height);
        Sketch(Matrix3x2.CreateScale(1, -1) * transform)
            .DrawImage(raster.Image, source, SKRect.Create(box.Left, -box.Top, box.Width, box.Height), Smooth, imagePaint);
    }
}
