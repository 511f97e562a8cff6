namespace Roriv.Game.Social.Chat;

/// <summary>
/// The foot of a chat: the emoji button, the field and the send button. A text stays in the field until its owner has had
/// an answer, and tells that to <see cref="Settle"/>.
/// </summary>
public sealed class ChatInput : Component
{
    public const float Height = 116;

    public readonly InputField messageInput =
        Kit.InputField(Strings.Entry("UI", "ChatPlaceholder"), ChatLimits.CharacterLimit, height: 76);

    /// <summary>The owner lays it over the whole chat.</summary>
    public readonly ChatEmojiPanel emojiPanel = new();

    /// <summary>The sent texts with which the field still begins, each with the blanks before it.</summary>
    private readonly List<string> underWay = [];

    /// <summary>How many of them were refused. They stay in their places until the others are answered.</summary>
    private int refusals;

    /// <summary>A text that isn't empty, or an emoji's id.</summary>
    public event Action<string, MessageType>? Sent;

    /// <summary>What the field holds, as it would be sent.</summary>
    public string Text => messageInput.Text.Trim();

    private string Head => string.Concat(underWay).TrimStart();

    public void SendMessage()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var added = Text[Head.Length..];
        if (Text == "")
            messageInput.Text = "";
        if (added == "")
            return;
        underWay.Add(added);
        Sent?.Invoke(added.TrimStart(), MessageType.Text);
    }

    /// <summary>Takes a text that was said out of the field. What was typed on meanwhile stays, as does a refused text.</summary>
    public void Settle(string content, MessageType type, bool isSaid)
    {
        var place = type == MessageType.Text ? underWay.FindIndex(text => text.TrimStart() == content) : -1;
        if (place < 0)
            return;

        if (isSaid)
        {
            var typedOn = messageInput.Text.TrimStart()[Head.Length..];
            underWay.RemoveAt(place);
            messageInput.Text = (Head + typedOn).TrimStart();
        }
        else
        {
            refusals++;
        }

        if (underWay.Count == refusals)
            ForgetSent();
    }

    public void SendEmoji(int id)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Sent?.Invoke($"{id}", MessageType.Emoji);
    }

    protected override Node Build()
    {
        emojiPanel.onClickEmojiCallback += SendEmoji;
        messageInput.Submitted += _ => SendAndGoOnTyping();
        messageInput.Changed += text =>
        {
            if (!text.TrimStart().StartsWith(Head, StringComparison.Ordinal))
                ForgetSent();
        };

        // Someone who looks something up in the middle of a line should not come back to a restarted game.
        messageInput.Focused += () => ReloadManager.Instance.SetReloadState(false);
        messageInput.EditEnded += _ => ReloadManager.Instance.SetReloadState(true);

        return Row(gap: 16,
                Kit.IconButton("emoji", emojiPanel.Show, 80).Named("Emojis"),
                messageInput.FillWidth().Named("MessageInput"),
                Kit.Button(Palette.Saffron, SendMessage, 80, Kit.Icon("send", 44), Kit.Title(Strings.Entry("UI", "ChatSend"), 34))
                    .Named("Send"))
            .Padded(22, 0).Tall(Height).FillWidth().With(new Box(Palette.Iris.Dark))
            .Holding(new Box(Palette.Night).Tall(3).FillWidth().Pin(Anchor.Top));
    }

    private void ForgetSent()
    {
        underWay.Clear();
        refusals = 0;
    }

    private void SendAndGoOnTyping()
    {
        SendMessage();
        messageInput.Focus();
    }
}
