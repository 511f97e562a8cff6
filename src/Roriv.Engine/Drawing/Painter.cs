using Roriv.Engine.Drawing.Textures;
using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>What a <see cref="Graphic"/> draws with: in its node's space, with the inherited alpha and effects applied.</summary>
public sealed partial class Painter
{
    private readonly QuadBatch batch = new();
    private readonly SKPaint shapePaint = new();
    private Matrix3x2 toDevice;
    private Appearance appearance;
    private SKBlendMode blend;

    internal Painter()
    {
    }

    /// <summary>For what is kept in world coordinates, such as trails: pass it as the transformation.</summary>
    public Matrix3x2 WorldToLocal => Camera.Main.WorldToScreenMatrix * appearance.ToScreen.Inverted();

    /// <summary>The canvas, with all that was drawn so far on it. Ask for it anew before each use.</summary>
    internal SKCanvas Canvas
    {
        get
        {
            batch.Flush();
            return batch.Canvas;
        }
    }

    /// <summary>The canvas itself, set to the node's space with y pointing up. Draw on it with <see cref="PaintOf"/>.</summary>
    public SKCanvas Sketch() => Sketch(Matrix3x2.Identity);

    /// <inheritdoc cref="Sketch()"/>
    public SKCanvas Sketch(in Matrix3x2 transform)
    {
        var (m, canvas) = (transform * toDevice, Canvas);
        canvas.SetMatrix(new SKMatrix(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1));
        return canvas;
    }

    /// <summary>A smooth filling paint, good until the next call.</summary>
    public SKPaint PaintOf(Color color)
    {
        shapePaint.Reset();
        shapePaint.IsAntialias = true;
        shapePaint.Color = Shown(color);
        shapePaint.BlendMode = blend;
        return shapePaint;
    }

    /// <summary>A paint that repeats a picture, one copy covering <paramref name="tile"/>. Good until the next call.</summary>
    /// <param name="atRest">Its scale is not changing, so it can be made pixel for pixel, which draws twice as fast.</param>
    public SKPaint PaintOf(Picture picture, Rect tile, Color tint, bool atRest = false)
    {
        var exact = Vector2.Max(Vector2.One, Vector2.Round(tile.Size * ScaleOf(toDevice)));
        var (width, height) = atRest ? ((int)exact.X, (int)exact.Y) : PixelsFor(tile.Size, Matrix3x2.Identity);
        var texture = Rasters.Tile(new(picture, width, height)).Texture;
        var paint = PaintOf(Color.White.WithAlpha(tint.A));
        paint.Shader = texture.Repeating(tile, atRest ? SKFilterMode.Nearest : SKFilterMode.Linear);
        paint.ColorFilter = Effects.FilterFor(tint, appearance);
        return paint;
    }

    internal void BeginFrame(SKCanvas target)
    {
        batch.Canvas = target;
        Rasters.BeginFrame();
    }

    internal void Begin(in Appearance inherited, in Matrix3x2 screenToDevice, bool additive)
    {
        appearance = inherited;
        toDevice = inherited.ToScreen * screenToDevice;
        blend = additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
    }

    private SKColor Shown(Color color) => Effects.Apply(color, appearance).WithAlpha(color.A * appearance.Alpha).ToSkia();
}
