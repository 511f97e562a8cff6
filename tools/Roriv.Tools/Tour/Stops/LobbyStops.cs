/*
 * Offers the stops for the lobby, its drawer, the news and the choice of modes. Most start from a
 * newcomer's or veteran's lobby and click onwards. OlderNews changes the server's settings during
 * login, Unlocking sends the client an event, and Emblems needs no lobby at all, since it lays its
 * cells out on an empty game.
 */
using Roriv.Game.Clans.Emblems;
using Roriv.Game.Lobby.News;
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The lobby, its drawer, the news and the choice of modes.</summary>
internal sealed class LobbyStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("lobby-newcomer", setup => Playtest.InLobby(setup)),
        new("lobby-veteran", Veteran) { SettleSeconds = 2 },
        new("lobby-drawer", setup => Veteran(setup).Click("Drawer")),
        new("lobby-power", setup => Veteran(setup).Click("HeroPanel/HeroPowerController")),
        new("lobby-gains", setup =>
            Veteran(setup).ReturnFromBattle(player => (player.Trophies, player.Pass.Tokens) = (1330, 60))),
        new("lobby-news", setup => Veteran(setup).Click("Drawer").Wait(0.5f).Click("NewsButton")),
        new("lobby-news-older", OlderNews),
        new("lobby-modes", setup => Veteran(setup).Click("ModeButton").Wait(0.2f).Click("KillPointCard/Info")),
        new("lobby-modes-unlocked", Unlocking) { SettleSeconds = 1.6f },
        new("lobby-modes-locked", setup => Playtest.InLobby(setup).Click("ModeButton")),
        new("lobby-quiz", setup => Playtest.InLobby(setup).Open("SpaceQuizPopup")),
        new("lobby-emblems", Emblems),
    ];

    private static Playtest Veteran(Setup setup) => Playtest.InLobby(setup with { StartAs = StartAs.Veteran });

    /// <summary>
    /// The news is added after login has begun but before the lobby is awaited, so that the client
    /// receives all three entries. The copies are made from the first entry, which must exist, and
    /// get ids of their own.
    /// </summary>
    private static Playtest OlderNews(Setup setup)
    {
        var game = Playtest.LoggingIn(setup: setup);
        var news = game.Server.Settings.News;
        news.AddRange([news[0] with { Id = 2 }, news[0] with { Id = 3, Link = "https://example.org/notes" }]);
        var list = game.WaitForLobby().Click("Drawer").Wait(0.5f).Click("NewsButton").Wait(0.5f)
            .Find<VersionsManager>().Node.GetInChildren<ScrollView>()!;
        list.GlideTo(list.MaxOffset);
        return game;
    }

    /// <summary>
    /// The saved flag and the event both come before the click, because the mode page shows the
    /// unlocking as it opens. The short settle time of this stop catches it partway.
    /// </summary>
    private static Playtest Unlocking(Setup setup)
    {
        var game = Veteran(setup);
        SaveManager.Save("selectModeTutorialShow", true);
        EventManager.Instance.SendGlobalEvent("OpenNewMode");
        return game.Click("ModeButton");
    }

    private static Playtest Emblems(Setup setup)
    {
        var game = Playtest.Empty(setup);
        var ids = Enumerable.Range(0, 8).ToList();
        // Ids 0 to 7 make eight icons and eight banners, shown together in one grid. Icons 6 and 7
        // are locked, and one of each kind, icon 1 and banner 2, is initialized differently from
        // the rest.
        var icons = ids.Select(id => new ClanIconItem(isLock: id > 5).Set(cell => cell.Initialize(id, _ => { }, id == 1)));
        var banners = ids.Select(id => new ClanBannerItem().Set(cell => cell.Initialize(id, _ => { }, id == 2)));
        game.Show(Grid(8, gap: 24, [.. icons, .. banners]));
        return game;
    }
}
