namespace Roriv.Game.Shop.Offers.Cards;

/// <summary>
/// The card of a personal offer: a hero's cards, or one of a pack of three. Its price buys without a question, so the rest of
/// it takes no click.
/// </summary>
/// <param name="index">Its place in its pack, from 0 to 2, which gives its colours.</param>
public sealed partial class OfferBundleShopItem(
    BundlePacks bundlePacks, int index = 0, BundleRewardItemFrom callFrom = BundleRewardItemFrom.Shop) : OfferTile
{
    /// <summary>The offer whose countdown it shows. None where a frame or a pop-up shows that.</summary>
    public OfferBundleLocalData? offerBundleLocalData { get; init; }

    protected override IEnumerable<BundlePacks> Bundles => [bundlePacks];

    public void Select()
    {
        if (BundleSale.Check(this, bundlePacks, Confirm, refused: BundleSale.Reload))
            AudioManager.Sfx("SFX_Correct_Button");
    }

    public void Buy() => BundleSale.Buy(bundlePacks, callFrom);

    protected override Node Build()
    {
        var node = base.Build().Named($"Offer {bundlePacks.Id}");
        return callFrom == BundleRewardItemFrom.Shop ? node.With(SeenMarker(bundlePacks)) : node;
    }

    private void Confirm()
    {
        var price = bundlePacks.Price;
        if (callFrom == BundleRewardItemFrom.Shop && price is { IsInCredits: false, IsAffordable: false })
            ShopManager.Existing?.FixOnTarget($"{price.Currency}", warningState: true);
        else if (Checkout.CanPay(price))
            Buy();
    }
}
