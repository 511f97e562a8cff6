namespace Roriv.Game.Unused;

/// <summary>
/// Sets the label on its node in the locale's own way, for running text. One typeface serves all languages, so what differs
/// is the leading: Persian letters reach further above and below the line.
/// </summary>
public sealed class LocalizeFontEvent : LocaleFollower
{
    private static readonly Dictionary<(string Entry, Locale Locale), float> LineHeights = new()
    {
        [("RtlTextFonts", Locale.Persian)] = 1.5f,
        [("RtlTextFonts", Locale.English)] = 1.3f,
        [("RtlTextFonts", Locale.Turkish)] = 1.3f,
    };

    public string assetFontKey = "RtlTextFonts";

    public void SetFont()
    {
        if (Node.Get<Label>() is { } text && LineHeights.TryGetValue((assetFontKey, Strings.Locale), out var lineHeight))
        {
            text.Style = text.Style with { LineHeight = lineHeight };
            return;
        }

        currentLanguage = null;
        Utility.Instance.ChangeLocalization(SetFont);
    }

    private protected override void Follow() => SetFont();
}
