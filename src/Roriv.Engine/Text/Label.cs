using System.Globalization;
using Roriv.Engine.Drawing;
using Roriv.Engine.Languages;

namespace Roriv.Engine.Text;

/// <summary>
/// Shows a text. Its node is as large as the text until it is given a size; a text too large for its box shrinks. A line that a
/// player wrote is cut short before it gets too small to read.
/// </summary>
public sealed class Label(Phrase phrase, TextStyle style) : Graphic, ILayoutContent
{
    private const float ShrinkStep = 0.92f;

    private (Locale? Locale, string Text) read;
    private (TextRequest Request, NumberText Shaped)? number;
    private (Vector2 Box, ITextShape Shaped, float Scale)? fitted;

    /// <summary>What it says, following the locale.</summary>
    public Phrase Phrase
    {
        get;
        set
        {
            var text = value.ToString();
            field = value;
            if (read != (Strings.Locale, text))
                Reshape();
            read = (Strings.Locale, text);
        }
    } = phrase;

    /// <summary>The logical text: as it was set, in reading order, with its own digits and tags.</summary>
    public string Text
    {
        get
        {
            if (read.Locale != Strings.Locale)
                (read, fitted) = ((Strings.Locale, Phrase.ToString()), null);
            return read.Text;
        }
        set => Phrase = value;
    }

    public TextStyle Style { get; set => Change(ref field, value); } = style;

    public float FontSize
    {
        get => Style.Size;
        set => Style = Style with { Size = value };
    }

    /// <summary>A text that must be smaller than this to fit counts as overflowing.</summary>
    public float MinFontSize { get; set => Change(ref field, value); } = 20;

    public TextAlign Align { get; set; }

    /// <summary>Where the text lies in a taller box: 0 at the bottom, 1 at the top.</summary>
    public float VerticalAlign { get; set; } = 0.5f;

    /// <summary>Breaks into lines at the box's width.</summary>
    public bool Wraps { get; set => Change(ref field, value); }

    /// <summary>For what players wrote: colour tags show as they are, and digits keep their form.</summary>
    public bool IsVerbatim { get; set => Change(ref field, value); }

    /// <summary>Keeps 0 to 9 in Persian too, as ids and codes need.</summary>
    public bool KeepsLatinDigits { get; set => Change(ref field, value); }

    /// <summary>The paragraphs' direction. By default each has that of its first letter.</summary>
    public bool? RightToLeft { get; set => Change(ref field, value); }

    /// <summary>Colours the letters of each line, in place of <see cref="Graphic.Color"/>.</summary>
    public Gradient? Gradient { get; set; }

    /// <summary>The size of the text when nothing limits it.</summary>
    public Vector2 PreferredSize => Measure(float.PositiveInfinity);

    /// <summary>It does not fit its box at a size that can be read.</summary>
    public bool Overflows => Text != "" && Fit().Scale * FontSize < Math.Min(MinFontSize, FontSize) * 0.97f;

    protected internal override Rect? Bounds => Node.Rect.Grown(FontSize / 2);

    /// <summary>0 for left, 1 for right.</summary>
    private float HorizontalAlign => Align switch
    {
        TextAlign.Center => 0.5f,
        TextAlign.Left => 0,
        TextAlign.Right => 1,
        _ => (Align == TextAlign.End) == Strings.IsRightToLeft ? 0 : 1,
    };

    public Vector2 Measure(float maxWidth)
    {
        var size = Shape(Wraps ? maxWidth : float.PositiveInfinity).Size;
        return size with { X = Math.Min(MathF.Ceiling(size.X), maxWidth) };
    }

    internal TextRequest Request(float maxWidth) => new(
        Text, Style, MathF.Ceiling(maxWidth), !IsVerbatim,
        Strings.Locale == Locale.Persian && !IsVerbatim && !KeepsLatinDigits, RightToLeft);

    protected override Node Build() => new() { AutoSize = Axes.Both };

    protected internal override void Draw(Painter painter)
    {
        if (Text == "")
            return;
        var (_, shaped, scale) = Fit();
        var (box, size) = (Node.Rect, shaped.Size * scale);
        var place = new Rect(box.Min + (box.Size - size) * new Vector2(HorizontalAlign, VerticalAlign), size);
        shaped.Draw(painter, place, Gradient ?? Color.WithAlpha(1), HorizontalAlign, Alpha);
    }

    private ITextShape Shape(float maxWidth)
    {
        var request = Request(maxWidth);
        if (!NumberText.Suits(request) || Gradient is { IsHorizontal: true })
            return ShapedText.Of(request);
        if (number?.Request != request)
            number = (request, new NumberText(request));
        return number.Value.Shaped;
    }

    /// <summary>Shrinking a wrapped text is the same as wrapping it in a wider box and scaling that down.</summary>
    private (Vector2 Box, ITextShape Shaped, float Scale) Fit()
    {
        var box = Node.Size;
        if (read.Locale == Strings.Locale && fitted is { } known && known.Box == box)
            return known;

        var (scale, shaped) = (1f, Shape(Wraps ? box.X : float.PositiveInfinity));
        while (Wraps && shaped.Size.Y * scale > box.Y + 1 && scale * FontSize > MinFontSize / 2)
        {
            scale *= ShrinkStep;
            shaped = Shape(box.X / scale);
        }

        // A single line may use the leading above and below it, so a tight box does not shrink it at once.
        var height = shaped.Size.Y - (Style.LineHeight - 1) * FontSize;
        var readable = Math.Min(1, MinFontSize / FontSize);
        if (IsVerbatim && !Wraps && box.X + 1 < shaped.Size.X * readable)
            (shaped, scale) = (CutShort(box.X / readable), readable);
        scale = Math.Min(scale, Math.Min((box.X + 1) / Math.Max(shaped.Size.X, 1), box.Y / height));
        return (fitted = (box, shaped, scale)).Value;
    }

    /// <summary>As much of its beginning as that width holds, and an ellipsis.</summary>
    private ShapedText CutShort(float width)
    {
        var letters = StringInfo.ParseCombiningCharacters(Text);
        var (fits, tooMany) = (0, letters.Length);
        while (tooMany - fits > 1)
        {
            var middle = (fits + tooMany) / 2;
            (fits, tooMany) = Beginning(middle).Size.X <= width ? (middle, tooMany) : (fits, middle);
        }

        return Beginning(fits);

        ShapedText Beginning(int count) => ShapedText.Of(
            Request(float.PositiveInfinity) with { Text = $"{Text[..letters[count]].TrimEnd()}…" });
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Reshape();
    }

    private void Reshape()
    {
        fitted = null;
        if (NodeIfBuilt is { } node && (node.AutoSize != Axes.None || node.AnchorSpan != Vector2.Zero))
            node.InvalidateLayout();
    }
}
