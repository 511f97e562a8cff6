using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;
using Roriv.Server.Shop;

namespace Roriv.Server.Offers;

/// <summary>The general bundles, which are rolled for each player every seven days.</summary>
internal sealed class WeeklyBundles(Content content, BundleSales sales, ServerSettings settings, Random random) : IBundleShelf
{
    public IEnumerable<ShelvedBundle> OnSale(Request request)
    {
        var week = Cycle.Week(request.Now);
        return Stock(request).SelectMany(each => sales.Shelve(request, each.Key, each.Value, week.EndsAt));
    }

    /// <summary>The price of the bundle that sells this hero alone, while there is one.</summary>
    public Price? PackPriceOf(Request request, Reward hero) => Stock(request)
        .Where(each => each.Value.Formation == Formation.OneHero && each.Value.Rewards[0] == hero)
        .SelectMany(each => sales.Shelve(request, each.Key, each.Value, request.Now))
        .FirstOrDefault()?.Ware.Price;

    /// <summary>A bundle for which there was no hero or skin is tried again, since he may have gained a hero meanwhile.</summary>
    private Dictionary<string, BundleDeal> Stock(Request request)
    {
        if (!settings.Happenings.HasFlag(Happenings.Offers))
            return [];

        var (player, stock) = (request.Player, request.Player.WeeklyBundles);
        // The week is a part of the id, so that a card of last week buys nothing and each new one is marked as new.
        int week = Cycle.Week(request.Now).Number;
        var rules = content.Offers.Weekly.ToDictionary(rule => $"{rule.Key}_{week}", rule => rule.Value);
        foreach (string stale in stock.Keys.Except(rules.Keys).ToList())
        {
            stock.Remove(stale);
            player.BundlesBought.Remove(stale);
        }

        foreach (var (id, rule) in rules.Where(rule => !stock.ContainsKey(rule.Key)))
        {
            if (Roll(player, rule) is { } deal)
                stock[id] = deal;
        }

        return stock;
    }

    private BundleDeal? Roll(Player player, WeeklyRule rule)
    {
        var deal = new BundleDeal(rule.Name, rule.Formation, rule.Price ?? Price.Free, [])
        {
            Limit = rule.Limit,
            Background = rule.Background,
        };
        if (rule.Star is not { } kind)
            return deal with { Rewards = random.Pick(rule.Contents) };

        var stars = (kind == RewardType.Hero ? MissingHeroes(player) : MissingSkins(player))
            .Where(star => content.IsForSale(player, star))
            .Except(player.WeeklyBundles.Values.SelectMany(other => other.Rewards))
            .ToList();
        if (stars.Count == 0)
            return null;

        var drawn = random.Pick(stars);
        var hero = content.Heroes[drawn.HeroId!.Value];
        return deal with
        {
            Name = rule.Name.With("{hero}", hero.Name),
            Price = rule.PriceByRarity![drawn.SkinId is { } skin ? hero.Skins[skin].Rarity : hero.Rarity],
            Rewards = [drawn, .. random.Pick(rule.Contents)],
        };
    }

    private IEnumerable<Reward> MissingHeroes(Player player) =>
        content.Heroes.Keys.Except(player.Heroes.Keys).Select(id => new Reward(RewardType.Hero) { HeroId = id });

    private IEnumerable<Reward> MissingSkins(Player player) =>
        from hero in player.Heroes.Keys
        from skin in content.Heroes[hero].Skins.Keys
        where !player.OwnsLook(hero, skin)
        select new Reward(RewardType.Skin) { HeroId = hero, SkinId = skin };
}
