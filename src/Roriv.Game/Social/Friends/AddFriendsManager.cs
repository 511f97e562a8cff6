namespace Roriv.Game.Social.Friends;

// Not built yet: the page, and which requests and invitations are news.
/// <summary>The page "AddFriends".</summary>
public sealed class AddFriendsManager : UnbuiltPage
{
    public int GetFriendNotificationCount() => 0;

    public int GetInviteNotificationCount() => 0;
}
