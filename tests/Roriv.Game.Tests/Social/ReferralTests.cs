/*
 * Plays the invitation by code from both sides: the guest who enters a code and the inviter who
 * shares his own. The tests work the referral page and its pop-up, then compare the screen with
 * the client's profile and the server's account, which must agree on the reward. Loss, delay and
 * doubled requests are set on game.Wires before the step they are meant to hit.
 */
using Roriv.Game.Social.Referrals;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Social;

public sealed class ReferralTests
{
    [Fact]
    public void A_code_sent_twice_on_a_slow_line_pays_and_shows_once()
    {
        using var game = Playtest.InLobby();
        var (sara, gems) = (game.AddOtherPlayer(), game.Account.Gems);
        // Capitals and surrounding spaces are typed on purpose; the code must be recognised all
        // the same.
        game.OpenReferrals().Click("SetInviter").Fill("InviterCode", $" {sara.PublicId.ToUpperInvariant()} ");
        (game.Wires.Delay, game.Wires.RequestCopies) = (1.5f, 2);

        // Two clicks on a line that also doubles requests can bring the code to the server several
        // times. The gems must still rise by 200 once, on the server and in the client.
        game.Click("Send").Click("Send").WaitForPage("Reward").TapThrough();
        // Late answers get time to arrive, so that a second reward page would be on top at the
        // check below.
        game.Wait(4);

        Assert.Equal(("ReferralFriends", false), (game.TopPage, game.IsVisible("InviterPanel")));
        Assert.Equal((gems + 200, gems + 200), (game.Account.Gems, Data.Instance.SPlayerProfile.player.gem));
        Assert.NotNull(sara.Ask("GetReferralFriendsData")["Invites"]![game.PlayerId]);
    }

    [Fact]
    public void A_short_an_own_and_a_late_code_are_refused_and_the_panel_ends_with_the_deadline()
    {
        using var game = Playtest.InLobby().OpenReferrals().Click("SetInviter");
        var invalid = Strings.Get("ErrorTable", "This Public Id is Invalid");

        // The message has to vanish first, or the next wait for the same text would be met by the
        // old one.
        game.Fill("InviterCode", "abc").Click("Send").WaitForText(invalid).WaitUntil(() => !game.Shows(invalid));
        // A code that is too short is refused by the client without asking the server.
        Assert.Empty(game.Wires.Sent("SendReferralFriendInviteCode"));
        game.Fill("InviterCode", game.Account.PublicId).Click("Send").WaitForText(invalid);
        // The pop-up stays open across the deadline, so a code can still be sent and must be
        // refused, while the panel on the page behind disappears.
        game.Skip(TimeSpan.FromDays(7)).Wait(3);
        game.Fill("InviterCode", game.ResidentCode(1)).Click("Send").WaitForText("has run out");

        Assert.Equal(("SetInviterPlayerPopUp", false), (game.TopPage, game.IsVisible("InviterPanel")));
    }

    [Fact]
    public void The_code_can_be_shared_without_the_servers_answer()
    {
        using var game = Playtest.InLobby();
        // Lost until times: 0 below, so sharing has to work without this answer, and the page must
        // fill in later without being reopened.
        game.Wires.Lose("GetReferralFriendsData");

        game.OpenReferrals().Click("Share").WaitForText("Invitation copied");

        Assert.Contains("200 free gems", Engine.Device.Machine.Clipboard);
        game.Wires.Lose("GetReferralFriendsData", times: 0);
        game.WaitForText("50 credits for a linked phone");
    }

    [Fact]
    public void The_inviter_sees_his_guest_has_the_credits_and_shares_his_code()
    {
        using var game = Playtest.InLobby();
        var credits = game.Account.Cash;
        game.AddOtherPlayer("Sara", player => (player.Trophies, player.Record.Wins) = (500, 83))
            .Ask("SendReferralFriendInviteCode", new { FriendPublicId = game.Account.PublicId });

        // The guest used the code while this game was already running; the restart makes it begin
        // with the new state.
        game.Restart().WaitForLobby().OpenReferrals().Click("Share").WaitForText("Invitation copied");

        Assert.Equal(credits + 50, Data.Instance.SPlayerProfile.player.GetCash());
        Assert.Equal(("50", 0.25f), (game.TextOf("TotalIncome"), game.Find("Invitee").GetInChildren<ProgressBar>()!.Value));
        // The code stands alone on the last line of the text, after a line break.
        Assert.EndsWith($"\r\n{game.Account.PublicId}", Engine.Device.Machine.Clipboard);
        Assert.Contains("200 free gems", Engine.Device.Machine.Clipboard);
        Assert.True(game.Shows("50 credits for a linked phone"));
        Assert.True(File.Exists(Invitation.PictureFile));
        Assert.True(game.Click("Invitee").Wait(0.5f).CanClick("Add"));
    }
}
