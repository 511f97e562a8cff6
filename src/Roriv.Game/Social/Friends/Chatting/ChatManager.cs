using Roriv.Game.Lobby;
using Roriv.Game.Social.Actions;
using Roriv.Game.Social.Chat;

namespace Roriv.Game.Social.Friends.Chatting;

/// <summary>The page "Chat": a row for each friend, and the conversation with the one who is selected.</summary>
public sealed partial class ChatManager : Page
{
    public const string PageName = "Chat";

    private readonly RepeatedRequest chatRequest = new();

    /// <summary>Empty while no conversation is open.</summary>
    private string selectedId = "";

    private bool isFirstMessage;
    private float nextFetchAt;

    public ChatManager() => pageName = PageName;

    private static SocketIOController Socket => SocketIOController.Instance;
    private static FriendChat Chats => Data.Instance.SChat.Chats;

    public override void SetPageEvents()
    {
        ListenToUnreadCounts();
        this.Listen(Socket, socket => ref socket.GetFriendChatComplete, GetFriendChatComplete);
    }

    /// <param name="data">The id of the friend to select.</param>
    public override void ShowPage(object? data)
    {
        // The lobby stays beneath this page, and with it the bar that would lie over it.
        CurrenciesManager.Instance.Hide();
        CloseConversation();
        chatItemsScroll.Offset = 0;
        if (data is not string id || !PlayerActions.IsFriend(id))
            return;

        SelectItem(id);
        BringIntoSight(id);
    }

    public override void HidePage(object? data) => CloseConversation();

    public override void Back()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        PageManager.Instance.ShowPageByName(nameof(UIManager), flushStack: true);
    }

    public void SelectItem(string id)
    {
        if (id == selectedId)
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        if (selectedId == "")
            unLockAnimator.Play("UnLockChat");
        Select(id);
        conversation.ShowLoading();
        ReadConversation();
    }

    private static FriendModel? Friend(string id) => Data.Instance.SFriends.FriendsList.Friends.Find(friend => friend.Id == id);

    private static ChatMessage? StoredChat(string id) => Chats.ChatMessages.Find(chat => chat.Id == id);

    private static void SaveChatMessages(ChatMessage answer)
    {
        if (!PlayerActions.IsFriend(answer.Id))
            return;

        if (StoredChat(answer.Id) is null)
            Chats.ChatMessages.Add(new() { Id = answer.Id });
        StoredChat(answer.Id)!.Merge(answer);
    }

    private void CloseConversation()
    {
        if (!IsViewBuilt)
            return;

        Select("");
        unLockAnimator.Play("LockChat");
    }

    private void Select(string id)
    {
        (selectedId, isFirstMessage) = (id, true);
        chatRequest.Stop();
        conversation.ResetChatData();
        conversation.input.emojiPanel.Close();
        conversation.input.messageInput.Text = "";
        conversation.input.Node.Interactable = id != "";
        ShowFriends();
    }

    /// <summary>Only the answer clears the count: the player may leave before this request does.</summary>
    private void ReadConversation()
    {
        var (id, lastMessageId) = (selectedId, StoredChat(selectedId)?.LastMessageId ?? 0);
        chatRequest.Start(this, () => Socket.GetFriendChat(id, lastMessageId));
    }

    /// <summary>Every answer is merged, since a late one may have been taken for the answer to a later request.</summary>
    private void GetFriendChatComplete(ChatMessage chat)
    {
        SaveChatMessages(chat);

        // The server counts all of them as read now, also when the player has meanwhile left the conversation.
        MarkAsRead(chat.Id);
        if (chat.Id != selectedId)
            return;

        chatRequest.Stop();
        conversation.Show(StoredChat(chat.Id) ?? chat);
    }

    private void SendFriendMessageData(string text, MessageType type)
    {
        // The number is read when its turn comes: above it, the server takes an equal message for a repeat.
        var (id, lastMessageId) = (selectedId, default(int?));
        bool Send() => (lastMessageId ??= LastKnownMessage(id)) is { } last && Socket.SendFriendMessage(id, last, type, text);
        var change = new AccountChange(this, "SendFriendMessage", Send)
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            WhenBusy = WhenBusy.Queue,
            Failed = () => conversation.input.Settle(text, type, isSaid: false),
        };
        change.On(socket => ref socket.SendFriendMessageComplete, chat =>
        {
            SaveChatMessages(chat);
            if (chat.Id == id)
                change.Take(show: () => ShowSent(id, text, type));
        });
        change.Start();
    }

    /// <summary>None until the conversation has come, lest the server take a message for the repeat of an old one.</summary>
    private int? LastKnownMessage(string id)
    {
        if (StoredChat(id) is { } chat)
            return chat.LastMessageId;
        if (!PlayerActions.IsFriend(id))
            return 0;

        // The page's own fetch ends when the player leaves the conversation.
        if (Clock.Time >= nextFetchAt && Socket.GetFriendChat(id, 0))
            nextFetchAt = Clock.Time + Data.Instance.socketRequestInterval;
        return null;
    }

    private void ShowSent(string id, string text, MessageType type)
    {
        Unread(id)?.Date = Clock.Now;
        ShowFriends();
        if (id != selectedId)
            return;

        conversation.input.Settle(text, type, isSaid: true);
        conversation.RemoveMarker();
        if (StoredChat(id) is { } chat)
            conversation.Show(chat, linkable: !isFirstMessage);
        isFirstMessage = false;
    }
}
