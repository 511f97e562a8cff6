/*
 * Checks the trimmed name, first its length and then its characters, and reports the first rule
 * broken: "ab" gives ShortName, 15 letters give LargeName, and "a;bc" gives IllegalCharacter.
 */
namespace Roriv.Game.Account;

/// <summary>The rule for the names of players and clans.</summary>
public static class StringUtility
{
    private const int ShortestName = 3;
    private const int LongestName = 14;
    private const string Forbidden = "!\"#'/:;\\`";

    public static bool CheckLetters(string name, out WarningType warningType)
    {
        var trimmed = name.Trim();
        // Characters made of two UTF-16 units, such as many emoji, are refused as surrogates.
        warningType = trimmed.Length switch
        {
            < ShortestName => WarningType.ShortName,
            > LongestName => WarningType.LargeName,
            _ => trimmed.Any(c => Forbidden.Contains(c) || char.IsSurrogate(c)) ? WarningType.IllegalCharacter : WarningType.None,
        };
        return warningType == WarningType.None;
    }
}
