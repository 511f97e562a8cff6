using Roriv.Server.Heroes;
using Roriv.Server.Requests;

namespace Roriv.Server.Catalogues;

/// <summary>What is the same for every player: the version, the configuration, the catalogues and the news.</summary>
internal sealed class CatalogueRequests(Content content, Releases releases, ServerSettings settings, Addresses addresses)
{
    private const int NewsPerPage = 5;

    public void Register(Router router)
    {
        router.ForAnyone("GetVersion", _ => Version());
        router.ForAnyone("GetConfig", _ => Config());
        router.ForAnyone("GetHeroes", request => new { data = releases.Describe(content.Verbatim["heroes"], request.Now) });
        router.ForAnyone("GetBullets", _ => new { data = content.Verbatim["bullets"] });
        router.ForAnyone("GetArenaList", _ => new { Arenas = content.Trophies.Ranges() });
        router.ForAnyone("GetHeroLevels", _ => content.Verbatim["levels"]);
        router.ForAnyone("GetEmojisAndSprays", _ => content.Verbatim["emojis-and-sprays"]);
        router.ForAnyone("GetAchievementsList", _ => content.Verbatim["achievements"]);
        router.ForAnyone("GetAvatarList", _ => content.Verbatim["avatars"]);
        router.ForAnyone("GetBannerList", _ => content.Verbatim["banners"]);
        router.ForAnyone("GetClanConfig", _ => content.Verbatim["clans"]);
        router.ForAnyone("GetNews", News);
    }

    private object Version() => new
    {
        Version = new { Major = settings.Version, Minor = settings.MinorVersion },
        TestServer = settings.TestServer is { } test ? new { URL = test.Host, test.Port } : null,
        ResetAndConnectToMainServer = settings.ResetToMainServer,
    };

    private object Config()
    {
        var prices = content.Prices;

        // The inner keys are currencies: 0 is gold and 1 is gems.
        var exchange = new Dictionary<string, Dictionary<int, float>>
        {
            ["Gem"] = new() { [1] = 1, [0] = prices.GoldPerGem },
            ["ChestTime"] = new() { [1] = prices.GemsPerChestSecond },
        };
        foreach (var (rarity, gems) in prices.SkinGems.Index())
            exchange[$"Skin:{rarity}"] = new() { [1] = gems };

        return new
        {
            URLs = new { instagram = "", whatsapp = "" },
            ExchangeTable = exchange,
            BattlePass = new
            {
                NormalPrice = Price.InGems(prices.PremiumPassGems),
                DeluxePrice = Price.InGems(prices.PremiumPlusPassGems),
                UpgradePrice = Price.InGems(prices.PassUpgradeGems),
                SkipTier = prices.SkipTierGems,
            },
            SKUToCash = prices.CashProducts,
        };
    }

    private object News(Request request)
    {
        int page = request.Payload.Int("Page");
        var newestFirst = settings.News.OrderByDescending(item => item.Date).ToList();
        return new
        {
            Page = page,
            LastBuildVersion = newestFirst.FirstOrDefault()?.Version ?? settings.Version,
            Result = (newestFirst.Chunk(NewsPerPage).ElementAtOrDefault(page) ?? []).Select(item => new
            {
                item.Id,
                item.Title,
                BuildNumber = item.Id,
                item.Version,
                Redirect = item.Link,
                item.IsForce,
                Img_1 = addresses.Picture(request.Connection, item.Picture),
                Img_2 = addresses.Picture(request.Connection, item.Picture),
                item.Date,
                item.Features,
            }),
        };
    }
}
