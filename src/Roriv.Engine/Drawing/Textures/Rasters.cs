using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>
/// Keeps each picture's pixels, once for each size: small ones packed in the <see cref="Textures.Atlas"/>, the others loose.
/// What has been unused longest makes room, within the <see cref="RasterLimits"/>.
/// </summary>
internal sealed class Rasters
{
    private const int MostLoose = 600;

    private readonly Dictionary<RasterKey, Raster> packed = [];
    private readonly Dictionary<RasterKey, Raster> loose = [];
    private readonly Dictionary<Picture, Raster> newest = [];
    private RasterLimits limits;
    private long looseBytes;
    private double now;

    public Rasters() => KeepOn(graphics: null);

    public event Action<RasterKey>? Made;

    public Atlas Atlas { get; private set; } = null!;

    /// <summary>What was kept so far is gone.</summary>
    public void KeepOn(GRContext? graphics)
    {
        loose.Values.ToList().ForEach(Drop);
        Atlas?.Dispose();
        Atlas = new(graphics, raster => Forget(packed, raster));
    }

    public Raster? Find(RasterKey key, bool mayPack) =>
        Used((mayPack ? packed.GetValueOrDefault(key) : null) ?? loose.GetValueOrDefault(key));

    /// <summary>The picture in whichever size was made last.</summary>
    public Raster? FindAny(Picture picture) => Used(newest.GetValueOrDefault(picture));

    public Raster Keep(Raster raster, bool mayPack)
    {
        var key = raster.Key;
        (newest[key.Picture], raster.LastUsed) = (raster, now);
        if (mayPack && limits.Packs(key.Width, key.Height))
        {
            packed[key] = raster;
            Atlas.Add(raster, limits);
        }
        else
        {
            raster.Texture.MoveTo(Atlas.Graphics);
            loose[key] = raster;
            looseBytes += raster.Bytes;
        }

        Made?.Invoke(key);
        return raster;
    }

    /// <param name="seconds">Since the last frame.</param>
    public void BeginFrame(double seconds, Vector2 screen)
    {
        var lastFrame = now;
        (now, limits) = (now + seconds, new(screen.X * screen.Y));
        Atlas.BeginFrame(now, limits);
        if (looseBytes > limits.LooseBytes || loose.Count > MostLoose)
            DropOldest(lastFrame);
    }

    private Raster? Used(Raster? raster)
    {
        if (raster is null)
            return null;
        raster.LastUsed = now;
        Atlas.NoteUse(raster);
        return raster;
    }

    private void Forget(Dictionary<RasterKey, Raster> kept, Raster raster)
    {
        kept.Remove(raster.Key);
        if (newest.GetValueOrDefault(raster.Key.Picture) == raster)
            newest.Remove(raster.Key.Picture);
    }

    /// <summary>Drops a good share at once, so that this is rare. What the last frame drew always stays.</summary>
    private void DropOldest(double lastFrame)
    {
        foreach (var raster in loose.Values.Where(raster => raster.LastUsed < lastFrame).OrderBy(raster => raster.LastUsed))
        {
            if (looseBytes < limits.LooseBytes * 7 / 8 && loose.Count < MostLoose * 7 / 8)
                return;
            Drop(raster);
        }
    }

    private void Drop(Raster raster)
    {
        Forget(loose, raster);
        looseBytes -= raster.Bytes;
        raster.Texture.Dispose();
    }
}
