/*
 * Follows a player through the hero list, a hero's page, the choice of a skin and a try battle.
 * The tests drive the screens by clicks and keys, then compare what is shown with the account, the
 * page stack and the figures on the stage. Listed and Standing read cards and figures straight
 * from the stage, so surplus ones are noticed too.
 */
using Roriv.Game.Heroes.List;
using Roriv.Game.Lobby.Stand;
using Roriv.Game.StartUp;

namespace Roriv.Game.Tests.Heroes;

public sealed class HeroListTests : IDisposable
{
    /// <summary>
    /// Gives the account a second hero beside hero 1, which it already has, so two are owned and
    /// hero 3 has an added skin to choose.
    /// </summary>
    private readonly Playtest game = Playtest.InLobby(player =>
    {
        player.AddHero(3, level: 5);
        player.AddSkin(3, 1);
    });

    public void Dispose() => game.Dispose();

    [Fact]
    public void Heroes_are_listed_as_owned_by_level_then_locked_by_their_source_then_announced()
    {
        // Hero 2 is announced for three seconds from now and hero 5 is hidden. The list thus holds
        // twelve cards without hero 5, and the count leaves hero 2 out until his time has come: 11
        // first, 12 after the wait.
        var announced = Data.Instance.SCaches.FindHero(2)!;
        (announced.comingSoon, announced.releaseTime) = (true, Clock.Now.AddSeconds(3));
        Data.Instance.SCaches.FindHero(5)!.isHidden = true;

        game.Open("CharacterSelect", true);
        Assert.Equal([3, 1, 6, 8, 10, 7, 4, 9, 17, 18, 16, 2], Listed());
        Assert.Equal("2/11", game.TextOf("HeroesCount"));

        Assert.Equal("2/12", game.Wait(5).TextOf("HeroesCount"));
    }

    [Fact]
    public void A_chosen_hero_and_skin_stand_in_the_lobby_and_fight_in_the_next_battle()
    {
        game.Open("CharacterSelect", true).Click("Hero 3").Click("NextSkin").Click("NextSkin").Wait(1)
            .Click("Select").WaitForPage("UIManager").Wait(1);

        var standing = MenuCharacterController.Instance.GetActiveHero()!;
        Assert.Equal((3, 1), (standing.heroId, standing.skinId));
        // The choice must have reached the server's account too, not just the figure in the lobby;
        // the battle below is then checked for the same skin.
        Assert.Equal((3, 1), (game.Account.SelectedHero, game.Account.Heroes[3].SelectedSkin));
        // Selecting must clear the way back, or the lobby would still have the list and the hero's
        // page beneath it.
        Assert.Empty(PageManager.Instance.pageStack);

        game.Click("BattleButton").WaitForBattle();
        Assert.Same(Cast.Hero(3)!.Figure(skinId: 1), game.Hero.playerView.anim.Figure);
    }

    [Fact]
    public void A_try_battle_returns_to_that_hero_and_back_leads_to_the_list_and_then_the_lobby()
    {
        game.Open("CharacterSelect", true).Click("Hero 3").Click("Try").WaitForBattle().Wait(3).Click("Leave");

        // The lobby, through which the way back leads, must not be seen.
        game.WaitForScene("MainMenu").WaitUntil(() => !SplashScreen.Instance.state);
        Assert.Equal("CharacterDetail", game.TopPage);
        game.Wait(1);
        // One figure of hero 3, with no second one left over from the lobby that was passed on the
        // way.
        Assert.Equal([3], Standing());

        game.Press(Key.Escape).WaitForPage("CharacterSelect").Press(Key.Escape).WaitForPage("UIManager").Wait(1);
        // Trying a hero does not select him, so hero 1 stands in the lobby again.
        Assert.Equal([1], Standing());
        Assert.True(game.CanClick("BattleButton"));
        game.Press(Key.Escape).WaitForPage("ExitGamePopUp");
    }

    [Fact]
    public void A_skin_that_is_not_owned_cannot_be_selected()
    {
        game.Open("CharacterSelect", true).Click("Hero 3").Click("BeforeSkin").Wait(1);

        Assert.False(game.CanClick("Select"));
    }

    [Fact]
    public void Leaving_during_a_try_search_takes_the_cover_away_and_ignores_the_answer()
    {
        game.Open("CharacterSelect", true).Click("Hero 3");
        // Set after the pages are open, so that just the search is slow and Escape comes before
        // its answer. The wait of three seconds lets that answer arrive and do harm if it were not
        // ignored.
        game.Wires.Delay = 0.5f;

        game.Click("Try").Press(Key.Escape).Wait(3);

        Assert.Equal(("MainMenu", "CharacterSelect", false), (game.Scene, game.TopPage, SplashScreen.Instance.state));
    }

    private static IEnumerable<int> Standing() => Stage.FindAll<HeroController>().Select(hero => hero.heroId);

    private static List<int> Listed() => [.. Stage.FindAll<CharacterSelectBaseController>().Select(card => card.heroData.id)];
}
