using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Shop;

public sealed class ReleaseTests
{
    private static readonly object Hero = new { HeroId = 10, MarketPlace = 100, Token = "a" }, Skin = new { HeroId = 5, SkinId = 2 };

    [Fact]
    public void An_announced_hero_and_skin_can_be_had_three_days_after_the_database_was_made()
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
