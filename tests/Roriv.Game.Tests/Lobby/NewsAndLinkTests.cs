/*
 * Checks when the news page, VersionsManager, comes to lie over the lobby and what it does there.
 * A page can be asked for by a link, in the settings at the start or through DeepLinkManager
 * during play, by a news entry with IsForce, or by the player through the drawer. The tests
 * prepare the link or the server's news list, let the lobby come up, and then read the top page,
 * its items or the addresses the device was told to open.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.News;
using Roriv.Server.Catalogues;

namespace Roriv.Game.Tests.Lobby;

public sealed class NewsAndLinkTests : LobbyTest
{
    /// <summary>
    /// %6E decodes to n, so the second row asks for the news too, even without a scheme. "News"
    /// with a capital and the malformed host both end on the plain lobby.
    /// </summary>
    [Theory]
    [InlineData("http://roriv/?page=news", "VersionsManager", null)]
    [InlineData("roriv?page=%6Eews", "VersionsManager", null)]
    [InlineData("http://roriv/?page=News", "UIManager", null)]
    [InlineData("http://[broken/?page=news", "UIManager", null)]
    [InlineData("http://roriv/?page=tournament", "UIManager", "Tournaments open at 590 trophies")]
    public void A_link_opens_its_page_or_the_plain_lobby(string link, string page, string? toast)
    {
        using var game = Playtest.InLobby(new Setup { Settings = settings => settings.Link = link });
        Assert.Equal(page, game.TopPage);
        Assert.True(toast is null || game.Shows(toast));

        // What was answered while the page lay over the lobby shows once it is closed.
        if (page != "UIManager")
            game.Press(Key.Escape).Wait(1);

        Assert.Equal(("0", "1"), (game.TextOf("Trophies"), game.TextOf("PassTier")));
    }

    [Fact]
    public void A_link_waits_for_a_season_reset_and_is_followed_once()
    {
        using var game = Playtest.InLobby(player => player.AddHero(2, level: 1).Trophies = player.Trophies = 900);
        // While the claim is lost the season reset stays pending, so the link has to wait behind
        // it.
        game.Wires.Lose("ClaimResetTrophyRoadRewards");
        game.ReturnFromBattle(player => player.Road.SeasonEndsAt = new Setup().Now.AddDays(-1));
        DeepLinkManager.Instance.OnDeepLinkActivated("roriv?page=news");
        Assert.Equal("UIManager", game.Wait(2).TopPage);

        // Zero times ends the loss. The claim gets through, the trophy road comes first, and the
        // waiting news follows.
        game.Wires.Lose("ClaimResetTrophyRoadRewards", times: 0);
        game.WaitForPage("TrophyRoad").Wait(1).Press(Key.Escape);
        game.WaitForPage("VersionsManager").Wait(0.5f).Press(Key.Escape).Wait(1);
        // The same signal once more must find no link left to follow.
        EventManager.Instance.SendGlobalEvent("CollectTrophyResetData");
        Assert.Equal("UIManager", game.Wait(1).TopPage);
    }

    [Fact]
    public void A_forced_entry_opens_the_news_once_and_older_pages_follow_on_request()
    {
        using var game = Playtest.InLobby();
        Assert.Equal("UIManager", game.TopPage);
        game.Server.Settings.News.Clear();
        game.Server.Settings.News.AddRange(Enumerable.Range(1, 7).Select(id => Entry(id) with { IsForce = id == 7 }));

        game.Restart().WaitForLobby().WaitForPage("VersionsManager");
        // Two of the seven entries stay back until MoreNews is clicked at the end of the list.
        Assert.Equal(5, Stage.FindAll<VersionItem>().Count());

        var list = game.Find<VersionsManager>().Node.GetInChildren<ScrollView>()!;
        list.GlideTo(list.MaxOffset);
        game.Click("MoreNews").Wait(1);
        Assert.Equal(7, Stage.FindAll<VersionItem>().Count());

        game.Restart().WaitForLobby();
        Assert.Equal("UIManager", game.TopPage);
    }

    [Theory]
    [InlineData("https://example.org/notes", true)]
    [InlineData("file:///bin/sh", false)]
    public void Only_a_web_address_is_opened_from_the_news(string link, bool isOpened)
    {
        using var game = Playtest.LoggingIn();
        game.Server.Settings.News.Clear();
        game.Server.Settings.News.Add(Entry(1) with { Link = link });

        game.WaitForLobby().Click("Drawer").Wait(0.5f).Click("NewsButton").Wait(0.5f).Click("NewsLink");

        Assert.Equal(isOpened ? [link] : [], game.Device.OpenedUrls);
    }

    private static NewsItem Entry(int id)
    {
        var text = new Localized("News", "خبر", "Haber");
        // The id is also the day of the month, so it has to lie between 1 and 31: Entry(7) is
        // version 1.0.7 of the seventh.
        return new(id, $"1.0.{id}", new DateTime(2030, 1, id), text, [.. Enumerable.Repeat(text, 9)]);
    }
}
