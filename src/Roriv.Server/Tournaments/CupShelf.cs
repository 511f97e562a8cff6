using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server.Tournaments;

/// <summary>The running rounds' bundles. They are in everyone's catalogue, since joining fetches nothing anew.</summary>
internal sealed class CupShelf(Cups cups) : IBundleShelf
{
    public static List<string> IdsOf(Round round) => [.. round.Series.Bundles.Select((_, i) => $"{round.Id}-{i + 1}")];

    public IEnumerable<ShelvedBundle> OnSale(Request request) =>
        from series in cups.All
        let round = series.RoundAt(request.Now)
        from offer in IdsOf(round).Zip(series.Bundles)
        where !request.Player.CupBundles.Contains(offer.First)
        select Shelve(request, round, offer.First, offer.Second);

    private ShelvedBundle Shelve(Request request, Round round, string id, CupBundle bundle)
    {
        var (player, now) = (request.Player, request.Now);
        var description = new
        {
            bundle.Name,
            BackgroundURL = cups.Picture(request.Connection, $"{round.Series.Id}-background"),
            ExpireDate = Answer.Duration(round.EndsAt - now),
            Formation = bundle.Rewards.Length,
            PurchaseLimit = 1,
            PurchaseCount = 0,
            AutoDisplay = false,
            bundle.Price,
            Worthiness = new Dictionary<int, string> { [0] = bundle.Worthiness },
            Rewards = bundle.Rewards.Select(reward => reward.ToWire()),
        };
        return new ShelvedBundle(id, description, new Ware(bundle.Price, () =>
        {
            player.CupBundles.IntersectWith(cups.All.SelectMany(series => IdsOf(series.RoundAt(now))));
            player.CupBundles.Add(id);
            return new Handover(bundle.Rewards, player.Inbox.PostBundle(Place.ShopBundle, bundle.Name, now, bundle.Rewards).Id);
        }));
    }
}
