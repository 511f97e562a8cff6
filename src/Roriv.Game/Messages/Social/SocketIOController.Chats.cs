/*
 * Sends and reads three kinds of chat: with a friend, in the party and after a game. The answers
 * bring messages keyed by id. The handlers in ListenToChats lead to ReadChat, which gathers the
 * messages and works out the new last id; its caller supplies the reader for a single message,
 * since friend chats have a form of their own. The unread counts bypass this path and make no
 * chat.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Roriv.Game.Messages;

public delegate void TeamChatAnswer(Dictionary<string, MetaDataModel> members, ChatMessage chat);

// The chats with a friend, in the party and on the result page. Each request names the last message that is held.
public sealed partial class SocketIOController
{
    public Action<ChatMessage>? GetFriendChatComplete;
    public Action<ChatMessage>? SendFriendMessageComplete;
    public Action<List<ChatNotification>>? GetFriendsChatNotificationsComplete;
    public TeamChatAnswer? SendTeamUpMessageComplete;
    public TeamChatAnswer? GetTeamUpMessagesComplete;
    public Action<ChatMessage>? SendGameResultMessagesComplete;
    public Action<ChatMessage>? GetGameResultMessagesComplete;

    public bool GetFriendChat(string friendId, int lastMessageId) =>
        Send("GetFriendChat", new() { ["FriendId"] = friendId, ["LastMessageId"] = lastMessageId });

    public bool GetFriendsChatNotifications(IEnumerable<string> friendsId) =>
        Send("GetFriendsChatNotifications", new() { ["FriendsId"] = friendsId.ToIdList() });

    // Between friends every message is encoded; in the other chats only a typed one.
    public bool SendFriendMessage(string friendId, int lastMessageId, MessageType messageType, string message) =>
        Send("SendFriendMessage", new()
        {
            ["FriendId"] = friendId,
            ["Type"] = (int)messageType,
            ["Message"] = TextFormats.EncodeStringToBase64(message),
            ["LastMessageId"] = lastMessageId,
        });

    public bool SendTeamUpMessage(int lastMessageId, MessageType messageType, string message) =>
        Send("SendTeamUpMessage", ChatLine(messageType, message, lastMessageId));

    public bool GetTeamUpMessages(int lastMessageId) => Send("GetTeamUpMessages", new() { ["LastMessageId"] = lastMessageId });

    public bool SendGameResultMessage(int lastMessageId, MessageType messageType, string message) =>
        Send("SendGameResultMessage", ChatLine(messageType, message, lastMessageId));

    public bool GetGameResultMessages(int lastMessageId) =>
        Send("GetGameResultMessages", new() { ["LastMessageId"] = lastMessageId });

    private void ListenToChats()
    {
        On("GetFriendChatComplete", () => GetFriendChatComplete, (done, json) =>
        {
            // Seen must be set after this call, because ReadChat fills it with the last message
            // id. Starting from 0 leaves LastMessageId at 0 when no messages came.
            var chat = ReadFriendChat(json, lastKnownId: 0);
            chat.Seen = json["Seen"].Int;
            done(chat);
        });
        // Here Seen stays equal to the last message id, which can't fall below the MessageId of
        // the answer.
        On("SendFriendMessageComplete", () => SendFriendMessageComplete,
            (done, json) => done(ReadFriendChat(json, json["MessageId"].Int)));
        On("GetFriendsChatNotificationsComplete", () => GetFriendsChatNotificationsComplete,
            (done, json) => done([.. json["Result"].Items.Select(ReadUnreadCount)]));
        On("SendTeamUpMessageComplete", () => SendTeamUpMessageComplete, DeliverTeamChat);
        On("GetTeamUpMessagesComplete", () => GetTeamUpMessagesComplete, DeliverTeamChat);
        // The message name has Message where the field has Messages.
        On("SendGameResultMessageComplete", () => SendGameResultMessagesComplete,
            (done, json) => done(ReadChat(json, json["MessageId"].Int, GetMessage)));
        // This fetch takes its starting id from LastMessageId, whereas the party's fetch above
        // uses MessageId, like the answers to sent messages.
        On("GetGameResultMessagesComplete", () => GetGameResultMessagesComplete,
            (done, json) => done(ReadChat(json, json["LastMessageId"].Int, GetMessage)));
    }

    /// <summary>
    /// The type goes to EncodeIfTyped as well as into the message, because GetMessage decides by it
    /// whether to decode. The two have to match.
    /// </summary>
    private static JsonObject ChatLine(MessageType type, string message, int lastMessageId) =>
        new() { ["Type"] = (int)type, ["Message"] = TextFormats.EncodeIfTyped(type, message), ["LastMessageId"] = lastMessageId };

    private static void DeliverTeamChat(TeamChatAnswer done, Json json) =>
        done(json["Members"].Members.ByKey(CommonFormats.GetPlayerMetaData), ReadChat(json, json["MessageId"].Int, GetMessage));

    private static ChatMessage ReadFriendChat(Json json, int lastKnownId)
    {
        // Friend messages hold their body in Text and are decoded whatever their type, matching
        // SendFriendMessage; GetMessage reads Content and decodes by type.
        var chat = ReadChat(json, lastKnownId, message => new MessageData
        {
            Sender = new(message["Sender"].Text, null),
            Type = ReadMessageType(message),
            Content = TextFormats.DecodeStringFromBase64(message["Text"].Text),
            Date = message["Date"].Ago(),
        });
        chat.Id = json["Id"].Text;
        return chat;
    }

    private static ChatMessage ReadChat(Json json, int lastKnownId, Func<Json, MessageData> readMessage)
    {
        // The known id is the lowest the result can have: with 5 known, messages 4 and 7 give 7,
        // and no messages give 5. Thanks to Max the entries needn't come in order of id.
        var chat = new ChatMessage { LastMessageId = lastKnownId };
        foreach (var entry in json["Messages"].Members)
        {
            var message = readMessage(entry);
            // The id is the entry's key, which the message readers here leave to this loop.
            message.MessageId = entry.IntKey;
            chat.Messages.Add(message);
            chat.LastMessageId = Math.Max(chat.LastMessageId, message.MessageId);
        }

        chat.Seen = chat.LastMessageId;
        return chat;
    }

    /// <summary>
    /// A message without a date takes the time the answer was received. The sender has an id but no
    /// metadata; for the party that comes in the separate members dictionary.
    /// </summary>
    private static MessageData GetMessage(Json json) => new()
    {
        Sender = new(json["Sender"].Text, null),
        Type = ReadMessageType(json),
        Content = TextFormats.DecodeIfTyped(ReadMessageType(json), json["Content"].Text),
        Date = json.Find("Date")?.Ago() ?? json.ReceivedAt,
    };

    /// <summary>
    /// A Type that isn't a JSON number counts as Text, and GetMessage then decodes the content on
    /// that basis too.
    /// </summary>
    private static MessageType ReadMessageType(Json message) =>
        message["Type"] is { Kind: JsonValueKind.Number } type ? (MessageType)type.Number : MessageType.Text;

    private static ChatNotification ReadUnreadCount(Json json) =>
        new() { Id = json["Id"].Text, Notifications = json["Notifications"].Int, Date = json["Date"].Ago() };
}
