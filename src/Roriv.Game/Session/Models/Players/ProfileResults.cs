namespace Roriv.Game.Session.Models;

/// <summary>Counters of match results.</summary>
public class ProfileModelMatchResult
{
    public int Win;
    public int Lose;
    public int Draw;
    public int MVP;
    public int WinStreak;
    public int LoseStreak;
}

/// <summary>The results with one hero.</summary>
public sealed class ProfileModelHeroMatchResult : ProfileModelMatchResult;

/// <summary>The results in one mode.</summary>
public sealed class ProfileModelModeMatchResult : ProfileModelMatchResult
{
    public int Kill;
}

/// <summary>A player's results of all time.</summary>
public sealed class ProfileModelPlayerMatchResult : ProfileModelMatchResult
{
    public int Kill;
}

/// <summary>A mode with the player's results in it.</summary>
public sealed class ProfileModelModesResult
{
    public GameMode mode;
    public ProfileModelModeMatchResult modeResult = new();
}

/// <summary>A hero with the player's results with it.</summary>
public sealed class ProfileModelHeroResult
{
    public int heroId;
    public ProfileModelHeroMatchResult heroMatchResult = new();
}
