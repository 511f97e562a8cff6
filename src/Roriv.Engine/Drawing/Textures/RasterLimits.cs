namespace Roriv.Engine.Drawing.Textures;

/// <summary>How much is kept for a screen of so many pixels. The pixels of every picture grow with the screen's.</summary>
internal readonly record struct RasterLimits(float ScreenArea)
{
    private const int SmallScreen = 1280 * 720;
    private const int LooseScreens = 8;
    private const int PackedScreens = 10;

    public long LooseBytes => (long)(LooseScreens * sizeof(uint) * Area);

    /// <summary>A page holds about two screens or more, so that all that is on screen fits on one.</summary>
    public int PageSide => Area switch
    {
        <= 1366 * 768 => 1536,
        <= 1920 * 1200 => 2048,
        _ => 4096,
    };

    public int MostPages => Math.Min(8, (int)MathF.Ceiling(PackedScreens * Area / (PageSide * PageSide)));

    private float Area => Math.Max(ScreenArea, SmallScreen);

    public bool Packs(int width, int height)
    {
        var scale = Math.Max(1, PageSide / 2048);
        return Math.Max(width, height) <= 640 * scale && width * height <= 220 * 220 * scale * scale;
    }
}
