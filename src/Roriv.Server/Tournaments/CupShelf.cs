using Roriv.Server.Offers;
using Roriv.Server.Requests;
using Roriv.Server.Shop;

namespace Roriv.Server.Tournaments;

/// <summary>The cups' bundles, for sale anew in each round. Everyone's catalogue has them, since joining fetches none.</summary>
internal sealed class CupShelf(Cups cups, BundleSales sales) : IBundleShelf
{
    public static List<string> IdsOf(Series series) => [.. series.Bundles.Select((_, i) => $"cup-{series.Id}-{i + 1}")];

    public IEnumerable<ShelvedBundle> OnSale(Request request) =>
        from series in cups.All
        let round = series.RoundAt(request.Now)
        from offer in IdsOf(series).Zip(series.Bundles, (id, deal) => (id, deal: deal with { AutoDisplay = false }))
        from shelved in sales.Shelve(request, offer.id, offer.deal, round.EndsAt, round.Cycle.Number)
        select shelved;
}
