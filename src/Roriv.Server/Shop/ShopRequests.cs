/*
 * Builds the shop's catalogue from fixed packs, daily offers and the bundles of all registered
 * shelves, and sells from the same three sources. A purchase turns category and id into a ware,
 * which the till sells; the answer is then made from what was handed over. Bundles are asked of
 * the shelves anew for each request, so listing, checking and buying all follow what is on sale at
 * that moment.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Shop;

/// <summary>The shop's catalogue, and buying from it.</summary>
internal sealed class ShopRequests(Content content, Till till, RewardGiver giver, DailyOffers daily)
{
    private const string BundleCategory = "BundlePacks";

    /// <summary>The features that add bundles to the catalogue.</summary>
    public List<IBundleShelf> Shelves { get; } = [];

    public void Register(Router router)
    {
        router.ForPlayer("GetShop", Describe);
        router.ForPlayer("PurchaseShopItem", Purchase);
        router.ForPlayer("CheckShopBundle", CheckBundle);
    }

    public IEnumerable<ShelvedBundle> Bundles(Request request) => Shelves.SelectMany(shelf => shelf.OnSale(request));

    private object Describe(Request request)
    {
        // The values are typed as object because the entries added below have other shapes than
        // the packs.
        var catalogue = content.Shop.Packs.ToDictionary(group => group.Key, object (group) => new
        {
            Slots = group.Value.ToDictionary(
                pack => pack.Id, pack => new { pack.Id, Reward = pack.Reward.ToWire(), pack.Price, pack.Discount }),
        });
        catalogue[DailyOffers.Category] = daily.Describe(request.Player, request.Now);
        // ToDictionary throws on a duplicate key, so bundle ids must be unique across all shelves,
        // or the whole catalogue fails.
        catalogue[BundleCategory] = Bundles(request).ToDictionary(bundle => bundle.Id, bundle => bundle.Description);
        catalogue["AlreadyPurchasedGemPack"] = request.Player.Shop.BoughtGems;
        return catalogue;
    }

    private object CheckBundle(Request request)
    {
        var (id, category) = (request.Payload.Text("BundleId"), request.Payload.Text("Category"));
        // Applies the same condition as Purchase: a locked bundle is in the catalogue, but is
        // refused here and there.
        return category == BundleCategory && Bundles(request).Any(bundle => bundle.Id == id && !bundle.IsLocked)
            ? new { Status = Answer.Ok }
            : Refusal.Invalid;
    }

    private object Purchase(Request request)
    {
        var (player, payload) = (request.Player, request.Payload);
        var (id, category) = (payload.Text("ItemId"), payload.Text("Category"));
        // A missing hero becomes -1 and a missing item an empty text, so packs that need no choice
        // can be bought without either.
        var choice = new Choice(
            payload.Has("HeroId") ? payload.Int("HeroId") : -1, payload.Has("HeroItemId") ? payload.Text("HeroItemId") : "");

        return till.Sell(request, $"{category}/{id}/{choice.HeroId}/{choice.ItemKey}", Find, bought => new
        {
            Id = id,
            Category = category,
            Items = bought.Rewards.Select(reward => reward.ToWire()),
            Bundle = player.Inbox.Find(bought.BundleId)?.ToWire(request.Now),
        });

        // Any other category is looked up among the fixed packs. An unknown category or id arrives
        // in FindPack as null, and so gives no ware.
        Ware? Find() => category switch
        {
            DailyOffers.Category => daily.Find(player, id, request.Now),
            BundleCategory => Bundles(request).FirstOrDefault(bundle => bundle.Id == id && !bundle.IsLocked)?.Ware,
            _ => FindPack(player, content.Shop.Packs.GetValueOrDefault(category)?.FirstOrDefault(pack => pack.Id == id), choice),
        };
    }

    private Ware? FindPack(Player player, Pack? pack, Choice choice)
    {
        // Where a reward needs a choice, the client's must be one of the player's possible takers.
        // Otherwise it isn't checked.
        if (pack == null || (pack.Reward.NeedsChoice && !content.Takers(player, pack.Reward.Type).Contains(choice)))
            return null;

        return new Ware(pack.Price, () =>
        {
            var reward = pack.Reward;
            // Doubles the first gem pack with an SKU price, so 500 gems become 1000, and sets the
            // flag in the same step. This belongs in the handover, since merely looking up a pack
            // must not use up the bonus.
            if (reward.Type == RewardType.Gem && pack.Price.Currency == CurrencyType.SKU && !player.Shop.BoughtGems)
                (reward, player.Shop.BoughtGems) = (Reward.Gems(2 * reward.Count!.Value), true);
            return new Handover([giver.Give(player, reward, choice)!]);
        });
    }
}
