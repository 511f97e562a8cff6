using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>
/// The shared pages of the small pictures. Neighbouring draws from one texture become one draw, so what is on screen is gathered
/// on the newest page. The older ones keep what may be needed again.
/// </summary>
/// <param name="graphics">Where the pages are kept; without one, in plain memory.</param>
/// <param name="dropped">Is told of each raster that is not kept any more.</param>
internal sealed class Atlas(GRContext? graphics, Action<Raster> dropped) : IDisposable
{
    private const int MostGatheredAtOnce = 16;
    private const double TidySeconds = 1;

    /// <summary>What was drawn this recently moves on when its page is given up, as far as there is room.</summary>
    private const double IdleSeconds = 90;

    /// <summary>What was drawn this recently always moves on.</summary>
    private const double RecentSeconds = 5;

    /// <summary>A page is given up when no more than this share of it is in use.</summary>
    private const float IdleShare = 1 / 8f;

    /// <summary>The same when there are too many. It is well below how full they get.</summary>
    private const float CrowdedShare = 0.6f;

    private readonly List<Raster> rasters = [];
    private readonly List<AtlasPage> pages = [];
    private readonly List<Raster> strays = [];
    private double lastTidied;
    private bool screenFitsOnAPage;

    public GRContext? Graphics => graphics;

    public int PageCount => pages.Count;

    /// <summary>All the time spent on copying pixels into pages.</summary>
    public TimeSpan PackingTime { get; private set; }

    public void Add(Raster raster, RasterLimits limits)
    {
        rasters.Add(raster);
        Pack(raster, limits);
    }

    public void NoteUse(Raster raster)
    {
        if (screenFitsOnAPage && raster.Texture.IsShared && !pages[^1].Holds(raster)
            && strays.Count < MostGatheredAtOnce && !strays.Contains(raster))
            strays.Add(raster);
    }

    public void BeginFrame(double now, RasterLimits limits)
    {
        foreach (var stray in strays)
            Pack(stray, limits);
        strays.Clear();
        Commit();
        if (pages.Count < 2 || now < lastTidied + TidySeconds)
            return;

        lastTidied = now;
        screenFitsOnAPage = AreaInUse(page: null, since: now - TidySeconds) < pages[^1].Area / 2;
        var isCrowded = pages.Count > limits.MostPages;
        var since = isCrowded ? Math.Clamp(LastUseOfSurplus(limits), now - IdleSeconds, now - RecentSeconds) : now - IdleSeconds;
        if (LeastUsedPage(since) is var (page, share) && share <= (isCrowded ? CrowdedShare : IdleShare))
            GiveUp(page, since, now, limits);
    }

    public void Dispose()
    {
        rasters.ForEach(dropped);
        pages.ForEach(page => page.Dispose());
    }

    private void Pack(Raster raster, RasterLimits limits)
    {
        if (pages.Count > 0 && pages[^1].TryAdd(raster))
            return;
        pages.Add(new AtlasPage(graphics, limits.PageSide));
        pages[^1].TryAdd(raster);
    }

    private void Commit()
    {
        var start = Workers.Watch.GetTimestamp();
        pages.ForEach(static page => page.Commit());
        PackingTime += Workers.Watch.GetElapsedTime(start);
    }

    /// <summary>All that was drawn after this moment has room on the pages that are allowed.</summary>
    private double LastUseOfSurplus(RasterLimits limits)
    {
        rasters.Sort(static (a, b) => b.LastUsed.CompareTo(a.LastUsed));
        var room = CrowdedShare * limits.MostPages * pages[^1].Area;
        foreach (var raster in rasters)
        {
            if ((room -= raster.Size.X * raster.Size.Y) < 0)
                return raster.LastUsed;
        }

        return double.NegativeInfinity;
    }

    /// <summary>Of all but the newest, with the share of it that has been drawn since then.</summary>
    private (AtlasPage Page, float Share) LeastUsedPage(double since)
    {
        var least = (Page: pages[0], Share: float.MaxValue);
        for (var i = 0; i < pages.Count - 1; i++)
        {
            if (AreaInUse(pages[i], since) / pages[i].Area is var share && share < least.Share)
                least = (pages[i], share);
        }

        return least;
    }

    /// <summary>Only the recent are worth a new page: the screen would be gathered again, and leave as many as before.</summary>
    private void GiveUp(AtlasPage page, double since, double now, RasterLimits limits)
    {
        pages.Remove(page);
        foreach (var raster in rasters.Where(page.Holds).OrderByDescending(raster => raster.LastUsed))
        {
            if (raster.LastUsed > now - RecentSeconds)
                Pack(raster, limits);
            else if (raster.LastUsed <= since || !pages[^1].TryAdd(raster))
                dropped(raster);
        }

        Commit();
        rasters.RemoveAll(page.Holds);
        page.Dispose();
    }

    private float AreaInUse(AtlasPage? page, double since)
    {
        var area = 0f;
        foreach (var raster in rasters)
            area += raster.LastUsed > since && page?.Holds(raster) != false ? raster.Size.X * raster.Size.Y : 0;
        return area;
    }
}
