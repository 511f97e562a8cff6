/*
 * Loads the calendar event, buys its shop items and key packs, and opens its boxes.
 * ListenToCalendarEvent ties each answer to a callback field, and both outcomes arrive there, with
 * the status text beside the values. ReadCalendarEvent builds the event with its two key packs and
 * its shop items, while the two kinds of purchase hand back new totals, whose currencies
 * ReadCurrencies reads.
 */
namespace Roriv.Game.Messages;

/// <summary>
/// Empty data doesn't prove a refusal: a success with SeasonId equal to NoSeason brings it too.
/// </summary>
public delegate void CalendarEventAnswer(string status, CalendarEventData data);

public delegate void EventItemPurchaseAnswer(
    List<BaseRewardModel> rewards,
    int resourceA,
    int resourceB,
    string idempotencyKey,
    string status,
    PlayerCurrencyModel currencyModel);

public delegate void KeyPackPurchaseAnswer(
    string status, KeyPackPurchaseData keyPurchaseData, PlayerCurrencyModel playerCurrencies);

public delegate void EventBoxAnswer(
    BaseRewardModel? reward, int boxId, int keys, int resourceA, int resourceB, int boxes, string status);

// The calendar event. Subscribers test the status themselves: a refusal comes with empty values.
public sealed partial class SocketIOController
{
    public CalendarEventAnswer? GetCalendarEventComplete;
    public EventItemPurchaseAnswer? PurchaseCalendarEventShopItemComplete;
    public KeyPackPurchaseAnswer? PurchaseCalendarEventKeyPackComplete;
    /// <summary>
    /// Takes the answer to OpenCalendarEventBox; the message says Box where this field says Chest.
    /// </summary>
    public EventBoxAnswer? OpenCalendarEventChestComplete;

    public bool GetCalendarEvent() => Send("GetCalendarEvent");

    /// <summary>Every repeat of one purchase carries the same key.</summary>
    public bool PurchaseCalendarEventShopItem(string itemID, string priceId, string idempotencyKey) => Send(
        "PurchaseCalendarEventShopItem",
        new() { ["ItemId"] = itemID, ["PriceId"] = priceId, ["IdempotencyKey"] = idempotencyKey });

    /// <summary>
    /// A null token is sent as an empty string, so the request has a Token in any case.
    /// </summary>
    public bool PurchaseCalendarEventKeyPack(string packId, string? token, MarketplaceType marketplace) => Send(
        "PurchaseCalendarEventKeyPack",
        new() { ["PackId"] = packId, ["Token"] = token ?? "", ["MarketPlace"] = (int)marketplace });

    public bool OpenCalendarEventBox(int boxId) => Send("OpenCalendarEventBox", new() { ["BoxId"] = boxId });

    private void ListenToCalendarEvent()
    {
        On("GetCalendarEventComplete", () => GetCalendarEventComplete, (done, json) => done(
            json["Status"].String,
            json.Succeeded() && json["SeasonId"].Number != CalendarEventData.NoSeason ? ReadCalendarEvent(json) : new()));
        // The zeros and empty currencies of a refusal are no balances: a subscriber that stored
        // them before testing the status would overwrite the player's totals.
        OnSuccess("PurchaseCalendarEventShopItemComplete", () => PurchaseCalendarEventShopItemComplete, (done, json) => done(
                json["Rewards"].Items.Rewards(), json["Player"]["ResourceA"].Number, json["Player"]["ResourceB"].Number,
                json["IdempotencyKey"].String, json["Status"].String, ReadCurrencies(json)),
            refused: status => PurchaseCalendarEventShopItemComplete?.Invoke([], 0, 0, "", status, new()));
        On("PurchaseCalendarEventKeyPackComplete", () => PurchaseCalendarEventKeyPackComplete, DeliverKeyPack);
        OnSuccess("OpenCalendarEventBoxComplete", () => OpenCalendarEventChestComplete, (done, json) => done(
                json["Reward"].GetRewardModel(), json["BoxId"].Number, json["Keys"].Number,
                json["ResourceA"].Number, json["ResourceB"].Number, json["Boxes"].Number, json["Status"].String),
            refused: status => OpenCalendarEventChestComplete?.Invoke(new(), 0, 0, 0, 0, 0, status));
    }

    /// <summary>
    /// The key total is read before the status test, so a refusal can still bring it; it is null
    /// when the answer has no Keys. The pack id and purchase counts are filled in for a success
    /// alone, and after a refusal keep the defaults of KeyPackPurchaseData.
    /// </summary>
    private static void DeliverKeyPack(KeyPackPurchaseAnswer done, Json json)
    {
        var status = json.Find("Status")?.String ?? "error";
        var purchase = new KeyPackPurchaseData { KeyCount = json.Balance("Keys") };
        if (!AnswerStatus.IsSuccess(status))
        {
            done(status, purchase, new());
            return;
        }

        purchase.PackId = json["PackId"].String;
        purchase.BigPackPurchaseCount = json["KeyPackBigPurchaseCount"].Number;
        purchase.SmallPackPurchaseCount = json["KeyPackSmallPurchaseCount"].Number;
        done(status, purchase, ReadCurrencies(json));
    }

    /// <summary>
    /// Reads the totals from the top level of the answer, whereas the shop item purchase finds
    /// ResourceA and ResourceB under Player.
    /// </summary>
    private static PlayerCurrencyModel ReadCurrencies(Json json) =>
        new()
        {
            Gem = json["Gem"].Number,
            Gold = json["Gold"].Number,
            RewardToken = json["RewardToken"].Number,
            Cash = json["Cash"].Number,
        };

    private static CalendarEventData ReadCalendarEvent(Json json)
    {
        // Only the keys matter, as item ids; the values are ignored. With a key "a7" here, the
        // shop item "a7" is read with isPurchased true. The list is made first because each
        // ShopItems entry is checked against it.
        List<string> purchased = [.. json["PurchasesShopItems"].Members.Select(item => item.Key)];
        return new()
        {
            SeasonId = json["SeasonId"].Number,
            ButtonImageUrl = json["ButtonImageUrl"].String,
            EndDate = json["EndTime"].SecondsFromNow(),
            Name = json["Name"].Localized(),
            GameMode = (GameMode)json["GameMode"].Number,
            BigKeyPack = ReadKeyPack(json["KeyPackBig"], "Big"),
            SmallKeyPack = ReadKeyPack(json["KeyPackSmall"], "Small"),
            KeyCount = json["Keys"].Number,
            ResourceA = json["ResourceA"].Number,
            ResourceB = json["ResourceB"].Number,
            NextKeyAvailableTime = json["NextKeyAvailableTime"].SecondsFromNow(),
            NextSlotAvailableTime = json["NextSlotAvailableTime"].SecondsFromNow(),
            FreeSlots = json["FreeSlots"].Number,
            Boxes = json["Boxes"].Number,
            UsedSlots = json["UsedSlots"].Number,
            KeyPackBigPurchaseCount = json["KeyPackBigPurchaseCount"].Number,
            KeyPackSmallPurchaseCount = json["KeyPackSmallPurchaseCount"].Number,
            PurchasedItems = purchased,
            ShopItems = [.. json["ShopItems"].Members.Select(item => ReadEventItem(item, purchased.Contains(item.Key)))],
        };
    }

    /// <summary>
    /// The id comes from the caller as "Big" or "Small"; it isn't read from the pack's record.
    /// </summary>
    private static KeyPackData ReadKeyPack(Json json, string packId) =>
        new() { packId = packId, Price = json["Price"].GetDynamicPrice(), Count = json["Count"].Number };

    /// <summary>
    /// A purchased item gets a null reward, whatever IsSinglePurchase says, and its Reward isn't
    /// read. Price2 is optional, and null means that the item has no second price.
    /// </summary>
    private static CalendarEventShopItemModel ReadEventItem(Json json, bool isPurchased) => new()
    {
        uniqueId = json.Key,
        isSinglePurchase = json["IsSinglePurchase"].IsTrue,
        reward = isPurchased ? null : json["Reward"].GetRewardModel(),
        price1 = json["Price1"].GetDynamicPrice(),
        price2 = json.Find("Price2")?.GetDynamicPrice(),
    };
}
