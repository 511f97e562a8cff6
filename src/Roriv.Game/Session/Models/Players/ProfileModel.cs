namespace Roriv.Game.Session.Models;

/// <summary>A player's whole profile, as the profile page shows it.</summary>
public sealed class ProfileModel
{
    public int HighestTrophy;
    public int HighestArena;
    public ProfileModelLastLeaderboards LastLeaderboardsResult = new();
    public ProfileModelLastLeaderboards? CurrentLeaderboardsResult;
    public List<ProfileModelModesResult> ModesStat = [];
    public List<ProfileModelHeroResult> HeroResults = [];
    public ProfileModelPlayerMatchResult MatchResult = new();
    public int Trophy;
    public DateTime JoinDate = Clock.Now;
    public int SelectedHero;
    public MetaDataModel PlayerMetaData = new();
    public PlayerAchievementsModel PlayerAchievements = new();
    public Dictionary<string, int> selectedHeroItemLevels = [];
    public int SelectedHeroLevel;
    public int SelectedHeroSkin;
}

/// <summary>Another player's profile, kept for a few minutes so that it needn't be asked for again.</summary>
public sealed class ProfileModels
{
    public string playerId = "";
    public DateTime time;
    public ProfileModel? profile;
    public bool visibility;
}

/// <summary>A player's places on the trophy board and the weekly board.</summary>
public sealed class ProfileModelLastLeaderboards
{
    public ProfileModelLeaderBoard? Main = new();
    public ProfileModelLeaderBoard? Weekly = new();
}

/// <summary>A player's place on one leaderboard.</summary>
public sealed class ProfileModelLeaderBoard
{
    public int Score;
    public int Rank;
    public int HighestScore;
    public int BestRank;
}
