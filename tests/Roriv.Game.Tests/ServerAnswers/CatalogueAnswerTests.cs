/*
 * Checks the game-wide catalogues that the client fetches without being signed in: version,
 * configuration, heroes, arenas, cosmetics and news. The constructor connects without credentials,
 * and each test then fetches lists through Ask and checks that they fit together, for example that
 * each item's rarity has levels to climb. A picture address is followed back to the practice
 * server to see that it is served.
 */
namespace Roriv.Game.Tests.ServerAnswers;

public sealed class CatalogueAnswerTests : ConnectedClient
{
    /// <summary>
    /// xUnit builds a new instance for each test, so no connection or server setting carries over
    /// from one to the next.
    /// </summary>
    public CatalogueAnswerTests() => Connect();

    [Fact]
    public void Version_and_configuration()
    {
        // The setting has to be in place before GetVersion is sent, since the answer is expected
        // to carry port 7000.
        Practice.Settings.TestServer = new("127.0.0.2", 7000);

        var version = Ask<ServerVersionConfig>(Wire.GetVersion, got => Wire.GetVersionComplete = got);
        var config = Ask<Configs>(Wire.GetConfig, got => Wire.GetConfigComplete = got);

        Assert.Equal((Practice.Settings.Version, 7000), (version.VersionConfigs.Major, version.TestServerConfigs.Port));
        // 1 / 64f is a power of two and so exact as a float, which lets the list be compared
        // without a tolerance.
        Assert.Equal([20, 1 / 64f, 29, 49, 79, 149, 299], config.ExChangeConfigs.Select(rate => rate.goalValue));
        Assert.Equal(30, config.BattlePassConfigs.SkipTier);
    }

    [Fact]
    public void Every_hero_is_complete_in_three_languages()
    {
        var heroes = Ask<List<Hero>>(Wire.GetHeroes, got => Wire.GetHeroesComplete = got);
        var levels = Ask<Dictionary<Rarity, List<HeroLevel>>>(Wire.GetHeroLevels, got => Wire.GetHeroLevelsComplete = got);

        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 16, 17, 18], heroes.Select(hero => hero.id));
        Assert.All(heroes, hero =>
        {
            Assert.Equal(["MainWeapon", "UltimateWeapon", "4", "7", "11"], hero.items.Keys);
            // Skins with a later release date may be in the list too, so just those already
            // released are compared.
            Assert.Equal([1, 2], hero.skins.Where(skin => skin.releaseDate <= Clock.Now).Select(skin => skin.skinId));
            // A rarity without an entry makes the lookup throw, and two levels are the least that
            // allow one upgrade.
            Assert.All(hero.items.Values, item => Assert.True(levels[item.Rarity].Count >= 2));
            LocalizeName[] texts =
            [
                hero.name,
                hero.description,
                .. hero.items.Values.SelectMany(item => new[] { item.Name, item.Description }),
                .. hero.skins.SelectMany(skin => new[] { skin.name, skin.description }),
            ];
            Assert.DoesNotContain("", texts.SelectMany(text => new[] { text.EN, text.FA, text.TR }));
        });
    }

    [Fact]
    public void Arenas_follow_each_other_without_a_gap()
    {
        var arenas = Ask<List<ArenaTrophyData>>(Wire.GetArenaList, got => Wire.GetArenaListComplete = got);

        // Each start must be the previous end plus one, and the first must be 0: after an arena
        // that ends at 99 the next starts at 100. The last end is skipped because nothing follows
        // it.
        Assert.Equal(
            arenas.Select(arena => arena.startArenaTrophy),
            arenas.SkipLast(1).Select(arena => arena.endArenaTrophy + 1).Prepend(0));
    }

    [Fact]
    public void The_other_catalogues_and_the_news()
    {
        Assert.NotEmpty(Ask<List<Bullets>>(Wire.GetBullets, got => Wire.GetBulletsComplete = got));
        Assert.Equal(
            24, Ask<int>(Wire.GetEmojisAndSprays, got => Wire.GetEmojisAndSpraysComplete = (a, b) => got(a.Count + b.Count)));
        Assert.NotEmpty(Ask<List<AchievementModel>>(Wire.GetAchievementsList, got => Wire.GetAchievementsListComplete = got));
        Assert.NotEmpty(Ask<List<LobbyThemeModel>>(Wire.GetLobbyThemesList, got => Wire.GetLobbyThemesListComplete = got));
        Ask<bool>(Wire.GetAvatarList, got => Wire.GetAvatarListComplete = () => got(true));
        Ask<bool>(Wire.GetBannerList, got => Wire.GetBannerListComplete = () => got(true));
        Ask<bool>(Wire.GetClanConfig, got => Wire.GetClanConfigComplete = (_, _, _) => got(true));

        var news = Ask<NewsDataModel>(() => Wire.GetNews(0), got => Wire.GetNewsComplete = got);
        // Only the path of the picture's address is used, so the practice server is asked directly
        // and must answer 200.
        Assert.Equal(200, Practice.Get(new Uri(((VersionModel)news.news[0]).Img_1).AbsolutePath)!.Status);
        Assert.Empty(Ask<NewsDataModel>(() => Wire.GetNews(1), got => Wire.GetNewsComplete = got).news);
    }
}
