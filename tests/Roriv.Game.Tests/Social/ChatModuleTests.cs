using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Lists;
using static Roriv.Game.Tests.Social.FriendChatTests;

namespace Roriv.Game.Tests.Social;

public sealed class ChatModuleTests : IDisposable
{
    private readonly Playtest game = Playtest.Empty();
    private readonly ChatMessage chat = new();
    private readonly ChatModule list;

    public ChatModuleTests()
    {
        list = game.Show(new ChatModule());
        list.Initialize(ChatData.Clan);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Older_batches_come_once_each_and_leave_the_reader_where_he_is()
    {
        for (var i = 1; i <= 25; i++)
            Add($"player-{i}", $"{i}", i == 18 ? MessageType.Event : MessageType.Text);
        list.ShowMessages(chat);
        Assert.Equal(("16", 9), (Views()[0], Views().Count));

        var oldest = list.messageList[0].Node;
        var before = oldest.WorldPosition;
        Assert.True(list.LoadOlderMessages());
        game.Frames(2);
        Assert.Equal(before.Y, oldest.WorldPosition.Y, tolerance: 0.01f);

        for (var i = 0; i < 4; i++)
            game.Wheel("ScrollView", 30).Wait(1);
        Assert.Equal(Enumerable.Range(1, 25).Where(i => i != 18).Select(i => $"{i}"), Views());

        // Someone else's news doesn't pull him away from what he reads.
        Add("player-1", "News");
        list.ShowMessages(chat);
        Assert.Equal(("News", 0), (Views()[^1], list.messagesScroll.Offset));
    }

    [Fact]
    public void Lines_join_within_half_a_minute_and_every_request_to_join_has_one_view()
    {
        Add("sara", "One");
        Add("sara", "Two", after: 10);
        Add("sara", "Three", after: 40);
        Add("sara", "1", MessageType.Emoji);
        Add("sara", "Four");
        foreach (var sender in new[] { "omid", "reza" })
            chat.Messages.Add(new() { Type = MessageType.Event, Content = "joinRequest", Sender = Actor(sender) });

        list.ShowMessages(chat);
        list.ShowMessages(chat);
        Assert.Equal(["One+Two", "Three", "1", "Four", "joinRequest", "joinRequest"], Views());
        Assert.True(game.Wait(1).Shows("reza asks to join the clan"));
        Assert.False(game.IsVisible("Accept"));
    }

    [Theory]
    [InlineData(false, false, "One Two and")]
    [InlineData(false, true, "One and")]
    [InlineData(true, false, "Two and")]
    public void Refused_lines_stay_in_their_order_before_what_is_being_typed(bool isFirstSaid, bool isSecondSaid, string left)
    {
        game.Click("MessageInput").Type("One").Press(Key.Enter).Type(" Two").Press(Key.Enter).Type(" and");

        list.input.Settle("One", MessageType.Text, isFirstSaid);
        list.input.Settle("Two", MessageType.Text, isSecondSaid);

        Assert.Equal(left, list.input.Text);
    }

    private static MessageActor Actor(string name) => new(name, new() { Name = name });

    private void Add(string sender, string content, MessageType type = MessageType.Text, int after = 1) => chat.Messages.Add(new()
    {
        MessageId = ++chat.LastMessageId,
        Sender = Actor(sender),
        Type = type,
        Content = content,
        Date = (chat.Messages.LastOrDefault()?.Date ?? Clock.Now).AddSeconds(after),
    });
}
