using Roriv.Game.Lobby;
using Roriv.Game.Rewards;

namespace Roriv.Game.Shop.Items;

/// <summary>A heap of gold, gems or tokens. What is bought flies from the card to its counter.</summary>
/// <param name="kind">As it stands in the analytics.</param>
public abstract class CurrencyShopItem(ResourceSlot pack, CurrencyType currency, string kind) : BaseResourceShopItem(pack)
{
    protected Node Recommendation(string key) =>
        ShopLook.Tag(Kit.Title(Strings.Entry("Shop", key).With("{count}", Reward.GetValue()), 22)).Named(key);

    protected void Select(string eventName)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Offer();
        ShopAnalytics.Count("UI_Shop", eventName, slot.Id);
    }

    protected override void Ask() => Checkout.AskIfSure(slot.Price, Buy);

    protected override void BuyComplete(ShopPurchase purchase)
    {
        var count = purchase.Rewards.Sum(reward => reward.GetValue());
        var start = this.IsOnScreen() ? niche : ShopManager.Existing!.Node;
        CurrencyRewardParticleManager.Instance!.PlayCollectParticles(
            currency, count, start, CurrenciesManager.Instance.SetIncreaseCurrencies, FinishCollect);
    }

    /// <summary>The card may be gone by now.</summary>
    protected virtual void FinishCollect() { }

    protected override void Report(ShopPurchase purchase)
    {
        ShopAnalytics.Sink(GAResourceEventCurrencyType.Gem, price.Cost, $"Shop{kind}Item");
        ShopAnalytics.Source(Reward, price.IsFree ? $"FreeShop{kind}" : $"Shop{kind}Item");
        ShopAnalytics.Count("UI_Shop", kind, slot.Id, "Successful");
    }
}

public sealed class ResourceCoinShopItem(ResourceSlot pack, int index) : CurrencyShopItem(pack, CurrencyType.Gold, "Coin")
{
    public override void Select() => Select("Coin");

    protected override Node? Marker() => index == Catalogue.CoinPacks.Count && !IsDaily ? Recommendation("BestValue") : null;
}

public sealed class ResourceRewardTokenShopItem(ResourceSlot pack)
    : CurrencyShopItem(pack, CurrencyType.RewardToken, "RewardToken")
{
    public override void Select() => Select("Ticket");
}

/// <summary>The first pack that is bought with credits brings twice its gems.</summary>
public sealed class ResourceGemShopItem(ResourceSlot pack, int index) : CurrencyShopItem(pack, CurrencyType.Gem, "Gem")
{
    private const int popularIndex = 3;

    private bool IsFirstBuy { get; } = pack.Price.IsInCredits && !Catalogue.AlreadyPurchasedGemPack;

    public override void Select()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Buy();
        AnalyticsManager.Instance.SendAnalyticEvent(["UI_Shop", "Gem", slot.Id], Reward.GetValue());
    }

    protected override Node? Marker() =>
        IsFirstBuy ? Recommendation("FirstBuy")
        : !Catalogue.AlreadyPurchasedGemPack || IsDaily ? null
        : index == popularIndex ? Recommendation("Popular")
        : index == Catalogue.GemPacks.Count ? Recommendation("BestValue")
        : null;

    protected override void FinishCollect() => EndFirstBuy();

    protected override void Report(ShopPurchase purchase)
    {
        if (price.IsFree)
            ShopAnalytics.Source(Reward, "FreeShopGem", "Reward");
        ShopAnalytics.Count("UI_Shop", "Gem", slot.Id, "Successful");
        if (ShopManager.Existing is not { isActivated: true })
            EndFirstBuy();
    }

    private void EndFirstBuy()
    {
        if (!IsFirstBuy)
            return;
        Catalogue.AlreadyPurchasedGemPack = true;
        EventManager.Instance.SendGlobalEvent("BuyFirtstGemComplete");
    }
}
