/*
 * Fills the shop's tab with general bundles from the catalogue and with the player's running
 * offers. Init takes both afresh, sorts them, wraps them in tiles and lays these out in rows. It
 * also notes which offers it has drawn, and ShowTab compares that note with the offers running now
 * to decide on a rebuild. Running offers come from RunningOffer.Of, which drops those without a
 * bundle left to sell, so Lead can be used here without a null check.
 */
using Roriv.Game.Shop.Offers.Cards;
using Roriv.Game.Shop.Tabs;

namespace Roriv.Game.Shop.Offers;

/// <summary>The general bundles, and after them the running offers: for arenas, for heroes, and the packs.</summary>
public sealed class ShopOfferTabController : TabControllerBase
{
    private Node content = null!;
    private ScrollView scroll = null!;
    private List<string> shownOffers = [];

    public override bool HasGoods => General.Any() || RunningOffer.All().Any();

    protected override bool FollowsCatalogue => true;

    /// <summary>
    /// Personal bundles sit in the same catalogue, so they are taken out by id; otherwise they
    /// would be on sale without their trigger.
    /// </summary>
    private static IEnumerable<BundlePacks> General =>
        Catalogue.BundlePacks.Where(bundle => bundle.AutoDisplay && !OffersData.Settings.offerId.Contains(bundle.Id));

    /// <summary>
    /// The first slot's id is enough to tell offers apart, since a bundle id belongs to one offer.
    /// </summary>
    private static IEnumerable<string> RunningIds => RunningOffer.All().Select(offer => offer.Slots[0].bundleId);

    /// <summary>Offers start and are switched off without a new catalogue.</summary>
    public override void ShowTab()
    {
        // The order counts too, so a newer offer that moves ahead of another causes a reset. The
        // |= keeps a reset that was already pending.
        reset |= !shownOffers.SequenceEqual(RunningIds);
        base.ShowTab();
    }

    public override NotificationValueType GetTabNotificaion() =>
        VisitedBundles.AnyIsNew(General.Concat(RunningOffer.All().SelectMany(offer => offer.Bundles)))
            ? NotificationValueType.New
            : NotificationValueType.None;

    protected override Node BuildView() => Group(scroll = Shelf(content = Column(ShopLook.Gap)));

    protected override void Init()
    {
        // Noted along with the drawing, so the next ShowTab compares against what is on screen.
        shownOffers = [.. RunningIds];
        var heroOffers = RunningOffer.Of(OfferType.GetNewHero, OfferType.LoseByHero, OfferType.PlayByHero);
        List<OfferTile> tiles =
        [
            .. Sorted(General, bundle => (bundle, bundle.ExpireDate)).Select(bundle => new BundleShopItem(bundle)),
            .. RunningOffer.Of(OfferType.Arena).Select(offer => new BundleShopItem(offer.Dated())),
            .. Sorted(heroOffers).Where(offer => offer.Lead!.Formation == Formation.ThreePowerPoint)
                .Select(offer => new OfferBundleShopItem(offer.Lead!) { offerBundleLocalData = offer.Slots[0] }),
            .. Sorted(RunningOffer.Of(OfferType.Resource, OfferType.PlayCount)).Select(offer => new OfferContent(offer)),
        ];
        shopTabItems.Clear();
        shopTabItems.AddRange(tiles);
        content.Refill(OfferTile.InRows(tiles), row => Row(ShopLook.Gap, row));
    }

    protected override void PlayShowItemAnimation()
    {
        // Without a replay of the entrance, the player keeps his place on the shelf.
        if (resetShopItemAnimation)
            scroll.Offset = 0;
        base.PlayShowItemAnimation();
    }

    private static IEnumerable<RunningOffer> Sorted(IEnumerable<RunningOffer> offers) =>
        Sorted(offers, offer => (offer.Lead!, offer.EndTime));

    /// <summary>By layout, then the best claim first, then the earliest end.</summary>
    private static IEnumerable<T> Sorted<T>(IEnumerable<T> goods, Func<T, (BundlePacks Bundle, DateTime End)> facts)
    {
        var store = MarketplaceManager.Instance.marketPlaceType;
        return goods.OrderBy(each =>
        {
            var (bundle, end) = facts(each);
            // Tuples compare part by part. False sorts before true, so the negated flag puts
            // bundles with a percentage claim first, and the minus puts a worth of 300 ahead of
            // 200. OrderBy is stable: full ties keep the order they came in, which for offers of
            // one kind is the newest first.
            return (bundle.GetFormation(), !bundle.IsWorthinessPercentage(store), -bundle.GetWorthinessValue(store), end);
        });
    }
}
