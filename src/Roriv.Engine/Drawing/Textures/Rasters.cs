namespace Roriv.Engine.Drawing.Textures;

/// <summary>
/// Turns each picture into pixels once for each size. Small ones are packed into shared pages, because neighbouring
/// draws from one texture become one draw; the others are dropped again when they have long been unused.
/// </summary>
internal sealed class Rasters
{
    private const int LargestPacked = 256;
    private const int MostPages = 4;
    private const long LooseBytesBudget = 12 << 20;
    private const int MostLoose = 500;

    /// <summary>Moving in costs a page's upload, so newcomers wait for each other.</summary>
    private const int FramesBetweenMoves = 150;

    private readonly Dictionary<(Picture, int, int), Raster> packed = [];
    private readonly Dictionary<(Picture, int, int), Raster> loose = [];
    private readonly List<AtlasPage> pages = [];
    private long looseBytes;
    private long frame;

    public Raster? Find(Picture picture, int width, int height, bool mayPack)
    {
        var raster = (IsPacked(width, height, mayPack) ? packed : loose).GetValueOrDefault((picture, width, height));
        raster?.LastUsed = frame;
        return raster;
    }

    public Raster Make(Picture picture, int width, int height, bool mayPack)
    {
        var raster = new Raster(picture, width, height) { LastUsed = frame };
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
        if (++frame % FramesBetweenMoves == 0)
            pages.Find(page => page.HasNewcomers)?.Commit();
        if (pages.Count > MostPages)
            DropStalestPage();
        if (looseBytes > LooseBytesBudget || loose.Count > MostLoose)
            DropOldest();
    }

    private static bool IsPacked(int width, int height, bool mayPack) => mayPack && Math.Max(width, height) <= LargestPacked;

    private void Pack(Raster raster)
    {
        if (pages.Count > 0 && pages[^1].TryAdd(raster))
            return;
        pages.Add(new AtlasPage());
        pages[^1].TryAdd(raster);
    }

    /// <summary>A page that the last frame drew much from stays, however many there are.</summary>
    private void DropStalestPage()
    {
        const int mostInUse = 12;
        var page = pages.SkipLast(1).MinBy(InUse)!;
        if (InUse(page) > mostInUse)
            return;
        foreach (var (key, _) in packed.Where(entry => page.Rasters.Contains(entry.Value)).ToList())
            packed.Remove(key);
        pages.Remove(page);
        page.Dispose();

        int InUse(AtlasPage page) => page.Rasters.Count(raster => raster.LastUsed >= frame - 1);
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
            looseBytes -= raster.Texture.Image.Info.BytesSize;
            raster.Texture.Dispose();
        }
    }
}
