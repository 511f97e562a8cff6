namespace Roriv.Game.Messages;

public delegate void FriendsListAnswer(FriendsListModel friends, TeamUpModel team, List<TeamUpModel> friendsTeams);

/// <summary>The friend or request that an action made; none, and the error, when it was refused.</summary>
public delegate void FriendActionAnswer<in T>(T? friend, string error);

/// <summary>The player who was removed from a list; no id, and the error, when it was refused.</summary>
public delegate void FriendRemovalAnswer(string id, string error);

// Friends, and the requests that make them.
public sealed partial class SocketIOController
{
    public FriendsListAnswer? GetFriendsListComplete;
    public FriendActionAnswer<RequestFriendModel>? SendFriendRequestComplete;
    public FriendActionAnswer<FriendModel>? AcceptFriendRequestComplete;
    public FriendRemovalAnswer? RejectFriendRequestComplete;
    public FriendRemovalAnswer? DeleteFriendRequestComplete;
    public FriendRemovalAnswer? DeleteFriendComplete;
    public Action<bool>? SetReceiveFriendRequestComplete;
    public Action<List<OnlineFriendState>>? GetFriendsOnlineStatusComplete;
    public Action<List<FindFriendModel>>? SearchPublicIdComplete;

    public bool GetFriendsList() => Send("GetFriendsList");

    public bool SendFriendRequest(string playerId) => Send("SendFriendRequest", new() { ["PlayerId"] = playerId });

    public bool AcceptFriendRequest(string playerId) => Send("AcceptFriendRequest", new() { ["PlayerId"] = playerId });

    public bool RejectFriendRequest(string playerId) => Send("RejectFriendRequest", new() { ["PlayerId"] = playerId });

    /// <summary>Withdraws a request that the player has sent.</summary>
    public bool DeleteFriendRequest(string playerId) => Send("DeleteFriendRequest", new() { ["PlayerId"] = playerId });

    public bool DeleteFriend(string playerId) => Send("DeleteFriend", new() { ["PlayerId"] = playerId });

    public bool SetReceiveFriendRequest(bool value) => Send("SetReceiveFriendRequest", new() { ["Value"] = value });

    public bool GetFriendsOnlineStatus() => Send("GetFriendsOnlineStatus");

    public bool SearchPublicId(string publicId) => Send("SearchPublicId", new() { ["PublicId"] = publicId });

    private void ListenToFriends()
    {
        OnUnlessResetting("GetFriendsListComplete", () => GetFriendsListComplete, (done, json) => done(
            ReadFriendsList(json),
            GetTeamUpData(json.Find("Team")) ?? new(),
            [.. json.OptionalItems("FriendsTeams").Select(GetTeamUpData).OfType<TeamUpModel>()]));
        On("SendFriendRequestComplete", () => SendFriendRequestComplete,
            (done, json) => done(json.Has("Error") ? null : GetFriendData<RequestFriendModel>(json), json.Error() ?? ""));
        On("AcceptFriendRequestComplete", () => AcceptFriendRequestComplete,
            (done, json) => done(json.Has("Error") ? null : ReadNewFriend(json), json.Error() ?? ""));
        On("RejectFriendRequestComplete", () => RejectFriendRequestComplete, DeliverRemoval);
        On("DeleteFriendRequestComplete", () => DeleteFriendRequestComplete, DeliverRemoval);
        On("DeleteFriendComplete", () => DeleteFriendComplete, DeliverRemoval);
        On("SetReceiveFriendRequestComplete", () => SetReceiveFriendRequestComplete, (done, json) => done(json["Value"].Bool));
        On("GetFriendsOnlineStatusComplete", () => GetFriendsOnlineStatusComplete,
            (done, json) => done([.. json.OptionalItems("Result").Select(ReadOnlineFriend)]));
        On("SearchPublicIdComplete", () => SearchPublicIdComplete,
            (done, json) => done(json.OptionalItems("Result").Readable(ReadFoundPlayer)));
    }

    private static void DeliverRemoval(FriendRemovalAnswer done, Json json) =>
        done(json.Has("Error") ? "" : json["Id"].Text, json.Error() ?? "");

    private static FriendsListModel ReadFriendsList(Json json) => new()
    {
        ActiveReceiveRequest = json["ActiveReceiveRequest"].Bool,
        AllowReceiveTeamupRequest = json["AllowReceiveTeamupRequest"].Bool,
        MAX_FRIENDS = json["MAX_FRIENDS"].Int,
        MAX_REQUESTS = json["MAX_REQUESTS"].Int,
        MAX_INVITES = json["MAX_INVITES"].Int,
        Friends = [.. json["Friends"].Items.Select(ReadFriend)],
        Requests = [.. json["Requests"].Items.Select(GetFriendData<RequestFriendModel>)],
        Invites = [.. json["Invites"].Items.Select(GetFriendData<InviteFriendModel>)],
    };

    private static T GetFriendData<T>(Json json)
        where T : BaseFriendModel, new() => new()
        {
            Id = json["Id"].Text,
            LastSelectedHero = json["LastSelectedHero"].Int,
            FriendMetaData = json.Find("MetaData")?.GetPlayerMetaData() ?? new(),
            RequestTime = json["RequestTime"].FromNow(),
        };

    private static FriendModel ReadNewFriend(Json json)
    {
        var friend = GetFriendData<FriendModel>(json);
        friend.Trophy = json["Trophy"].Int;
        return friend;
    }

    private static FriendModel ReadFriend(Json json)
    {
        var friend = ReadNewFriend(json);
        friend.AllowReceiveTeamupRequest = json.Find("AllowReceiveTeamupRequest")?.Bool ?? true;
        friend.IsInTeam = json.Find("IsInTeam")?.Bool ?? false;
        friend.IsTeamupUnlocked = json.Find("IsTeamupUnlocked")?.Bool ?? false;
        friend.OnlineState = ReadOnlineState(json["OnlineState"]);
        return friend;
    }

    private static OnlineFriendState ReadOnlineFriend(Json json) =>
        new()
        {
            Id = json["Id"].Text,
            LastSelectedHero = json["LastSelectedHero"].Int,
            OnlineState = ReadOnlineState(json["OnlineState"]),
        };

    private static OnlineState ReadOnlineState(Json json)
    {
        var state = new OnlineState { Status = json["Status"].Text };
        if (state.IsOnline)
            state.Place = json["Place"].Text;
        else
            state.LastSeen = json["LastSeen"].Ago();
        return state;
    }

    private static FindFriendModel ReadFoundPlayer(Json json) => new()
    {
        Id = json["Id"].Text,
        LastSelectedHero = json["LastSelectedHero"].Int,
        Trophy = json["Trophy"].Int,
        FriendMetaData = json["MetaData"].GetPlayerMetaData(),
    };
}
