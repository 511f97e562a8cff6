using System.Runtime.InteropServices;
using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

internal readonly record struct RasterKey(Picture Picture, int Width, int Height);

/// <summary>A picture turned into pixels: a part of a texture.</summary>
internal sealed class Raster
{
    /// <summary>Safe on any thread.</summary>
    public Raster(RasterKey key)
    {
        var (picture, width, height) = Key = key;
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(width / picture.Size.X, height / picture.Size.Y);
        picture.DrawOn(surface.Canvas);
        using (var pixels = surface.PeekPixels())
            Ink = InkOf(MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan()), width, height);
        (Texture, Size) = (new Texture(isShared: false) { Image = surface.Snapshot() }, new(width, height));
    }

    public RasterKey Key { get; }

    public Texture Texture { get; set; }

    /// <summary>Its upper left corner in the texture.</summary>
    public Vector2 Corner { get; set; }

    public Vector2 Size { get; }

    /// <summary>
    /// All that is not clear, in shares from the lower left corner. Clear pixels cost as much to draw as others.
    /// </summary>
    public Rect Ink { get; }

    public long Bytes => (long)Size.X * (long)Size.Y * sizeof(uint);

    /// <summary>In seconds.</summary>
    public double LastUsed { get; set; }

    /// <summary>The place in the texture of a point given in shares from the lower left corner.</summary>
    public Vector2 TexelAt(Vector2 share) => Corner + new Vector2(share.X, 1 - share.Y) * Size;

    private static Rect InkOf(ReadOnlySpan<uint> pixels, int width, int height)
    {
        var (min, max) = (new Vector2(width, height), Vector2.Zero);
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice((height - 1 - y) * width, width);
            if (row.IndexOfAnyExcept(0u) is >= 0 and var left)
            {
                min = Vector2.Min(min, new(left, y));
                max = Vector2.Max(max, new(row.LastIndexOfAnyExcept(0u) + 1, y + 1));
            }
        }

        // A clear rim of one pixel keeps the edges smooth.
        var (size, ink) = (new Vector2(width, height), new Rect(min, Vector2.Max(max - min, Vector2.Zero)).Grown(1));
        return new Rect(ink.Min / size, ink.Size / size).Intersect(new(0, 0, 1, 1));
    }
}
