using System.Text.RegularExpressions;
using Roriv.Engine.Drawing;

namespace Roriv.Engine.Text;

/// <summary>What can be told of a text from its characters alone.</summary>
public static partial class Script
{
    /// <summary>By its first letter; null when it has none.</summary>
    public static bool? IsRightToLeft(string text) =>
        text.FirstOrDefault(char.IsLetter) is not '\0' and var letter
            ? letter is (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFEFC')
            : null;

    public static string WithPersianDigits(string text) =>
        text.AsSpan().ContainsAnyInRange('0', '9')
            ? string.Concat(text.Select(c => char.IsAsciiDigit(c) ? (char)(c - '0' + '۰') : c))
            : text;

    /// <summary>Persian, Arabic and all other digits become 0 to 9.</summary>
    public static string WithLatinDigits(string text) =>
        string.Concat(text.Select(c => char.IsDigit(c) ? (char)('0' + (int)char.GetNumericValue(c)) : c));

    /// <summary>Cuts a text at <c>&lt;color=#RRGGBB&gt;</c>, <c>&lt;#RRGGBB&gt;</c> and <c>&lt;/color&gt;</c>.</summary>
    internal static IEnumerable<(string Text, Color? Color)> ColorSpans(string text)
    {
        var colors = new Stack<Color?>([null]);
        var start = 0;
        foreach (Match tag in ColorTag().Matches(text))
        {
            yield return (text[start..tag.Index], colors.Peek());
            start = tag.Index + tag.Length;
            if (Color.TryParse(tag.Groups[1].Value, out var color))
                colors.Push(color);
            else if (colors.Count > 1)
                colors.Pop();
        }

        yield return (text[start..], colors.Peek());
    }

    [GeneratedRegex("<(?:color=)?#([0-9A-Fa-f]{3,8})>|</color>")]
    private static partial Regex ColorTag();
}
