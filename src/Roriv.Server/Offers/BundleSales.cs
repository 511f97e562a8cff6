using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server.Offers;

/// <summary>Puts bundles on the shop's shelves. A purchase grants nothing: it is counted, and waits in the inbox.</summary>
internal sealed class BundleSales(Appraisal appraisal, Addresses addresses)
{
    /// <summary>Nothing at its limit, or while its hero, skin or theme is his, waits in his inbox, or is yet to come.</summary>
    /// <param name="round">Purchases are counted anew whenever it changes, as with the number of a week.</param>
    public IEnumerable<ShelvedBundle> Shelve(Request request, string id, BundleDeal deal, DateTimeOffset endsAt, int round = 0)
    {
        var player = request.Player;
        int count = player.BundlesBought.GetValueOrDefault(id) is { } tally && tally.Round == round ? tally.Count : 0;
        if ((deal.Limit > 0 && count >= deal.Limit)
            || deal.Rewards.Any(reward => Owns(player, reward) || player.Awaited.Contains(reward)))
            yield break;

        var description = new
        {
            deal.Name,
            BackgroundURL = deal.Background is { } file ? addresses.Picture(request.Connection, file) : "",
            ExpireDate = Answer.Duration(endsAt - request.Now),
            Formation = (int)deal.Formation,
            PurchaseLimit = deal.Limit,
            PurchaseCount = count,
            deal.AutoDisplay,
            deal.Price,
            Worthiness = new Dictionary<int, string> { [0] = deal.Claim ?? appraisal.Claim(deal) },
            Rewards = deal.Rewards.Select(reward => reward.ToWire()),
        };
        yield return new ShelvedBundle(id, description, new Ware(deal.Price, () =>
        {
            player.BundlesBought[id] = new BundleTally(round, count + 1);
            return new Handover(deal.Rewards, player.Inbox.PostBundle(Place.ShopBundle, deal.Name, request.Now, deal.Rewards).Id);
        }));
    }

    private static bool Owns(Player player, Reward reward) =>
        reward.Type is RewardType.Hero or RewardType.Skin or RewardType.LobbyTheme
        && (RewardGiver.Owns(player, reward) || player.Inbox.Holds(reward));
}
