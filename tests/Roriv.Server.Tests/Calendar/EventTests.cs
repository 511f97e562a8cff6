using System.Text.Json.Nodes;
using Roriv.Rules.Calendar;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Calendar;

public sealed class EventTests : IDisposable
{
    private const string Box = "OpenCalendarEventBox", Keys = "PurchaseCalendarEventKeyPack";
    private const string Item = "PurchaseCalendarEventShopItem";

    private readonly TestServer server = new();
    private readonly TestClient client;

    public EventTests()
    {
        server.Core.Settings.Happenings = Happenings.CalendarEvent | Happenings.Holiday;
        server.Pass(new DateTimeOffset(2030, 3, 23, 12, 0, 0, default) - server.GetUtcNow());
        client = server.NewPlayer(player => (player.Gems, player.Calendar.ResourceA) = (200, 400));
        Assert.Equal(1, (int)State["SeasonId"]!);
    }

    private JsonNode State => client.Ask("GetCalendarEvent");

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_refusal_changes_nothing()
    {
        // He doesn't have the skin's hero.
        Assert.Equal("ok", client.Status(Item, Order("tulips-skin", key: "first")));
        Assert.Equal("ok", client.Status(Keys, Pack("Small", "a")));
        AssertRefused(
            (Box, new { BoxId = 0 }), (Box, new { BoxId = 2 }),
            (Keys, Pack("Big")), (Keys, Pack("Small")), (Keys, Pack("Huge")),
            (Item, Order("tulips-skin")), (Item, Order("lanterns-gold")), (Item, Order("tulips-gold", "Price2")),
            (Item, Order("tulips-theme")), (Item, Order("tulips-gold", key: "")),
            ("PurchaseShopItem", new { ItemId = "holiday-day-4", Category = "BundlePacks", MarketPlace = 1 }));

        server.Pass(TimeSpan.FromMinutes(50));
        Assert.Equal(-1, (int)State["SeasonId"]!);
        AssertRefused((Box, new { BoxId = 1 }), (Keys, Pack("Small", "b")), (Item, Order("tulips-gold")));
        client.Search(calendarEvent: true);
        Assert.NotNull(client.SearchResult?["Error"]);
    }

    [Fact]
    public void A_repeat_gets_the_same_answer_even_after_the_end()
    {
        (string Name, object Payload)[] requests = [(Keys, Pack("Big")), (Box, new { BoxId = 1 }), (Item, Order("tulips-chest"))];
        string Rewards(JsonNode answer) => $"{answer["Reward"]}{answer["Rewards"]}";
        var first = requests.Select(request => client.Ask(request.Name, request.Payload)).ToList();
        Assert.All(first, answer => Assert.Equal("ok", (string)answer["Status"]!));

        server.Pass(TimeSpan.FromMinutes(51));
        string before = client.Snapshot();
        var again = requests.Select(request => client.Ask(request.Name, request.Payload)).ToList();
        Assert.All(again, answer => Assert.Equal("already", (string)answer["Status"]!));
        Assert.Equal(first.Select(Rewards), again.Select(Rewards));
        Assert.Equal(before, client.Snapshot());
    }

    [Fact]
    public void A_box_gives_no_gold_for_cards_that_nobody_needs()
    {
        client.Edit(player => player.Heroes[1].Cards = 1_000_000);
        int gold = client.Stored.Gold;

        var contents = client.Ask(Box, new { BoxId = 1 })["Reward"]!["Value"]!["Details"]!.AsArray();
        Assert.Equal(["CalendarEventResourceA", "CalendarEventResourceB"], contents.Select(reward => (string)reward!["Type"]!));
        Assert.Equal(gold, client.Stored.Gold);
    }

    [Fact]
    public void Keys_come_back_up_to_three_and_each_run_starts_afresh()
    {
        server.Pass(TimeSpan.FromMinutes(16));
        Assert.Equal((3, 240), ((int)State["Keys"]!, (int)State["NextKeyAvailableTime"]!));

        Assert.Equal(["ok", "already", "ok", "invalid"], "aabc".Select(token => client.Status(Keys, Pack("Small", $"{token}"))));
        server.Pass(TimeSpan.FromMinutes(10));
        Assert.Equal(9, (int)State["Keys"]!);

        server.Pass(TimeSpan.FromMinutes(40));
        Assert.Equal([2, 2, 0, 400],
            ((string[])["SeasonId", "Keys", "KeyPackSmallPurchaseCount", "ResourceA"]).Select(key => (int)State[key]!));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 150)]
    public void Only_who_fought_gets_the_gift_and_only_once(bool hasFought, int gold)
    {
        client.Edit(player => player.Calendar.Run!.HasFought = hasFought);
        var before = client.Stored.Inbox.Bundles.Select(bundle => bundle.Id).ToList();
        foreach (int minutes in (int[])[50, 5, 10])
        {
            server.Pass(TimeSpan.FromMinutes(minutes));
            _ = State;
        }

        Assert.Equal(gold, client.Stored.Inbox.Bundles.ExceptBy(before, bundle => bundle.Id).Sum(gift => gift.Rewards[0].Count));
    }

    [Fact]
    public void A_holiday_gift_is_taken_once_in_each_holiday()
    {
        string Take() =>
            client.Status("PurchaseShopItem", new { ItemId = "holiday-day-1", Category = "BundlePacks", MarketPlace = 1 });
        Assert.Equal("ok", Take());
        server.Pass(TimeSpan.FromDays(4));
        Assert.Equal("invalid", Take());
        server.Pass(TimeSpan.FromDays(1));
        Assert.Equal("ok", Take());
    }

    [Theory]
    [InlineData("2026-03-21", 1405, 1, 1, 7)]
    [InlineData("2026-03-28", 1405, 1, 8, 14)]
    [InlineData("2026-04-20", 1405, 1, 22, 31)]
    [InlineData("2026-03-20", 1404, 12, 22, 29)]
    public void A_month_has_four_holidays(string date, int year, int month, int start, int end) =>
        Assert.Equal(new HolidayDates(year, month, start, end), HolidayDates.At(DateTime.Parse(date)));

    private static object Order(string item, string price = "Price1", string key = "key") =>
        new { ItemId = item, PriceId = price, IdempotencyKey = key };

    private static object Pack(string id, string token = "") =>
        new { PackId = id, Token = token, MarketPlace = token == "" ? 0 : 100 };

    private void AssertRefused(params (string Name, object Payload)[] requests)
    {
        string before = client.Snapshot();
        Assert.All(requests,
            request => Assert.DoesNotContain(client.Status(request.Name, request.Payload), (string[])["ok", "already"]));
        Assert.Equal(before, client.Snapshot());
    }
}
