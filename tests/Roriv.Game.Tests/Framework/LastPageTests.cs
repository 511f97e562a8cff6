/*
 * Plays whole lobby sessions in which the connection is lost or the player is banned, and checks
 * which page holds the screen. Each test starts its own Playtest, cuts or feeds its wires and
 * follows the way out to the Splash scene.
 */
namespace Roriv.Game.Tests.Framework;

public sealed class LastPageTests
{
    [Theory]
    [InlineData("Credit")]
    [InlineData("DefaultPopUp")]
    public void A_lost_connection_leaves_a_working_way_out_whatever_was_open(string page)
    {
        using var game = Playtest.InLobby();
        PageManager.Instance.ShowPageByName(page, saveLast: true, new DefaultPopUpModel { headerValue = "Earlier news" });
        game.Wires.IsCut = true;

        // Escape, another page and a general closing each try to displace the connection pop-up.
        game.Wait(20).Press(Key.Escape);
        PageManager.Instance.ShowPageByName("Setting");
        PageManager.Instance.CloseAllCLosablePopUps();
        game.Wait(1).Wires.IsCut = false;

        // In the DefaultPopUp row that page was open already, so its old text must be replaced
        // too.
        Assert.Equal(("DefaultPopUp", true, false), (game.TopPage, game.Shows("Try again"), game.Shows("Earlier news")));
        game.Click("DefaultPopUp/Confirm").WaitForScene("Splash").WaitForLobby().Press(Key.Escape).WaitForPage("ExitGamePopUp");
    }

    [Fact]
    public void A_ban_during_the_show_of_a_found_match_stays_until_its_countdown_ends()
    {
        using var game = Playtest.InLobby().Click("BattleButton").WaitUntil(() => Data.Instance.SBattleData.matchMake.IsFound);

        game.Wires.Push("GetBanReasonComplete", """{"Reason":"Cheat","Time":"0-00:00:15"}""");
        // The ban lasts 15 seconds, so its pop-up must still be up after 13.
        game.Wait(13);

        Assert.Equal(("MainMenu", "BanPopUp"), (game.Scene, game.TopPage));
        game.WaitForScene("Splash");
    }
}
