using System.Text.RegularExpressions;

namespace Roriv.Rules.Limits;

/// <summary>What is wrong with a name.</summary>
public enum WarningType
{
    None,
    ShortName,
    LargeName,
    IllegalCharacter,
}

/// <summary>
/// The rule for the names of players and clans: the game's font has all their signs, and they keep to one line. It holds for new
/// names only, so that a stricter one never takes a name from anybody.
/// </summary>
public static partial class StringUtility
{
    private const int ShortestName = 3;
    private const int LongestName = 14;
    private const string Forbidden = "!\"#'/:;\\`";

    public static bool CheckLetters(string name, out WarningType warningType)
    {
        var trimmed = name.Trim();
        warningType = trimmed.Length switch
        {
            < ShortestName => WarningType.ShortName,
            > LongestName => WarningType.LargeName,
            _ when !trimmed.All(IsAllowed) || PiledMarks().IsMatch(trimmed) => WarningType.IllegalCharacter,
            _ => trimmed.Any(char.IsLetterOrDigit) ? WarningType.None : WarningType.ShortName,
        };
        return warningType == WarningType.None;
    }

    private static bool IsAllowed(char sign) => FontSigns.Contains(sign) && !Forbidden.Contains(sign);

    /// <summary>More than two accents or vowel signs on one letter, which would reach into the lines above and below.</summary>
    [GeneratedRegex(@"(\p{M}[\u200C\u200D]*){3}")]
    private static partial Regex PiledMarks();
}
