using Roriv.Game.Social.Friends;
using Roriv.Game.Social.Friends.Chatting;
using Roriv.Game.Social.Leaderboards;

namespace Roriv.Game.Lobby.Buttons;

/// <summary>Opens the friends' page, on the invitations when only they have news.</summary>
public sealed class FriendsButtonUI : LobbyButton
{
    private static AddFriendsManager? FriendsPage =>
        PageManager.Existing?.GetPageByName(AddFriendsManager.PageName) as AddFriendsManager;

    /// <summary>It waits a moment, for the friends' page to take in the same answer.</summary>
    public void SetAddFriendsNotification() => CallLater(ShowBadge, 0.05f);

    public void OnAddFriendsButtonClick()
    {
        if (!MayOpen(Stores.SFriends))
            return;

        var hasOnlyInvites = FriendsPage is { } page && page.GetInviteNotificationCount() > 0
            && page.GetFriendNotificationCount() < 1;
        ConfirmAndOpen(AddFriendsManager.PageName, hasOnlyInvites ? "InviteFriends" : "Friends");
    }

    protected override Node Build() => Tile("FriendsButton", "friends", "LobbyFriends", OnAddFriendsButtonClick, onRight: true);

    private void ShowBadge()
    {
        if (FriendsPage is { } page)
            badge.ShowCount(page.GetFriendNotificationCount() + page.GetInviteNotificationCount());
    }
}

/// <summary>Opens the chat, and counts the unread messages.</summary>
public sealed class ChatButtonUI : LobbyButton
{
    private Animator chatButtonAnimator = null!;

    public void SetNotification()
    {
        var unread = Stores.SChat.Chats.ChatNotifications.Sum(chat => chat.Notifications);
        badge.ShowCount(unread);
        chatButtonAnimator.Play(unread > 0 ? "HasUnreadMessage" : "Idle");
    }

    public void OnChatButtonClick()
    {
        if (!MayOpen(Stores.SFriends))
            return;

        Confirm();
        Open(ChatManager.PageName, hidesLobby: false);
    }

    protected override Node Build()
    {
        var button = Tile("ChatButton", "chat", "LobbyChat", OnChatButtonClick, onRight: true);
        return button.With(chatButtonAnimator = Wiggler(IconOf(button), "HasUnreadMessage"));
    }
}

/// <summary>Opens the leaderboards.</summary>
public sealed class LeaderBoardButtonUI : LobbyButton
{
    public void OnLeaderBoardButtonClick()
    {
        if (MayOpen(Stores.STrophyRoad))
            ConfirmAndOpen(LeaderBoardManager.PageName, "TrophyLeaderBoard");
    }

    protected override Node Build() =>
        Tile("LeaderBoardButton", "leaderboard", "LobbyRanking", OnLeaderBoardButtonClick, onRight: true);
}

/// <summary>Fetches the weekly leaderboard ahead of its page. There is nothing of it to see or press.</summary>
public sealed class WeeklyLeagueButtonUI : Component
{
    private readonly RepeatedRequest request = new();

    protected override void OnCreated()
    {
        this.Listen(SocketIOController.Instance, socket => ref socket.GetWeeklyLeaderBoardComplete, OnAnswer);
        request.Start(this, () => SocketIOController.Instance.GetWeeklyLeaderBoard());
    }

    private void OnAnswer(WeeklyLeaderBoardDataModel board)
    {
        if (request.Stop())
            Data.Instance.SLeaderBoard.WeeklyLeaderBoard = board;
    }
}
