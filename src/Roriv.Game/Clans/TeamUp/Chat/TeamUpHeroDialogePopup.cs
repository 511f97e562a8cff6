using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Views;

namespace Roriv.Game.Clans.TeamUp.Chat;

/// <summary>The speech bubble over a hero in the lobby, with what that member of the party last wrote.</summary>
public sealed class TeamUpHeroDialogePopup : Component
{
    private const int maxCharacterToDisplay = 40;
    private const float ReplayPause = 1.5f;

    private static readonly Vector2 textBoxSize = new(260, 84), emojiBoxSize = new(104, 104);

    private readonly Label content = DialogBox.Words("", 28).Verbatim().Named("Words");
    private readonly Node emojiRoot = Group();
    private DialogBox dialogBox = null!;
    private TeamUpChatManager? chat;
    private int lastDisplayedMessageId;
    private readonly CoroutineController replay = new();

    public bool isPlayer { get; init; }
    public string playerId { get => isPlayer ? Teammates.MyId : field; private set; } = "";

    public void SetPlayerData(string playerId)
    {
        if (playerId != this.playerId)
            dialogBox.Hide();
        this.playerId = playerId;
    }

    protected override Node Build() =>
        Group(dialogBox = new DialogBox(Group(content.Fill(), emojiRoot).Fill()) { side = SideType.Down }).Named("Bubble");

    protected override void OnEnabled()
    {
        if ((chat = TeamUpChatManager.Existing) is null)
            return;

        SetLastMessageId();
        chat.OnGetNewTeamMessage += ShowMessage;
        chat.SendTeamUpMessageComplete += OnSendTeamUpMessageComplete;
        chat.GetTeamUpMessagesComplete += OnGetTeamUpMessageComplete;
        chat.OnInitializeMessages += SetLastMessageId;
    }

    protected override void OnDisabled()
    {
        replay.Stop();
        chat?.OnGetNewTeamMessage -= ShowMessage;
        chat?.SendTeamUpMessageComplete -= OnSendTeamUpMessageComplete;
        chat?.GetTeamUpMessagesComplete -= OnGetTeamUpMessageComplete;
        chat?.OnInitializeMessages -= SetLastMessageId;
    }

    /// <summary>Never between the two halves of one character.</summary>
    private static string Shorten(string text) => text.Length <= maxCharacterToDisplay
        ? text
        : text[..(maxCharacterToDisplay - (char.IsLowSurrogate(text[maxCharacterToDisplay]) ? 1 : 0))] + "...";

    private void SetLastMessageId() => lastDisplayedMessageId = TeamUpChatManager.Conversation.LastMessageId;

    private void ShowMessage(NewTeamUpMessage news)
    {
        SetLastMessageId();
        if (news.Message.SenderId == playerId)
            SetDialog(news.Message);
    }

    private void OnSendTeamUpMessageComplete(Dictionary<string, MetaDataModel> members, ChatMessage answer)
    {
        if (!isPlayer || chat?.LastSentMessageData is not { } sent)
            return;

        SetLastMessageId();
        SetDialog(sent);
    }

    private void OnGetTeamUpMessageComplete(Dictionary<string, MetaDataModel> members, ChatMessage answer)
    {
        replay.Ref(this).Restart(Replay(answer.Messages.OrderBy(message => message.MessageId)));
    }

    private IEnumerator<Wait> Replay(IEnumerable<MessageData> messages)
    {
        foreach (var message in messages)
        {
            if (message.Type == MessageType.Event || message.SenderId != playerId || message.MessageId <= lastDisplayedMessageId)
                continue;

            lastDisplayedMessageId = message.MessageId;
            SetDialog(message);
            yield return Wait.Seconds(ReplayPause);
        }
    }

    private void SetDialog(MessageData message)
    {
        emojiRoot.DestroyChildren();
        content.SetActive(message.IsWords);
        content.Text = message.Type == MessageType.Text ? Shorten(message.Content) : message.Words;
        if (message.Type == MessageType.Emoji)
            emojiRoot.Add(new MovingEmoji(message.Content, emojiBoxSize.X));
        dialogBox.SetSize(message.IsWords ? textBoxSize : emojiBoxSize);
        dialogBox.Play();
    }
}
