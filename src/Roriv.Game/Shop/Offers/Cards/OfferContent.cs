namespace Roriv.Game.Shop.Offers.Cards;

/// <summary>The frame round the three cards of a pack, with their title, countdown and mark.</summary>
public sealed class OfferContent(RunningOffer offer) : OfferTile
{
    protected override float LeastWidth => RowWidth;

    protected override IEnumerable<BundlePacks> Bundles => offer.Bundles;

    /// <summary>One place of a pack: its card, or an empty slot once that is sold.</summary>
    public static IElement CardOf(BundlePacks? bundle, int place, BundleRewardItemFrom from) => bundle is null
        ? new EmptyOfferShopItem()
        : new OfferBundleShopItem(bundle, place % OffersData.packItemCount, from) { hasNotification = false };

    protected override Node BuildView() => Column(gap: 12,
            Row(gap: 14,
                Kit.Image(Shapes.Star, 32).Tinted(Palette.Saffron),
                BundleLook.Name(offer.Lead!, 32),
                Kit.Divider(),
                new OfferCountdown(BundleSale.Reload).Until(offer.EndTime)).Padded(0, 0, 50, 0).FillWidth().Tall(48),
            Row(gap: 20, offer.Slots.Select((slot, place) =>
                CardOf(BundleSale.Find(slot.bundleId), place, BundleRewardItemFrom.Shop))))
        .Padded(24, 14, 24, 22).Wide(Width).With(Kit.PanelGround()).Named("OfferPack");
}

/// <summary>Keeps the place of a pack's bundle that has been bought.</summary>
public sealed class EmptyOfferShopItem : Component
{
    protected override Node Build() => new Image(Picture.Load("menu/offers/empty-slot"))
        .Sized(OfferBundleShopItem.PackSize.X, OfferBundleShopItem.PackSize.Y).Named("EmptyOffer")
        .Holding(Kit.Caption(BundleLook.OfferText("Sold"), 30).At(0, -84));
}
