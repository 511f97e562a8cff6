/*
 * Makes friends from both ends: a second client sends the request, then the game's own socket
 * controller accepts it by that client's id.
 */
using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    /// <summary>Another person, whose invitation the player has accepted.</summary>
    public TestClient AddFriend(string name = "Sara", Action<Player>? arrange = null)
    {
        var friend = AddOtherPlayer(name, arrange);
        friend.AskToBeFriends(PlayerId);
        Game.Messages.SocketIOController.Instance.AcceptFriendRequest(friend.Id);
        // Returns only once the client itself lists the friend, so that callers such as
        // AddTeammate can invite him straight away.
        WaitUntil(() => Game.Session.Data.Instance.SChat.Chats.ChatNotifications.Exists(entry => entry.Id == friend.Id));
        return friend;
    }
}
