using System.Text.Json.Nodes;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Shop;

public sealed class ShopTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;

    public ShopTests()
    {
        client = server.NewPlayer(player => (player.Gems, player.Gold) = (100, 0));
        client.Ask("GetShop");
        server.Pass(3);
    }

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("PurchaseShopItem", "{ItemId:'gold-1', Category:'CoinPacks', MarketPlace:0}")]
    [InlineData("PurchaseShopItem", "{ItemId:'gold-400', Category:'GemPacks', MarketPlace:0}")]
    [InlineData("PurchaseShopItem", "{ItemId:'gold-400', Category:'CoinPacks', MarketPlace:100, Token:'a'}")]
    [InlineData("PurchaseShopItem", "{ItemId:'gems-30', Category:'GemPacks', MarketPlace:0}")]
    [InlineData("PurchaseShopItem", "{ItemId:'gems-30', Category:'GemPacks', MarketPlace:100}")]
    [InlineData("PurchaseShopItem", "{ItemId:'gems-170', Category:'GemPacks', MarketPlace:100, Token:'a'}")]
    [InlineData("PurchaseShopItem", "{ItemId:'chest-mega', Category:'BoxPacks', MarketPlace:0}")]
    [InlineData("PurchaseShopItem", "{ItemId:'hero-cards-1', Category:'ChoosablePowerPointPacks', MarketPlace:0, HeroId:2}")]
    [InlineData("PurchaseShopItem",
        "{ItemId:'epic-cards-1', Category:'ChoosableItemPowerPointEpicPacks', MarketPlace:0, HeroId:1, HeroItemId:'MainWeapon'}")]
    [InlineData("PurchaseHero", "{HeroId:1, MarketPlace:100, Token:'a'}")]
    [InlineData("PurchaseHero", "{HeroId:2, MarketPlace:0, Token:''}")]
    [InlineData("PurchaseHero", "{HeroId:3, MarketPlace:100, Token:'a'}")]
    [InlineData("PurchaseHero", "{HeroId:4, MarketPlace:100, Token:'a'}")] // The trophy road's.
    [InlineData("PurchaseHero", "{HeroId:7, MarketPlace:100, Token:'a'}")] // The pass's.
    [InlineData("BuyHeroSkin", "{HeroId:2, SkinId:1}")]
    [InlineData("BuyHeroSkin", "{HeroId:1, SkinId:1}")]
    [InlineData("PurchasePiggyBankReward", "{MarketPlace:100, Token:'a'}")]
    [InlineData("PurchaseFortuneWheel", "{IsFreeSpin:false, SpinId:0}")]
    [InlineData("ClaimGiftCode", "{GiftCode:'please'}")]
    public void A_refusal_changes_nothing(string request, string payload)
    {
        string before = client.Snapshot();
        var json = System.Text.RegularExpressions.Regex.Replace(payload, @"(\w+):", "\"$1\":").Replace('\'', '"');

        Assert.DoesNotContain(client.Status(request, JsonNode.Parse(json)), (string[])["ok", "already"]);
        Assert.Equal(before, client.Snapshot());
    }

    [Fact]
    public void Without_a_token_only_the_timing_tells_a_repeat()
    {
        Assert.Equal(["ok", "already", "already", "ok"], new[] { 0, 2.4, 2.4, 2.6 }.Select(BuyGoldAfter));

        server.Pass(60);
        client.Reconnect();
        Assert.Equal(["already", "ok"], new[] { 1.9, 2.6 }.Select(BuyGoldAfter));
        Assert.Equal((40, 1200), (client.Stored.Gems, client.Stored.Gold));

        string BuyGoldAfter(double seconds)
        {
            server.Pass(seconds);
            return Buy("CoinPacks", "gold-400");
        }
    }

    [Fact]
    public void A_token_buys_once_and_only_the_first_gems_are_doubled()
    {
        var first = Gems("a");
        server.Pass(600);
        var (second, repeat) = (Gems("b"), Gems("a"));

        Assert.Equal([("ok", 60, 1), ("ok", 30, 2), ("already", 60, 2)], [first, second, repeat]);
        Assert.Equal((190, 40), (client.Stored.Gems, client.Stored.Cash));

        (string, int, int) Gems(string token)
        {
            var answer = client.Ask(
                "PurchaseShopItem", new { ItemId = "gems-30", Category = "GemPacks", MarketPlace = 100, Token = token });
            return ($"{answer["Status"]}", (int)answer["Items"]![0]!["Value"]!["Count"]!, (int)answer["PaidPurchaseCount"]!);
        }
    }

    [Fact]
    public void A_daily_slot_is_had_once_on_its_own_day_and_with_its_unlock()
    {
        var ids = client.Stored.Shop.Slots.ConvertAll(slot => slot.Id);
        Assert.Equal(["ok", "ok", "invalid", "invalid"], new[] { 6, 7, 6, 3 }.Select(slot => Buy("DailyOfferPacks", ids[slot])));

        client.Edit(player => player.UnlockEverything());
        Assert.Equal("ok", Buy("DailyOfferPacks", ids[3]));

        server.Pass(TimeSpan.FromDays(1));
        Assert.Equal("invalid", Buy("DailyOfferPacks", ids[8]));
    }

    [Fact]
    public void Gold_stands_in_for_cards_and_heroes_that_he_has_no_more_use_for()
    {
        client.Edit(player =>
        {
            foreach (var hero in ((int[])[1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 16, 17, 18]).Select(id => player.AddHero(id)))
                hero.Items.Values.Append(hero).ToList().ForEach(taker => taker.Cards = 100_000);
        });
        var stale = client.Stored.Shop.Slots.ConvertAll(slot => slot.Id);
        Assert.Equal("invalid", Buy("DailyOfferPacks", stale[0]));

        client.Ask("GetShop");
        Assert.Equal("invalid", Buy("DailyOfferPacks", stale[1]));
        Assert.Equal(
            ["Gold Gold", "Gold Gem", "Gold Gem"],
            new[] { 0, 1, 5 }.Select(index => client.Stored.Shop.Slots[index])
                .Select(slot => $"{slot.Reward.Type} {slot.Price.Currency}"));
    }

    [Fact]
    public void The_last_spin_repeats_its_outcome_and_the_free_one_comes_once_a_day()
    {
        var (first, repeat) = (Spin(free: true, id: 1), Spin(free: true, id: 1));
        Assert.Equal("already", $"{repeat["Status"]}");
        Assert.All((string[])["Order", "Rewards", "Gem", "Gold"], key => Assert.Equal($"{first[key]}", $"{repeat[key]}"));

        Assert.Equal(
            ["invalid", "ok", "invalid"],
            new[] { Spin(true, 2), Spin(false, 3), Spin(false, 1) }.Select(spin => $"{spin["Status"]}"));
        server.Pass(TimeSpan.FromDays(1));
        Assert.Equal("ok", $"{Spin(free: true, id: 4)["Status"]}");
    }

    [Fact]
    public void Every_slice_can_be_won_and_none_pays_a_choice()
    {
        client.Edit(player => player.Gems = 10_000);
        var spins = Enumerable.Range(1, 300).Select(id => Spin(free: false, id)).ToList();

        Assert.Equal(8, spins.Select(spin => (int)spin["Order"]!).Distinct().Count());
        Assert.DoesNotContain(spins, spin => $"{spin["Rewards"]![0]!["Type"]}" is ['C', 'h', 'o', ..] or "RandomHero");
    }

    [Fact]
    public void A_gift_code_gives_its_one_bundle_until_that_is_empty()
    {
        string id = $"{Claim()["Bundle"]!["Id"]}";
        Assert.Equal(id, $"{Claim()["Bundle"]!["Id"]}");

        client.Edit(player => player.Inbox.Bundles.Clear());
        Assert.Equal("invalid", $"{Claim()["Status"]}");

        JsonNode Claim() => client.Ask("ClaimGiftCode", new { GiftCode = "nowruz" });
    }

    private string Buy(string category, string id) =>
        client.Status("PurchaseShopItem", new { ItemId = id, Category = category, MarketPlace = 0 });

    private JsonNode Spin(bool free, int id) => client.Ask("PurchaseFortuneWheel", new { IsFreeSpin = free, SpinId = id });
}
