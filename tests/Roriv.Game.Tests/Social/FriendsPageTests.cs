/*
 * Drives the friends page, the bubble over a player and the chat through a simulated game, and
 * compares what the player sees with what the server holds. Each test makes its own Playtest, and
 * many bend the connection through game.Wires by delay, loss or hang-up. Search and ShowBubble
 * bring the game to a starting point, while Toasts samples the toast list as time passes. The
 * calls are chained and waiting moves the game on, so the order and the seconds are part of what
 * is tested.
 */
using Roriv.Game.Social.Actions;
using Roriv.Server;

namespace Roriv.Game.Tests.Social;

public sealed class FriendsPageTests
{
    [Fact]
    public void With_late_answers_a_request_makes_one_entry_and_one_toast_and_can_be_taken_back()
    {
        // The spaces around the id must not keep the search from finding the player.
        using var game = Search(Playtest.InLobby().Click("FriendsButton"), " bot0007 ");
        // Set after the search, so that the delay hits only what follows. The second click comes 1
        // second after the first, before an answer delayed by 1.5 seconds can have arrived.
        game.Wires.Delay = 1.5f;
        game.Click("Invite").Wait(1).Click("Invite");
        // Toasts lets 10 seconds pass, long enough for the answers to both clicks, so a second
        // toast would be counted.
        Assert.Single(Toasts(game, seconds: 10));
        Assert.Equal("AddFriends", game.TopPage);

        game.Click("FriendsRequest").WaitForText("1/30").Click("CancelRequest").Click("Confirm").WaitForText("0/30");
        // The page already says 0/30. Asking the server as well catches a withdrawal that is only
        // drawn.
        Assert.Empty(game.Server.ReadFriends(game.PlayerId).Requests);
    }

    [Fact]
    public void An_answer_that_finds_the_search_result_closing_leaves_the_page_open()
    {
        using var game = Search(Playtest.InLobby().Click("FriendsButton"), "bot0007").Wait(1);
        game.Wires.Delay = 0.55f;

        // The pause and the delay are matched: Escape at 0.95 seconds has to begin the closing
        // just before the answer comes. Changing one alone can make the test pass without meeting
        // its case. The last second gives a wrong second closing time to show.
        game.Click("Invite").Wait(0.95f).Press(Key.Escape).WaitForText("Friend request sent").Wait(1);

        Assert.Equal("AddFriends", game.TopPage);
    }

    [Fact]
    public void Two_quick_answers_to_invitations_are_each_told_for_their_own_player()
    {
        using var game = Playtest.InLobby();
        foreach (var name in new[] { "Sara", "Omid", "Reza" })
            game.AddOtherPlayer(name).AskToBeFriends(game.PlayerId);
        Assert.StartsWith("Friends 3", game.Wait(0.5f).TextOf("FriendsButton"));

        // The delay starts once the list is there. The two clicks follow without a wait, so both
        // answers are under way together and neither toast may take the other's name.
        game.Click("FriendsButton").WaitForText("3/30").Wires.Delay = 1;
        game.Click("Player Sara/Accept").Click("Player Omid/Accept");
        Assert.Equal(["You and Sara are friends now!", "You and Omid are friends now!"], Toasts(game, seconds: 9));

        game.Wires.Delay = 0;
        // Three invitations less two accepted leave only Reza's, so rejecting it gives 0/30, while
        // Sara and Omid make 2/100.
        game.Click("Player Reza/Reject").Click("Confirm").WaitForText("0/30").Click("AddFriends/Friends").WaitForText("2/100");
        Assert.Contains("New", game.TextOf("Player Sara"));
        // Changing tabs within one visit keeps the mark. Leaving the page takes the number off the
        // button, and the restart below shows that the mark is then gone for good.
        Assert.Contains("New", game.Click("FriendsRequest").Wait(1).Click("AddFriends/Friends").Wait(1).TextOf("Player Sara"));
        Assert.Equal("Friends", game.Press(Key.Escape).Wait(1).TextOf("FriendsButton"));
        Assert.DoesNotContain("New", game.Restart().WaitForLobby().Click("FriendsButton").Wait(1).TextOf("Player Sara"));
    }

    [Fact]
    public void A_friend_is_seen_online_busy_and_offline_and_can_be_removed()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        // The battle starts on the server, so the page has to turn to Busy by itself, without a
        // click.
        game.Click("FriendsButton").WaitForText("Online").Server.StartBattle(sara.Id, GameMode.Hunt);
        game.WaitForText("Busy");
        // Her battle is not ended here; losing the connection alone must turn the row from Busy to
        // the time she was last seen.
        sara.HangUp();

        game.WaitForText("Seen 0s ago").Click("Player Sara").Click("BoxPopUp/Delete").Click("Confirm").WaitForText("0/100");
        Assert.True(game.Shows("Sara is no longer your friend"));
        // Removing a friend must not leave an unread entry behind for somebody who is no longer in
        // the list.
        Assert.Empty(game.Server.ReadFriends(game.PlayerId).Unread);
    }

    [Fact]
    public void The_page_shows_the_clan_that_a_friend_has_joined_meanwhile()
    {
        using var game = Playtest.InLobby();
        // She joins after the friendship was made, so clan data taken at that moment would be out
        // of date when the page opens 5 seconds later.
        game.AddFriend(arrange: Playtest.ReadyForClans).JoinClan("SIMORGHS");

        game.Wait(5).Click("FriendsButton").Wait(1);

        // The row shows the clan's name, not the "SIMORGHS" by which she joined.
        Assert.Equal("سیمرغ", game.TextOf("Player Sara/FriendsClan"));
    }

    [Fact]
    public void A_closed_switch_refuses_on_either_side()
    {
        using var game = Playtest.InLobby().Click("FriendsButton").Click("ReceiveRequests").WaitForText("Off");
        var sara = game.AddOtherPlayer();
        // The player's own switch is off, so the server has to answer her request with an error.
        Assert.NotNull(sara.AskToBeFriends(game.PlayerId)["Error"]);

        // Sara has no screen in this test, so her switch is set by a direct request. The refusal
        // must now name her.
        sara.Ask("SetReceiveFriendRequest", new { Value = false });
        Search(game, sara.PublicId).Click("Invite").WaitForText("Sara isn’t taking friend requests").Wait(1);
        // An id that belongs to nobody gets a message of its own, different from that for a closed
        // switch.
        game.Fill("SearchInput", "nobody99").Click("Search").WaitForText("This ID is not valid");
    }

    [Fact]
    public void What_happens_while_the_connection_is_down_is_made_up_for()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        game.Wires.HangUp();
        // The frames let the game run without its connection before the message is written, which
        // puts the message into the gap.
        game.Frames(2);
        sara.Write(game.PlayerId, "Hello?");
        // Nothing is clicked: the count has to appear by itself once the connection is back.
        game.WaitUntil(() => game.TextOf("ChatButton") == "Chat 1");
    }

    [Fact]
    public void The_bubble_leads_to_the_chat_closes_by_itself_and_with_its_page_and_never_opens_on_oneself()
    {
        using var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });
        ShowBubble(game, game.PlayerId);
        Assert.False(game.Wait(1).IsVisible("BoxPopUp"));

        // This line and the next enclose the bubble's lifetime: still open after 4 seconds, gone
        // after 4.6.
        Assert.True(game.Click("FriendsButton").Click("Presence").Wait(4).IsVisible("BoxPopUp"));
        Assert.False(game.Wait(0.6f).IsVisible("BoxPopUp"));
        // One Escape has to take both the page and its open bubble away, or the battle button
        // would stay covered.
        Assert.True(game.Click("Presence").Wait(1).Press(Key.Escape).Wait(0.5f).CanClick("BattleButton"));

        game.Open("AddFriends", "Friends").Click("Presence").Click("BoxPopUp/Message").WaitForPage("Chat").Click("MessageInput");
        // The first Escape leaves the focused input and the chat for the main page, and the second
        // asks about quitting. A friends page or bubble left in between would swallow one of them.
        game.Press(Key.Escape).WaitForPage("UIManager").Press(Key.Escape).WaitForPage("ExitGamePopUp");
    }

    [Fact]
    public void A_request_outlives_its_bubble()
    {
        using var game = Playtest.InLobby();
        // Without a count the loss lasts until the call with times: 0 lifts it, so the bubble is
        // sure to close before the request gets through.
        game.Wires.Lose("SendFriendRequest");
        ShowBubble(game, "AI#7").Click("BoxPopUp/Add").WaitUntil(() => !game.IsVisible("BoxPopUp")).Wait(1);
        game.Wires.Lose("SendFriendRequest", times: 0);
        // Add is not clicked again, so the waiting request itself must be repeated after its
        // bubble has gone.
        game.WaitForText("Friend request sent to Emre");
    }

    [Fact]
    public void A_friends_new_hero_shows_on_his_card_and_on_his_row_in_the_chat()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        // The hero differs on each pass, 4 and then 7, so a picture left from the first pass
        // cannot satisfy the second.
        foreach (var (button, row, heroId) in new[] { ("FriendsButton", "Player Sara", 4), ("ChatButton", "Chat Sara", 7) })
        {
            game.Click(button).Wait(1).Wires.Push("GetSignal", $$"""
                { "Id": "hero{{heroId}}", "Signal": { "Type": 10, "Data":
                    { "PlayerId": "{{sara.Id}}", "HeroId": {{heroId}}, "SkinId": 0, "HeroLevel": 1, "ItemLevels": {} } } }
                """);

            var pictures = game.Wait(0.5f).Find(row).GetAllInChildren<Image>().Select(image => image.Picture);
            Assert.Contains(VisualDataMenu.Instance.HeroesData.GetHeroIcon(heroId), pictures);
            game.Press(Key.Escape).WaitForPage("UIManager");
        }
    }

    [Theory]
    [InlineData("FriendsButton", "Player Sara")]
    [InlineData("LeaderBoardButton", "Place 1")]
    public void The_bubble_leads_to_the_profile_and_the_report_and_both_lead_back(string button, string row)
    {
        using var game = Playtest.InLobby();
        // The trophies put Sara on "Place 1" of the leader board, so that both rows of test data
        // lead to the same player.
        game.AddFriend().Edit(player => player.Trophies = 9000);
        var page = game.Click(button).Wait(1).TopPage!;

        Assert.True(game.Click(row).Click("BoxPopUp/Profile").WaitForPage("Profile").Wait(1).Shows("Sara"));
        game.Press(Key.Escape).WaitForPage(page).Click(row).Click("BoxPopUp/Report").WaitForPage("ConfirmReportPopUp").Wait(1);
        // The row must be clickable again, not merely visible, which also shows that no pop-up
        // still covers the page.
        Assert.True(game.Press(Key.Escape).WaitForPage(page).Wait(1).CanClick(row));
        game.Press(Key.Escape).WaitForPage("UIManager");
    }

    private static Playtest Search(Playtest game, string publicId) =>
        game.Fill("SearchInput", publicId).Press(Key.Enter).WaitForPage("SearchFriendPopUp");

    private static Playtest ShowBubble(Playtest game, string playerId)
    {
        var user = new UserData { playerId = playerId, name = "Emre" };
        // Opens the bubble directly over the battle button with Add as its only action, so a test
        // can pick a player who has no row on a page.
        BoxPopUpManager.Instance.ShowBoxPopUp(user, game.Find("BattleButton"), PlayerActions.Of(BoxPopUpItemTypes.Add), new());
        return game;
    }

    /// <summary>
    /// Samples four times a second, so 10 seconds give 40 looks. Distinct compares the toasts
    /// themselves: one that stays for several looks counts once, while two toasts with equal text
    /// count twice. The query runs lazily, so each text is read when its toast is first seen, even
    /// if the label is inactive.
    /// </summary>
    private static List<string> Toasts(Playtest game, int seconds) =>
    [
        .. Enumerable.Range(0, seconds * 4).Select(_ => game.Wait(0.25f))
            .SelectMany(_ => ToastTextManager.Instance.popups.ToList())
            .Distinct().Select(toast => toast.Node.GetInChildren<Label>(includeInactive: true)!.Text),
    ];
}
