/*
 * Ties the shared RequestToggle to the stored flag, the socket's call and its answer event.
 * FriendsTab calls Init on it whenever it rebuilds its rows.
 */
namespace Roriv.Game.Social.Friends.Tabs;

/// <summary>Whether others may ask the player to be their friend.</summary>
public sealed class FriendRequestToggle() : RequestToggle("SetReceiveFriendRequest", Strings.Entry("UI", "ReceiveFriendRequests"))
{
    /// <summary>
    /// Returned by reference, so the stored flag itself can be written through it.
    /// </summary>
    protected override ref bool Stored => ref Data.Instance.SFriends.FriendsList.ActiveReceiveRequest;

    protected override bool Send(bool wanted) => SocketIOController.Instance.SetReceiveFriendRequest(wanted);

    protected override ref Action<bool>? AnswerOf(SocketIOController socket) => ref socket.SetReceiveFriendRequestComplete;
}
