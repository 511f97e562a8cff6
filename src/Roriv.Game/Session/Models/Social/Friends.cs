namespace Roriv.Game.Session.Models;

/// <summary>The player's friends and open requests, with the server's limits. A set refresh flag means a stale list.</summary>
public sealed class FriendsListModel
{
    public bool ActiveReceiveRequest;
    public bool AllowReceiveTeamupRequest;
    public int MAX_FRIENDS;
    public bool RefereshFriends = true;
    public List<FriendModel> Friends = [];
    public int MAX_REQUESTS;
    public bool RefereshRequests = true;
    public List<RequestFriendModel> Requests = [];
    public int MAX_INVITES;
    public bool RefereshInvites = true;
    public List<InviteFriendModel> Invites = [];
}

/// <summary>Another player on one of the three lists.</summary>
public class BaseFriendModel
{
    public string Id = "";
    public int LastSelectedHero;
    public MetaDataModel FriendMetaData = new();
    public DateTime RequestTime;
}

/// <summary>A friend.</summary>
public sealed class FriendModel : BaseFriendModel
{
    public int Trophy;
    public bool AllowReceiveTeamupRequest = true;
    public bool IsInTeam;
    public bool IsTeamupUnlocked;
    public OnlineState OnlineState = new();
}

/// <summary>A request that the player has sent.</summary>
public sealed class RequestFriendModel : BaseFriendModel;

/// <summary>A request that the player has received.</summary>
public sealed class InviteFriendModel : BaseFriendModel;

/// <summary>A player found by public id.</summary>
public sealed class FindFriendModel
{
    public string PublicId = "";
    public string Id = "";
    public int LastSelectedHero;
    public MetaDataModel FriendMetaData = new();
    public int Trophy;
}

/// <summary>Where one friend is now.</summary>
public sealed class OnlineFriendState
{
    public string Id = "";
    public int LastSelectedHero;
    public OnlineState OnlineState = new();
}

/// <summary>Whether a player is online and, if so, in the lobby or busy.</summary>
public sealed class OnlineState
{
    public string Status = "";
    public string Place = "";
    public DateTime LastSeen;

    public bool IsOnline => Status == "online";

    public bool IsInMenu => Place == "menu";
}
