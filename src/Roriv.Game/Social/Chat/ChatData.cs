using Roriv.Game.Social.Chat.Views;

namespace Roriv.Game.Social.Chat;

/// <summary>Which view shows which message. The chats differ only in the events that they know.</summary>
public sealed class ChatData(params IEnumerable<EventMessageData> events)
{
    public readonly List<EventMessageData> evenetMessages = [.. events];

    /// <summary>For the chats with a friend and in the party.</summary>
    public static ChatData Menu { get; } = new(
        new(EventMessageType.Join, () => new TeamChatEventMessage()),
        new(EventMessageType.Left, () => new TeamChatEventMessage()),
        new(EventMessageType.Kick, () => new TeamChatEventMessage()));

    public static ChatData Clan { get; } = new(Enum.GetValues<EventMessageType>()
        .Where(kind => kind != EventMessageType.None)
        .Select(kind => new EventMessageData(kind, () => new ClanEventMessage())));

    /// <summary>The party's chat numbers its events, and the clan's names them.</summary>
    public static EventMessageType KindOf(string eventstring) => eventstring switch
    {
        "0" or "join" => EventMessageType.Join,
        "1" or "left" => EventMessageType.Left,
        "2" or "kick" => EventMessageType.Kick,
        "accept" => EventMessageType.Accepted,
        "reject" => EventMessageType.Rejected,
        "promote" => EventMessageType.Promote,
        "demote" => EventMessageType.Demote,
        "joinRequest" => EventMessageType.JoinRequest,
        _ => EventMessageType.None,
    };

    /// <summary>A new, empty view for the message; none for an event that this chat doesn't know.</summary>
    public BaseMessageItem? GetMessageItem(MessageData message, bool isPlayer) => message.Type switch
    {
        MessageType.Text or MessageType.Predefined => isPlayer ? new MyMessageItem() : new FriendMessageItem(),
        MessageType.Event => GetEventMessageItem(message.Content),
        _ => isPlayer ? new MyEmojiMessageItem() : new FriendEmojiMessageItem(),
    };

    public BaseMessageItem? GetEventMessageItem(string eventstring) =>
        evenetMessages.Find(entry => entry.eventType == KindOf(eventstring))?.messageItem();
}

/// <summary>Makes the view of one kind of event.</summary>
public sealed record EventMessageData(EventMessageType eventType, Func<BaseMessageItem> messageItem);
