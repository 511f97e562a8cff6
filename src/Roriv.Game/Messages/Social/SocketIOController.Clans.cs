using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

public delegate void ClanConfigAnswer(List<Role> roles, PurchasePrice createClanPrice, List<ClanLeaderBoardRewards> resetRewards);

public delegate void ClanCreationAnswer(string status, ClanData clan, int gem, int gold, int? rewardToken, int? cash);

public delegate void OwnClanAnswer(string status, ClanData? clan, ChatMessage chat);

public delegate void ClanMemberAnswer(ClanData clan, ChatMessage chat, string? error, string status);

public delegate void ClanJoinRequestAnswer(string status, string? error, ClanData clan, ChatMessage chat);

// Clans, with their chat and their leaderboard. Statuses are passed on as they come.
public sealed partial class SocketIOController
{
    public ClanConfigAnswer? GetClanConfigComplete;
    public ClanCreationAnswer? CreateClanComplete;
    public Action<string>? EditClanComplete;
    public OwnClanAnswer? GetClanComplete;
    public Action<string, ClanData?>? GetClanByIdComplete;
    public OwnClanAnswer? JoinClanComplete;
    public Action<string>? LeaveClanComplete;
    public ClanMemberAnswer? KickClanMemberComplete;
    public ClanMemberAnswer? ChangeClanMemeberRoleComplete;
    public ClanJoinRequestAnswer? AcceptClanJoinRequestComplete;
    public ClanJoinRequestAnswer? RejectClanJoinRequestComplete;
    public Action<List<ClanOveralDataModel>, string>? GetSuggestedClansComplete;
    public Action<string, ChatMessage>? SendClanMessageComplete;
    public Action<ClanLeaderBoardDataModel, string>? GetClansLeaderboardComplete;

    public bool GetClanConfig() => Send("GetClanConfig");

    public bool CreateClan(ClanCreateData clandata) => Send("CreateClan", ClanForm(clandata));

    public bool EditClan(ClanCreateData clandata) => Send("EditClan", ClanForm(clandata));

    public bool GetClan() => Send("GetClan");

    public bool GetClanByID(string clanId) => Send("GetClanById", new() { ["ClanId"] = clanId });

    public bool JoinClan(string clanId) => Send("JoinClan", new() { ["ClanId"] = clanId });

    public bool LeaveClan() => Send("LeaveClan");

    public bool KickClanMember(string id) => Send("KickClanMember", new() { ["TargetPlayerId"] = id });

    public bool ChangeClanMemberRole(string id, int role) =>
        Send("ChangeClanMemberRole", new() { ["Role"] = role, ["TargetPlayerId"] = id });

    public bool AcceptClanJoinRequest(string id) => Send("AcceptClanJoinRequest", new() { ["TargetPlayerId"] = id });

    public bool RejectClanJoinRequest(string id) => Send("RejectClanJoinRequest", new() { ["TargetPlayerId"] = id });

    public bool GetSuggestedClans() => Send("GetSuggestedClans");

    public bool SendClanMessage(MessageType messageType, string message) =>
        Send("SendClanMessage", new()
        {
            ["Type"] = (int)messageType,
            ["Message"] = TextFormats.EncodeIfTyped(messageType, message),
        });

    public bool GetClanLeaderBoard() => Send("GetClanLeaderboard");

    private void ListenToClans()
    {
        On("GetClanConfigComplete", () => GetClanConfigComplete, (done, json) => done(
            [.. json["data"]["Permissions"].Members.Select(ClanFormats.Role)],
            json["CreateClanPrice"].GetDynamicPrice(),
            [.. json["data"]["ResetRewards"].Items.Select(ClanFormats.PrizeBand)]));
        On("CreateClanComplete", () => CreateClanComplete, (done, json) => done(
            json["Status"].String, json["Clan"].GetClanData(),
            json["Gem"].Number, json["Gold"].Number, json.Balance("RewardToken"), json.Balance("Cash")));
        On("EditClanComplete", () => EditClanComplete, (done, json) => done(json["Status"].String));
        On("GetClanComplete", () => GetClanComplete, (done, json) => DeliverOwnClan(done, json, ClanUnlessAbsent(json)));
        On("JoinClanComplete", () => JoinClanComplete, (done, json) => DeliverOwnClan(done, json, json.Find("Clan")));
        On("GetClanByIdComplete", () => GetClanByIdComplete,
            (done, json) => done(json["Status"].String, json.Find("Clan")?.GetClanData()));
        On("LeaveClanComplete", () => LeaveClanComplete, (done, json) => done(json["Status"].String));
        On("KickClanMemberComplete", () => KickClanMemberComplete, DeliverMemberChange);
        On("ChangeClanMemberRoleComplete", () => ChangeClanMemeberRoleComplete, DeliverMemberChange);
        On("AcceptClanJoinRequestComplete", () => AcceptClanJoinRequestComplete,
            (done, json) => DeliverJoinRequest(done, json, json["data"].Find("Clan")));
        On("RejectClanJoinRequestComplete", () => RejectClanJoinRequestComplete,
            (done, json) => DeliverJoinRequest(done, json, json["data"]["Clan"]));
        On("SendClanMessageComplete", () => SendClanMessageComplete,
            (done, json) => done(json["data"]["Status"].String, ClanUnlessAbsent(json["data"])?.GetClanMessages() ?? new()));
        OnUnlessResetting("GetSuggestedClansComplete", () => GetSuggestedClansComplete,
            (done, json) => done([.. json["Clans"].Items.Select(ClanFormats.Suggestion)], json["Status"].String));
        OnUnlessResetting("GetClanLeaderboardComplete", () => GetClansLeaderboardComplete,
            (done, json) => done(ClanFormats.Leaderboard(json), json["Status"].String));
    }

    // The trophy minimum goes out under another name than it comes back.
    private static JsonObject ClanForm(ClanCreateData form) => new()
    {
        ["Name"] = form.name,
        ["Description"] = TextFormats.EncodeStringToBase64(form.description),
        ["MembershipType"] = form.membershipType,
        ["MinimumTrophyRequired"] = form.minimumRequiredTrophy,
        ["IconId"] = form.iconId,
        ["BannerId"] = form.BannerId,
        ["LocationId"] = form.locationId,
    };

    /// <summary>For the answers in which a null is malformed, and must not pass for having no clan.</summary>
    private static Json? ClanUnlessAbsent(Json json) => json.Has("Clan") ? json["Clan"] : null;

    private static void DeliverOwnClan(OwnClanAnswer done, Json json, Json? clan) =>
        done(json["Status"].String, clan?.GetClanData(), clan?.GetClanMessages() ?? new());

    private static void DeliverMemberChange(ClanMemberAnswer done, Json json)
    {
        var clan = json["data"]["Clan"];
        done(clan.GetClanData(), clan.GetClanMessages(), ClanError(json), json["data"]["Status"].String);
    }

    private static void DeliverJoinRequest(ClanJoinRequestAnswer done, Json json, Json? clan) =>
        done(json["data"]["Status"].String, ClanError(json), clan?.GetClanData() ?? new(), clan?.GetClanMessages() ?? new());

    private static string? ClanError(Json json) => json["error"].IsNull ? null : json["error"].String;
}
