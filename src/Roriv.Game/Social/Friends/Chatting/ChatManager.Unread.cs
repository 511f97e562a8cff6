/*
 * Keeps the unread counts in step with the server. A new friends list first drops whoever is gone
 * and then asks for the counts, whose answer replaces the stored ones; between such answers, chat
 * signals add to them one by one. News for the open conversation also fetches its messages, and
 * that answer clears the count through MarkAsRead. The changes end in ShowUnreadCounts, which
 * updates the lobby's badge and the rows.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Social.Actions;

namespace Roriv.Game.Social.Friends.Chatting;

// The unread counts. The page keeps them while it is hidden too, since nothing else feeds the lobby's badge.
public sealed partial class ChatManager
{
    private readonly RepeatedRequest countsRequest = new();

    private static ChatNotification? Unread(string id) => Chats.ChatNotifications.Find(entry => entry.Id == id);

    private void ListenToUnreadCounts()
    {
        this.Listen(Socket, socket => ref socket.GetFriendsChatNotificationsComplete, OnUnreadCounts);
        this.Listen(Socket, socket => ref socket.GetSignalComplete, OnSignal);

        // A new friend is always followed by a new list.
        this.Listen(Socket, socket => ref socket.GetFriendsListComplete, (FriendsListAnswer)((_, _, _) => OnFriendsList()));
        this.Listen(Socket, socket => ref socket.DeleteFriendComplete,
            (FriendRemovalAnswer)((id, _) => Forget(other => other == id)));
    }

    private void OnFriendsList()
    {
        Forget(id => !PlayerActions.IsFriend(id));
        var ids = Data.Instance.SFriends.FriendsList.Friends.ConvertAll(friend => friend.Id);
        // Without friends there is nothing to ask, so an empty answer is handled on the spot,
        // which also stops a request still running for an earlier list.
        if (ids.Count > 0)
            countsRequest.Start(this, () => Socket.GetFriendsChatNotifications(ids));
        else
            OnUnreadCounts([]);
    }

    /// <summary>Each answer is newer than all that came before it, so a repeat's counts too.</summary>
    private void OnUnreadCounts(List<ChatNotification> counts)
    {
        countsRequest.Stop();
        // A friend may have been removed between the request and its answer.
        Chats.ChatNotifications = counts.FindAll(entry => PlayerActions.IsFriend(entry.Id));
        Data.Instance.SChat.receiveData = true;
        ShowUnreadCounts();
        if (Unread(selectedId) is { Notifications: > 0 })
            ReadConversation();
    }

    private void OnSignal(SignalModel signal)
    {
        switch (signal)
        {
            case FriendSignal { Type: SignalType.DeleteFriend } ended:
                Forget(id => id == ended.Id);
                break;
            case ChatSignal news:
                OnNewMessage(news.Id);
                break;
            case OnlineStatusSignal or TeammateChangedHeroSignal:
                ShowFriends();
                break;
        }
    }

    private void OnNewMessage(string id)
    {
        // The new date moves the row to the top, since ShowFriends sorts by it. An id without an
        // entry gets none here.
        if (Unread(id) is { } entry)
            (entry.Notifications, entry.Date) = (entry.Notifications + 1, Clock.Now);
        ShowUnreadCounts();
        if (id == selectedId)
            ReadConversation();
    }

    private void MarkAsRead(string id)
    {
        Unread(id)?.Notifications = 0;
        ShowUnreadCounts();
    }

    private void Forget(Predicate<string> isGone)
    {
        Chats.ChatMessages.RemoveAll(chat => isGone(chat.Id));
        Chats.ChatNotifications.RemoveAll(entry => isGone(entry.Id));
        // With no conversation open there is nothing to close, though a predicate such as "not a
        // friend" could hold for the empty id as well.
        if (selectedId != "" && isGone(selectedId))
            CloseConversation();
        ShowUnreadCounts();
    }

    private void ShowUnreadCounts()
    {
        // Without a UI manager only the badge is skipped; the rows are still updated.
        Utility.Instance.GetUIManager()?.chatButtonUI.SetNotification();
        ShowFriends();
    }
}
