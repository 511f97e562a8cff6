namespace Roriv.Game.Social.Chat.Lists;

/// <summary>
/// A long conversation, of which only the end is built until the reader scrolls up. Its messages carry their senders' cards.
/// It sends nothing itself: the owner hears what the reader writes, and shows the conversation again when it has changed.
/// </summary>
public sealed class ChatModule : MessageList
{
    private const int loadBatch = 10;
    private const float OlderFrom = 0.75f;
    private const float FollowsWithin = 0.05f;

    /// <summary>The id of each message that is added at the bottom.</summary>
    public Action<int>? OnDisplayMessage;

    private ChatMessage? _currentChat;
    private ScrollRectDragTracker scrollDragTracker = null!;
    private int oldestIdCreated = int.MaxValue;
    private bool loadingOlderMessageDone = true;

    public event Action<string, MessageType>? OnClickSendMessage
    {
        add => input.Sent += value;
        remove => input.Sent -= value;
    }

    /// <summary>All of them have the id 0, so they are told apart by their senders.</summary>
    public static bool IsJoinRequestMessage(MessageData message) =>
        message is { Type: MessageType.Event, Content: "joinRequest" };

    public void Initialize(ChatData chatData)
    {
        this.chatData = chatData;
        ShowLoading();
    }

    public void ShowMessages(ChatMessage? currentChat)
    {
        _currentChat = currentChat;
        if (currentChat is null)
        {
            ShowEmpty();
            return;
        }

        var isFirst = !firstInitialDone;
        var follows = isFirst || messagesScroll.MaxOffset == 0 || messagesScroll.NormalizedPosition <= FollowsWithin;
        var news = (isFirst ? currentChat.Messages.TakeLast(loadBatch) : currentChat.Messages)
            .Where(message => IsJoinRequestMessage(message) ? !ShowsRequest(message) : message.MessageId > lastMessageIdCreated)
            .ToList();
        foreach (var message in news)
        {
            Build(message, CanCombine(messageList.LastOrDefault()?.Messages[^1], message), onTop: false);
            if (message.MessageId > 0)
                OnDisplayMessage?.Invoke(message.MessageId);
        }

        currentChat.Seen = currentChat.LastMessageId;
        if (follows || news is [.., { IsMine: true }])
            ScrollToBottom();
        Reveal(currentChat);

        // A list that doesn't fill its window can't be scrolled up for more.
        while (Node.ActiveInTree && messagesScroll.MaxOffset == 0 && LoadOlderMessages())
            ScrollToBottom();
    }

    /// <summary>
    /// Builds the next older batch, and leaves what is on screen where it is. False when that added nothing, also because none of the
    /// batch has a view.
    /// </summary>
    public bool LoadOlderMessages()
    {
        var older = _currentChat?.Messages
            .Where(message => IsJoinRequestMessage(message) ? !ShowsRequest(message) : message.MessageId < oldestIdCreated)
            .TakeLast(loadBatch).Reverse().ToList() ?? [];
        if (older.Count == 0)
            return false;

        loadingOlderMessageDone = false;
        var (views, oldest) = (messageList.Count, oldestIdCreated);
        var before = messagesScroll.MaxOffset;
        foreach (var message in older)
            Build(message, CanCombine(message, messageList.FirstOrDefault()?.Messages[0]), onTop: true);
        scrollDragTracker.ShiftContent(0, messagesScroll.MaxOffset - before);
        loadingOlderMessageDone = true;
        return (messageList.Count, oldestIdCreated) != (views, oldest);
    }

    public override void ResetChatData()
    {
        base.ResetChatData();
        oldestIdCreated = int.MaxValue;
    }

    protected override Node Build()
    {
        var view = base.Build();
        scrollDragTracker = messagesScroll.Node.Attach(new ScrollRectDragTracker());
        messagesScroll.Changed += OnScroll;
        return view;
    }

    protected override void OnEnabled() => ScrollToBottom();

    protected override bool IsShortPause(double seconds) => seconds <= linkMessageToLastMessageInterval;

    private void OnScroll(float position)
    {
        if (firstInitialDone && loadingOlderMessageDone && position >= OlderFrom)
            LoadOlderMessages();
    }

    private bool ShowsRequest(MessageData request) => messageList.Exists(view =>
        view.messageData is { } shown && IsJoinRequestMessage(shown) && shown.SenderId == request.SenderId);

    private void Build(MessageData message, bool joins, bool onTop)
    {
        Add(message, message.Sender?.Metadata, joins, showTime: false, onTop);
        if (!IsJoinRequestMessage(message))
            oldestIdCreated = Math.Min(oldestIdCreated, message.MessageId);
    }
}
