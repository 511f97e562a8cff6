namespace Roriv.Engine.Drawing.Textures;

/// <summary>How much is kept for a screen of so many pixels. The pixels of every picture grow with the screen's.</summary>
internal readonly record struct RasterLimits(float ScreenArea)
{
    private const int SmallScreen = 1280 * 720;
    private const int LooseScreens = 8;
    private const int PackedScreens = 12;

    public long LooseBytes => (long)(LooseScreens * sizeof(uint) * Area);

    public int PageSide => Area > 1920 * 1200 ? 4096 : 2048;

    public int MostPages => Math.Min(8, (int)MathF.Ceiling(PackedScreens * Area / (PageSide * PageSide)));

    private float Area => Math.Max(ScreenArea, SmallScreen);

    public bool Packs(int width, int height)
    {
        var scale = PageSide / 2048;
        return Math.Max(width, height) <= 640 * scale && width * height <= 220 * 220 * scale * scale;
    }
}
