using System.Text.Json.Nodes;

namespace Roriv.Playtesting;

public sealed partial class TestClient
{
    public JsonNode InviteToParty(string friendId) => Ask("SendTeamupInviteToPlayer", new { FriendId = friendId });

    public JsonNode AskToJoinParty(string friendId) => Ask("SendTeamupJoinRequestToPlayer", new { FriendId = friendId });

    public JsonNode AnswerInvitation(bool accept = true, bool deny = false) =>
        Ask("AcceptRejectTeamupInvite", new { Accept = accept, DenyReceiveFromInviter = deny });

    public JsonNode SetReady(bool isReady = true) => Ask("SetTeamupReady", new { IsReady = isReady });

    public void SearchWithParty() => Search(_ => Ask("FindTeamMatch"));

    /// <summary>Without <paramref name="lastMessageId"/> it is never taken for a repeat.</summary>
    public JsonNode WriteToParty(string text, MessageType type = MessageType.Text, int lastMessageId = int.MaxValue) =>
        Ask("SendTeamUpMessage", new
        {
            Type = (int)type,
            Message = type == MessageType.Text ? Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(text)) : text,
            LastMessageId = lastMessageId,
        });
}
