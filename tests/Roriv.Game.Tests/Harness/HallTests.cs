/*
 * Tests Hall, which lets several players share one server and take turns at being driven. As hands
 * the turn to a player, whose game can then be clicked and waited on, while the others' time runs
 * along. Look reads a player's own state without such a turn.
 */
namespace Roriv.Game.Tests.Harness;

public sealed class HallTests : IDisposable
{
    private readonly Hall hall = new();

    public void Dispose() => hall.Dispose();

    [Fact]
    public void Six_people_who_search_together_fight_one_battle_and_see_its_one_result()
    {
        string[] names = ["Sara", "Deniz", "Kaveh", "Elif", "Omid", "Can"];
        var players = names.Select(name => hall.Enter(name)).ToList();

        // All six click before anyone waits, so that their searches overlap and can end in one
        // battle.
        players.ForEach(player => hall.As(player).Click("BattleButton"));
        players.ForEach(player => hall.As(player).WaitForBattle());
        var battle = Assert.Single(hall.Server.Battles.Running);
        Assert.Equal(
            players.Select(player => player.PlayerId).Order(), battle.Setup.Seats.Select(seat => seat.Key?.PlayerId).Order());

        // Ending the battle on the server spares the test a fight; each client still has to reach
        // its own result page.
        battle.World.Referee.End(winner: null);
        players.ForEach(player => hall.As(player).WaitForPage("GameResult"));
        Assert.Single(players.Select(player => player.Look(RankingOnScreen)).Distinct());
    }

    [Fact]
    public void Whoever_is_not_on_turn_plays_on_but_cannot_be_used_and_his_errors_name_him()
    {
        // The last to enter is on turn, so the second player can wait at once while the same call
        // on the first throws.
        var (sara, deniz) = (hall.Enter("Sara"), hall.Enter("Deniz"));
        var played = sara.Played;
        deniz.Wait(1);
        Assert.InRange(sara.Played - played, TimeSpan.FromSeconds(0.9), TimeSpan.FromSeconds(1.1));
        Assert.Throws<InvalidOperationException>(() => sara.Wait(1));

        // The error falls due after half a second, when the other player is already on turn. It
        // therefore surfaces in his wait, and the name in the message tells whose game caused it.
        hall.As(sara).InFrame(() => Tween.After(0.5f, () => Log.Error("Spoilt")));
        Assert.StartsWith("Sara: Spoilt", Assert.Throws<PlaytestFailure>(() => hall.As(deniz).Wait(1)).Message);
    }

    /// <summary>
    /// Reads through Data.Instance, so it has to run inside Look to get the state of the player
    /// meant. Sorting by pid makes the texts comparable between players.
    /// </summary>
    private static string RankingOnScreen() => string.Join(
        ", ", Data.Instance.SGameResult.gameResult.resultPlayers.OrderBy(entry => entry.pid).Select(entry => entry.place));
}
