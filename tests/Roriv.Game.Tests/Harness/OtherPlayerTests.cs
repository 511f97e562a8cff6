/*
 * Tests a lobby game against what comes from outside it: signals pushed by the server, and a
 * second account that searches by direct calls instead of clicks and lands in the same battle.
 */
namespace Roriv.Game.Tests.Harness;

public sealed class OtherPlayerTests
{
    [Fact]
    public void A_signal_is_taken_once_whether_its_push_arrives_or_not()
    {
        using var game = Playtest.InLobby();
        var taken = 0;
        Game.Messages.SocketIOController.Instance.GetSignalComplete += _ => taken++;

        // One of the two pushes is lost, so one signal is taken within a second and the other must
        // be there after the longer wait. A total above 2 would mean that a signal was taken
        // twice.
        game.Wires.Lose("GetSignal", times: 1);
        game.Server.Signal(game.PlayerId, SignalType.TeamUpChange);
        game.Server.Signal(game.PlayerId, SignalType.TeamUpChange);

        game.Wait(1);
        Assert.Equal(1, taken);
        game.Wait(25);
        Assert.Equal(2, taken);
    }

    [Fact]
    public void A_second_account_searches_its_way_into_the_same_battle()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddOtherPlayer();

        sara.Search();
        game.Click("BattleButton").WaitForScene("Battle");

        Assert.Equal("ok", (string?)sara.SearchResult?["Status"]);
        Assert.Single(game.Server.Battles.Running);
    }
}
