using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server.Offers;

/// <summary>
/// The bundles of the personal offers. Only the client sees what starts an offer and when it ends, so every one that could
/// apply is listed, to be bought once.
/// </summary>
internal sealed class PersonalBundles(Content content, BundleSales sales, ServerSettings settings) : IBundleShelf
{
    private OfferRules Rules => content.Offers;

    public IEnumerable<ShelvedBundle> OnSale(Request request) => !settings.Happenings.HasFlag(Happenings.Offers) ? [] :
        HeroOffers(request.Player).Concat(Packs()).Concat(ArenaOffers(request.Player))
            .SelectMany(offer => sales.Shelve(request, offer.Id, offer.Deal, request.Now + Cycle.WeekLength));

    private IEnumerable<(string Id, BundleDeal Deal)> HeroOffers(Player player) =>
        from hero in player.Heroes.Keys
        from offer in Rules.HeroOffers
        select ($"{offer.Key}_{hero}", new BundleDeal(
            offer.Value.With("{hero}", content.Heroes[hero].Name), Formation.ThreePowerPoint, Rules.HeroOfferPrice,
            [.. Rules.HeroOfferCards.Select(cards => cards with { HeroId = hero })]));

    private IEnumerable<(string Id, BundleDeal Deal)> Packs() =>
        from pack in Rules.Packs
        from size in pack.Value.Sizes.Index()
        select ($"{pack.Key}_{size.Index + 1}",
            new BundleDeal(pack.Value.Name, pack.Value.Formation, size.Item.Price, size.Item.Rewards));

    private IEnumerable<(string Id, BundleDeal Deal)> ArenaOffers(Player player) =>
        Enumerable.Range(1, content.Trophies.ArenaOf(Math.Max(player.Trophies, player.Road.Highest)))
            .Select(arena => ($"arenaBundle_{arena}", Grown(Rules.Arena, steps: arena - 1)));

    private BundleDeal Grown(BundleDeal first, int steps) => first with
    {
        Price = Price.InCash($"bundle_{content.Prices.CashProducts[first.Price.Value] + steps * Rules.ArenaStep.Credits}"),
        Rewards =
        [
            .. first.Rewards.Select(reward => reward.Type switch
            {
                RewardType.Gold => reward with { Count = reward.Count + steps * Rules.ArenaStep.Gold },
                RewardType.Gem => reward with { Count = reward.Count + steps * Rules.ArenaStep.Gems },
                _ => reward,
            }),
        ],
    };
}
