/*
 * Checks labels by what is drawn and by what they measure. Some tests put a label on a canvas,
 * capture the screen and look for the exact colours of its tags; others compare preferred widths,
 * overflow or the text read back. No test steps a frame, so a label has to be up to date as soon
 * as it is asked or drawn.
 */
using SkiaSharp;

namespace Roriv.Engine.Tests.Text;

public sealed class TextTests : EngineTest
{
    /// <summary>
    /// The three words are tagged red, green and blue in logical order; the case says how they read from the left.
    /// </summary>
    [Theory]
    [InlineData("one", "two", "3", "RGB")]
    [InlineData("یک", "دو", "سه", "BGR")]
    [InlineData("سطح", "12", "است", "BGR")]
    [InlineData("قهرمان", "Big", "Boss", "GBR")]
    [InlineData("Hero", "آرش", "کمانگیر", "RBG")]
    [InlineData("Hunt", "می", "روم", "RBG", "\u200C")]
    public void Mixed_text_is_ordered_by_its_first_letter(
        string red, string green, string blue, string fromTheLeft, string gap = " ")
    {
        var label = new Label(
            $"<color=#FF0000>{red}</color> <color=#00FF00>{green}</color>{gap}<#0000FF>{blue}</color>", new(90));
        Stage.Add(new Canvas()).Node.Add(label);

        using var image = Renderer.Capture();
        using var pixels = SKBitmap.FromImage(image);
        var colours = new Dictionary<SKColor, char> { [SKColors.Red] = 'R', [SKColors.Lime] = 'G', [SKColors.Blue] = 'B' };
        // Columns are read from left to right in rows 330 to 389, and Distinct keeps the first
        // appearance of a colour, so the string gives the order of the words. Blended edge pixels
        // match none of the three colours and are skipped.
        var seen = Enumerable.Range(0, pixels.Width)
            .SelectMany(x => Enumerable.Range(330, 60).Select(y => pixels.GetPixel(x, y)))
            .Where(colours.ContainsKey).Select(colour => colours[colour]).Distinct();

        Assert.Equal(fromTheLeft, string.Concat(seen));
    }

    [Fact]
    public void Persian_letters_join_and_what_players_wrote_keeps_its_tags()
    {
        // Four separate letters would be four times as wide as one.
        Assert.True(Width("بببب") < 2.5f * Width("ب"));
        Assert.Equal(Width("a"), Width("<color=#FF0000>a</color>"));
        Assert.True(new Label("<color=#FF0000>a</color>", new(30)) { IsVerbatim = true }.PreferredSize.X > 10 * Width("a"));

        static float Width(string text) => new Label(text, new(30)).PreferredSize.X;
    }

    [Fact]
    public void A_sign_that_the_font_lacks_is_drawn_as_a_box()
    {
        Stage.Add(new Canvas()).Node.Add(new Label("<color=#FF0000>張</color>", new(90)));

        using var image = Renderer.Capture();
        using var pixels = SKBitmap.FromImage(image);

        Assert.Contains(SKColors.Red, pixels.Pixels);
    }

    [Fact]
    public void A_line_that_a_player_wrote_is_cut_short_before_it_gets_too_small_to_read()
    {
        Label Name(string text, bool isVerbatim) =>
            new Label(text, new(30)) { IsVerbatim = isVerbatim, MinFontSize = 18 }.Sized(150, 40);

        // Even at the smallest size of 18 the line does not fit, so the plain label overflows
        // while the verbatim one is cut.
        Assert.True(Name("WWWWWWWWWWWWWW", isVerbatim: false).Overflows);
        Assert.False(Name("WWWWWWWWWWWWWW", isVerbatim: true).Overflows);
        Assert.False(Name("Deniz", isVerbatim: true).Overflows);
    }

    [Fact]
    public void A_bound_label_follows_the_locale_and_reads_back_with_Latin_digits()
    {
        // The doubled braces leave a literal {n} for With to fill, and the lambda lets the word be
        // looked up again when the locale changes.
        var label = new Label(new Phrase(() => $"{Strings.Get("UI", "Confirm")} {{n}}").With("{n}", 12), new(30));
        Assert.Equal("Confirm 12", label.Text);

        Strings.Locale = Locale.Persian;
        Assert.Equal("تأیید 12", label.Text);
    }
}
