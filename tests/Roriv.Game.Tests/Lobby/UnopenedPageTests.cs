/*
 * Returns to a lobby where all happenings are on and requires that pages never activated, prefabs
 * aside, have nothing built under their root.
 */
using Roriv.Server;

namespace Roriv.Game.Tests.Lobby;

public sealed class UnopenedPageTests
{
    [Fact]
    public void A_page_that_is_never_opened_costs_the_lobby_no_view()
    {
        using var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran, Happenings = Happenings.All });
        game.ReturnFromBattle(player => player.Gold++).Wait(5);

        var unopened = PageManager.Instance.pageList.FindAll(page => !page.isPrefab && !page.isActivated);
        // Without such pages the next check would pass on nothing.
        Assert.NotEmpty(unopened);
        Assert.Empty(unopened.Where(page => page.Root.Children.Count > 0).Select(page => page.pageName));
    }
}
