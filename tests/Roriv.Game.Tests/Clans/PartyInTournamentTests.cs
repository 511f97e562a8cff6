namespace Roriv.Game.Tests.Clans;

public sealed class PartyInTournamentTests
{
    [Fact]
    public void An_invitation_accepted_over_a_tournament_locks_its_battle_button()
    {
        using var game = Playtest.AmongCups().PlayCup("gold", 1).EnterCup("gold");
        game.AddFriend().InviteToParty(game.PlayerId);
        game.WaitForPage("TeamUpInvitePopUp").Wait(0.5f).Click("Confirm").Wait(1);

        game.Click("TournamentDetail/BattleButton").WaitForText("Leave your team");
        Assert.Empty(game.Wires.Sent("FindTeamMatch"));
    }
}
