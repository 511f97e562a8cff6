using System.Globalization;

namespace Roriv.Rules.Limits;

/// <summary>What is wrong with a name.</summary>
public enum WarningType
{
    None,
    ShortName,
    LargeName,
    IllegalCharacter,
}

/// <summary>The rule for the names of players and clans: they can be read, on one line, and leave the text after them alone.</summary>
public static class StringUtility
{
    private const int ShortestName = 3;
    private const int LongestName = 14;
    private const string Forbidden = "!\"#'/:;\\`";

    /// <summary>They show nothing, but Persian and other scripts need them between letters.</summary>
    private const string Joiners = "\u200C\u200D";

    /// <summary>They count as letters, and show nothing.</summary>
    private const string Fillers = "\u115F\u1160\u3164\uFFA0";

    public static bool CheckLetters(string name, out WarningType warningType)
    {
        var trimmed = name.Trim();
        warningType = trimmed.Length switch
        {
            < ShortestName => WarningType.ShortName,
            > LongestName => WarningType.LargeName,
            _ when !trimmed.All(IsAllowed) => WarningType.IllegalCharacter,
            _ => trimmed.Any(char.IsLetterOrDigit) ? WarningType.None : WarningType.ShortName,
        };
        return warningType == WarningType.None;
    }

    private static bool IsAllowed(char sign) => Joiners.Contains(sign)
        || (!Forbidden.Contains(sign) && !Fillers.Contains(sign) && char.GetUnicodeCategory(sign) is not (
            UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate
            or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator));
}
