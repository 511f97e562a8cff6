namespace Roriv.Game.Messages;

/// <summary>
/// The party as it stands now, which is empty for no party and after a refusal. An error is a key of "ErrorTable".
/// </summary>
public delegate void TeamAnswer(TeamUpModel team, string error);

public delegate void TeamKickAnswer(TeamUpModel team, string friendId, string error);

public delegate void TeamLeaveAnswer(TeamUpModel myTeam, TeamUpModel friendTeam, string error);

// Parties of friends.
public sealed partial class SocketIOController
{
    public TeamAnswer? SendTeamupInviteToPlayerComplete;
    public TeamAnswer? AcceptRejectTeamupInviteComplete;
    public TeamAnswer? SendTeamupJoinRequestToPlayerComplete;
    public TeamAnswer? AcceptRejectTeamupJoinRequestComplete;
    public TeamAnswer? SetTeamupReadyComplete;
    public TeamKickAnswer? KickTeamupPlayerComplete;
    public TeamLeaveAnswer? LeaveTeamComplete;
    public Action<bool>? SetAllowReceiveTeamupRequestComplete;
    public Action<TeamUpModel>? EndTeamupMatchComplete;

    public bool SendTeamupInviteToPlayer(string friendId) => Send("SendTeamupInviteToPlayer", new() { ["FriendId"] = friendId });

    public bool AcceptRejectTeamupInvite(bool accept, bool denyReceiveFromInviter) =>
        Send("AcceptRejectTeamupInvite", new() { ["Accept"] = accept, ["DenyReceiveFromInviter"] = denyReceiveFromInviter });

    public bool SendTeamupJoinRequestToPlayer(string friendId) =>
        Send("SendTeamupJoinRequestToPlayer", new() { ["FriendId"] = friendId });

    public bool AcceptRejectTeamupJoinRequest(bool accept, bool denyReceiveFromInviter, string friendId) => Send(
        "AcceptRejectTeamupJoinRequest",
        new() { ["Accept"] = accept, ["DenyReceiveFromInviter"] = denyReceiveFromInviter, ["FriendId"] = friendId });

    public bool SetTeamupReady(bool isReady) => Send("SetTeamupReady", new() { ["IsReady"] = isReady });

    public bool KickTeamupPlayer(string friendId) => Send("KickTeamupPlayer", new() { ["FriendId"] = friendId });

    public bool LeaveTeam() => Send("LeaveTeam");

    public bool SetAllowReceiveTeamupRequest(bool value) => Send("SetAllowReceiveTeamupRequest", new() { ["Value"] = value });

    public bool EndTeamupMatch() => Send("EndTeamupMatch");

    private void ListenToTeamUp()
    {
        On("SendTeamupInviteToPlayerComplete", () => SendTeamupInviteToPlayerComplete, DeliverTeam);
        On("AcceptRejectTeamupInviteComplete", () => AcceptRejectTeamupInviteComplete, DeliverTeam);
        On("SendTeamupJoinRequestToPlayerComplete", () => SendTeamupJoinRequestToPlayerComplete, DeliverTeam);
        On("AcceptRejectTeamupJoinRequestComplete", () => AcceptRejectTeamupJoinRequestComplete, DeliverTeam);
        On("SetTeamupReadyComplete", () => SetTeamupReadyComplete, DeliverTeam);
        On("KickTeamupPlayerComplete", () => KickTeamupPlayerComplete,
            (done, json) => done(TeamOf(json, "Team"), json["FriendId"].Text, json.Error() ?? ""));
        On("LeaveTeamComplete", () => LeaveTeamComplete,
            (done, json) => done(TeamOf(json, "Team"), TeamOf(json, "NewFriendTeam"), json.Error() ?? ""));
        On("SetAllowReceiveTeamupRequestComplete", () => SetAllowReceiveTeamupRequestComplete,
            (done, json) => done(json["Value"].Bool));
        On("EndTeamupMatchComplete", () => EndTeamupMatchComplete,
            (done, json) => done(GetTeamUpData(json.Find("Team")) ?? new()));
    }

    private static void DeliverTeam(TeamAnswer done, Json json) => done(TeamOf(json, "Team"), json.Error() ?? "");

    private static TeamUpModel TeamOf(Json answer, string key) =>
        answer.Has("Error") ? new() : GetTeamUpData(answer.Find(key)) ?? new();

    // One player alone is no party.
    private static TeamUpModel? GetTeamUpData(Json? json) => json is null || json["TeamPlayers"].Items.Count() < 2 ? null : new()
    {
        Id = json["Id"].Text,
        Leader = json["Leader"].Text,
        State = (TeamState)json["State"].Int,
        TeamPlayers = [.. json["TeamPlayers"].Items.Select(ReadTeamPlayer)],
    };

    private static TeamPlayer ReadTeamPlayer(Json json) => new()
    {
        Id = json.Find("Id")?.Text ?? "",
        TeamMetaData = json.Find("MetaData")?.GetPlayerMetaData() ?? new(),
        Joined = json.Find("Joined")?.Bool ?? true,
        Trophy = json.Find("Trophy")?.Int ?? 0,
        HeroId = json.Find("HeroId")?.Int ?? 0,
        SkinId = json.Find("SkinId")?.Int ?? 0,
        HeroLevel = json.Find("HeroLevel")?.Int ?? 0,
        IsReady = json.Find("IsReady")?.Bool ?? false,
        InviterId = json.Find("InviterId")?.Text,
        IsInvite = json.Find("IsInvite")?.Bool ?? true,
        ItemLevels = json.Find("ItemLevels")?.PlayerItemLevels() ?? [],
        LobbyThemeId = json.NumberOrZero("LobbyThemeId"),
    };
}
