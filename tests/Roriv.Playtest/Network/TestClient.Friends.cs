using System.Text;
using System.Text.Json.Nodes;

namespace Roriv.Playtesting;

public sealed partial class TestClient
{
    public JsonNode AskToBeFriends(string playerId) => Ask("SendFriendRequest", new { PlayerId = playerId });

    /// <summary>The two are friends afterwards.</summary>
    public void Befriend(TestClient other)
    {
        AskToBeFriends(other.Id);
        other.Ask("AcceptFriendRequest", new { PlayerId = Id });
    }

    /// <param name="list">"Friends", "Requests" or "Invites".</param>
    public List<string> Listed(string list) => [.. Ask("GetFriendsList")[list]!.AsArray().Select(entry => (string)entry!["Id"]!)];

    /// <summary>Without <paramref name="lastMessageId"/> it is never taken for a repeat.</summary>
    public JsonNode Write(string friendId, string text, MessageType type = MessageType.Text, int lastMessageId = int.MaxValue) =>
        Ask("SendFriendMessage", new
        {
            FriendId = friendId,
            Type = (int)type,
            Message = Convert.ToBase64String(Encoding.UTF8.GetBytes(text)),
            LastMessageId = lastMessageId,
        });

    /// <summary>Reads the whole conversation, which marks it as seen.</summary>
    public List<string> ReadChat(string friendId) =>
    [
        .. Ask("GetFriendChat", new { FriendId = friendId, LastMessageId = 0 })["Messages"]!.AsObject()
            .Select(line => Encoding.UTF8.GetString(Convert.FromBase64String((string)line.Value!["Text"]!))),
    ];

    public Dictionary<string, int> UnreadCounts() => Ask("GetFriendsChatNotifications")["Result"]!.AsArray()
        .ToDictionary(entry => (string)entry!["Id"]!, entry => (int)entry!["Notifications"]!);
}
