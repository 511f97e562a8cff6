/*
 * Offers the stops for friends, chats and the bubble of actions, each built by a function from
 * Setup to Playtest. Stops that need friends start from Veteran, and the empty ones from the setup
 * as given. Some screens are reached by clicking through the lobby, while the clan and party
 * events are put into a message list that Framed shows on its own. The result stops show a made-up
 * battle result, and Bubbles then pushes messages to it over the wires. Several helpers write to
 * the shared Data.Instance, which must be filled before the lists that read it are shown.
 */
using Roriv.Game.Social.Actions;
using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Lists;
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The friends' page, the chats and the bubble of actions.</summary>
internal sealed class FriendStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("friends-list", Friends),
        new("friends-list-empty", NoFriends),
        new("friends-list-end", FriendsEnd),
        new("friends-bubble", setup => PressFirstCard(Friends(setup))),
        new("friends-bubble-clan", EveryOtherAction),
        new("friends-remove", setup => PressFirstCard(Friends(setup)).Click("BoxPopUp/Delete")),
        new("friends-search", Search),
        new("friends-requests", setup => Search(setup).Click("Invite").WaitForPage("AddFriends").Click("FriendsRequest").Wait(2)),
        new("friends-requests-empty", setup => NoFriends(setup).Click("FriendsRequest").Click("ReceiveRequests")),
        new("friends-invitations", setup => Friends(setup).Click("InviteFriends")),
        new("friends-invitations-empty", setup => NoFriends(setup).Click("InviteFriends")),
        new("friends-chat", Chat),
        new("friends-chat-closed", setup => Veteran(setup).Click("ChatButton")),
        new("friends-chat-empty", setup => Playtest.InLobby(setup).Click("ChatButton")),
        new("friends-chat-emojis", setup => Veteran(setup).Open("Chat", "AI#12").Click("Emojis")),
        new("friends-chat-events", Events),
        new("friends-chat-party-events", PartyEvents),
        new("friends-result-panel", setup => Result(setup).Click("Chat")),
        new("friends-result-bubbles", setup => Bubbles(Result(setup), i => (1 + i % 2, i + 1))),
        new("friends-result-bubbles-teams", setup => Bubbles(Result(setup, GameMode.Fuse, place: 1), i => (1, i + 3))),
    ];

    private static Playtest Veteran(Setup setup) => Playtest.InLobby(setup with { StartAs = StartAs.Veteran });

    private static Playtest Friends(Setup setup) => Veteran(setup).Click("FriendsButton").WaitForPage("AddFriends").Wait(0.5f);

    private static Playtest FriendsEnd(Setup setup) => Friends(setup).Wheel("Presence", -30).Wait(1);

    /// <summary>
    /// The setup keeps its own StartAs here, unlike in Friends, and that is what leaves the lists
    /// empty.
    /// </summary>
    private static Playtest NoFriends(Setup setup) => Playtest.InLobby(setup).Click("FriendsButton");

    private static Playtest PressFirstCard(Playtest game) => game.Click("Presence");

    private static Playtest Search(Setup setup) => Friends(setup).Fill("SearchInput", "bot0007").Click("Search");

    private static Playtest EveryOtherAction(Setup setup)
    {
        var game = Veteran(setup);
        // Keeps the action with value 0 and those whose value is above Profile, and leaves out the
        // values from 1 up to Profile itself. An action added to the enum after Profile therefore
        // turns up in this stop by itself.
        var actions =
            PlayerActions.Of(Enum.GetValues<BoxPopUpItemTypes>().Where(type => type is 0 or > BoxPopUpItemTypes.Profile));
        BoxPopUpManager.Instance.ShowBoxPopUp(new ClanReportData(), game.Find("BattleButton"), actions, new());
        return game;
    }

    /// <summary>
    /// Plays a conversation in two visits, so that one picture holds read messages, a sent reply,
    /// later messages and an unsent draft. The chat is left before the last two messages are
    /// written, so they arrive while it is closed. The final Fill has no Send after it, which keeps
    /// the text in the input.
    /// </summary>
    private static Playtest Chat(Setup setup)
    {
        var game = Veteran(setup);
        var golnar = game.AddFriend("Golnar", player => (player.Trophies, player.SelectedHero) = (1420, 2));
        golnar.Write(game.PlayerId, "That last Hunt was so close!");
        // A Persian sentence that begins with a Latin word shows how the bubble handles mixed
        // writing directions.
        golnar.Write(game.PlayerId, "Hunt را همیشه توی بوته‌ها قایم می‌شوی");
        game.Click("ChatButton").Click("Chat Golnar").Wait(0.5f)
            .Fill("MessageInput", "It’s called a plan.").Click("Send").Wait(0.5f);
        game.Press(Key.Escape).WaitForPage("UIManager");
        golnar.Write(game.PlayerId, "Fine, you win. Team up with Kaveh and me? We are starting as soon as he is back.");
        golnar.Write(game.PlayerId, "2", MessageType.Emoji);
        return game.Click("ChatButton").Click("Chat Golnar").Wait(0.5f).Fill("MessageInput", "Sure, on my way!");
    }

    private static Playtest Events(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        // The player is a member with role 4, and the role list gives that role the right to
        // accept join requests. Both must be set before the messages are shown, because the join
        // request among them depends on who is looking.
        Data.Instance.SClan.clan =
            new() { ID = "ours", Members = [new() { Id = game.PlayerId, RoleID = 4 }, new() { Id = "Deniz", RoleID = 2 }] };
        Data.Instance.ClanConfigs.Roles = [new() { RoleId = 4, AcceptJoinRequest = true }];
        var list = Framed(game, new ChatModule());
        list.Initialize(ChatData.Clan);
        list.ShowMessages(EventsOf("join", "accept", "promote", "kick", "left", "joinRequest"));
        return game;
    }

    private static Playtest PartyEvents(Setup setup)
    {
        var game = Playtest.InLobby(setup);
        // EventsOf alternates two names, so these four messages have only two senders. The loop
        // below enters each sender as a party member under the SenderId, writing the same two keys
        // twice.
        var chat = EventsOf("0", "0", "1", "2");
        foreach (var message in chat.Messages)
            Data.Instance.STeamUp.STeamUpChat.Members[message.SenderId] = message.Sender!.Metadata!;
        Framed(game, new Conversation(_ => null)).Show(chat);
        return game;
    }

    /// <summary>
    /// Puts the list on the screen and hands it back with its own type, so that callers can go on
    /// to methods that MessageList itself may not have. Both callers fill the list only after it
    /// has been shown.
    /// </summary>
    private static T Framed<T>(Playtest game, T list) where T : MessageList
    {
        game.Show(Elements.Group(Kit.Backdrop(), Elements.Group(list).With(Kit.PanelGround()).Fill(320, 60).Clipped(28)).Fill());
        return list;
    }

    /// <summary>
    /// Makes one event message for each word, in order. Ids count from 1 and the dates rise by a
    /// minute from nine minutes ago, so six words run from nine to four minutes before now. The
    /// sender's name changes with each message, between a Latin and a Persian one.
    /// </summary>
    private static ChatMessage EventsOf(params string[] words) => new()
    {
        Messages =
        [
            .. words.Select((word, i) => new MessageData
            {
                MessageId = i + 1, Type = MessageType.Event, Content = word, Date = Clock.Now.AddMinutes(i - 9),
                Sender = Actor(i % 2 == 0 ? "Mina" : "کاوه"), Target = Actor("Deniz"),
            }),
        ],
    };

    private static MessageActor Actor(string name) => new(name, new() { Name = name });

    private static Playtest Result(Setup setup, GameMode mode = GameMode.Hunt, byte place = 5) =>
        new MadeUpResult(mode, place).ShowIn(Playtest.InLobby(setup)).Wait(2);

    /// <summary>
    /// Pushes five messages, from player-1 to player-5, with the type and content that said gives
    /// for each number. With i =&gt; (1 + i % 2, i + 1), player 1 says type 2 with content 2, and
    /// player 2 says type 1 with content 3. The result page must already be open, which Result sees
    /// to.
    /// </summary>
    private static Playtest Bubbles(Playtest game, Func<int, (int Type, int Content)> said)
    {
        var lines = Enumerable.Range(1, 5).Select(i => $$"""
            "{{i}}": { "Sender": "player-{{i}}", "Type": {{said(i).Type}}, "Content": "{{said(i).Content}}" }
            """);
        // LastMessageId is the highest id made above, so it has to change along with the range. In
        // these strings a single brace is plain JSON and only a doubled one inserts a value.
        game.Wires.Push("GetGameResultMessagesComplete",
            $$"""{ "LastMessageId": 5, "Messages": { {{string.Join(',', lines)}} } }""");
        return game;
    }
}
