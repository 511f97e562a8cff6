namespace Roriv.Game.Session.Models;

/// <summary>The leaderboard of clans.</summary>
public sealed class ClanLeaderBoardDataModel
{
    public List<ClanOveralDataModel> TopNodes = [];
    public int PlayerClanRank;
    public List<ClanOveralDataModel> PrevTopClans = [];
    public DateTime EndDate;
}

/// <summary>A row of the leaderboard of clans.</summary>
public sealed class ClanLeaderBoardItemModel
{
    public string ClanId = "";
    public int Score;
    public int rank;
    public bool isMe;
    public ClanInfo Info = new();
}

/// <summary>A row of a clan's list of members.</summary>
public sealed class ClanMemberLeaderBoardItemModel : LeaderBoardItemModel
{
    public ClanMember member = new();
    public string clanId = "";
    public int Role;
}

/// <summary>The prizes of the clans in a range of ranks, shared out by each member's place.</summary>
public sealed class ClanLeaderBoardRewards
{
    public int StartPlace;
    public int EndPlace;
    public List<LeaderBoardRewards> clanRewards = [];
    public int TotalAmount;
}
