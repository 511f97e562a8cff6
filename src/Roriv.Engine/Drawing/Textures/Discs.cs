using SkiaSharp;

namespace Roriv.Engine.Drawing.Textures;

/// <summary>
/// White discs and rings in whole pixels. Cut into nine and stretched, they make every rounded box and outline.
/// </summary>
internal static class Discs
{
    /// <summary>The clear rim around a disc, in pixels.</summary>
    public const int Rim = 1;

    [field: ThreadStatic]
    private static Dictionary<(int Radius, int QuarterPixels), Picture> Made => field ??= [];

    /// <summary>The pixels from the outer edge to the middle, where the straight stretch of two pixels begins.</summary>
    public static int ReachOf(int radius, float lineWidth) => Math.Max(radius, (int)MathF.Ceiling(lineWidth)) + 1;

    /// <summary>A line width of 0 fills it.</summary>
    public static Picture Of(int radius, float lineWidth)
    {
        var key = (radius, QuarterPixels: (int)MathF.Ceiling(lineWidth * 4));
        return Made.GetValueOrDefault(key) ?? (Made[key] = Draw(radius, key.QuarterPixels / 4f));
    }

    private static Picture Draw(int radius, float lineWidth)
    {
        var side = 2 * ReachOf(radius, lineWidth) + 2;
        return Picture.Drawn(new(side + 2 * Rim), canvas =>
        {
            var box = SKRect.Create(Rim, Rim, side, side);
            using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
            canvas.DrawRoundRect(box, radius, radius, paint);
            paint.BlendMode = SKBlendMode.Clear;
            if (lineWidth > 0)
                canvas.DrawRoundRect(SKRect.Inflate(box, -lineWidth, -lineWidth), radius - lineWidth, radius - lineWidth, paint);
        });
    }
}
