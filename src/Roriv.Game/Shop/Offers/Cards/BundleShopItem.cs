using Roriv.Game.Heroes.Purchases;

namespace Roriv.Game.Shop.Offers.Cards;

/// <summary>The card of a general bundle or an arena's offer. A click anywhere on it is a click on its price.</summary>
public sealed partial class BundleShopItem(BundlePacks bundlePacks) : OfferTile
{
    protected override IEnumerable<BundlePacks> Bundles => [bundlePacks];

    private PurchasePrice Price => bundlePacks.Price;

    public void Select()
    {
        if (!BundleSale.Check(this, bundlePacks, Ask, refused: BundleSale.Reload))
            return;
        AudioManager.Sfx("SFX_Correct_Button");
        ShopAnalytics.Count("Shop", $"Bundle {bundlePacks.Name.EN}", "Select", bundlePacks.Id);
    }

    public void Buy() => BundleSale.Buy(bundlePacks, BundleRewardItemFrom.Shop, Report);

    protected override Node Build() => Kit.Pressable(base.Build(), Select).Named($"Bundle {bundlePacks.Id}");

    private static void Report(ShopPurchase purchase)
    {
        foreach (var reward in purchase.Rewards)
        {
            if (reward is ChestRewardModel)
                ShopAnalytics.Contents(reward, "BundleChest", "Purchase");
            else if (reward is GoldRewardModel or GemRewardModel or HeroPowerPointRewardModel or ItemPowerPointRewardModel)
                ShopAnalytics.Source(reward, "Bundle", "Purchase");
        }
    }

    private void Ask()
    {
        if (bundlePacks is { Formation: Formation.OneHero, Rewards: [SkinRewardModel skin, ..] })
            ShowSkin(skin.Value);
        else if (Price.IsInCredits || Price.IsFree)
            Buy();
        else
            Checkout.AskIfSure(Price, Confirm, bundlePacks.ExpireDate);
    }

    private void Confirm()
    {
        if (Price.IsAffordable)
            Buy();
        else
            ShopManager.Existing?.FixOnTarget($"{Price.Currency}", warningState: true);
    }

    /// <summary>Given the bundle, that pop-up buys it by itself.</summary>
    private void ShowSkin(SkinValueModel skin) =>
        PageManager.Instance.ShowPageByName(nameof(BuySkinPopUp), data: new SkinPopUpData
        {
            heroId = skin.HeroId,
            skinId = skin.SkinId,
            currency = Price.Currency,
            price = Price.Cost ?? 0,
            bundlePacks = bundlePacks,
        });
}
