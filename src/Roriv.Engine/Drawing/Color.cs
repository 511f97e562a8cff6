using System.Globalization;
using SkiaSharp;

namespace Roriv.Engine.Drawing;

/// <summary>Red, green, blue and opacity, each from 0 to 1.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>From 0xRRGGBB.</summary>
    public static Color Hex(uint rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);

    /// <summary>Reads RGB, RRGGBB or RRGGBBAA, with or without "#".</summary>
    public static bool TryParse(string? text, out Color color)
    {
        var digits = text?.TrimStart('#') ?? "";
        if (digits.Length == 3)
            digits = string.Concat(digits.Select(digit => new string(digit, 2)));
        if (digits.Length == 6)
            digits += "FF";
        var isColor = uint.TryParse(digits, NumberStyles.AllowHexSpecifier, null, out var rgba) && digits.Length == 8;
        color = isColor ? Hex(rgba >> 8).WithAlpha((rgba & 255) / 255f) : White;
        return isColor;
    }

    public static Color Lerp(Color from, Color to, float share) => new(
        Maths.Lerp(from.R, to.R, share), Maths.Lerp(from.G, to.G, share),
        Maths.Lerp(from.B, to.B, share), Maths.Lerp(from.A, to.A, share));

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public Color Lighter(float share) => Lerp(this, White.WithAlpha(A), share);

    public Color Darker(float share) => Lerp(this, Black.WithAlpha(A), share);

    /// <summary>Six upper-case digits, without "#".</summary>
    public string ToHex() => $"{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}";

    public SKColor ToSkia() => new(ToByte(R), ToByte(G), ToByte(B), ToByte(A));

    private static byte ToByte(float channel) => (byte)MathF.Round(Maths.Clamp01(channel) * 255);
}

/// <summary>
/// One colour running into another: from top to bottom, or from left to right. Any colour converts to an even one.
/// </summary>
public readonly record struct Gradient(Color From, Color To, bool IsHorizontal = false)
{
    public static implicit operator Gradient(Color color) => new(color, color);

    /// <summary>Its colour at a point, when it runs across that box.</summary>
    public Color At(Vector2 point, Rect box) =>
        Color.Lerp(From, To, Maths.Clamp01(IsHorizontal ? (point.X - box.Left) / box.Width : (box.Top - point.Y) / box.Height));

    public Gradient Lighter(float share) => this with { From = From.Lighter(share), To = To.Lighter(share) };

    public Gradient Darker(float share) => this with { From = From.Darker(share), To = To.Darker(share) };
}
