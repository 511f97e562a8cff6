/*
 * Counts granted answers under their names and reports them by feature. Count filters the answers
 * through IsGranted and fills one dictionary, which TimesOf reads for HasReached and About. The
 * numbers only grow, so the caller must hand over each answer once.
 */
using System.Text.Json;

namespace Roriv.Tools.Soak;

/// <summary>Counts, for each feature, the requests that show it in use and that the server has granted.</summary>
internal sealed class Deeds
{
    /// <summary>
    /// Names are split at single spaces and matched by exact case, and they stand without the
    /// "Complete" that ends the name of an answer. A granted request missing here is still counted,
    /// but no report shows it, and HasReached finds it only by its own name.
    /// </summary>
    private static readonly (string Feature, string Requests)[] Features =
    [
        ("account", "Signup Login Rename SaveJoystickConfig"),
        ("tutorials", "FindTutorialMatch DoneTutorialTask"),
        ("battles", "FindMatch FindTryMatch SendGameResultMessage"),
        ("chests", "OpenBattleRewardsChest PutInQueueBattleRewardChest ClaimBattleRewardsChest"),
        ("heroes", "ChangeHero UpgradeHero UpgradeHeroItem PurchaseHero BuyHeroSkin"),
        ("shop", "PurchaseShopItem PurchaseFortuneWheel PurchasePiggyBankReward"),
        ("offers", "CheckShopBundle"),
        ("inbox", "SeeMessages ClaimInboxReward"),
        ("logs", "GetBattleLogs GetRewardLogs"),
        ("trophy road", "ClaimTrophyRoadReward ClaimResetTrophyRoadRewards"),
        ("battle pass", "ClaimBattlePassReward SkipBattlePassTier PurchaseBattlePass UpgradeBattlePass"),
        ("themes", "PurchaseLobbyTheme SetLobbyTheme ClaimLobbyThemeReward SetProfileBackground"),
        ("decks", "BuyEmojiAndSpray ChangeEmojiAndSprayDeck"),
        ("profile", "ClaimAchievement SetProfileMedal SetAvatar SetBanner SetProfileHero GetOtherPlayerProfile ReportPlayer"),
        ("friends", "SendFriendRequest AcceptFriendRequest DeleteFriend SendFriendMessage"),
        ("boards", "GetLeaderBoard GetClanLeaderboard"),
        ("referrals", "SendReferralFriendInviteCode"),
        ("clans", "CreateClan JoinClan EditClan SendClanMessage ChangeClanMemberRole KickClanMember LeaveClan"),
        ("parties", "SendTeamupInviteToPlayer AcceptRejectTeamupInvite SendTeamUpMessage FindTeamMatch LeaveTeam"),
        ("tournaments", "JoinTournament RechargeTournamentAttempts ClaimTournamentRewards"),
        ("calendar", "OpenCalendarEventBox PurchaseCalendarEventKeyPack PurchaseCalendarEventShopItem"),
    ];

    /// <summary>"already" is not among them: it answers a repeat.</summary>
    private static readonly string[] GoodStatuses = ["ok", "finding", "request sended"];

    /// <summary>
    /// Keyed by the name of the answer, such as "JoinClanComplete", not by that of the request.
    /// </summary>
    private readonly Dictionary<string, int> granted = [];

    public void Count(IEnumerable<WireEvent> answers)
    {
        foreach (var answer in answers.Where(answer => IsGranted(answer.Payload)))
            granted[answer.Name] = granted.GetValueOrDefault(answer.Name) + 1;
    }

    /// <param name="aim">A request, or a feature, for which any of its requests will do.</param>
    public bool HasReached(string aim) =>
        (Array.Find(Features, row => row.Feature == aim).Requests ?? aim).Split(' ').Any(name => TimesOf(name) > 0);

    public override string ToString() => About([.. Features.Select(row => row.Feature)]);

    /// <summary>
    /// Rows come in the order of the table, not of the arguments, and a feature that is not in the
    /// table is left out silently.
    /// </summary>
    public string About(params string[] features) => string.Join('\n',
        Features.Where(row => features.Contains(row.Feature)).Select(row => $"  {row.Feature,-12} {Tell(row.Requests)}"));

    /// <summary>
    /// One bad key is enough to refuse. {"Status":"OK","Error":""} is granted, since the case of a
    /// status is ignored and an empty or null error is none; {"Status":"already"} is not. A body
    /// that is no object, or has none of these keys, counts as granted.
    /// </summary>
    private static bool IsGranted(JsonElement body) =>
        body.ValueKind != JsonValueKind.Object || body.EnumerateObject().All(key => key.Name switch
        {
            "Status" => GoodStatuses.Contains($"{key.Value}", StringComparer.OrdinalIgnoreCase),
            "Error" or "error" => $"{key.Value}" == "",
            _ => true,
        });

    private string Tell(string requests)
    {
        // Requests that were never granted are dropped from the line, so "NOT REACHED" appears
        // only when the whole feature has none.
        var reached = requests.Split(' ').Where(name => TimesOf(name) > 0).Select(name => $"{name} {TimesOf(name)}");
        return string.Join(", ", reached.DefaultIfEmpty("NOT REACHED"));
    }

    /// <summary>
    /// A request without a granted answer has no entry and gives 0.
    /// </summary>
    private int TimesOf(string request) => granted.GetValueOrDefault($"{request}Complete");
}
