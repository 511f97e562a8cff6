using Roriv.Server.Catalogues;
using Roriv.Server.Offers;
using Roriv.Server.Requests;
using Roriv.Server.Shop;

namespace Roriv.Server;

public sealed partial class PracticeServer
{
    /// <summary>For tests and pictures: everyone's catalogue has these bundles too, until the server is restarted.</summary>
    public void OfferBundles(IReadOnlyDictionary<string, BundleDeal> deals) =>
        Features.Shop.Shelves.Add(new ArrangedShelf(deals, Features.BundleSales));

    private sealed class ArrangedShelf(IReadOnlyDictionary<string, BundleDeal> deals, BundleSales sales) : IBundleShelf
    {
        public IEnumerable<ShelvedBundle> OnSale(Request request) =>
            deals.SelectMany(deal => sales.Shelve(request, deal.Key, deal.Value, Cycle.Week(request.Now).EndsAt));
    }
}
