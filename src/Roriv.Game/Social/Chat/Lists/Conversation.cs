namespace Roriv.Game.Social.Chat.Lists;

/// <summary>A whole conversation that opens where the reader left off, as a friend's and the party's do.</summary>
/// <param name="cardOf">The card of a sender, by his id.</param>
public sealed class Conversation(Func<string, MetaDataModel?> cardOf, bool showTime = true) : MessageList
{
    private Node? unSeenMessage;

    /// <summary>Adds the messages that aren't shown yet.</summary>
    /// <param name="linkable">False makes each of them a view of its own.</param>
    public void Show(ChatMessage chat, bool linkable = true)
    {
        var news = chat.Messages.FindAll(message => message.MessageId > lastMessageIdCreated);
        foreach (var message in news)
        {
            var last = messageList.LastOrDefault()?.messageData;
            var isFirstUnseen = !firstInitialDone && message.MessageId > chat.Seen && last?.MessageId <= chat.Seen;
            if (isFirstUnseen)
                unSeenMessage ??= messagesContent.Add(Marker());
            Add(message, cardOf(message.SenderId), linkable && !isFirstUnseen && CanCombine(last, message), showTime);
        }

        if (!firstInitialDone && unSeenMessage is not null)
            messagesScroll.Offset = messagesScroll.OffsetOf(unSeenMessage);
        else if (news.Count > 0 && (unSeenMessage is null || IsNearTheEnd(news.Count)))
            ScrollToBottom();
        Reveal(chat);
    }

    public void RemoveMarker()
    {
        unSeenMessage?.Destroy();
        unSeenMessage = null;
    }

    public override void ResetChatData()
    {
        base.ResetChatData();
        unSeenMessage = null;
    }

    private static Node Marker()
    {
        static Node Line() => new Box(Palette.Pomegranate.Light, radius: 2).Tall(3).FillWidth();
        var words = Kit.Badge(Kit.Text(Strings.Entry("UI", "ChatNewMessages"), 24)).Padded(24, 0).Tall(46).WideBetween(0, 400);
        return Row(gap: 16, Line(), words, Line()).FillWidth().Named("UnSeenMessage");
    }

    /// <summary>Someone who is still catching up from the marker is left where he reads.</summary>
    private bool IsNearTheEnd(int added) => messagesScroll.MaxOffset - messagesScroll.Offset < 240 * added;
}
