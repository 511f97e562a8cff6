using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Friends;

public sealed class FriendChatTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient arash, sara;

    public FriendChatTests()
    {
        (arash, sara) = (server.NewPlayer(), server.NewPlayer());
        arash.Befriend(sara);
    }

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData(MessageType.Text, "x", 200, true)]
    [InlineData(MessageType.Text, "x", 201, false)]
    [InlineData(MessageType.Text, " ", 3, false)]
    [InlineData(MessageType.Text, "a\nb", 1, false)]
    [InlineData(MessageType.Emoji, "4", 1, true)]
    [InlineData(MessageType.Emoji, "9", 1, false)]
    [InlineData(MessageType.Predefined, "8", 1, true)]
    [InlineData(MessageType.Predefined, "9", 1, false)]
    [InlineData(MessageType.Event, "kick", 1, false)]
    public void A_bad_line_is_answered_without_being_added(MessageType type, string part, int times, bool isAdded)
    {
        var answer = arash.Write(sara.Id, string.Concat(Enumerable.Repeat(part, times)), type);
        Assert.Equal(isAdded ? 1 : 0, (int)answer["MessageId"]!);
    }

    [Fact]
    public void A_line_is_a_repeat_until_its_sender_has_seen_it_and_the_last_hundred_are_kept()
    {
        foreach (int lastMessageId in new[] { 0, 0, 1, 1 })
            arash.Write(sara.Id, "سلام", lastMessageId: lastMessageId);
        Assert.Equal(["سلام", "سلام"], sara.ReadChat(arash.Id));
        Assert.DoesNotContain(arash.TakeSignals(), signal => signal.Type == SignalType.NewFriendMessage);

        for (int i = 1; i <= 100; i++)
            arash.Write(sara.Id, $"{i}");
        Assert.Equal(Enumerable.Range(1, 100).Select(i => $"{i}"), sara.ReadChat(arash.Id));
    }

    [Fact]
    public void Counted_messages_leave_the_poll_and_only_a_read_marks_them_seen()
    {
        sara.TakeSignals();
        arash.Write(sara.Id, "One");
        sara.Write(arash.Id, "Crossed");
        Assert.Equal(1, sara.UnreadCounts()[arash.Id]);

        server.Pass(6);
        Assert.Empty(sara.Send("CheckSignal")![1]!["Signals"]!.AsArray());

        int Seen() => (int)sara.Ask("GetFriendChat", new { FriendId = arash.Id, LastMessageId = 0 })["Seen"]!;
        Assert.Equal((0, 2, 0), (Seen(), Seen(), sara.UnreadCounts()[arash.Id]));
    }
}
