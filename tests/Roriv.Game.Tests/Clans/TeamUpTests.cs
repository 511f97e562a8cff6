/*
 * Forms parties by invitation, request and kick, and follows the talk within them from the chat
 * page to the bubbles in the lobby. Friends and teammates are test clients that send their
 * requests straight to the server, while the player answers on the real pages. Party holds what
 * his client believes and ServerParty what the server knows, and several tests drive the two apart
 * by losing, delaying or forging messages. Most invitations come through Invited, which returns
 * with the question already open.
 */
using Roriv.Game.Clans.TeamUp.Chat;
using Roriv.Game.Cosmetics.Themes;
using Roriv.Game.Rewards;
using Roriv.Game.Tests.Rewards;
using Roriv.Server;

namespace Roriv.Game.Tests.Clans;

/// <summary>Forming a party, and talking in it.</summary>
public sealed class TeamUpTests : IDisposable
{
    /// <summary>
    /// The client sends this one request both to accept and to refuse, so its count tells how often
    /// an invitation was answered.
    /// </summary>
    private const string Answering = "AcceptRejectTeamupInvite";

    private readonly Playtest game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });

    /// <summary>
    /// Read from the field itself, because the page's text may hold the same words as a sent line.
    /// </summary>
    private string Typed => game.Find<InputField>("MessageInput").Text;

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_invitation_that_is_closed_or_runs_out_is_rejected_once_and_the_tick_refuses_the_next()
    {
        var sara = game.AddFriend();
        // Closing the question counts as a refusal and must be sent as one.
        Invited(sara).Press(Key.Escape).Wait(2);
        Assert.Equal((1, "UIManager"), (game.Wires.Sent(Answering).Count, game.TopPage));

        // Deny is only a tick here and does not close the question. The refusal goes out when the
        // time runs out within these 16 seconds, raising the count from 1 to 2.
        Invited(sara).Click("Deny").Wait(16);
        Assert.Equal((2, "UIManager"), (game.Wires.Sent(Answering).Count, game.TopPage));
        Assert.False(Party.Exists);
        Assert.Equal("Hunt", game.TextOf("ModeName"));
        // The tick took effect on the server: her next invitation comes back with an error.
        Assert.NotNull(sara.InviteToParty(game.PlayerId)["Error"]);
    }

    [Fact]
    public void An_unanswered_invitation_leaves_the_lobby_as_it_was()
    {
        // She has to own the theme before she can set it.
        var sara = game.AddFriend(arrange: player => player.Profile.LobbyThemes.Owned.Add(2));
        sara.Ask("SetLobbyTheme", new { LobbyThemeId = 2 });
        // The music already started is counted before the invitation, so that any new piece would
        // show as a difference.
        var (themed, music) = (false, game.Sounds.Count(sound => sound.StartsWith("Music_")));
        LobbyThemeController.Instance.OnSetThemeByTeam += () => themed = true;

        Invited(sara).Wait(2);
        Assert.Equal((false, music), (themed, game.Sounds.Count(sound => sound.StartsWith("Music_"))));
        Assert.False(game.IsVisible("TeamChatButton") || game.IsVisible("LeaveTeamUp") || game.IsVisible("JoiningLeft"));
        Assert.True(game.IsVisible("ThemeButton") && game.IsVisible("TeamUpButton"));

        // Accepting proves that the theme event does reach the test, so its silence before meant
        // something.
        game.Click("Confirm").Wait(1);
        Assert.True(themed && game.IsVisible("TeamChatButton"));
    }

    [Fact]
    public void The_player_who_has_asked_to_join_sees_whom_he_waits_for_and_cannot_fight_alone()
    {
        game.AskIntoAParty();

        // The kick button on the empty place withdraws his own request, after which he may look
        // for a team again.
        game.Click("BattleButton").WaitForText("still waiting to join").Click("JoiningLeft/Kick").Click("Confirm").Wait(1);
        Assert.False(game.IsVisible("JoiningLeft"));
        Assert.True(game.CanClick("TeamUpButton"));
    }

    [Fact]
    public void An_invitation_closed_on_a_slow_line_does_not_come_back()
    {
        var sara = game.AddFriend();
        // The wait covers several round trips on this line, time enough for the question to return
        // and be answered twice.
        game.Wires.Delay = 1;
        Invited(sara).Press(Key.Escape).Wait(6);
        Assert.Single(game.Wires.Sent(Answering));
    }

    [Fact]
    public void A_double_click_invites_once()
    {
        // The second click comes before the first is answered, so the client itself has to hold it
        // back.
        game.OpenTeamUp().Wires.Delay = 0.15f;
        game.DoubleClick("Invite").Wait(1);
        Assert.Single(game.Wires.Sent("SendTeamupInviteToPlayer"));
    }

    [Fact]
    public void The_party_that_becomes_full_brings_the_lobby_forward_only_after_a_reward_has_been_seen()
    {
        var mina = game.AddFriend("Mina");
        // With this teammate in the party, Mina is the one who fills it.
        game.AddTeammate();
        game.OpenTeamUp().Click("Friend Mina/Invite").Wait(0.5f);
        // The reward now covers the team page. Mina's answer must not push it aside; the lobby
        // comes forward only after it is tapped away.
        RewardManager.Instance.ShowReward(new GoldRewardModel(RewardsType.Gold, new(5)), claimModel: null);
        mina.AnswerInvitation();
        Assert.Equal("Reward", game.Wait(0.5f).TopPage);
        game.TapThrough();
        Assert.Equal("UIManager", game.Wait(1).TopPage);
        // The team page must be closed, not merely covered.
        Assert.False(game.IsVisible("MyTeam"));
    }

    [Fact]
    public void An_invitation_accepted_over_the_mode_page_ends_in_the_lobby_with_the_leaders_theme()
    {
        var sara = game.AddFriend(arrange: player => player.Profile.LobbyThemes.Owned.Add(2));
        sara.Ask("SetLobbyTheme", new { LobbyThemeId = 2 });
        var themed = false;
        game.Click("ModeButton").WaitForPage("SelectMode");
        Invited(sara);
        // Subscribed after the question is open, so only a theme set by accepting is counted.
        LobbyThemeController.Instance.OnSetThemeByTeam += () => themed = true;
        game.Click("Confirm").Wait(3);

        Assert.Equal((1, "UIManager", true), (game.Wires.Sent(Answering).Count, game.TopPage, themed));
        Assert.Contains("Sara", game.TextOf("TeammateLeft"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void From_his_own_party_the_player_asks_into_a_friends_only_once_he_has_left(bool leaveIsRefused)
    {
        game.AddTeammate();
        if (leaveIsRefused)
            game.Wires.Answer("LeaveTeam", """{"Error":"Team is busy"}""");
        game.OpenTeamUp().Click("Join").WaitForPage("TeamUpConfirmJoinAfterLeaveTeamPopUp").Click("Confirm").Wait(1);
        // If leaving was refused he is still a joined member of his own party. Otherwise he has a
        // place in the friend's, but is not yet let in.
        Assert.Equal(leaveIsRefused, Party.Me!.Joined);
        // The chat belongs to the party: it stays with the old one and is empty after leaving.
        Assert.Equal(leaveIsRefused, Data.Instance.STeamUp.STeamUpChat.ChatMessage.Messages.Count > 0);

        game.Wait(3);
        // After the wait the friend has let him in, and the lobby comes forward under the new
        // leader. After a refusal he still leads his own party and the page stays open.
        Assert.Equal(leaveIsRefused ? (game.PlayerId, "TeamUpPopUp") : ("AI#13", "UIManager"), (Party.Team.Leader, game.TopPage));
        Assert.True(Party.Me!.Joined);
    }

    [Fact]
    public void A_join_request_is_accepted_and_the_leader_kicks_from_the_lobby()
    {
        // Hero 5 marks Mina, so that her figure can be recognised when she changes places.
        var mina = game.AddFriend("Mina", player => player.SelectedHero = 5);
        game.AddTeammate();
        mina.AskToJoinParty(game.PlayerId);
        game.WaitForPage("TeamUpRequestPopUp").Click("Confirm").Wait(1);
        Assert.Contains("Mina", game.TextOf("TeammateRight"));

        game.Click("TeammateLeft/Hero").Click("KickTeamUpPlayer").WaitForPage("TeamUpKickPlayerPopUp").Click("Confirm").Wait(1);
        Assert.Equal("UIManager", game.TopPage);
        // Sara is gone from the left, and Mina has moved there from the right with one figure
        // only, which frees the right place.
        Assert.Equal([5], game.Find("TeammateLeft").GetAllInChildren<HeroController>().Select(hero => hero.heroId));
        Assert.True(game.CanClick("AddTeammateRight"));

        game.Click("LeaveTeamUp").Wait(1);
        Assert.Null(game.ServerParty);
        Assert.False(game.IsVisible("TeamChatButton"));
    }

    [Fact]
    public void A_refused_kick_leaves_open_the_request_that_came_meanwhile()
    {
        var mina = game.AddFriend("Mina");
        var sara = game.AddTeammate();
        // The kick never reaches the server, so its answer can be given by hand later, at the
        // moment the test needs it.
        game.Wires.Lose("KickTeamupPlayer");
        game.Click("TeammateLeft/Hero").Click("KickTeamUpPlayer").WaitForPage("TeamUpKickPlayerPopUp").Click("Confirm");
        mina.AskToJoinParty(game.PlayerId);
        game.WaitForPage("TeamUpRequestPopUp").Wait(1);

        // The refusal arrives when the question it belongs to is already covered by Mina's
        // request. It may show its reason, but must not close a page that is not its own.
        game.Wires.Push("KickTeamupPlayerComplete", $$"""{"Error":"Team is busy","FriendId":"{{sara.Id}}"}""");
        game.WaitForText("This team is busy").Wait(1);
        Assert.Equal("TeamUpRequestPopUp", game.TopPage);
        Assert.Equal("UIManager", game.Click("Cancel").Wait(1).TopPage);
    }

    [Fact]
    public void The_question_whether_to_kick_a_teammate_goes_when_he_leaves()
    {
        var sara = game.AddTeammate();
        game.Click("TeammateLeft/Hero").Click("KickTeamUpPlayer").WaitForPage("TeamUpKickPlayerPopUp").Wait(1);
        // She leaves by herself, which makes the open question pointless; it must close without a
        // click.
        sara.Ask("LeaveTeam");
        game.WaitForPage("UIManager", seconds: 2);
    }

    [Fact]
    public void A_figure_whose_hero_was_changed_while_it_loaded_is_dropped()
    {
        var sara = game.AddTeammate();
        // Both signals are handed over without a pause, so hero 7 is still loading when hero 8
        // replaces it. Only the last may appear.
        foreach (var heroId in (int[])[7, 8])
            SocketIOController.Instance.GetSignalComplete!(new TeammateChangedHeroSignal { PlayerId = sara.Id, HeroId = heroId });
        game.Wait(1);
        Assert.Equal([8], game.Find("TeammateLeft").GetAllInChildren<HeroController>().Select(hero => hero.heroId));
    }

    [Fact]
    public void A_long_line_is_cut_in_the_bubble_and_stands_once_and_whole_in_the_open_chat()
    {
        // 41 characters, one more than the bubble shows, so there it ends in "lef...".
        const string line = "Stay close to me and I will take the left";
        var sara = game.AddTeammate();
        game.Click("TeamChatButton").Click("TypeMessage").WaitForPage("TeamUpMessagesPopUp");
        // The same line with the same last message ID is a repeated request and must enter the
        // chat once.
        sara.WriteToParty(line, lastMessageId: 1);
        sara.WriteToParty(line, lastMessageId: 1);
        game.Wait(1);
        Assert.Equal(line[..40] + "...", game.TextOf("TeammateLeft/Words"));

        game.Wires.Delay = 1;
        game.Fill("MessageInput", "On my way").Click("Send").Wait(5);
        // Confirms that the slow line really made the client send again; otherwise the check for a
        // single copy would prove nothing.
        Assert.True(game.Wires.Sent("SendTeamUpMessage").Count > 1);
        var chat = game.TextOf("TeamUpMessagesPopUp");
        // Split yields one piece more than there are matches, so 2 means that the line stands
        // there exactly once.
        Assert.Equal((2, 2), (chat.Split(line).Length, chat.Split("On my way").Length));
        Assert.Contains("joined the team", chat);
    }

    [Fact]
    public void Two_quick_lines_both_reach_the_chat_and_what_was_read_is_not_new_again()
    {
        var sara = game.AddTeammate();
        game.Click("TeamChatButton").Click("TypeMessage").WaitForPage("TeamUpMessagesPopUp");
        // A round trip takes longer than the 0.2 seconds between the lines, so the second is sent
        // while the first is unanswered.
        game.Wires.Delay = 0.3f;
        foreach (var line in (string[])["First", "Second"])
        {
            TeamUpChatManager.Instance.SendTeamUpMessageData(MessageType.Text, line);
            game.Wait(0.2f);
        }

        Assert.Contains("Second", game.Wait(2).TextOf("TeamUpMessagesPopUp"));
        sara.WriteToParty("Third", lastMessageId: 3);
        // Third arrived while the page was open and so counts as read; closing and reopening must
        // not mark it as new.
        game.Wait(1).Press(Key.Escape).Wait(1).Click("TeamChatButton").Click("TypeMessage").Wait(1);
        Assert.Contains("Third", game.TextOf("TeamUpMessagesPopUp"));
        Assert.False(game.IsVisible("UnSeenMessage"));
    }

    [Fact]
    public void What_is_being_typed_outlasts_the_answers_to_an_emoji_and_to_an_earlier_line()
    {
        game.AddTeammate();
        game.Click("TeamChatButton").Click("TypeMessage").WaitForPage("TeamUpMessagesPopUp").Wires.Delay = 0.5f;
        // The emoji's answer arrives while he is typing and must not empty the field.
        game.Click("Emojis").Click("Emoji 1").Click("MessageInput").Type("On my way").Wait(2);
        Assert.Equal("On my way", Typed);

        // The second Enter must not send the line again, and the late answer to it must not take
        // away what was typed since. The leading space does not stay in the field.
        game.Press(Key.Enter).Press(Key.Enter).Type(" to the").Wait(3);
        Assert.Equal("to the", Typed);
        Assert.Equal(2, game.TextOf("TeamUpMessagesPopUp").Split("On my way").Length);

        // The page closes before the answer is there, and the line must still be spoken in the
        // lobby.
        game.Press(Key.Enter).Press(Key.Escape).Wait(3);
        Assert.True(game.Shows("to the"));
    }

    [Fact]
    public void A_line_that_no_team_hears_stays_in_the_field_with_the_reason_and_is_not_spoken()
    {
        var sara = game.AddTeammate();
        // The signal that she has left is lost, so the client still believes in a team the server
        // no longer knows.
        game.Click("TeamChatButton").Click("TypeMessage").WaitForPage("TeamUpMessagesPopUp").Wires.Lose("GetSignal");
        sara.Ask("LeaveTeam");

        game.Fill("MessageInput", "Hello").Click("Send").WaitForText("You aren’t in this team");
        // A refused line stays in the field for him, and must not appear as his bubble in the
        // lobby.
        Assert.Equal("Hello", Typed);
        Assert.False(game.Press(Key.Escape).WaitForPage("UIManager").Wait(0.5f).Shows("Hello"));
    }

    /// <summary>The second page leaves the lobby standing beneath it.</summary>
    [Theory]
    [InlineData("HeroesButton")]
    [InlineData("ChatButton")]
    public void What_teammates_said_while_a_page_covered_the_lobby_is_heard_on_the_way_back(string button)
    {
        var sara = game.AddTeammate();
        sara.WriteToParty("Long ago");
        // By now the old line has been heard in the lobby, so it must not return with the newer
        // ones.
        game.Wait(8).Click(button).Wait(1);
        foreach (var line in (string[])["First", "Second"])
            sara.WriteToParty(line);
        // Longer than a bubble lasts: lines played under the covering page would be gone by the
        // time he returns.
        game.Wait(8).Press(Key.Escape).WaitForPage("UIManager").Wait(0.5f);

        Assert.Equal("First", game.TextOf("TeammateLeft/Words"));
        // The missed lines come one after the other in the order they were said, not just the
        // latest.
        Assert.Equal("Second", game.Wait(1.5f).TextOf("TeammateLeft/Words"));
        // Once heard they are used up, and another way out of the lobby and back brings nothing.
        Assert.False(game.Wait(7).Open("Shop").Open("UIManager").Wait(0.5f).IsVisible("TeammateLeft/Words"));
    }

    [Fact]
    public void The_switch_is_stored_but_a_restarted_server_has_no_party()
    {
        game.TeamUpWithBots(1).OpenTeamUp().Click("ReceiveRequests").Wait(1).Click("Back");
        game.Server.Stop();
        game.Wait(1).Server.Start();
        // The party does not survive the server's restart, and the client must give up its own
        // copy without being told by the player.
        game.WaitUntil(() => !Party.Exists).Wait(1);

        Assert.False(game.Account.TakesPartyRequests);
        // No leftover readiness or party may hold him back: he goes into battle alone.
        game.Click("BattleButton").WaitForBattle();
    }

    /// <summary>
    /// Sends the invitation through the server and returns once its question is open, so that the
    /// answer can be chained on. Callers that slow the line do so beforehand, to delay the
    /// invitation too.
    /// </summary>
    private Playtest Invited(TestClient inviter)
    {
        inviter.InviteToParty(game.PlayerId);
        return game.WaitForPage("TeamUpInvitePopUp").Wait(0.5f);
    }
}
