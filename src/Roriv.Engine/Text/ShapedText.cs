/*
 * Turns a text into placed glyphs and records these as pictures. Of looks the request up in a
 * cache of the calling thread; on a miss the constructor cuts the text at colour tags and line
 * breaks, lets the library lay out each paragraph and keeps the glyphs and extent of each line.
 * Pictures are recorded when first needed, and kept by fill, alignment and outline. DrawLines sets
 * lines by their row number, not by the library's line height, and Shift adds the alignment.
 */
using Roriv.Engine.Assets;
using Roriv.Engine.Drawing;
using SkiaSharp;
using Topten.RichTextKit;

namespace Roriv.Engine.Text;

/// <summary>All that decides the shapes and places of a text's glyphs.</summary>
internal readonly record struct TextRequest(
    string Text, TextStyle Style, float MaxWidth, bool ColorTags, bool PersianDigits, bool? RightToLeft);

/// <summary>A text shaped, ordered and broken into lines. The text library is known to this class only.</summary>
internal sealed partial class ShapedText : ITextShape
{
    private const int MostKept = 3000;
    private const string HalfSpace = "\u200C";
    private const ushort MissingGlyph = 0;

    /// <summary>
    /// The font's own line is very tall. This far below a line's middle, capitals and Persian both look centred.
    /// </summary>
    private const float BaselineBelowMiddle = 0.34f;

    private static readonly Fonts GameFonts = new();

    private readonly TextStyle style;
    /// <summary>
    /// Rows of all paragraphs from top to bottom. Those of the first paragraph come first, so the
    /// caret methods can use its line numbers as indexes here.
    /// </summary>
    private readonly List<Line> lines = [];
    private readonly Dictionary<(Gradient, float Align, bool Outlined), Picture> pictures = [];
    private readonly TextBlock firstParagraph;

    private ShapedText(TextRequest request)
    {
        style = request.Style;
        var paragraphs = Paragraphs(request);
        firstParagraph = paragraphs[0];
        // An empty paragraph has no lines in the library. The blank one keeps its row, and ensures
        // that Max below has something to compare.
        foreach (var paragraph in paragraphs)
            lines.AddRange(paragraph.Lines.Count == 0 ? [new Line([], 0, 0, 0)] : paragraph.Lines.Select(ReadLine));
        Size = new(lines.Max(line => line.Width), lines.Count * LineHeight);
    }

    /// <summary>
    /// One cache per thread, so it needs no lock. It is made on first use, because an initializer
    /// of a thread-static field runs on one thread alone.
    /// </summary>
    [field: ThreadStatic]
    private static Dictionary<TextRequest, ShapedText> Kept => field ??= [];

    public Vector2 Size { get; }

    public float LineHeight => style.Size * style.LineHeight;

    /// <summary>How far tall letters and the outline may reach beyond <see cref="Size"/>.</summary>
    public float Margin => style.Size * (0.25f + style.Outline + style.Drop);

    /// <summary>The outline without its letters, if the style has one.</summary>
    public Picture? Outline => style.Outline > 0 ? field ??= Record(fill: null, align: 0, outlined: true) : null;

    public static ShapedText Of(TextRequest request)
    {
        if (Kept.TryGetValue(request, out var shaped))
            return shaped;
        // A full cache is emptied as a whole. Shapes that a caller still holds stay usable; the
        // next request for them shapes anew.
        if (Kept.Count >= MostKept)
            Kept.Clear();
        return Kept[request] = new ShapedText(request);
    }

    /// <summary>
    /// The picture includes the margin, so the place grows by the margin at the same scale.
    /// Otherwise the letters would shrink into the place.
    /// </summary>
    public void Draw(Painter painter, Rect place, Gradient fill, float align, float alpha) => painter.DrawText(
        PictureIn(fill, align, outlined: true), place.Grown(Margin * place.Height / Size.Y), Color.White.WithAlpha(alpha));

    /// <summary>The letters without their outline.</summary>
    public Picture Letters(Gradient fill) => PictureIn(fill, align: 0, outlined: false);

    /// <summary>Like all its pictures, it has the <see cref="Margin"/> all round.</summary>
    private Picture PictureIn(Gradient fill, float align, bool outlined)
    {
        if (pictures.TryGetValue((fill, align, outlined), out var picture))
            return picture;
        // Bounds the pictures of a text whose fill keeps changing: the eighteenth combination
        // empties the store first.
        if (pictures.Count > 16)
            pictures.Clear();
        return pictures[(fill, align, outlined)] = Record(fill, align, outlined);
    }

    private static List<TextBlock> Paragraphs(TextRequest request)
    {
        // Starts with one paragraph, so even an empty text has a first one, which the constructor
        // relies on.
        var paragraphs = new List<List<(string Text, Color? Color)>> { new() };
        foreach (var (text, color) in request.ColorTags ? Script.ColorSpans(request.Text) : [(request.Text, null)])
        {
            // The first piece of a span continues the last paragraph, and each further piece opens
            // a new one. So "a<#FF0000>b\nc" gives a paragraph of a plain "a" and a red "b", then
            // one of a red "c".
            foreach (var (index, piece) in text.ReplaceLineEndings("\n").Split('\n').Index())
            {
                if (index > 0)
                    paragraphs.Add([]);
                paragraphs[^1].Add((request.PersianDigits ? Script.WithPersianDigits(piece) : piece, color));
            }
        }

        return paragraphs.ConvertAll(spans => Paragraph(spans, request));
    }

    private static TextBlock Paragraph(List<(string Text, Color? Color)> spans, TextRequest request)
    {
        // In a left-to-right paragraph, digits after Persian words end up on the wrong side.
        var rightToLeft = request.RightToLeft ?? Script.IsRightToLeft(string.Concat(spans.Select(span => span.Text))) ?? false;
        // Alignment stays left here because Shift applies it while drawing, so one shape serves
        // all alignments. A null width means that lines are not broken to fit.
        var block = new TextBlock
        {
            FontMapper = GameFonts,
            BaseDirection = rightToLeft ? TextDirection.RTL : TextDirection.LTR,
            Alignment = TextAlignment.Left,
            MaxWidth = float.IsFinite(request.MaxWidth) ? request.MaxWidth : null,
        };
        foreach (var (text, color) in spans)
        {
            // The library gives a half space the paragraph's direction, which would swap the halves of its Persian word.
            foreach (var (index, piece) in (rightToLeft ? [text] : text.Split(HalfSpace)).Index())
            {
                // Puts back the half space that the split removed, so character indexes still
                // match the text.
                if (index > 0)
                    block.AddText(HalfSpace, StyleOf(request.Style, color, TextDirection.RTL));
                if (piece != "")
                    block.AddText(piece, StyleOf(request.Style, color, TextDirection.Auto));
            }
        }

        return block;
    }

    /// <summary>
    /// The empty colour marks letters without a tag; Colour gives them the fill instead.
    /// </summary>
    private static Style StyleOf(TextStyle style, Color? color, TextDirection direction) => new()
    {
        FontSize = style.Size,
        FontWeight = (int)style.Weight,
        TextColor = color?.ToSkia() ?? SKColor.Empty,
        TextDirection = direction,
    };

    private static Line ReadLine(TextLine line)
    {
        // Trailing white space is a run of another kind, so it adds nothing to the line's width
        // and does not push aligned text aside.
        var runs = line.Runs.Where(run => run.RunKind == FontRunKind.Normal && run.Glyphs.Length > 0).ToList();
        var left = runs.Count > 0 ? runs.Min(run => run.XCoord) : 0;
        var right = runs.Count > 0 ? runs.Max(run => run.XCoord + run.Width) : 0;
        var glyphs = runs.ConvertAll(run =>
            new Glyphs(run.Typeface, run.Glyphs.ToArray(), run.GlyphPositions.ToArray(), run.Style.TextColor));
        return new Line(glyphs, left, right - left, line.YCoord + line.BaseLine);
    }

    /// <summary>From the library's places on a line to ours, which count from the text's left edge.</summary>
    private float Shift(Line line, float align) => (Size.X - line.Width) * align - line.Left;

    private Picture Record(Gradient? fill, float align, bool outlined) => Picture.Drawn(Size + new Vector2(2 * Margin), canvas =>
    {
        // A stroke lies half inside the letter's edge, hence twice the outline's width.
        using var paint = new SKPaint
        {
            IsAntialias = true,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeWidth = 2 * style.Outline * style.Size,
        };
        // The outline is drawn at its place and again lower by the drop, which thickens its lower
        // edge. The letters follow, so that they lie on top.
        if (outlined && style.Outline > 0)
        {
            (paint.Style, paint.Color) = (SKPaintStyle.StrokeAndFill, style.OutlineColor.ToSkia());
            DrawLines(canvas, paint, align, 0, fill: null);
            DrawLines(canvas, paint, align, style.Drop * style.Size, fill: null);
        }

        paint.Style = SKPaintStyle.Fill;
        if (fill is not null)
            DrawLines(canvas, paint, align, 0, fill);
    });

    private void DrawLines(SKCanvas canvas, SKPaint paint, float align, float drop, Gradient? fill)
    {
        foreach (var (index, line) in lines.Index())
        {
            // Half a row down is the line's middle. At size 20 and line height 1.5, the first
            // baseline is at (0.75 + 0.34) * 20 = 21.8 and the second 30 further down.
            var baseline = ((index + 0.5f) * style.LineHeight + BaselineBelowMiddle) * style.Size;
            canvas.Save();
            // Glyph places count from the library's paragraph origin, so its baseline is taken off
            // and ours put in. With a text 100 wide, a line from 10 to 60 and align 0.5, Shift is
            // 50 * 0.5 - 10 = 15, and the line spans 25 to 75.
            canvas.Translate(Margin + Shift(line, align), Margin + baseline + drop - line.Baseline);
            foreach (var run in line.Runs)
            {
                // The negative height makes the gradient's box reach up from the baseline, in the
                // same coordinates as the glyphs. Without a fill, the outline colour set by Record
                // stays.
                if (fill is { } colors)
                    Colour(paint, run, colors, new Rect(line.Left, line.Baseline, line.Width, -0.75f * style.Size));
                using var font = new SKFont(run.Typeface, style.Size)
                {
                    Subpixel = true,
                    Hinting = SKFontHinting.None,
                    BaselineSnap = false,
                };
                using var builder = new SKTextBlobBuilder();
                builder.AddPositionedRun(run.Ids, font, run.Places);
                using var blob = builder.Build();
                canvas.DrawText(blob, 0, 0, paint);
                DrawMissing(canvas, paint, run);
            }

            canvas.Restore();
        }
    }

    /// <summary>The font shows nothing for a sign that it lacks, so a box stands in, as wide as the gap that was left.</summary>
    private void DrawMissing(SKCanvas canvas, SKPaint paint, Glyphs run)
    {
        foreach (var (_, place) in run.Ids.Zip(run.Places).Where(glyph => glyph.First == MissingGlyph))
        {
            // Measures follow the font size: at size 100 the box is 34 wide and 68 high, with
            // walls of 7, and stands on the baseline.
            var (left, bottom, thickness) = (place.X + 0.05f * style.Size, place.Y, 0.07f * style.Size);
            var box = new SKRect(left, bottom - 0.68f * style.Size, left + 0.34f * style.Size, bottom);
            using var outer = new SKRoundRect(box);
            using var inner = new SKRoundRect(SKRect.Inflate(box, -thickness, -thickness));
            canvas.DrawRoundRectDifference(outer, inner, paint);
        }
    }

    private static void Colour(SKPaint paint, Glyphs run, Gradient fill, Rect letters)
    {
        // A tag's colour wins over the fill. The paint is shared by all runs, so the shader is
        // cleared here, or a tagged run would show the gradient of the run before it.
        var isTagged = run.Color != SKColor.Empty;
        paint.Color = isTagged ? run.Color : fill.From.ToSkia();
        paint.Shader = isTagged || fill.From == fill.To ? null : Effects.Running(fill, letters);
    }

    private sealed record Glyphs(SKTypeface Typeface, ushort[] Ids, SKPoint[] Places, SKColor Color);

    /// <summary>
    /// Left, Width and Baseline are in the library's coordinates for the line's own paragraph.
    /// </summary>
    private sealed record Line(List<Glyphs> Runs, float Left, float Width, float Baseline);

    /// <summary>The game's one font family. No system font stands in for it, so a text looks the same everywhere.</summary>
    private sealed class Fonts : FontMapper, ICharacterMatcher
    {
        /// <summary>
        /// Keyed by the weight's number, which StyleOf passes to the library. Each weight's name is
        /// part of its file name, so a new weight needs a font file too.
        /// </summary>
        private readonly Dictionary<int, SKTypeface> typefaces = Enum.GetValues<FontWeight>()
            .ToDictionary(weight => (int)weight, weight => SKTypeface.FromFile(Content.PathOf($"fonts/Vazirmatn-{weight}.ttf")));

        /// <summary>
        /// The matcher is a static setting of the library. GameFonts is created before the first
        /// text is shaped, so it applies from the start.
        /// </summary>
        public Fonts() => FontFallback.CharacterMatcher = this;

        public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => typefaces[style.FontWeight];

        /// <summary>
        /// Null offers no substitute font, so a missing character keeps glyph 0, which DrawMissing
        /// looks for.
        /// </summary>
        public SKTypeface? MatchCharacter(
            string familyName, int weight, int width, SKFontStyleSlant slant, string[] bcp47, int character) => null;
    }
}
