using Roriv.Engine.Drawing.Textures;
using SkiaSharp;

namespace Roriv.Engine.Drawing;

public sealed partial class Painter
{
    private const int LargestRaster = 4096;

    /// <summary>From this many pixels each way a picture is a backdrop, and worth drawing pixel for pixel.</summary>
    private const int SmallestBackdrop = 600;

    private static readonly Rect Whole = new(0, 0, 1, 1);

    private readonly SKPaint backdropPaint = new();

    internal RasterSupply Rasters { get; } = new();

    public void Draw(Picture picture, Rect box, Color tint) => Draw(picture, box, Matrix3x2.Identity, tint);

    /// <summary>The box is turned, scaled and moved by <paramref name="transform"/> within the node's space.</summary>
    public void Draw(Picture picture, Rect box, in Matrix3x2 transform, Color tint) =>
        Blit(RasterSoon(picture, box.Size, transform), Whole, box, transform, tint);

    /// <summary>Draws a part of a picture, given in shares from its lower left corner, stretched over a box.</summary>
    /// <param name="wholeSize">The size in the node's units at which the whole picture should be sharp.</param>
    public void DrawPart(Picture picture, Vector2 wholeSize, Rect part, Rect box, Color tint) =>
        Blit(RasterSoon(picture, wholeSize, Matrix3x2.Identity), part, box, Matrix3x2.Identity, tint);

    /// <summary>Draws what a hand sweeps over from twelve o'clock in that share of a turn; a negative one turns left.</summary>
    public void DrawSector(Picture picture, Rect box, float turns, Color tint)
    {
        const float step = 1 / 8f;
        if (RasterSoon(picture, box.Size, Matrix3x2.Identity) is not { } raster)
            return;
        var colour = Use(raster, tint);
        var middle = At(new(0.5f));
        for (var swept = 0f; swept < MathF.Abs(turns); swept += step)
            batch.Add(middle, OnRim(swept), OnRim(Math.Min(swept + step, MathF.Abs(turns))), middle);

        Corner At(Vector2 share) => new(Vector2.Transform(box.Min + box.Size * share, toDevice), raster.TexelAt(share), colour);

        Corner OnRim(float swept)
        {
            var (x, y) = MathF.SinCos(MathF.CopySign(swept, turns) * MathF.Tau);
            return At(new Vector2(0.5f) + new Vector2(x, y) / (2 * Math.Max(MathF.Abs(x), MathF.Abs(y))));
        }
    }

    internal void DrawText(Picture picture, Rect box, Color tint) =>
        Blit(RasterSoon(picture, box.Size, Matrix3x2.Identity, isText: true), Whole, box, Matrix3x2.Identity, tint);

    /// <summary>Up to a sixteenth more than asked, so that a box that grows does not need new pixels in every frame.</summary>
    private static int Rounded(int exact)
    {
        var step = Math.Max(1, (int)BitOperations.RoundUpToPowerOf2((uint)exact) / 32);
        return (exact + step - 1) / step * step;
    }

    private static float ScaleOf(in Matrix3x2 m) =>
        MathF.Sqrt(Math.Max(m.M11 * m.M11 + m.M12 * m.M12, m.M21 * m.M21 + m.M22 * m.M22));

    private (int Width, int Height) PixelsFor(Vector2 size, in Matrix3x2 transform)
    {
        // Scaling is mostly a passing motion, so it only ever halves or doubles the pixels of the thing at rest.
        var zoom = ScaleOf(transform * toDevice) / appearance.PixelsPerUnit;
        var density = appearance.PixelsPerUnit * MathF.ScaleB(1, MathF.ILogB(Math.Max(zoom, 1e-4f) / 1.2f) + 1);
        var (width, height) = (Exact(size.X), Exact(size.Y));
        return Math.Min(width, height) >= SmallestBackdrop ? (width, height) : (Rounded(width), Rounded(height));

        int Exact(float length) => Math.Clamp((int)MathF.Ceiling(MathF.Abs(length * density) - 0.01f), 1, LargestRaster);
    }

    private Raster? RasterSoon(Picture picture, Vector2 size, in Matrix3x2 transform, bool isText = false)
    {
        var (width, height) = PixelsFor(size, transform);
        if (picture.IsSoft && width > picture.Size.X)
            (width, height) = ((int)picture.Size.X, (int)picture.Size.Y);
        return Rasters.Soon(new(picture, width, height), isText);
    }

    /// <summary>Makes the batch ready for a raster, and gives the tint of its corners.</summary>
    private SKColor Use(Raster raster, Color tint)
    {
        batch.Use(raster.Texture, Effects.FilterFor(Color.White, appearance), blend);
        return tint.WithAlpha(tint.A * appearance.Alpha).ToSkia();
    }

    private void Blit(Raster? raster, Rect part, Rect box, in Matrix3x2 transform, Color tint)
    {
        if (raster?.Ink.Intersect(part) is not { Width: > 0, Height: > 0 } inked)
            return;
        var stretch = box.Size / part.Size;
        var shareToDevice = new Matrix3x2(stretch.X, 0, 0, stretch.Y, 0, 0) with { Translation = box.Min - part.Min * stretch }
            * transform * toDevice;
        if (IsPlainBackdrop(raster, shareToDevice))
        {
            DrawBackdrop(raster, inked, shareToDevice, tint);
            return;
        }

        var colour = Use(raster, tint);
        batch.Add(At(inked.Min), At(new(inked.Right, inked.Bottom)), At(inked.Max), At(new(inked.Left, inked.Top)));

        Corner At(Vector2 share) => new(Vector2.Transform(share, shareToDevice), raster.TexelAt(share), colour);
    }

    private static bool IsPlainBackdrop(Raster raster, in Matrix3x2 shareToDevice) =>
        Math.Min(raster.Size.X, raster.Size.Y) >= SmallestBackdrop && shareToDevice is { M12: 0, M21: 0 }
        && Vector2.Distance(new(shareToDevice.M11, -shareToDevice.M22), raster.Size) < 0.05f;

    /// <summary>It lies on the device pixel for pixel, so it needs no smoothing, which is a third of its cost.</summary>
    private void DrawBackdrop(Raster raster, Rect part, in Matrix3x2 shareToDevice, Color tint)
    {
        (backdropPaint.ColorFilter, backdropPaint.BlendMode) = (Effects.FilterFor(tint, appearance), blend);
        backdropPaint.ColorF = new SKColorF(1, 1, 1, Maths.Clamp01(tint.A * appearance.Alpha));
        var source = Rect.Between(raster.TexelAt(part.Min), raster.TexelAt(part.Max));
        Canvas.ResetMatrix();
        Canvas.DrawImage(
            raster.Texture.Image, source.ToSkia(), part.Transformed(shareToDevice).ToSkia(),
            new SKSamplingOptions(SKFilterMode.Nearest), backdropPaint);
    }
}
