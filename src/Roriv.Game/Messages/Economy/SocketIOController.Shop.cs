/*
 * Requests the shop, buys from it and checks bundles, and reads the answers into the shop models.
 * ListenToShop ties each answer to its callback field, and ReadShop builds the catalogue from
 * daily slots, pack groups and bundles, each kind with its own reader. The readers store an Id and
 * a Category in every slot, the two values by which PurchaseShopItem and CheckShopBundle name an
 * item. A refused purchase goes to PurchaseShopItemFailed instead of the normal callback.
 */
using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

/// <summary>A purchase that went through. A bundle without id and items means that it brought none.</summary>
public delegate void ShopPurchaseAnswer(
    List<BaseRewardModel> rewards,
    BundleInboxModel bundle,
    int gold,
    int gem,
    int rewardToken,
    int cash,
    string id,
    string category,
    string status,
    int paidPurchaseCount);

// The shop and buying from it.
public sealed partial class SocketIOController
{
    public Action<Models.Shop>? GetShopComplete;
    public ShopPurchaseAnswer? PurchaseShopItemComplete;

    /// <summary>For onlookers: whoever asked hears of a refusal through <see cref="AccountChange.Failed"/>.</summary>
    public Action? PurchaseShopItemFailed;

    /// <summary>Gets whether the bundle can still be bought.</summary>
    public Action<bool>? CheckShopBundleComplete;

    public bool GetShop() => Send("GetShop");

    /// <summary>
    /// ItemId, Category and MarketPlace are set in any case; the token and the two hero values go
    /// through WhenSet, so a purchase that has nothing to do with a hero can leave them at their
    /// defaults.
    /// </summary>
    public bool PurchaseShopItem(
        string itemId,
        string category,
        MarketplaceType marketplace,
        string? token = "",
        int heroId = -1,
        string? heroItemId = "") =>
        Send(
            "PurchaseShopItem",
            new JsonObject { ["ItemId"] = itemId, ["Category"] = category, ["MarketPlace"] = (int)marketplace }
                .WhenSet("Token", token)
                .WhenSet("HeroId", heroId)
                .WhenSet("HeroItemId", heroItemId));

    public bool CheckShopBundle(string bundleId, string category) =>
        Send("CheckShopBundle", new() { ["BundleId"] = bundleId, ["Category"] = category });

    private void ListenToShop()
    {
        On("GetShopComplete", () => GetShopComplete, (done, json) => done(ReadShop(json)));
        // The status word of a refusal is dropped here, since PurchaseShopItemFailed takes no
        // argument. An answer without a Bundle gives an empty one, not null, and one without a
        // paid purchase count gives 0.
        OnSuccess("PurchaseShopItemComplete", () => PurchaseShopItemComplete, (done, json) => done(
                json["Items"].Items.Rewards(),
                json.Find("Bundle")?.Bundle(Place.ShopBundle) ?? new(),
                json["Gold"].Number, json["Gem"].Number, json["RewardToken"].Number, json["Cash"].Number,
                json["Id"].Text, json["Category"].Text, json["Status"].Text, json.GetPaidPurchaseCount()),
            refused: _ => PurchaseShopItemFailed?.Invoke());
        // False covers each status that isn't a success, whatever its reason.
        On("CheckShopBundleComplete", () => CheckShopBundleComplete, (done, json) => done(json.Succeeded()));
    }

    /// <summary>
    /// RewardTokenPacks and the four Choosable groups are looked up with Find and become empty
    /// lists when absent; without AlreadyPurchasedGemPack the flag is false.
    /// </summary>
    private static Models.Shop ReadShop(Json json) => new()
    {
        DailyOfferPacks = new()
        {
            ExpireTime = json["DailyOfferPacks"]["ExpireTime"].FromNow(),
            DailySlots = [.. json["DailyOfferPacks"]["Slots"].Members.Select(ReadDailySlot)],
        },
        GemPacks = ReadPacks<GemPacks>(json["GemPacks"]),
        CoinPacks = ReadPacks<ResourcePacks>(json["CoinPacks"]),
        RewardTokenPacks = ReadPacks<ResourcePacks>(json.Find("RewardTokenPacks")),
        BoxPacks = ReadPacks<ResourcePacks>(json["BoxPacks"]),
        MysterBoxPacks = ReadPacks<ResourcePacks>(json["MysteryBoxPacks"]),
        PassTokenDoublerPacks = ReadPacks<ResourcePacks>(json["PassTokenDoublerPacks"]),
        BundlePacks = [.. json.OptionalMembers("BundlePacks").Select(GetBundlePack)],
        AlreadyPurchasedGemPack = json.Find("AlreadyPurchasedGemPack")?.Bool ?? false,
        ChoosablePowerPointPacks = ReadPacks<CardPack>(json.Find("ChoosablePowerPointPacks")),
        ChoosableItemPowerPointCommonPacks = ReadPacks<CardPack>(json.Find("ChoosableItemPowerPointCommonPacks")),
        ChoosableItemPowerPointRarePacks = ReadPacks<CardPack>(json.Find("ChoosableItemPowerPointRarePacks")),
        ChoosableItemPowerPointEpicPacks = ReadPacks<CardPack>(json.Find("ChoosableItemPowerPointEpicPacks")),
    };

    /// <summary>
    /// An empty slot stays in the list as a marked placeholder with Id "-1", so the later slots
    /// keep their positions; ReadPacks leaves empty slots out instead.
    /// </summary>
    private static DailySlot ReadDailySlot(Json json)
    {
        const string category = "DailyOfferPacks";
        if (json.IsEmpty)
            return new() { IsEmpty = true, Category = category, Id = "-1" };

        // A price needs both Currency and Value. With a Currency alone, for example, the slot gets
        // a price of 0 in Gold.
        var price = json["Price"];
        return new()
        {
            Reward = json["Reward"].GetRewardModel(),
            Price = price.Has("Currency") && price.Has("Value") ? price.GetDynamicPrice() : new(CurrencyType.Gold, "0"),
            Claimed = json["Claimed"].Bool,
            Category = category,
            Id = json["Id"].Text,
        };
    }

    // A purchase names its pack by the key of the group that it came in.
    private static List<T> ReadPacks<T>(Json? group)
        where T : ResourceSlot, new() => group is null ? [] :
    [
        .. group["Slots"].Members.Where(slot => !slot.IsEmpty).Select(slot => new T
        {
            // Several groups share the type ResourcePacks, so Category is what tells a slot of
            // CoinPacks from one of BoxPacks.
            Reward = slot["Reward"].GetRewardModel(),
            Price = slot["Price"].GetDynamicPrice(),
            Discount = slot["Discount"].Int,
            Category = group.Key,
            Id = slot["Id"].Text,
        }),
    ];

    /// <summary>
    /// The member's key is the bundle's id. A key such as "arenaBundle1" gives Formation.Arena
    /// without a look at the Formation member; the prefix is case-sensitive, so "ArenaBundle1"
    /// takes the number instead. A missing AutoDisplay counts as true, and bool.Parse throws on
    /// text other than true or false in some casing.
    /// </summary>
    private static BundlePacks GetBundlePack(Json json) => new()
    {
        Id = json.Key,
        Category = "BundlePacks",
        Name = json["Name"].Localized(),
        BackgroundURL = json["BackgroundURL"].Text,
        ExpireDate = json["ExpireDate"].FromNow(),
        Formation = json.Key.StartsWith("arenaBundle", StringComparison.Ordinal)
            ? Formation.Arena
            : (Formation)json["Formation"].Int,
        PurchaseLimit = json["PurchaseLimit"].Int,
        PurchaseCount = json["PurchaseCount"].Int,
        AutoDisplay = json.Find("AutoDisplay") is not { } autoDisplay || bool.Parse(autoDisplay.Text),
        Price = json["Price"].GetDynamicPrice(),
        Worthiness =
        [
            .. json["Worthiness"].Members.Select(worth =>
                new Worthiness { MarketplaceType = (MarketplaceType)worth.IntKey, WorthinessValue = worth.Text }),
        ],
        Rewards = json["Rewards"].Items.Rewards(),
    };
}
