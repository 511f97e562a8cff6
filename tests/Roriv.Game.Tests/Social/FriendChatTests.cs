using Roriv.Game.Social.Chat.Lists;
using Roriv.Game.Social.Chat.Views;
using Roriv.Server;

namespace Roriv.Game.Tests.Social;

public sealed class FriendChatTests
{
    [Fact]
    public void Two_players_chat_in_both_scripts_and_in_emojis_which_leave_the_typed_text_alone()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        Say(game.Click("ChatButton").Click("Chat Sara"), "  سلام <b> ").Wait(0.5f);
        sara.Write(game.PlayerId, "Hi");
        sara.Write(game.PlayerId, "there");
        sara.Write(game.PlayerId, "3", MessageType.Emoji);
        game.Wait(0.5f).Type("Half a line").Click("Emojis").Click("Emoji 2").Wait(0.5f);

        Assert.Equal(["سلام <b>", "Hi+there", "3", "2"], Views());
        Assert.Equal("Half a line", game.Find<InputField>("MessageInput").Text);
        Assert.Equal(0, game.Server.ReadFriends(game.PlayerId).Unread[sara.Id]);

        sara.Ask("DeleteFriend", new { PlayerId = game.PlayerId });
        game.WaitForText("Make a friend to start chatting");
        Assert.Empty(Views());
    }

    [Fact]
    public void With_late_answers_a_message_arrives_once_at_its_own_friend_and_twice_when_written_twice()
    {
        using var game = Playtest.InLobby();
        var (sara, omid) = (game.AddFriend(), game.AddFriend("Omid"));
        game.Click("ChatButton").Click("Chat Sara").Wait(0.5f).Wires.Delay = 1.5f;

        Say(game, "For Sara").Press(Key.Enter).Click("Chat Omid");
        Say(Say(game, "Again"), "Again").Wait(16);
        Assert.Equal(["For Sara"], sara.ReadChat(game.PlayerId));
        Assert.Equal(["Again", "Again"], omid.ReadChat(game.PlayerId));
        Assert.Equal(["Again+Again"], Views());
        Assert.Equal("", game.Find<InputField>("MessageInput").Text);
    }

    [Fact]
    public void Lines_written_faster_than_they_are_answered_are_said_one_by_one()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        game.Click("ChatButton").Click("Chat Sara").Click("MessageInput").Wires.Delay = 1;

        game.Type("Hi").Press(Key.Enter).Type("there").Press(Key.Enter).Type("Hw").Press(Key.Left).Wait(8).Type("o");

        Assert.Equal(["Hi", "there"], sara.ReadChat(game.PlayerId));
        Assert.Equal("How", game.Find<InputField>("MessageInput").Text);
    }

    [Fact]
    public void A_conversation_left_before_it_has_come_counts_as_read_up_to_there()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        game.Click("ChatButton").Wires.Delay = 0.5f;
        game.Click("Chat Sara").Press(Key.Escape);
        sara.Write(game.PlayerId, "Hi");

        game.Wait(3);

        Assert.Equal(0, game.Server.ReadFriends(game.PlayerId).Unread[sara.Id]);
        Assert.Equal("Chat", game.TextOf("ChatButton"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.06f)]
    public void A_line_that_comes_just_as_the_chat_closes_is_unread_for_the_client_as_for_the_server(float delayEachWay)
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        game.Wires.Delay = delayEachWay;
        for (var frames = 0; frames < 6; frames++)
        {
            game.Click("ChatButton").Click("Chat Sara").Wait(1);
            sara.Write(game.PlayerId, $"Line {frames}");
            game.Frames(frames).Press(Key.Escape).WaitForPage("UIManager").Wait(2);

            var unread = game.Server.ReadFriends(game.PlayerId).Unread[sara.Id];
            Assert.Equal(unread == 0 ? "Chat" : $"Chat {unread}", game.TextOf("ChatButton"));
        }
    }

    [Fact]
    public void Messages_sent_during_a_battle_are_counted_once_and_marked_also_after_a_restart_of_the_server()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        Say(game.Click("ChatButton").Click("Chat Sara"), "Back soon").Wait(0.5f);
        game.Arrange(new Fight(GameMode.KillPoint)).Restart().WaitForBattle();
        foreach (var text in new[] { "One", "Two", "Three" })
            sara.Write(game.PlayerId, text);

        game.Match.World.Referee.End(winner: 0);
        game.SeeResult().Click("Exit").WaitForLobby().Wait(11);
        Assert.Equal("Chat 3", game.TextOf("ChatButton"));

        game.Server.Stop();
        game.Server.Start();
        Assert.Equal("Chat 3", game.Restart().WaitForLobby().TextOf("ChatButton"));
        game.Click("ChatButton").Click("Chat Sara").Wait(1);
        Assert.Equal(["Back soon", "One+Two+Three"], Views());
        Assert.Equal(1, game.Find("UnSeenMessage").SiblingIndex);
        Assert.Equal("Chat", game.Press(Key.Escape).WaitForPage("UIManager").TextOf("ChatButton"));
    }

    [Fact]
    public void A_resident_replies_and_that_stays_unread_once_another_page_has_hidden_the_chat()
    {
        using var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });
        Assert.Equal(("Chat 2", "Friends 8"), (game.TextOf("ChatButton"), game.TextOf("FriendsButton")));

        Say(game.Open("Chat", "AI#11"), "Hello").Wait(0.5f).Open("UIManager").Wait(3);
        Assert.Equal("Chat 1", game.TextOf("ChatButton"));
        Assert.Equal(1, game.Server.ReadFriends(game.PlayerId).Unread["AI#11"]);
    }

    /// <summary>The contents of each view, joined by "+".</summary>
    internal static List<string> Views() =>
    [
        .. Stage.Root.GetAllInChildren<BaseMessageItem>()
            .Select(view => string.Join('+', view.Messages.Select(message => message.Content))),
    ];

    [Fact]
    public void Reporting_a_message_leaves_its_conversation_open()
    {
        using var game = Playtest.InLobby();
        game.AddFriend().Write(game.PlayerId, "Something rude");

        game.Click("ChatButton").Click("Chat Sara").Click("ReportMessage").Click("BoxPopUp/Report");
        game.WaitForPage("ConfirmReportPopUp").Wait(1).Press(Key.Escape).WaitForPage("Chat").Wait(1);

        Assert.True(game.Shows("Something rude") && game.CanClick("MessageInput"));
    }

    [Fact]
    public void A_message_sent_before_the_conversation_has_come_is_not_taken_for_an_older_one()
    {
        using var game = Playtest.InLobby();
        var sara = game.AddFriend();
        game.Click("ChatButton").Click("Chat Sara").Fill("MessageInput", "Hi").Click("Send").Wait(1);
        game.Restart().WaitForLobby().Click("ChatButton").Wires.Lose("GetFriendChat");

        game.Click("Chat Sara").Fill("MessageInput", "Hi").Click("Send").Wait(1).Press(Key.Escape).WaitForPage("UIManager");
        game.Wires.Lose("GetFriendChat", times: 0);
        game.Wait(5);

        Assert.Equal(["Hi", "Hi"], sara.ReadChat(game.PlayerId));
    }

    [Fact]
    public void A_count_above_99_is_stored_as_99_and_its_row_keeps_the_plus()
    {
        using var game = Playtest.InLobby();
        var (sara, _) = (game.AddFriend(), game.AddFriend("Omid"));
        game.Wait(1);
        var unread = Data.Instance.SChat.Chats.ChatNotifications.Find(entry => entry.Id == sara.Id)!;
        unread.Notifications = 150;

        game.Click("ChatButton").Click("Chat Omid").Wait(1);

        Assert.Equal((99, true), (unread.Notifications, game.TextOf("Chat Sara").Contains("+99")));
    }

    [Theory]
    [InlineData(29, 1)]
    [InlineData(30, 2)]
    public void Messages_share_a_view_only_when_less_than_30_seconds_apart(int seconds, int views)
    {
        using var game = Playtest.Empty();
        MessageData Line(int id, DateTime date) =>
            new() { MessageId = id, Content = "Hi", Date = date, Sender = new("sara", new()) };
        var start = Clock.Now.AddMinutes(-5);

        game.Show(new Conversation(_ => new())).Show(new() { Messages = [Line(1, start), Line(2, start.AddSeconds(seconds))] });

        Assert.Equal(views, Views().Count);
    }

    private static Playtest Say(Playtest game, string text) => game.Fill("MessageInput", text).Press(Key.Enter);
}
