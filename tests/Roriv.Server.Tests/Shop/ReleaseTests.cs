using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Shop;

public sealed class ReleaseTests
{
    private static readonly object Hero = new { HeroId = 10, MarketPlace = 100, Token = "a" }, Skin = new { HeroId = 5, SkinId = 2 };

    [Fact]
    public void What_has_come_is_not_withdrawn_when_a_server_that_ran_for_days_before_its_first_player_starts_again()
    {
        using var folder = new TempFolder();
        using var server = new TestServer(folder.Path);
        server.Core.Settings.Happenings = Happenings.Releases;
        server.Pass(TimeSpan.FromDays(4));
        var client = server.NewPlayer(player => player.Cash = 1000);
        bool isComing = IsComing();
        server.Core.Stop();
        server.Core.Start();
        client = server.Connect(client.Credentials);

        Assert.Equal(isComing, IsComing());
        Assert.Equal("invalid", client.Status("PurchaseHero", Hero));
        server.Pass(TimeSpan.FromDays(3));
        Assert.Equal((false, "ok"), (IsComing(), client.Status("PurchaseHero", Hero)));

        bool IsComing() => (bool?)client.Ask("GetHeroes")["data"]!["10"]!["IsComingSoon"] == true;
    }

    [Fact]
    public void An_older_bundle_does_not_sell_what_has_been_announced_since()
    {
        using var server = new TestServer();
        server.Core.Settings.Happenings = Happenings.Offers;
        var client = server.NewPlayer(player =>
        {
            foreach (int id in new[] { 2, 6, 7, 8, 17, 18 })
                player.AddHero(id);
        });
        Assert.Contains("\"HeroId\":10", Bundles());

        server.Core.Settings.Happenings |= Happenings.Releases;
        Assert.DoesNotContain("\"HeroId\":10", Bundles());

        string Bundles() => client.Ask("GetShop")["BundlePacks"]!.ToJsonString();
    }

    [Fact]
    public void An_announced_hero_and_skin_can_be_had_three_days_after_the_first_player_joined()
    {
        using var folder = new TempFolder();
        using (var first = new TestServer(folder.Path))
            first.NewPlayer();
        using var server = new TestServer(folder.Path);
        server.Core.Settings.Happenings = Happenings.Releases;
        server.Pass(TimeSpan.FromDays(1));
        server.Core.Stop();
        server.Core.Start();
        var client = server.NewPlayer(player => (player.AddHero(5).Level, player.Gems, player.Cash) = (1, 1000, 1000));

        Assert.Equal((true, "2-00:00:00", 172_800), Announced());
        Assert.Equal(("invalid", "invalid"), (client.Status("PurchaseHero", Hero), client.Status("BuyHeroSkin", Skin)));

        server.Pass(TimeSpan.FromDays(2));
        Assert.False(Announced().IsComingSoon);
        Assert.Equal(("ok", "ok"), (client.Status("PurchaseHero", Hero), client.Status("BuyHeroSkin", Skin)));

        (bool IsComingSoon, string, int) Announced()
        {
            var heroes = client.Ask("GetHeroes")["data"]!;
            return ((bool)heroes["10"]!["IsComingSoon"]!, (string)heroes["10"]!["ReleaseTime"]!,
                (int)heroes["5"]!["Skins"]!["2"]!["AvailableDate"]!);
        }
    }
}
