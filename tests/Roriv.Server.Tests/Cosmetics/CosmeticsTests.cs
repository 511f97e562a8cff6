using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Cosmetics;

public sealed class CosmeticsTests : IDisposable
{
    private readonly TestServer server = new();

    /// <summary>For a player with 500 gems, the funfair and the dragon's lair. The last is a key that the client needs.</summary>
    public static TheoryData<string, object, string, string> Refusals => new()
    {
        { "PurchaseLobbyTheme", Theme(2), "not enough", "LobbyThemeId" },
        { "PurchaseLobbyTheme", Theme(5), "invalid", "LobbyThemeId" },
        { "PurchaseLobbyTheme", Theme(6), "invalid", "LobbyThemeId" },
        { "PurchaseLobbyTheme", Theme(99), "invalid", "LobbyThemeId" },
        { "PurchaseLobbyTheme", Theme(1), "already", "LobbyThemeId" },
        { "ClaimLobbyThemeReward", Theme(2), "invalid", "Gold" },
        { "ClaimLobbyThemeReward", Theme(7), "invalid", "Gold" },
        { "BuyEmojiAndSpray", new { DeckType = "Emoji", DeckIndex = 4, Id = 9 }, "invalid", "DeckIndex" },
        { "BuyEmojiAndSpray", new { DeckType = "Spray", DeckIndex = 0, Id = 13 }, "invalid", "DeckType" },
        { "BuyEmojiAndSpray", new { DeckType = "Spray", DeckIndex = 0, Id = 1 }, "already", "Deck" },
    };

    public void Dispose() => server.Dispose();

    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void What_is_not_granted_is_free_and_answered_in_full(string request, object payload, string status, string key)
    {
        var client = Owner();
        string before = client.Snapshot();

        var answer = client.Ask(request, payload);

        Assert.Equal((status, 500), (answer["Status"]!.ToString(), (int)answer["Gem"]!));
        Assert.All([key, "Gold", "RewardToken", "Cash"], name => Assert.NotNull(answer[name]));
        Assert.Equal(before, client.Snapshot());
    }

    [Fact]
    public void A_claim_pays_once_a_day_and_bears_a_repeat_for_half_a_minute()
    {
        var client = Owner();
        int gold = client.Stored.Gold;

        foreach (var (wait, status, paid) in new[] { (0, "ok", 150), (30, "ok", 150), (1, "invalid", 150), (86_369, "ok", 300) })
        {
            server.Pass(wait);
            Assert.Equal((status, gold + paid), (client.Status("ClaimLobbyThemeReward", Theme(1)), client.Stored.Gold));
        }

        Assert.Equal(-86_400, (int)client.Ask("GetPlayerLobbyThemes")["LobbyThemes"]!["1"]!["ClaimTime"]!);
    }

    [Fact]
    public void The_dragons_bundle_returns_each_week_and_a_theme_bought_in_its_bundle_is_not_sold_again()
    {
        var client = Owner();
        string[] OnSale() => [.. client.Ask("GetShop")["BundlePacks"]!.AsObject().Select(bundle => bundle.Key)];

        foreach (string id in new[] { "dragons-hoard", "old-ruins" })
        {
            Assert.Equal("ok", client.Status("PurchaseShopItem", new { ItemId = id, Category = "BundlePacks", MarketPlace = 0 }));
            Assert.DoesNotContain(id, OnSale());
        }

        Assert.Equal(("invalid", 500 - 57 - 149), (client.Status("PurchaseLobbyTheme", Theme(4)), client.Stored.Gems));
        server.Pass(TimeSpan.FromDays(7));
        Assert.Equal(["dragons-hoard"], OnSale().Intersect(["dragons-hoard", "old-ruins"]));
    }

    private static object Theme(int id) => new { LobbyThemeId = id, MarketPlace = 0 };

    private TestClient Owner() => server.NewPlayer(player =>
    {
        (player.Gems, player.Gold) = (500, 100);
        player.Profile.LobbyThemes.Owned.UnionWith([1, 7]);
    });
}
