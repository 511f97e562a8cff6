/*
 * Draws one running offer as a pressable card built from its lead bundle: a banner if the settings
 * hold one for that bundle, or else a plain icon, with the claim above and a countdown below. The
 * bundle is read once, at construction, so the card doesn't follow a later change of lead; Shows
 * tells whether it still fits. The creator supplies what happens on a press and at the end of the
 * countdown.
 */
using Roriv.Game.Shop;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Shop.Offers.Cards;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>An offer in the lobby: its banner or a plain tag, what it claims, and its time left.</summary>
public sealed class OfferButtonView(RunningOffer offer, Action callback, Action finish) : Component
{
    /// <summary>
    /// The offer must have a lead when the view is made, since Build reads the bundle without a
    /// check.
    /// </summary>
    private readonly BundlePacks bundle = offer.Lead!;

    public bool Shows(RunningOffer? other) => other == offer && other.Lead?.Id == bundle.Id;

    public void OnClick()
    {
        callback();
        AnalyticsManager.Instance.SendAnalyticEvent("Bundle_Banner_Clicked");
    }

    protected override Node Build()
    {
        var banner = OffersData.Settings.OfferBannerDatas.Find(entry => entry.Id == bundle.Id)?.bannerSprite;
        var claim = bundle.WorthFor(MarketplaceManager.Instance.marketPlaceType);
        var view = Group(
            (banner is null ? NoBannerView() : WithBannerView(banner)).Pin(Anchor.Top),
            ShopLook.Tag(Kit.Title(claim, 22), Kit.Title(ItemPriceLabel.CaptionOf(claim), 20)).Tall(36).Pin(Anchor.Top, 0, -18),
            new OfferCountdown(finish, height: 36).Until(offer.EndTime).Pin(Anchor.Bottom));
        return Kit.Pressable(view.Sized(160, 132).Named("OfferButton"), OnClick);
    }

    private static Node NoBannerView() => Group(Kit.Icon("offer", 72)).Sized(114).Named("PlainOffer")
        .With(new Box(new Gradient(Palette.Indigo, Palette.Dusk), Box.Round) { Edge = Palette.Saffron, EdgeWidth = 3 });

    private Node WithBannerView(Picture banner) => Group(
            Group(BundleLook.Scenery(banner), offer.IsPack || offer.IsArena ? null : HeroCardShopOfferBanner())
                .Fill(2).Clipped(BundleLook.Radius),
            BundleLook.Edge(Palette.Saffron))
        .Sized(160, 116).Named("OfferBanner");

    /// <summary>The hero's cards in front, and those of his weapons fanned out behind.</summary>
    private Node HeroCardShopOfferBanner()
    {
        (float X, float Turn, float Size)[] slots = [(0, 0, 92), (-48, 14, 64), (48, -14, 64)];
        // Zip pairs groups and slots in order, so the first group gets the large middle slot and a
        // fourth would be left out. Reverse puts the first group last, to be drawn over the
        // others.
        return Group(bundle.Groups().Zip(slots, (group, slot) =>
            BaseBundleRewardItem.Of(group, slot.Size, BundleRewardItemFrom.Shop).At(slot.X, 0).Turned(slot.Turn)).Reverse());
    }
}
