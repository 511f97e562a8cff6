/*
 * Packs images into one surface in two phases. TryAdd only reserves a place and queues the raster,
 * which keeps its own image until Commit. Commit copies the queue onto the surface, takes one
 * snapshot and hands it to every resident, so a newcomer's Image and Source both change there.
 */
using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>
/// One shared texture, filled shelf by shelf. Newcomers move in between frames, so it is uploaded once a frame at most.
/// </summary>
internal sealed class AtlasPage : IDisposable
{
    private const int Side = 1024;

    private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
    private readonly List<SKRectI> shelves = [];
    private readonly List<(Raster Raster, SKRect Place)> newcomers = [];
    private readonly List<Raster> residents = [];
    private SKImage? image;

    public bool TryAdd(Raster raster)
    {
        var (width, height) = (raster.Image.Width + 2, raster.Image.Height + 2);
        // Each entry is the free rest of a shelf. The upper limit keeps low images off tall
        // shelves: a height of 20, margin included, fits shelves from 20 to 38.
        var index = shelves.FindIndex(free => free.Width >= width && free.Height >= height && free.Height <= height * 3 / 2 + 8);
        if (index < 0)
        {
            var top = shelves.Count > 0 ? shelves[^1].Bottom : 0;
            if (top + height > Side)
                return false;
            index = shelves.Count;
            shelves.Add(SKRectI.Create(0, top, Side, height));
        }

        var shelf = shelves[index];
        newcomers.Add((raster, SKRect.Create(shelf.Left + 1, shelf.Top + 1, raster.Image.Width, raster.Image.Height)));
        shelves[index] = shelf with { Left = shelf.Left + width };
        return true;
    }

    public void Commit()
    {
        if (newcomers.Count == 0)
            return;
        // Skia would first copy the whole surface if it were drawn on while a snapshot is alive.
        image?.Dispose();
        foreach (var (raster, place) in newcomers)
            MoveIn(raster, place);
        newcomers.Clear();
        image = surface.Snapshot();
        // Earlier residents need the new image too, since the one they shared has just been
        // disposed.
        foreach (var raster in residents)
            raster.Image = image;
    }

    public void Dispose()
    {
        image?.Dispose();
        surface.Dispose();
    }

    /// <summary>The edge pixels are repeated once all round, so that tiles meet without a seam.</summary>
    private void MoveIn(Raster raster, SKRect place)
    {
        // The page takes over the raster's own image and disposes it once it is copied.
        using var own = raster.Image;
        using var shader = own.ToShader(
            SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKMatrix.CreateTranslation(place.Left, place.Top));
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        surface.Canvas.DrawRect(SKRect.Inflate(place, 1, 1), paint);
        raster.Source = place;
        residents.Add(raster);
    }
}
