namespace Roriv.Game.Social.Chat;

/// <summary>What every chat asks of a message.</summary>
public static class ChatMessages
{
    extension(MessageData message)
    {
        public string SenderId => message.Sender?.ID ?? "";
        public bool IsMine => message.SenderId == Data.Instance.SPlayerProfile.player.id;

        /// <summary>It is typed or predefined, and so stands in a speech bubble.</summary>
        public bool IsWords => message.Type is MessageType.Text or MessageType.Predefined;

        /// <summary>What its speech bubble says.</summary>
        public string Words => message.Type switch
        {
            MessageType.Text => message.Content,
            MessageType.Predefined => PredefinedChatMessage.TextOf(message.Content),
            _ => "",
        };
    }

    /// <summary>Adds the messages of an answer that the stored conversation lacks, and gives them.</summary>
    public static List<MessageData> Merge(this ChatMessage stored, ChatMessage answer)
    {
        // By number, since the dates are only exact to the second.
        var news = answer.Messages.FindAll(message => message.MessageId > stored.LastMessageId);
        news.Sort((a, b) => a.MessageId.CompareTo(b.MessageId));
        stored.Messages.AddRange(news);
        (stored.Seen, stored.LastMessageId) = (answer.Seen, Math.Max(stored.LastMessageId, answer.LastMessageId));
        return news;
    }
}
