using Roriv.Game.Social.Chat.Views;

namespace Roriv.Game.Social.Chat.Lists;

/// <summary>The body of every chat: its messages before a town at dusk, over the line to write in. It fills its parent.</summary>
public abstract class MessageList : Component
{
    /// <summary>The views, oldest first.</summary>
    public readonly List<BaseMessageItem> messageList = [];

    public readonly ChatInput input = new();
    public readonly Label emptyText = Kit.Paragraph(Strings.Entry("UI", "ChatEmpty"), 34).Tinted(Palette.Lilac).Wide(640);

    /// <summary>Within so many seconds, one sender's messages share a view.</summary>
    public float linkMessageToLastMessageInterval = 30;

    protected readonly Node messagesContent = Column(gap: 14).Padded(26, 20).Faded(0);
    protected readonly Node loading = Kit.Spinner().Hidden();
    protected ChatData chatData = ChatData.Menu;
    protected int lastMessageIdCreated;

    private Node emptyIcon = null!;

    public ScrollView messagesScroll { get; private set; } = null!;

    /// <summary>The conversation has been shown since the last reset.</summary>
    public bool firstInitialDone { get; private set; }

    public virtual void ResetChatData()
    {
        messagesContent.DestroyChildren();
        messageList.Clear();
        (firstInitialDone, lastMessageIdCreated) = (false, 0);
    }

    /// <summary>Only the busy mark is seen until a conversation is shown.</summary>
    public void ShowLoading()
    {
        messagesContent.KillTweens();
        messagesContent.Alpha = 0;
        loading.SetActive(true);
        emptyIcon.SetActive(false);
    }

    public void ShowEmpty()
    {
        loading.SetActive(false);
        emptyIcon.SetActive(true);
    }

    protected override Node Build() => Column(gap: 0,
        Group(
            Kit.Skyline(200),
            emptyIcon = Column(gap: 20, Kit.Spotlit(Kit.Icon("chat", 160), 200), emptyText)
                .At(0, 50).Hidden().Named("NoMessages"),
            messagesScroll = Kit.Scroll(messagesContent),
            loading).Fill(),
        input,
        input.emojiPanel).Fill();

    protected override void OnDisabled() => input.emojiPanel.Close();

    /// <summary>Whether two messages that follow each other belong in one view.</summary>
    protected bool CanCombine(MessageData? earlier, MessageData? later) =>
        earlier is { IsWords: true } && later is { IsWords: true } && earlier.SenderId == later.SenderId
        && IsShortPause((later.Date - earlier.Date).TotalSeconds);

    protected virtual bool IsShortPause(double seconds) => seconds < linkMessageToLastMessageInterval;

    /// <summary>Shows a message below all others, or above them. One that has no view in this chat is skipped.</summary>
    protected void Add(MessageData message, MetaDataModel? sender, bool joins, bool showTime, bool onTop = false)
    {
        if (joins)
        {
            messageList[onTop ? 0 : ^1].AddMessageToLast(message, sender, onTop);
        }
        else if (chatData.GetMessageItem(message, message.IsMine) is { } view)
        {
            messagesContent.Add(view).Init(message, sender, showTime, setOnTop: false);
            messageList.Insert(onTop ? 0 : messageList.Count, view);
            if (onTop)
                view.Node.SiblingIndex = 0;
        }
    }

    /// <summary>Ends a build: the busy mark gives way to what was built.</summary>
    protected void Reveal(ChatMessage? chat)
    {
        (firstInitialDone, lastMessageIdCreated) = (true, chat?.LastMessageId ?? 0);
        loading.SetActive(false);
        emptyIcon.SetActive(chat is not { Messages.Count: > 0 });
        messagesContent.KillTweens();
        messagesContent.FadeTo(1, 0.5f);
    }

    protected void ScrollToBottom() => messagesScroll.NormalizedPosition = 0;
}
