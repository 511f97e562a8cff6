using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>
/// Turns each picture into pixels once for each size. Small ones are packed into shared pages, because neighbouring
/// draws from one texture become one draw; the others are dropped again when they have long been unused.
/// </summary>
internal sealed class Rasters
{
    private const int LongestPacked = 640;
    private const int LargestPackedArea = 220 * 220;
    private const long LooseBytesBudget = 10 << 20;
    private const int MostLoose = 300;

    /// <summary>When a page is given up, what was drawn this few frames ago moves on to the newest page.</summary>
    private const int RecentFrames = 120;

    private readonly Dictionary<(Picture, int, int), Raster> packed = [];
    private readonly Dictionary<(Picture, int, int), Raster> loose = [];
    private readonly Dictionary<Picture, Raster> newest = [];
    private readonly List<AtlasPage> pages = [];
    private long looseBytes;
    private long frame;
    private long lastTidied = -RecentFrames;

    /// <summary>Where the pages are kept; without one, in plain memory.</summary>
    public GRRecordingContext? Graphics { get; set; }

    public Raster? Find(Picture picture, int width, int height, bool mayPack)
    {
        var raster = (IsPacked(width, height, mayPack) ? packed : loose).GetValueOrDefault((picture, width, height));
        raster?.LastUsed = frame;
        return raster;
    }

    /// <summary>The picture in whichever size was made last.</summary>
    public Raster? FindAny(Picture picture) => newest.GetValueOrDefault(picture);

    public Raster Make(Picture picture, int width, int height, bool mayPack)
    {
        var raster = newest[picture] = new Raster(picture, width, height) { LastUsed = frame };
        if (IsPacked(width, height, mayPack))
        {
            packed[(picture, width, height)] = raster;
            Pack(raster);
        }
        else
        {
            loose[(picture, width, height)] = raster;
            looseBytes += raster.Texture.Image.Info.BytesSize;
        }

        return raster;
    }

    public void BeginFrame()
    {
        frame++;
        CommitPages();
        if (pages.Count > 1 && frame > lastTidied + RecentFrames)
            GiveUpAPage();
        if (looseBytes > LooseBytesBudget || loose.Count > MostLoose)
            DropOldest();
    }

    private static bool IsPacked(int width, int height, bool mayPack) =>
        mayPack && Math.Max(width, height) <= LongestPacked && width * height <= LargestPackedArea;

    private void Pack(Raster raster)
    {
        if (pages.Count > 0 && pages[^1].TryAdd(raster))
            return;
        pages.Add(new AtlasPage(Graphics));
        pages[^1].TryAdd(raster);
    }

    private void CommitPages() => pages.ForEach(static page => page.Commit());

    /// <summary>Keeps what is on screen together on as few pages as it needs, mostly one.</summary>
    private void GiveUpAPage()
    {
        lastTidied = frame;
        var page = pages.SkipLast(1).MinBy(AreaInUse)!;
        if (AreaInUse(page) > AtlasPage.Area / 2)
            return;
        pages.Remove(page);
        foreach (var (key, raster) in packed.Where(entry => page.Holds(entry.Value)).ToList())
        {
            if (IsRecent(raster))
                Pack(raster);
            else
                Forget(packed, key);
        }

        CommitPages();
        page.Dispose();
    }

    private bool IsRecent(Raster raster) => raster.LastUsed > frame - RecentFrames;

    private float AreaInUse(AtlasPage page) =>
        packed.Values.Where(raster => page.Holds(raster) && IsRecent(raster)).Sum(raster => raster.Size.X * raster.Size.Y);

    private void Forget(Dictionary<(Picture, int, int), Raster> kept, (Picture Picture, int, int) key)
    {
        if (kept.Remove(key, out var raster) && newest.GetValueOrDefault(key.Picture) == raster)
            newest.Remove(key.Picture);
    }

    /// <summary>Drops a good share at once, so that this is rare. What the last frame drew always stays.</summary>
    private void DropOldest()
    {
        var stale = loose.Where(entry => entry.Value.LastUsed < frame - 1).OrderBy(entry => entry.Value.LastUsed);
        foreach (var (key, raster) in stale)
        {
            if (looseBytes < LooseBytesBudget * 3 / 4 && loose.Count < MostLoose * 3 / 4)
                return;
            Forget(loose, key);
            looseBytes -= raster.Texture.Image.Info.BytesSize;
            raster.Texture.Dispose();
        }
    }
}
