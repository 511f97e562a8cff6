namespace Roriv.Game.Session.Models;

/// <summary>An achievement of the catalogue.</summary>
public sealed class AchievementModel
{
    public string id = "";
    public List<AchievementLevel> levels = [];
}

/// <summary>The progress that completes a level of an achievement, and what it pays.</summary>
public sealed class AchievementLevel
{
    public int maxValue;
    public BaseRewardModel? reward;
}

/// <summary>A player's progress in one achievement.</summary>
public sealed class PlayerAchievementLevel
{
    public string id = "";
    public int value;
    public int level;
    public List<int> unclaimedLevels = [];
}

/// <summary>A player's progress in all achievements.</summary>
public sealed class PlayerAchievementsModel
{
    public List<PlayerAchievementLevel> achievements = [];
}

/// <summary>The answer to claiming a level of an achievement.</summary>
public sealed class AchievementClaimModel
{
    public string AchievementId = "";
    public int AchievementLevel;
    public string Status = "";
    public BaseRewardModel? Reward;
    public int Gem;
    public int Coin;
    public int Cash;
    public int RewardToken;
    public int medalIndex;
}

/// <summary>A medal slot of the profile.</summary>
public sealed class MedalDeckModel(string id, int level)
{
    public int index;
    public string id = id;
    public int level = level;

    public MedalDeckModel() : this("", 0) { }
}

/// <summary>A medal shown while it is collected.</summary>
public sealed record MedalModel(string Id, int level);
