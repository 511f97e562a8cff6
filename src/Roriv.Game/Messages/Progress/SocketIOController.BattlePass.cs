/*
 * Sends the battle pass requests and turns their answers into callbacks. ListenToBattlePass
 * registers the handlers: plain reads use On, while purchases, upgrades, skips and claims use
 * OnSuccess, which for the first two is also given a way to report a refusal. BattlePassFormats
 * reads the pass itself, and the Deliver methods unpack the answers with many parts. Tiers travel
 * as a number or, for the last one, as a name, in both directions.
 */
using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

/// <summary>
/// Answers both a purchase and an upgrade. The cash comes from Balance and may be null, which a
/// handler must not take for a balance of 0.
/// </summary>
public delegate void PassPurchaseAnswer(BattlePassRewards current, DateTime endTime, int gem, int? cash, int paidPurchaseCount);

public delegate void TierSkipAnswer(BattlePassRewards current, int gem);

/// <summary>A claimed tier. The last tier has the number 0 and its name; any other has no name.</summary>
public delegate void TierClaimAnswer(
    int tier,
    string status,
    List<BaseRewardModel> rewards,
    int gem,
    int gold,
    int? rewardToken,
    int? cash,
    string lastTier,
    bool isPrevious,
    SubscriptionType rewardLine);

// The battle pass, whose answer also brings the quests.
public sealed partial class SocketIOController
{
    public Action<Models.BattlePass, QuestModel>? GetBattlePassComplete;
    public Action<List<BattlePassDisplayInfo>>? GetPastBattlePassesComplete;
    public PassPurchaseAnswer? PurchaseBattlePassComplete;

    /// <summary>For onlookers: whoever asked hears of a refusal through <see cref="AccountChange.Failed"/>.</summary>
    public Action<string>? PurchaseBattlePassFailed;
    public PassPurchaseAnswer? UpgradeBattlePassComplete;

    /// <summary>For onlookers: whoever asked hears of a refusal through <see cref="AccountChange.Failed"/>.</summary>
    public Action<string>? UpgradeBattlePassFailed;
    public TierSkipAnswer? SkipBattlePassTierComplete;
    public TierClaimAnswer? ClaimBattlePassRewardComplete;

    /// <summary>The road is large, and only sent when it is asked for.</summary>
    public bool GetBattlePass(bool sendPass) => Send("GetBattlePass", new() { ["SendPass"] = sendPass });

    public bool GetPastBattlePasses() => Send("GetPastBattlePasses");

    /// <summary>
    /// The marketplace goes out as its number, so renumbering MarketplaceType changes what the
    /// server receives.
    /// </summary>
    public bool PurchaseBattlePass(bool isDeluxe, MarketplaceType marketplace, string? token = "") => Send(
        "PurchaseBattlePass",
        new JsonObject { ["IsDeluxe"] = isDeluxe, ["MarketPlace"] = (int)marketplace }.WhenSet("Token", token));

    public bool UpgradeBattlePass(MarketplaceType marketplace, string? token = "") =>
        Send("UpgradeBattlePass", new JsonObject { ["MarketPlace"] = (int)marketplace }.WhenSet("Token", token));

    public bool SkipBattlePassTier(int nextTier) => Send("SkipBattlePassTier", new() { ["NextTier"] = nextTier });

    /// <summary>
    /// Tier is sent as a number or as a name: tier 12 with an empty lastTier sends 12, while any
    /// other lastTier replaces the number. Pass an empty string and not null for an ordinary tier,
    /// since null fails the comparison. RewardLine goes out by its enum name, so renaming a
    /// SubscriptionType member changes the message.
    /// </summary>
    public bool ClaimBattlePassReward(
        bool isPrevious,
        SubscriptionType rewardLine,
        int tier,
        int selectedHeroId,
        string lastTier,
        string selectedItemId = "") =>
        Send("ClaimBattlePassReward", new()
        {
            ["IsPrevious"] = isPrevious,
            ["RewardLine"] = rewardLine.ToString(),
            ["Tier"] = lastTier == "" ? tier : lastTier,
            ["SelectedHeroId"] = selectedHeroId,
            ["SelectedItemId"] = selectedItemId,
        });

    private void ListenToBattlePass()
    {
        // One answer feeds both readers, and both results are needed before the callback runs: an
        // exception in either means it isn't called.
        On("GetBattlePassComplete", () => GetBattlePassComplete,
            (done, json) => done(BattlePassFormats.Pass(json), QuestFormats.GetQuestsData(json)));
        On("GetPastBattlePassesComplete", () => GetPastBattlePassesComplete,
            (done, json) => done(BattlePassFormats.PastSeasons(json)));
        // The refusal lambda looks its field up when it runs, and does nothing if nobody has set
        // it.
        OnSuccess("PurchaseBattlePassComplete", () => PurchaseBattlePassComplete, DeliverPassPurchase,
            refused: status => PurchaseBattlePassFailed?.Invoke(status));
        OnSuccess("UpgradeBattlePassComplete", () => UpgradeBattlePassComplete, DeliverPassPurchase,
            refused: status => UpgradeBattlePassFailed?.Invoke(status));
        OnSuccess("SkipBattlePassTierComplete", () => SkipBattlePassTierComplete,
            (done, json) => done(BattlePassFormats.Progress(json), json["Gem"].Number));
        OnSuccess("ClaimBattlePassRewardComplete", () => ClaimBattlePassRewardComplete, DeliverTierClaim);
    }

    private static void DeliverPassPurchase(PassPurchaseAnswer done, Json json) => done(
        BattlePassFormats.Progress(json), json["EndTime"].FromNow(), json["Gem"].Number, json.Balance("Cash"),
        json.GetPaidPurchaseCount());

    private static void DeliverTierClaim(TierClaimAnswer done, Json json)
    {
        // Tier is compared as text first, because it may hold the name; Int is read once that is
        // ruled out. Tier 7 gives 7 and an empty name, the last tier gives 0 and its name.
        var isLastTier = json["Tier"].Text == Tiers.LastTierName;
        done(
            isLastTier ? 0 : json["Tier"].Int,
            json["Status"].Text,
            json.OptionalItems("Rewards").Rewards(),
            json["Gem"].Number, json["Gold"].Number, json.Balance("RewardToken"), json.Balance("Cash"),
            isLastTier ? Tiers.LastTierName : "",
            json["IsPrevious"].Bool,
            BattlePassFormats.GetSubscriptionType(json["RewardLine"]));
    }
}
