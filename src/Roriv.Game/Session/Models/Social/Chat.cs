namespace Roriv.Game.Session.Models;

/// <summary>The conversations with friends, and their unread counts.</summary>
public sealed class FriendChat
{
    public List<ChatNotification> ChatNotifications = [];
    public List<ChatMessage> ChatMessages = [];
}

/// <summary>How many messages of one friend are unread.</summary>
public sealed class ChatNotification
{
    public string Id = "";
    public int Notifications;
    public DateTime Date;
}

/// <summary>A conversation. Only one with a friend has an id: the friend's.</summary>
public sealed class ChatMessage
{
    public string Id = "";
    public int Seen;
    public int LastMessageId;
    public List<MessageData> Messages = [];
}

/// <summary>A message. Its content is a text, the key of a predefined one, an emoji's id or an event's name.</summary>
public sealed class MessageData
{
    public int MessageId;
    public MessageActor? Sender;
    public MessageActor? Target;
    public DateTime Date;
    public MessageType Type;
    public string Content = "";
}

/// <summary>Who sent a message, or whom it is about. Only the clan chat sends the card along.</summary>
public sealed class MessageActor(string id, MetaDataModel? metadata)
{
    public string ID = id;
    public MetaDataModel? Metadata = metadata;

    public MessageActor() : this("", null) { }
}

/// <summary>What an event in the clan chat tells of.</summary>
public enum EventMessageType
{
    None = -1,
    Join,
    Left,
    Kick,
    Promote,
    Demote,
    Accepted,
    Rejected,
    JoinRequest,
}
