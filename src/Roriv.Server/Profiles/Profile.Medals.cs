namespace Roriv.Server.Profiles;

public sealed partial class Profile
{
    /// <summary>The hero shown on the profile. None until the player picks one.</summary>
    public HeroLook? Favourite { get; set; }

    /// <summary>The highest level claimed of each achievement.</summary>
    public Dictionary<string, int> Medals { get; init; } = [];

    /// <summary>The achievement in each slot; empty for a free one.</summary>
    public string[] MedalDeck { get; init; } = ["", "", ""];

    public int LevelOf(string achievementId) => Medals.GetValueOrDefault(achievementId);
}

public sealed record HeroLook(int HeroId, int SkinId);

public sealed partial class BattleRecord
{
    public int WinStreak { get; set; }
    public int HighestWinStreak { get; set; }
    public Dictionary<int, int> WinsByHero { get; init; } = [];
    public Dictionary<GameMode, int> WinsByMode { get; init; } = [];

    /// <summary>Anything but a victory ends the streak.</summary>
    internal void CountStreak(bool victory, int heroId, GameMode mode)
    {
        WinStreak = victory ? WinStreak + 1 : 0;
        if (!victory)
            return;

        HighestWinStreak = Math.Max(HighestWinStreak, WinStreak);
        WinsByHero[heroId] = WinsByHero.GetValueOrDefault(heroId) + 1;
        WinsByMode[mode] = WinsByMode.GetValueOrDefault(mode) + 1;
    }
}
