/*
 * Handles two purchases that take different paths. A hero is sold through the till, which gets a
 * lookup for the ware and a function for the answer. A skin is paid for, given and logged right
 * here, and requires that the player already has its hero.
 */
using Roriv.Server.Catalogues;
using Roriv.Server.Logs;
using Roriv.Server.Offers;
using Roriv.Server.Payments;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Shop;

/// <summary>Sells heroes for credits, and their skins for gems.</summary>
internal sealed class HeroSales(Content content, Till till, RewardGiver giver, WeeklyBundles bundles)
{
    public void Register(Router router)
    {
        router.ForPlayer("PurchaseHero", PurchaseHero);
        router.ForPlayer("BuyHeroSkin", BuySkin);
    }

    private object PurchaseHero(Request request)
    {
        var player = request.Player;
        int heroId = request.Payload.Int("HeroId");
        var reward = new Reward(RewardType.Hero) { HeroId = heroId };
        return till.Sell(request, $"hero {heroId}", Find, _ => new { Rewards = new[] { reward.ToWire() } });

        // Yields null for a hero who is unknown, already owned or not for sale. A pack price from
        // the weekly bundles takes precedence over the hero's own.
        Ware? Find() => content.Heroes.TryGetValue(heroId, out var hero)
            && !player.Heroes.ContainsKey(heroId) && content.IsForSale(player, reward)
            ? new Ware(bundles.PackPriceOf(request, reward) ?? hero.Price,
                () => new Handover([giver.Give(player, reward)]), Place.CharacterSelect)
            : null;
    }

    private object BuySkin(Request request)
    {
        var player = request.Player;
        var (heroId, skinId) = (request.Payload.Int("HeroId"), request.Payload.Int("SkinId"));
        // The ownership test comes first, so the catalogue is indexed only with a hero the player
        // has.
        if (!player.Heroes.ContainsKey(heroId) || !content.Heroes[heroId].Skins.TryGetValue(skinId, out var skin))
            return Refusal.Invalid;

        var reward = new Reward(RewardType.Skin) { HeroId = heroId, SkinId = skinId };
        bool isOwned = player.OwnsLook(heroId, skinId);
        // A skin he already owns skips the sale and costs nothing, but is still answered with the
        // reward and totals.
        if (!isOwned)
        {
            int gems = content.Prices.SkinGems[skin.Rarity];
            if (!content.IsForSale(player, reward))
                return Refusal.Invalid;
            // Gems are spent only after the sale check and before the skin is given, so neither
            // refusal hands anything out.
            if (!player.SpendGems(gems))
                return Refusal.NotEnough;
            RewardLog.Write(request, giver.Give(player, reward), Origin.ForGems(Place.CharacterSelect, gems));
        }

        return Answer.WithTotals(player, new { Status = Answer.Status(already: isOwned), Reward = reward.ToWire() });
    }
}
