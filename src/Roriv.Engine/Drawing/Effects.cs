/*
 * Turns tint, grey, flash, gradients and dissolving into Skia objects, looked up by a key in the
 * calling thread's dictionaries and built only when missing. Callers share what they get, so they
 * must neither change nor dispose it. Apply and CreateFilter do the same sum, one for a single
 * colour and one as a matrix, so that shapes and pictures match; change them together.
 */
using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>Skia's filters and shaders for tints, gradients and the node effects, each made once a thread.</summary>
internal static class Effects
{
    private const int MostKept = 512;
    private static readonly Vector3 Luminance = new(0.3f, 0.59f, 0.11f);

    /// <summary>What black becomes when it is greyed: a cool cast, which fades towards white.</summary>
    private static readonly Vector3 GreyCast = new(0.01f, 0, 0.2f);

    /// <summary>
    /// An initialiser would run for one thread only, so each thread creates its dictionary on first
    /// use; none needs a lock.
    /// </summary>
    [field: ThreadStatic]
    private static Dictionary<(SKColor Tint, int Grey, SKColor Flash), SKColorFilter> Filters => field ??= [];

    [field: ThreadStatic]
    private static Dictionary<(Gradient, float, float), SKShader> Gradients => field ??= [];

    [field: ThreadStatic]
    private static Dictionary<int, SKPaint> Dissolves => field ??= [];

    /// <summary>What <see cref="FilterFor"/> does to pictures, for a single colour.</summary>
    public static Color Apply(Color color, in Appearance appearance)
    {
        var light = Vector3.Dot(new(color.R, color.G, color.B), Luminance);
        var grey = Vector3.Lerp(GreyCast, Vector3.One, light);
        var greyed = Color.Lerp(color, new(grey.X, grey.Y, grey.Z, color.A), appearance.Grey);
        return Color.Lerp(greyed, appearance.Flash.WithAlpha(color.A), appearance.Flash.A);
    }

    public static SKColorFilter? FilterFor(Color tint, in Appearance appearance)
    {
        // The tint's opacity has no part in the filter, so a fading white picture still needs
        // none.
        if (tint is { R: 1, G: 1, B: 1 } && appearance.Grey <= 0 && appearance.Flash.A <= 0)
            return null;
        // Rounded so that small changes share a filter: grey 0.50 and 0.51 both give 16, and the
        // first one built serves both.
        var key = (tint.WithAlpha(1).ToSkia(), (int)(appearance.Grey * 32), appearance.Flash.ToSkia());
        return Filters.GetValueOrDefault(key) ?? Keep(Filters, key, CreateFilter(tint, appearance.Grey, appearance.Flash));
    }

    public static SKShader Running(Gradient fill, Rect box)
    {
        var (from, to) = fill.IsHorizontal ? (box.Left, box.Right) : (box.Top, box.Bottom);
        var axis = fill.IsHorizontal ? Vector2.UnitX : Vector2.UnitY;
        // The key leaves out the extent across the run, so boxes that differ only there share a
        // shader.
        return Gradients.GetValueOrDefault((fill, from, to)) ?? Keep(Gradients, (fill, from, to), SKShader.CreateLinearGradient(
            (axis * from).ToSkia(), (axis * to).ToSkia(), [fill.From.ToSkia(), fill.To.ToSkia()], SKShaderTileMode.Clamp));
    }

    /// <summary>A paint that wipes out a growing, blotchy share of what it is drawn over.</summary>
    public static SKPaint Dissolving(float amount)
    {
        const float sharpness = 40;
        var step = (int)(Maths.Clamp01(amount) * 48);
        if (Dissolves.TryGetValue(step, out var paint))
            return paint;
        // The noise's opacity is stretched about this threshold. At step 24 it is 0.5, so noise up
        // to 0.5 wipes out, 0.525 and above keeps, and between them lies a soft edge.
        var threshold = float.Lerp(0.2f, 0.8f, step / 48f);
        return Dissolves[step] = new SKPaint
        {
            BlendMode = SKBlendMode.DstIn,
            Shader = SKShader.CreatePerlinNoiseFractalNoise(0.05f, 0.05f, 2, 1),
            ColorFilter = SKColorFilter.CreateColorMatrix([.. new float[15], 0, 0, 0, sharpness, -sharpness * threshold]),
        };
    }

    private static SKColorFilter CreateFilter(Color tint, float grey, Color flash)
    {
        var (tints, flashes) = (new Vector3(tint.R, tint.G, tint.B), new Vector3(flash.R, flash.G, flash.B));
        var matrix = new float[20];
        for (var row = 0; row < 3; row++)
        {
            // Grey blends each row from the plain channel towards luminance. At full grey, blue is
            // 0.8 times luminance plus the 0.2 offset: black gives 0.2 and white 1.
            for (var column = 0; column < 3; column++)
                matrix[row * 5 + column] = tints[column] * (1 - flash.A)
                    * float.Lerp(row == column ? 1 : 0, Luminance[column] * (1 - GreyCast[row]), grey);
            matrix[row * 5 + 4] = float.Lerp(GreyCast[row] * grey, flashes[row], flash.A);
        }

        // Opacity passes through unchanged.
        matrix[18] = 1;
        return SKColorFilter.CreateColorMatrix(matrix);
    }

    private static TValue Keep<TKey, TValue>(Dictionary<TKey, TValue> kept, TKey key, TValue value) where TKey : notnull
    {
        // Clearing everything bounds the memory without tracking use; later calls build again what
        // they need.
        if (kept.Count >= MostKept)
            kept.Clear();
        return kept[key] = value;
    }
}
