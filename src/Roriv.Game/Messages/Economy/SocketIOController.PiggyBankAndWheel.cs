/*
 * Sends the piggy bank and prize wheel requests and turns their answers into models for the
 * callback fields. A request returns just what Send gives; its result comes through the field that
 * ListenToPiggyBankAndWheel ties to the message name, which is the request's name with "Complete"
 * added. Fetched and purchased piggy banks both pass through GetPiggy, and a successful spin
 * through ReadSpin.
 */
using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

/// <summary>
/// For an inactive bank the four totals are null and the count is -1; an active one whose answer
/// has no count gives 0.
/// </summary>
public delegate void PiggyBankPurchaseAnswer(
    PiggyBankDataModel piggyBank, int? gem, int? gold, int? rewardToken, int? cash, int paidPurchaseCount);

// The piggy bank and the prize wheel.
public sealed partial class SocketIOController
{
    public Action<PiggyBankDataModel>? GetPiggyBankComplete;
    public PiggyBankPurchaseAnswer? PurchasePiggyBankRewardComplete;
    public Action<string>? PurchasePiggyBankFailed;
    public Action<FortuneWheelDataType>? GetFortuneWheelComplete;
    public Action<FortuneWheelPurchaseData>? PurchaseFortuneWheelComplete;

    public bool GetPiggyBank() => Send("GetPiggyBank");

    public bool PurchasePiggyBankReward(MarketplaceType marketplace, string? token = "") =>
        Send("PurchasePiggyBankReward", new JsonObject { ["MarketPlace"] = (int)marketplace }.WhenSet("Token", token));

    public bool GetFortuneWheel() => Send("GetFortuneWheel");

    public bool PurchaseFortuneWheel(bool isFree, int spinId) =>
        Send("PurchaseFortuneWheel", new() { ["IsFreeSpin"] = isFree, ["SpinId"] = spinId });

    private void ListenToPiggyBankAndWheel()
    {
        // The field is read inside a lambda, so a callback assigned after this registration is the
        // one found when the lambda runs.
        On("GetPiggyBankComplete", () => GetPiggyBankComplete, (done, json) => done(GetPiggy(json)));
        On("PurchasePiggyBankRewardComplete", () => PurchasePiggyBankRewardComplete, DeliverPiggyBankPurchase);
        On("GetFortuneWheelComplete", () => GetFortuneWheelComplete, (done, json) => done(new()
        {
            unlockFreeSpinTime = json["UnlockFreeSpinTime"].FromNow(),
            rewards = json["RewardList"].Items.Rewards(),
            price = json["Price"].GetDynamicPrice(),
            spinId = json["SpinId"].Number,
        }));
        // A refused spin reaches the same callback as an empty record, so the subscriber has to
        // look at status, which ReadSpin sets to true.
        On("PurchaseFortuneWheelComplete", () => PurchaseFortuneWheelComplete,
            (done, json) => done(json.Succeeded() ? ReadSpin(json) : new()));
    }

    private void DeliverPiggyBankPurchase(PiggyBankPurchaseAnswer done, Json json)
    {
        var status = json.Find("Status")?.Text ?? "error";
        if (!AnswerStatus.IsSuccess(status))
        {
            PurchasePiggyBankFailed?.Invoke(status);
            return;
        }

        var bank = GetPiggy(json);
        if (!bank.state)
        {
            done(bank, null, null, null, null, -1);
            return;
        }

        done(
            bank,
            json.Balance("Gem"), json.Balance("Gold"), json.Balance("RewardToken"), json.Balance("Cash"),
            json.GetPaidPurchaseCount());
    }

    /// <summary>
    /// Stops at Active when it is false, so such an answer needs no other piggy bank member. A
    /// missing time becomes ReceivedAt, and a missing Locked counts as not locked.
    /// </summary>
    private static PiggyBankDataModel GetPiggy(Json json) => !json["Active"].Bool ? new() : new()
    {
        state = true,
        min = json["Min"].Int,
        max = json["Max"].Int,
        locked = json.Find("Locked")?.Bool ?? false,
        currentValue = json["Value"].Int,
        reward = json["Reward"].GetRewardModel(),
        expireTime = json.Find("ExpireTime")?.FromNow() ?? json.ReceivedAt,
        unlockedTime = json.Find("UnlockTime")?.FromNow() ?? json.ReceivedAt,
        price = json["Price"].GetDynamicPrice(),
    };

    /// <summary>
    /// Gem, gold and reward token are read directly, while cash goes through Balance and is null
    /// when the answer leaves it out.
    /// </summary>
    private static FortuneWheelPurchaseData ReadSpin(Json json) => new()
    {
        status = true,
        unlockFreeSpinTime = json["UnlockFreeSpinTime"].FromNow(),
        price = json["Price"].GetDynamicPrice(),
        gem = json["Gem"].Number,
        gold = json["Gold"].Number,
        rewardToken = json["RewardToken"].Number,
        cash = json.Balance("Cash"),
        spinId = json["SpinId"].Number,
        rewards = json.OptionalItems("Rewards").Rewards(),
        order = json["Order"].Number,
    };
}
