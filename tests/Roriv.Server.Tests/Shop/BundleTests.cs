/*
 * Checks the shop's bundles: what is on offer, what a purchase does, and what is held back from a
 * player. The constructor turns on the offers before it creates the player, gives him hero 3 and
 * lets three seconds pass. Bundles asks the shop again at each use, so two reads show whether the
 * offer has changed, while client.Stored.WeeklyBundles shows what is inside the weekly ones.
 * Moving the clock by seven days brings the next week's stock.
 */
using System.Text.Json.Nodes;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Shop;

public sealed class BundleTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;

    public BundleTests()
    {
        server.Core.Settings.Happenings = Happenings.Offers;
        client = server.NewPlayer(player => player.AddHero(3));
        server.Pass(3);
    }

    private JsonObject Bundles => client.Ask("GetShop")["BundlePacks"]!.AsObject();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_purchase_only_posts_the_bundle_and_its_repeat_gets_the_same_one_even_at_the_limit()
    {
        var order = new { ItemId = "newHero_1", Category = "BundlePacks", MarketPlace = 0 };
        // The tuple sends both requests in order with no time between them, so the second counts
        // as a repeat. It must be recognised before the purchase limit is checked, or it would be
        // refused.
        var (first, repeat) = (client.Ask("PurchaseShopItem", order), client.Ask("PurchaseShopItem", order));

        Assert.Equal(("already", $"{first["Bundle"]!["Id"]}"), ($"{repeat["Status"]}", $"{repeat["Bundle"]!["Id"]}"));
        // The purchase takes the gems, but hero 1 has no cards yet: the contents are posted as a
        // bundle and not added to the player.
        Assert.Equal((11, 0, 0), ((int)first["Bundle"]!["Type"]!, client.Stored.Gems, client.Stored.Heroes[1].Cards));
        server.Pass(3);
        // The first purchase left no gems, so some are given back; the refusal is then about the
        // limit. Three seconds later the order no longer counts as a repeat.
        client.Edit(player => player.Gems = 20);
        Assert.Equal("invalid", client.Status("PurchaseShopItem", order));
    }

    [Fact]
    public void A_hero_or_skin_that_waits_in_the_inbox_is_not_sold_again_alone_or_in_a_later_week()
    {
        client.Edit(player => (player.Gems, player.Cash) = (1000, 5000));
        var (heroPack, skinPack) = (IdOf("hero_"), IdOf("skin_"));
        // The rewards are noted before the purchase, since the loop compares later weeks with
        // them.
        var (hero, skin) = (client.Stored.WeeklyBundles[heroPack].Rewards[0], client.Stored.WeeklyBundles[skinPack].Rewards[0]);
        client.Ask("PurchaseShopItem", new { ItemId = heroPack, Category = "BundlePacks", MarketPlace = 100, Token = "a" });
        client.Ask("PurchaseShopItem", new { ItemId = skinPack, Category = "BundlePacks", MarketPlace = 0 });

        // The bundles are not claimed in this test, so the player does not own the hero or the
        // skin yet. The direct purchases must still be refused, because both are on their way to
        // him.
        Assert.Equal("invalid", client.Status("PurchaseHero", new { hero.HeroId, MarketPlace = 100, Token = "b" }));
        Assert.Equal("invalid", client.Status("BuyHeroSkin", new { skin.HeroId, skin.SkinId }));
        // Each week draws new stock by chance, so twelve weeks are checked to give a wrong draw
        // the chance to show up.
        for (int week = 0; week < 12; week++)
        {
            server.Pass(TimeSpan.FromDays(7));
            Assert.NotEqual(heroPack, IdOf("hero_"));
            Assert.Empty(client.Stored.WeeklyBundles.Values.SelectMany(deal => deal.Rewards).Intersect([hero, skin]));
        }

        // Single fails if the week offers none or several of the kind. The ordinal, case-sensitive
        // prefix "hero_" does not match "newHero_1".
        string IdOf(string kind) => Bundles.Single(each => each.Key.StartsWith(kind, StringComparison.Ordinal)).Key;
    }

    /// <summary>
    /// The player owns hero 3, so its bundle is known, though under its own category alone. Hero 2
    /// is not his, and the arena bundle is not on offer to him.
    /// </summary>
    [Theory]
    [InlineData("newHero_3", "BundlePacks", "ok")]
    [InlineData("newHero_3", "GemPacks", "invalid")]
    [InlineData("newHero_2", "BundlePacks", "invalid")]
    [InlineData("arenaBundle_1", "BundlePacks", "invalid")]
    public void The_check_knows_only_this_players_catalogue(string id, string category, string status) =>
        Assert.Equal(status, client.Status("CheckShopBundle", new { BundleId = id, Category = category }));

    /// <summary>
    /// The first two ids are prefixes, because the rest of a weekly id changes. Each must match
    /// exactly one bundle on offer.
    /// </summary>
    [Theory]
    [InlineData("gift_", "100%")]
    [InlineData("hero_", "30%")]
    [InlineData("newHero_1", "2X")]
    [InlineData("play15_3", "3X")]
    public void A_claim_follows_from_the_shops_prices(string id, string claim) =>
        Assert.Equal(claim, (string?)Bundles
            .Single(each => each.Key.StartsWith(id, StringComparison.Ordinal)).Value!["Worthiness"]!["0"]);

    [Fact]
    public void The_weeks_bundles_stay_for_a_week_and_hold_only_heroes_and_skins_that_may_be_sold_to_him()
    {
        for (int week = 0; week < 12; week++)
        {
            // ToList keeps this week's ids, which are compared below with a second request to the
            // shop and must not have changed.
            var ids = Bundles.Select(each => each.Key).ToList();
            var stock = client.Stored.WeeklyBundles;
            var rewards = stock.Values.SelectMany(deal => deal.Rewards).ToList();
            var heroes = rewards.Where(reward => reward.Type == Rewards.RewardType.Hero).Select(reward => reward.HeroId).ToList();

            Assert.Equal((6, 2), (stock.Count, heroes.Distinct().Count()));
            // Heroes 1 and 3 already belong to the player; the others in the list must not turn up
            // in a weekly bundle either.
            Assert.Empty(heroes.Intersect([1, 3, 4, 5, 9, 16]));
            // Single also demands that the week holds exactly one skin, and it must be for hero 3,
            // whom he owns.
            Assert.Equal(3, rewards.Single(reward => reward.Type == Rewards.RewardType.Skin).HeroId);
            Assert.Equal(ids, Bundles.Select(each => each.Key));
            Assert.Equal(rewards, client.Stored.WeeklyBundles.Values.SelectMany(deal => deal.Rewards));

            server.Pass(TimeSpan.FromDays(7));
            // No weekly id may carry over, so a bundle of the old week cannot be taken for one of
            // the new.
            Assert.Empty(stock.Keys.Intersect(Bundles.Select(each => each.Key)));
        }
    }
}
