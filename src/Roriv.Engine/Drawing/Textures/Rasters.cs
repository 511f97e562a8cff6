using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

internal readonly record struct RasterKey(Picture Picture, int Width, int Height);

/// <summary>
/// Keeps each picture's pixels, once for each size. Small ones are packed into shared pages, because neighbouring draws from
/// one texture become one draw. What has been unused longest makes room, within the <see cref="RasterLimits"/>.
/// </summary>
internal sealed class Rasters
{
    private const int MostLoose = 600;
    private const double TidySeconds = 1;

    /// <summary>When there are too many pages and one is given up, what was drawn this recently moves on to the newest.</summary>
    private const double RecentSeconds = 5;

    /// <summary>The same while there is room: a page goes only once most of it has been unused for this long.</summary>
    private const double IdleSeconds = 90;

    private readonly Dictionary<RasterKey, Raster> packed = [];
    private readonly Dictionary<RasterKey, Raster> loose = [];
    private readonly Dictionary<Picture, Raster> newest = [];
    private readonly List<AtlasPage> pages = [];
    private RasterLimits limits;
    private GRRecordingContext? graphics;
    private long looseBytes;
    private double now;
    private double lastTidied;

    public event Action<RasterKey>? Made;

    /// <summary>Where the pages are kept; without one, in plain memory. Those kept elsewhere before are gone.</summary>
    public GRRecordingContext? Graphics
    {
        get => graphics;
        set
        {
            foreach (var key in packed.Keys.ToList())
                Forget(packed, key);
            pages.ForEach(page => page.Dispose());
            pages.Clear();
            graphics = value;
        }
    }

    public int PageCount => pages.Count;

    public TimeSpan PackingTime { get; private set; }

    public Raster? Find(RasterKey key, bool mayPack) =>
        Used((mayPack ? packed.GetValueOrDefault(key) : null) ?? loose.GetValueOrDefault(key));

    /// <summary>The picture in whichever size was made last.</summary>
    public Raster? FindAny(Picture picture) => Used(newest.GetValueOrDefault(picture));

    public Raster Keep(RasterKey key, Raster raster, bool mayPack)
    {
        (newest[key.Picture], raster.LastUsed) = (raster, now);
        if (mayPack && limits.Packs(key.Width, key.Height))
        {
            packed[key] = raster;
            Pack(raster);
        }
        else
        {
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
        CommitPages();
        if (pages.Count > 1 && now >= lastTidied + TidySeconds)
            GiveUpAPage();
        if (looseBytes > limits.LooseBytes || loose.Count > MostLoose)
            DropOldest(lastFrame);
    }

    private Raster? Used(Raster? raster)
    {
        raster?.LastUsed = now;
        return raster;
    }

    private void Pack(Raster raster)
    {
        if (pages.Count > 0 && pages[^1].TryAdd(raster))
            return;
        pages.Add(new AtlasPage(graphics, limits.PageSide));
        pages[^1].TryAdd(raster);
    }

    private void CommitPages()
    {
        var start = Workers.Watch.GetTimestamp();
        pages.ForEach(static page => page.Commit());
        PackingTime += Workers.Watch.GetElapsedTime(start);
    }

    private void GiveUpAPage()
    {
        lastTidied = now;
        var isCrowded = pages.Count > limits.MostPages;
        var since = now - (isCrowded ? RecentSeconds : IdleSeconds);
        var (page, inUse) = LeastUsedPage(since);
        if (inUse > page.Area / (isCrowded ? 2 : 8))
            return;
        pages.Remove(page);
        foreach (var (key, raster) in packed.Where(entry => page.Holds(entry.Value)).ToList())
        {
            if (raster.LastUsed > since)
                Pack(raster);
            else
                Forget(packed, key);
        }

        CommitPages();
        page.Dispose();
    }

    /// <summary>Of all but the newest, which is still being filled.</summary>
    private (AtlasPage Page, float AreaInUse) LeastUsedPage(double since)
    {
        var least = (Page: pages[0], AreaInUse: float.MaxValue);
        for (var i = 0; i < pages.Count - 1; i++)
        {
            var area = 0f;
            foreach (var raster in packed.Values)
                area += pages[i].Holds(raster) && raster.LastUsed > since ? raster.Size.X * raster.Size.Y : 0;
            if (area < least.AreaInUse)
                least = (pages[i], area);
        }

        return least;
    }

    private void Forget(Dictionary<RasterKey, Raster> kept, RasterKey key)
    {
        if (kept.Remove(key, out var raster) && newest.GetValueOrDefault(key.Picture) == raster)
            newest.Remove(key.Picture);
    }

    /// <summary>Drops a good share at once, so that this is rare. What the last frame drew always stays.</summary>
    private void DropOldest(double lastFrame)
    {
        var stale = loose.Where(entry => entry.Value.LastUsed < lastFrame).OrderBy(entry => entry.Value.LastUsed);
        foreach (var (key, raster) in stale)
        {
            if (looseBytes < limits.LooseBytes * 7 / 8 && loose.Count < MostLoose * 7 / 8)
                return;
            Forget(loose, key);
            looseBytes -= raster.Bytes;
            raster.Texture.Dispose();
        }
    }
}
