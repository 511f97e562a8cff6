/*
 * Runs two full clients against one server, so that both ends of a party can be seen on their own
 * pages. Hall.As chooses whose client is current, and statics such as Party and MatchMake.Instance
 * then speak for that player, so it must be called before they are read or used. The constructor
 * makes the two friends and puts them into one party; Fight takes them from there into a battle.
 */
using Roriv.Server;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Tests.Clans;

/// <summary>Two real clients in one party.</summary>
public sealed class PartyOfPeopleTests : IDisposable
{
    private readonly Hall hall = new(new Setup { StartAs = StartAs.Veteran });
    private readonly Playtest sara;
    private readonly Playtest deniz;

    /// <summary>
    /// Deniz is given hero 4 because teammates with the same hero cannot get ready together.
    /// </summary>
    public PartyOfPeopleTests()
    {
        (sara, deniz) = (hall.Enter("Sara"), hall.Enter("Deniz", player => player.SelectedHero = 4));
        hall.Befriend(sara, deniz);
        hall.TeamUp(sara, deniz);
    }

    public void Dispose() => hall.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(0.06f)]
    [InlineData(0.3f)]
    public void Both_may_cancel_the_search_at_once_and_then_neither_is_ready(float delayEachWay)
    {
        // The delay decides how the two cancellations meet: with none the first may be settled
        // already, with 0.3 they cross on the way.
        sara.Wires.Delay = deniz.Wires.Delay = delayEachWay;
        hall.As(sara).Click("BattleButton").Wait(1);
        hall.As(deniz).Click("BattleButton").WaitUntil(() => MatchMake.Instance.GetState());
        hall.As(sara).WaitUntil(() => MatchMake.Instance.GetState()).Wait(1);

        // Nothing is awaited between the two exits, so Deniz cancels without having seen that Sara
        // did.
        MatchMake.Instance.Exit();
        hall.As(deniz);
        MatchMake.Instance.Exit();
        hall.As(sara).Wait(4);
        Assert.DoesNotContain(sara.ServerParty!.Members, member => member.IsReady);

        sara.Click("BattleButton").Wait(3);
        // Sara alone is ready, so she is locked but no search starts. Had Deniz's readiness
        // survived the cancelling, this click would have begun one.
        Assert.Equal((true, TeamState.Menu), (Party.IsLocked, Party.Team.State));
        hall.As(deniz);
        Assert.Equal((false, false, TeamState.Menu), (MatchMake.Instance.GetState(), Party.IsLocked, Party.Team.State));
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(25, false)]
    public void Whose_line_is_cut_for_a_moment_as_the_battle_ends_wins_with_his_party_but_who_has_left_does_not(
        float seconds, bool wins)
    {
        var battle = Fight();
        deniz.Wires.IsCut = true;
        hall.As(sara).Wait(seconds);
        // Sara's team is also Deniz's, so only the length of his absence decides whether the win
        // counts for him: 5 seconds do no harm, 25 make him one who has left.
        battle.World.Referee.End(winner: battle.HeroOf(sara.PlayerId).Seat.Team);
        sara.Wait(0.5f);
        deniz.Wires.IsCut = false;
        deniz.Wires.HangUp();

        Assert.Equal("VICTORY", sara.WaitForPage("GameResult").Wait(2).TextOf("Outcome"));
        Assert.Equal((1, wins ? 1 : 0), (sara.Account.Record.Wins, deniz.Account.Record.Wins));
        if (wins)
            Assert.Equal("VICTORY", hall.As(deniz).WaitForPage("GameResult").Wait(2).TextOf("Outcome"));
    }

    [Theory]
    [InlineData(true, 0, 0)]
    [InlineData(false, 0.15f, 0.03f)]
    public void Who_comes_back_in_mid_battle_still_knows_his_friends_at_its_end(bool inParty, float delayEachWay, float loss)
    {
        // Leaving is tried again until it is accepted, and Sara's friend then goes into battle
        // without a party.
        if (!inParty)
            hall.As(deniz).WaitUntil(() => SocketIOController.Instance.LeaveTeam()).WaitUntil(() => !Party.Exists).Wait(1);
        var battle = Fight();
        (deniz.Wires.Delay, deniz.Wires.DatagramLoss) = (delayEachWay, loss);
        // The crash wipes what the client knew, so it must learn again, on rejoining, who his
        // friends are.
        hall.As(deniz).Restart(crash: true).WaitForBattle();
        battle.World.Referee.End(winner: 0);

        Assert.Contains("Friend", deniz.WaitForPage("GameResult").Wait(3).Texts);
    }

    /// <summary>Both get ready, and wait until they may move.</summary>
    private Server.Battles.Battle Fight()
    {
        // Both must be ready before either gets a battle; waiting inside the first loop would
        // never end.
        foreach (var player in new[] { sara, deniz })
            hall.As(player).Click("BattleButton");
        foreach (var player in new[] { sara, deniz })
            hall.As(player).WaitForBattle();
        return deniz.TakeOverBattle().Match;
    }
}
