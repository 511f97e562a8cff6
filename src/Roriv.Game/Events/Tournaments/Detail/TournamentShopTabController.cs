namespace Roriv.Game.Events.Tournaments.Detail;

// Not built yet: the offer cards.
/// <summary>The tab "Shop": the bundles of the catalogue that belong to a tournament.</summary>
public sealed class TournamentShopTabController : Component
{
    private const int LeastBundles = 3;

    /// <summary>One entry for each of its bundles, and an empty one for a bundle that the shop doesn't sell.</summary>
    public static List<OfferPopUpData?> OffersOf(TournamentSlot slot, TournamentDetail? detail)
    {
        var shop = Data.Instance.SShop;
        if (!shop.receiveData || detail is not { bundleIds: { Count: >= LeastBundles } ids } || ids.Contains(""))
            return [];

        return ids.ConvertAll(id => shop.Shop.BundlePacks.Find(pack => pack.Id == id) is not { } bundle ? null : new OfferPopUpData
        {
            bundlePack = bundle,
            offerData = new() { bundleId = id, offerTime = slot.endDate < bundle.ExpireDate ? slot.endDate : bundle.ExpireDate },
        });
    }

    public void ShowTab(List<OfferPopUpData?> offers) { }

    protected override Node Build() => Group();
}
