namespace Roriv.Game.Session.Models;

/// <summary>The trophy leaderboard.</summary>
public sealed class LeaderBoardDataModel
{
    public List<LeaderBoardNodeData> TopNodes = [];
    public int PlayerRank;
    public int PlayerScore;
    public MetaDataModel MyPlayerMetaData = new();
    public List<LeaderBoardNodeData> PrevTopPlayers = [];
    public List<LeaderBoardRewards> LeaderBoardRewards = [];
}

/// <summary>The weekly leaderboard.</summary>
public sealed class WeeklyLeaderBoardDataModel
{
    public List<WeeklyLeaderBoardNodeData> TopNodes = [];
    public WeeklyLeaderBoardItemModel MyPlayer = new();
    public List<LeaderBoardNodeData> PrevTopPlayers = [];
    public DateTime EndDate;
    public List<ResetWeeklyLeaderBoardRewards> ResetWeeklyLeaderBoardRewards = [];
}

/// <summary>A player on a leaderboard.</summary>
public class LeaderBoardNodeData
{
    public string PlayerId = "";
    public MetaDataModel PlayerMetaData = new();
    public int Score;
}

/// <summary>A row of the trophy leaderboard.</summary>
public class LeaderBoardItemModel : LeaderBoardNodeData
{
    public int rank;
    public bool isMe;
}

/// <summary>A player on the weekly leaderboard.</summary>
public class WeeklyLeaderBoardNodeData : LeaderBoardNodeData
{
    public int Win;
    public int Lose;
    public int Draw;
}

/// <summary>A row of the weekly leaderboard.</summary>
public sealed class WeeklyLeaderBoardItemModel : WeeklyLeaderBoardNodeData
{
    public int rank;
    public bool isMe;
}

/// <summary>The prizes for a range of places, both ends included.</summary>
public class LeaderBoardRewards
{
    public int StartPlace;
    public int EndPlace;
    public List<BaseRewardModel> Rewards = [];
}

/// <summary>The prizes for a range of places on the weekly leaderboard.</summary>
public sealed class ResetWeeklyLeaderBoardRewards : LeaderBoardRewards;
