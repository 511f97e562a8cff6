namespace Roriv.Game.Session.Models;

/// <summary>Where the player stands on the trophy road.</summary>
public sealed class TrophyRoadDataModel
{
    public int Trophy;
    public int HighestTrophy;
    public int HighestSeasonTrophy;
    public int Arena;
    public int HighestArena;
    public int CurrentSeasonId;
    public DateTime CurrentSeasonEndDate;
    public List<HeroTrophy> Heroes = [];
    public List<TrophyRoadRewardQueueModel> TrophyRoadRewardQueue = [];
}

/// <summary>The trophies won with one hero.</summary>
public sealed class HeroTrophy
{
    public int HeroId;
    public int Trophy;
}

/// <summary>A milestone that the player has reached.</summary>
public sealed class TrophyRoadRewardQueueModel
{
    public int trophyMilestone;
    public bool claimed;
}

/// <summary>A milestone of the road.</summary>
public class BaseTrophyModel
{
    public int TrophyMilestone;
    public RewardsType Type;
    public BaseRewardModel Reward = new();
}

/// <summary>An arena: a range of trophies, both ends included.</summary>
public sealed class ArenaTrophyData
{
    public int arenaIndex;
    public int startArenaTrophy;
    public int endArenaTrophy;
    public List<int> heroesInArena = [];
}

/// <summary>What the end of a season did to one hero's trophies, and what it paid for them.</summary>
public sealed class ResetTrophyHero
{
    public int heroId;
    public int oldTrophy;
    public int newTrophy;
    public List<BaseRewardModel> rewards = [];
}

/// <summary>A league, numbered along the whole road and within its kind.</summary>
public sealed record League(int publicLeagueNumber, int localLeagueNumber);
