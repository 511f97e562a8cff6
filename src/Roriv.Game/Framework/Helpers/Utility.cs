namespace Roriv.Game.Framework.Helpers;

/// <summary>The helpers that every feature reaches for: texts and warnings, dates and digits, prices, copies.</summary>
public sealed partial class Utility : Singleton<Utility>
{
    /// <summary>1 when that version is newer than this program in its first two numbers, -1 when it is older.</summary>
    public int CompareMajorVersion(string version) =>
        Math.Sign(MajorValue(version) - MajorValue(BuildSettings.Current.Build.Version));

    /// <summary>The number of a hero's item slot; 0 for an unknown key.</summary>
    public int GetItemId(string itemKey) => itemKey switch
    {
        "MainWeapon" => 1,
        "UltimateWeapon" => 2,
        "4" => 3,
        "7" => 4,
        "11" => 5,
        _ => 0,
    };

    private static long MajorValue(string version) => version.Split('.') switch
    {
        [""] => 0,
        [var first, .. var rest] => int.Parse(first) * 10000L + (rest.Length > 0 ? int.Parse(rest[0]) : 0),
        _ => 0,
    };
}
