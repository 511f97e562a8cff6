/*
 * Checks that being in a party, or waiting to get into one, bars the player from tournament and
 * event battles: the click must bring the reason onto the page and send no search to the server.
 */
using Roriv.Server;

namespace Roriv.Game.Tests.Clans;

/// <summary>A party's battles are never a tournament's or an event's.</summary>
public sealed class PartyInTournamentTests
{
    [Fact]
    public void An_invitation_accepted_over_a_tournament_locks_its_battle_button()
    {
        using var game = Playtest.AmongCups().PlayCup("gold", 1).EnterCup("gold");
        game.AddFriend().InviteToParty(game.PlayerId);
        // He accepts while the cup's page is open, so that page must notice the new party without
        // being reopened.
        game.WaitForPage("TeamUpInvitePopUp").Wait(0.5f).Click("Confirm").Wait(1);

        game.Click("TournamentDetail/BattleButton").WaitForText("Leave your team");
        Assert.Empty(game.Wires.Sent("FindTeamMatch"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_waits_to_join_a_party_starts_no_other_battle_meanwhile(bool inTournament)
    {
        using var game = inTournament
            ? Playtest.AmongCups().PlayCup("gold", 1)
            : Playtest.InLobby(new Setup
            {
                StartAs = StartAs.Veteran, Happenings = Happenings.CalendarEvent, Now = EventPlay.During(1),
            });
        // The request stays unanswered, so he belongs to no party yet and is only waiting. It is
        // made before the cup or event opens.
        game.AskIntoAParty();
        _ = inTournament ? game.EnterCup("gold") : game.OpenEvent();

        game.Click(inTournament ? "TournamentDetail/BattleButton" : "EventBattle").WaitForText("still waiting to join");
        // Without a party the search would go out as FindMatch, not as the FindTeamMatch of the
        // test above.
        Assert.Empty(game.Wires.Sent("FindMatch"));
    }
}
