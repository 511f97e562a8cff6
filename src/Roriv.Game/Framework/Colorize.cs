/*
 * Wraps text in a rich-text colour tag through the % operator, using a prefix built once for each
 * colour.
 */
namespace Roriv.Game.Framework;

/// <summary>Colour tags for log lines and rich text: <c>"Send" % Colorize.DarkYellow</c>.</summary>
public sealed class Colorize
{
    public static readonly Colorize Red = new("#FF0000");
    public static readonly Colorize Orange = new("#FFA500");
    public static readonly Colorize DarkOrange = new("#FF8C00");
    public static readonly Colorize DarkYellow = new("#B3B000");

    private readonly string _prefix;

    private Colorize(string hexColor) => _prefix = $"<color={hexColor}>";

    /// <summary>
    /// Binds tighter than +, so "a" + "b" % Red colours only the "b".
    /// </summary>
    public static string operator %(string text, Colorize color) => $"{color._prefix}{text}</color>";
}
