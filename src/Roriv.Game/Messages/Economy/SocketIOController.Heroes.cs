/*
 * Buys heroes and skins and upgrades heroes and their items, then passes the resulting rewards and
 * balances to the callbacks. The request methods send, and ListenToHeroes sorts the answers into
 * success and refusal, in a different shape for each kind. Both upgrades share ReadUpgrade, which
 * completes a record that already holds the values of its own kind.
 */
namespace Roriv.Game.Messages;

/// <summary>A bought hero; a refusal has no rewards and no totals.</summary>
public delegate void HeroPurchaseAnswer(
    List<BaseRewardModel>? rewards, int? gem, int? gold, int? rewardToken, int? cash, int paidPurchaseCount);

/// <summary>A bought skin; there is no record when the answer can't be read.</summary>
public delegate void SkinPurchaseAnswer(BuySkinModel? buySkinData, bool errorState);

// Buying and upgrading heroes, their skins and their items. A refused upgrade has no record.
public sealed partial class SocketIOController
{
    public HeroPurchaseAnswer? PurchaseHeroComplete;
    public SkinPurchaseAnswer? BuyHeroSkinComplete;
    public Action<UpgradeHeroModel?>? UpgradeHeroComplete;
    public Action<UpgradeHeroItemModel?>? UpgradeHeroItemComplete;

    /// <summary>
    /// The marketplace travels as its number, so reordering the members of MarketplaceType can
    /// change what the server receives. A null token is sent as an empty string.
    /// </summary>
    public bool PurchaseHero(int heroId, MarketplaceType marketplace, string? purchaseToken = "") =>
        Send("PurchaseHero", new() { ["HeroId"] = heroId, ["MarketPlace"] = (int)marketplace, ["Token"] = purchaseToken ?? "" });

    public bool BuyHeroSkin(int heroId, int skinId) => Send("BuyHeroSkin", new() { ["HeroId"] = heroId, ["SkinId"] = skinId });

    /// <summary>The level is the one to reach, so that a repeat can't upgrade twice.</summary>
    public bool UpgradeHero(int heroId, int level, bool useGem) =>
        Send("UpgradeHero", new() { ["HeroId"] = heroId, ["Level"] = level, ["UseGem"] = useGem });

    public bool UpgradeHeroItem(int heroId, string itemId, int level, bool useGem) =>
        Send("UpgradeHeroItem",
            new() { ["HeroId"] = heroId, ["ItemId"] = itemId, ["Level"] = level, ["UseGem"] = useGem });

    private void ListenToHeroes()
    {
        // A refusal calls the same callback with nulls and a paidPurchaseCount of -1, so listeners
        // must test the rewards before they use any total.
        OnSuccess("PurchaseHeroComplete", () => PurchaseHeroComplete, (done, json) => done(
                json["Rewards"].Items.Rewards(),
                json.Balance("Gem"), json.Balance("Gold"), json.Balance("RewardToken"), json.Balance("Cash"),
                json.GetPaidPurchaseCount()),
            refused: _ => PurchaseHeroComplete?.Invoke(null, null, null, null, null, -1));
        // There are three outcomes: a success gives a filled record and false, a refusal an empty
        // record and true, and an unreadable answer null and true. Test errorState first, since a
        // record that isn't null proves nothing.
        On("BuyHeroSkinComplete", () => BuyHeroSkinComplete,
            (done, json) => done(json.Succeeded() ? ReadSkinPurchase(json) : new(), errorState: !json.Succeeded()),
            failed: _ => BuyHeroSkinComplete?.Invoke(null, errorState: true));
        // Plain On lets a refusal through to the listener, where it becomes null; that is why no
        // refused handler is given here or for items.
        On("UpgradeHeroComplete", () => UpgradeHeroComplete, (done, json) => done(json.Succeeded()
            ? ReadUpgrade(json, new UpgradeHeroModel { Cards = json["Cards"].Int, HeroLevel = json["HeroLevel"].Int })
            : null));
        On("UpgradeHeroItemComplete", () => UpgradeHeroItemComplete, (done, json) => done(json.Succeeded()
            ? ReadUpgrade(json, new UpgradeHeroItemModel { ItemId = json["ItemId"].Text, ItemLevel = json["ItemLevel"].Int })
            : null));
    }

    private static BuySkinModel ReadSkinPurchase(Json json) => new()
    {
        gem = json["Gem"].Number,
        gold = json["Gold"].Number,
        rewardToken = json["RewardToken"].Number,
        cash = json.Balance("Cash"),
        reward = json["Reward"].GetRewardModel(),
    };

    /// <summary>
    /// Sets only what UpgradeAnswer declares. The caller's initializer has already read the cards
    /// and level, or the item, so a new kind of upgrade needs just its own initializer.
    /// </summary>
    private static T ReadUpgrade<T>(Json json, T upgrade)
        where T : UpgradeAnswer
    {
        upgrade.Status = json["Status"].Text;
        upgrade.HeroId = json["HeroId"].Int;
        upgrade.Gem = json["Gem"].Number;
        upgrade.Gold = json["Gold"].Number;
        upgrade.Cash = json.Balance("Cash");
        upgrade.Items = json["Items"].HeroItems();
        return upgrade;
    }
}
