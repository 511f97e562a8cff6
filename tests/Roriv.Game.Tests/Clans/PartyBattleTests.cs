/*
 * Takes a party from the lobby into battle, on to the result and into a rematch, and checks what
 * is left when a search or a rematch is broken off. Teammates are either bots or test clients that
 * act by requests to the server, while the player's side runs through the real pages. Enter and
 * Finish carry one round and belong in that order: Enter waits for a new battle and keeps its bots
 * still, Finish ends it and stops where a rematch is offered. Both expect exactly one battle to be
 * running on the server.
 */
using Roriv.Game.Battle;
using Roriv.Server;
using MatchMake = Roriv.Game.Battle.MatchMake;

namespace Roriv.Game.Tests.Clans;

/// <summary>A party's way into battle and round again, against the real server.</summary>
public sealed class PartyBattleTests : IDisposable
{
    /// <summary>
    /// xUnit creates the class anew for each test case, so no party or battle carries over from one
    /// to the next.
    /// </summary>
    private readonly Playtest game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Two_bots_fight_at_the_players_side_and_play_again(float delayEachWay)
    {
        game.TeamUpWithBots().Click("TeamChatButton").Click("Quick 1").Wait(2.6f);
        Assert.True(game.IsVisible("TeammateLeft/DialogBox") || game.IsVisible("TeammateRight/DialogBox"));
        // Players are kept with their heroes and sorted, so that the comparison with the battle's
        // seats does not depend on seating order.
        var party = Party.Team.TeamPlayers.Select(member => (member.Id, member.HeroId)).Order().ToList();

        game.Wires.Delay = delayEachWay;
        game.Click("BattleButton").WaitUntil(() => Party.IsLocked);
        // The first round ends in PlayAgain, which leads to the second battle; the second ends in
        // ExitRematch, which leads to the lobby.
        for (var round = 0; round < 2; round++)
        {
            var seats = Enter().Setup.Seats;
            var side = seats.Single(seat => seat.PlayerId == game.PlayerId).Team;
            // Comparing whole lists also rules out a stranger on the party's side, a missing bot
            // or a changed hero, in the rematch too.
            Assert.Equal(party, seats.Where(seat => seat.Team == side).Select(seat => (seat.PlayerId!, seat.HeroId)).Order());
            Finish().Click(round == 0 ? "PlayAgain" : "ExitRematch");
        }

        game.WaitForLobby().Wait(4);
        Assert.StartsWith("READY", game.TextOf("BattleButton"));
        // Exactly one figure may stand there; the way through two battles must not leave another
        // beside it.
        Assert.Single(game.Find("TeammateRight").GetAllInChildren<HeroController>());
    }

    [Fact]
    public void A_doubled_hero_cannot_get_ready_and_a_cancelled_search_leaves_both_in_the_party()
    {
        // She starts with the player's own hero, so his first attempt to get ready is refused
        // until she changes to another.
        var sara = game.AddTeammate(heroId: game.Account.SelectedHero);
        game.Click("BattleButton").WaitForText("already picked this hero");
        sara.Ask("ChangeHero", new { HeroId = 5, SkinId = 0 });
        game.Wait(1).Click("BattleButton").Wait(1);
        sara.SetReady();
        game.WaitUntil(() => MatchMake.Instance.GetState()).Wait(1);

        sara.Ask("CancelFindTeamMatch");
        game.Wait(4);
        // Her cancelling stops the search for both, but he stays locked because he is still ready;
        // only her own readiness is taken back.
        Assert.Equal((false, TeamState.Menu, true), (MatchMake.Instance.GetState(), Party.Team.State, Party.IsLocked));
        Assert.Equal([(game.PlayerId, true, true), (sara.Id, true, false)], game.ServerParty!.Members);
    }

    [Fact]
    public void A_search_that_begins_over_the_partys_page_leaves_only_the_lobby_when_it_is_cancelled()
    {
        var sara = game.AddTeammate();
        // He gets ready first and then covers the lobby, so that the search begins, through her,
        // while the team's page is open.
        game.Click("BattleButton").Wait(1).OpenTeamUp();
        sara.SetReady();
        game.WaitUntil(() => MatchMake.Instance.GetState()).Wait(1);
        Assert.False(game.IsVisible("ModeButton"));

        sara.Ask("CancelFindTeamMatch");
        game.Wait(4);
        Assert.Equal(("UIManager", false), (game.TopPage, game.IsVisible("MyTeam")));
        // He was still ready after her cancelling, so this click takes his readiness back instead
        // of starting anything.
        game.Click("BattleButton").WaitUntil(() => !Party.IsLocked);
    }

    [Fact]
    public void A_chat_that_lay_under_a_question_when_the_search_began_does_not_come_back_after_it()
    {
        var sara = game.AddTeammate();
        sara.WriteToParty("Hello");
        game.Click("BattleButton").Wait(1).Click("TeamChatButton").Click("TypeMessage");
        // Chat, message menu and confirmation now lie on top of one another. The search must
        // remove the whole pile, not just the page on top.
        game.Click("ReportMessage").Click("Report").WaitForPage("ConfirmReportPopUp");
        sara.SetReady();
        game.WaitUntil(() => MatchMake.Instance.GetState()).Wait(1);
        sara.Ask("CancelFindTeamMatch");

        // The chat still has to open normally afterwards, and sending a quick line must leave
        // nothing but the lobby.
        Assert.Equal("UIManager", game.Wait(3).Click("TeamChatButton").Click("Quick 1").Wait(1).TopPage);
    }

    [Fact]
    public void A_lone_search_that_crossed_an_invitation_can_still_be_cancelled()
    {
        var sara = game.AddFriend();
        (game.Server.Settings.SearchTime, game.Wires.Delay) = (TimeSpan.FromMinutes(1), 0.3f);
        // On the slow line the search and the invitation pass each other, and the long search time
        // keeps the search open meanwhile.
        game.Click("BattleButton");
        sara.InviteToParty(game.PlayerId);
        // The invitation alone already gives him a place in a party, though not yet a joined one,
        // while his lone search is still running.
        game.WaitUntil(() => Party.Me is not null);

        MatchMake.Instance.Exit();
        game.WaitUntil(() => !MatchMake.Instance.GetState(), seconds: 2).Wait(0.5f);
        // Cancelling the search must not use up the invitation, which can still be accepted.
        game.Click("Confirm").WaitUntil(() => Party.Me is { Joined: true });
    }

    [Theory]
    [InlineData("declines")]
    [InlineData("waits")]
    [InlineData("vanishes")]
    [InlineData("leaves")]
    public void A_rematch_that_the_teammate_does_not_want_leaves_the_way_out_open(string what)
    {
        var sara = game.AddTeammate();
        sara.SetReady();
        // She may only start searching once the server has put the party into matchmaking, so its
        // state is awaited, not the client's.
        game.Click("BattleButton").WaitUntil(() => game.ServerParty!.State == TeamState.MatchMake);
        sara.SearchWithParty();
        Enter();
        Finish().Click("PlayAgain").Wait(1);
        // "waits" matches no branch: she does nothing at all, and the way out must open by itself.
        if (what == "declines")
            sara.SetReady(false);
        else if (what == "vanishes")
            sara.HangUp();
        else if (what == "leaves")
            sara.Ask("LeaveTeam");

        game.WaitUntil(() => game.CanClick("ExitRematch")).Wait(1);
        // When she leaves, the server has no party for him any more, so the count is null. In the
        // other cases the party stays with nobody ready, him included.
        Assert.Equal(what == "leaves" ? null : 0, game.ServerParty?.Members.Count(member => member.IsReady));
        // No acceptance may remain although he clicked PlayAgain. Only an open refusal shows two
        // declines; silence, a cut line and leaving show one.
        Assert.Equal((0, what == "declines" ? 2 : 1), (game.FindAll("Accepts").Count, game.FindAll("Declines").Count));
        game.Click("ExitRematch").WaitForLobby();
    }

    [Fact]
    public void A_client_that_is_killed_in_battle_rejoins_and_is_offered_the_rematch()
    {
        game.TeamUpWithBots(1).Click("BattleButton");
        Enter();
        // Nothing is clicked after the restart: the client has to find its way back into the
        // running battle.
        game.Restart(crash: true).WaitForBattle();
        Finish().Click("PlayAgain");
        // Enter runs before the party's state is read, so the state belongs to the rematch and not
        // to the battle before it.
        Assert.Equal(TeamState.Battle, Enter() is { IsOver: false } ? game.ServerParty!.State : default);
    }

    [Fact]
    public void Thrown_out_of_the_partys_battle_he_is_told_that_it_goes_on_and_gets_ready_after_it()
    {
        game.TeamUpWithBots(1).Click("BattleButton");
        var match = Enter();
        game.WaitUntil(() => !match.World.IsFrozen);
        // Nobody moves the player's hero, so he is thrown out as idle while the match itself goes
        // on.
        match.KicksIdlers = true;
        game.WaitForPage("DefaultPopUp", seconds: 60).Wait(1).Click("Confirm");
        game.WaitForLobby().Click("BattleButton").WaitForText("Your team is still fighting");

        // Ending the match frees the party; the same button that was just refused must now start a
        // search.
        match.World.Referee.End(winner: 0);
        game.Wait(2).Click("BattleButton").WaitUntil(() => MatchMake.Instance.GetState());
    }

    /// <summary>
    /// Waits for a battle other than the one the client held on entry, since after a rematch the
    /// finished one may still be there, already joined. On the first call there is none, and any
    /// joined battle will do.
    /// </summary>
    private Server.Battles.Battle Enter()
    {
        var last = BattleManager.Existing;
        game.WaitUntil(() => BattleManager.Existing is { isJoinComplete: true } battle && battle != last, seconds: 40);
        var match = game.Server.Battles.Running.Single();
        // Still bots cannot decide the match before the test ends it.
        match.BotsPlay = false;
        return match;
    }

    /// <summary>
    /// Ends the running battle through its referee once it is no longer frozen. Team 0 wins
    /// whichever side the party is on, so callers must not rely on the outcome.
    /// </summary>
    private Playtest Finish()
    {
        var match = game.Server.Battles.Running.Single();
        game.WaitUntil(() => !match.World.IsFrozen);
        match.World.Referee.End(winner: 0);
        return game.WaitForPage("GameResult").Click("Next").WaitUntil(() => game.CanClick("PlayAgain"), seconds: 30);
    }
}
