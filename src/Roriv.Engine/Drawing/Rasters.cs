using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>A picture turned into pixels: a part of an image.</summary>
internal sealed class Raster(SKImage image)
{
    public SKImage Image { get; set; } = image;
    public SKRect Source { get; set; } = SKRect.Create(image.Width, image.Height);
    public long LastUsed { get; set; }
}

/// <summary>
/// Turns each picture into pixels once for each size. Small ones are packed into shared pages, because neighbouring
/// draws from one texture become one draw; the others are dropped again when they have long been unused.
/// </summary>
internal sealed class Rasters
{
    private const int LargestPacked = 320;
    private const int MostPages = 16;
    private const long LooseBytesBudget = 48 << 20;
    private const int MostLoose = 1200;

    private readonly Dictionary<(Picture, int, int), Raster> packed = [];
    private readonly Dictionary<(Picture, int, int), Raster> loose = [];
    private readonly List<AtlasPage> pages = [];
    private long looseBytes;
    private long frame;

    public Raster Get(Picture picture, int width, int height, bool mayPack)
    {
        var isPacked = mayPack && Math.Max(width, height) <= LargestPacked;
        var rasters = isPacked ? packed : loose;
        if (!rasters.TryGetValue((picture, width, height), out var raster))
        {
            rasters[(picture, width, height)] = raster = new Raster(Render(picture, width, height));
            if (isPacked)
                Pack(raster);
            else
                looseBytes += raster.Image.Info.BytesSize;
        }

        raster.LastUsed = frame;
        return raster;
    }

    public void BeginFrame()
    {
        frame++;
        foreach (var page in pages)
            page.Commit();
        if (pages.Count > MostPages)
        {
            pages.ForEach(page => page.Dispose());
            pages.Clear();
            packed.Clear();
        }

        if (looseBytes > LooseBytesBudget || loose.Count > MostLoose)
            DropOldest();
    }

    private static SKImage Render(Picture picture, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.Scale(width / picture.Size.X, height / picture.Size.Y);
        picture.DrawOn(surface.Canvas);
        return surface.Snapshot();
    }

    private void Pack(Raster raster)
    {
        if (pages.Count > 0 && pages[^1].TryAdd(raster))
            return;
        pages.Add(new AtlasPage());
        pages[^1].TryAdd(raster);
    }

    /// <summary>Drops a good share at once, so that this is rare. What the last frame drew always stays.</summary>
    private void DropOldest()
    {
        var stale = loose.Where(entry => entry.Value.LastUsed < frame - 1).OrderBy(entry => entry.Value.LastUsed);
        foreach (var (key, raster) in stale)
        {
            if (looseBytes < LooseBytesBudget * 3 / 4 && loose.Count < MostLoose * 3 / 4)
                return;
            loose.Remove(key);
            looseBytes -= raster.Image.Info.BytesSize;
            raster.Image.Dispose();
        }
    }
}
