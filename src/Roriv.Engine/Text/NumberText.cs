using System.Buffers;
using Roriv.Engine.Drawing;

namespace Roriv.Engine.Text;

/// <summary>A text that is ready to be measured and drawn.</summary>
internal interface ITextShape
{
    Vector2 Size { get; }

    /// <summary>Stretched over <paramref name="place"/>; <paramref name="align"/> is 0 for left and 1 for right.</summary>
    void Draw(Painter painter, Rect place, Gradient fill, float align, float alpha);
}

/// <summary>
/// A number put together from single digits. Healths, clocks and counters change all the time, and this way a new value
/// needs neither shaping nor new pixels.
/// </summary>
internal sealed class NumberText : ITextShape
{
    private static readonly SearchValues<char> Signs = SearchValues.Create("0123456789+-:/%");
    private static readonly string[] Letters = [.. Enumerable.Range(0, 128).Select(code => $"{(char)code}")];

    private readonly ShapedText[] digits;

    public NumberText(TextRequest request)
    {
        digits = new ShapedText[request.Text.Length];
        for (var i = 0; i < digits.Length; i++)
        {
            digits[i] = ShapedText.Of(request with { Text = Letters[request.Text[i]] });
            Size = new(Size.X + digits[i].Size.X, digits[i].Size.Y);
        }
    }

    public Vector2 Size { get; }

    public static bool Suits(TextRequest request) =>
        request is { Text.Length: > 0 and <= 12, MaxWidth: float.PositiveInfinity, RightToLeft: not true }
        && !request.Text.AsSpan().ContainsAnyExcept(Signs);

    public void Draw(Painter painter, Rect place, Gradient fill, float align, float alpha)
    {
        // All outlines come first, or each would cut into the digit before it.
        var isEven = fill.From == fill.To;
        DrawEach(painter, place, fill: null, Color.White.WithAlpha(alpha));
        DrawEach(painter, place, isEven ? Color.White : fill, (isEven ? fill.From : Color.White).WithAlpha(alpha));
    }

    private void DrawEach(Painter painter, Rect place, Gradient? fill, Color tint)
    {
        var (scale, left) = (place.Height / Size.Y, place.Left);
        foreach (var digit in digits)
        {
            var box = new Rect(new(left, place.Bottom), digit.Size * scale);
            if ((fill is { } colours ? digit.Letters(colours) : digit.Outline) is { } picture)
                painter.DrawText(picture, box.Grown(digit.Margin * scale), tint);
            left = box.Right;
        }
    }
}
