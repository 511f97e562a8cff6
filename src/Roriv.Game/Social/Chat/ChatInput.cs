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

    /// <summary>What the field still begins with of texts that have been sent and not yet answered.</summary>
    private string underWay = "";

    /// <summary>A text that isn't empty, or an emoji's id.</summary>
    public event Action<string, MessageType>? Sent;

    /// <summary>What the field holds, as it would be sent.</summary>
    public string Text => messageInput.Text.Trim();

    public void SendMessage()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var added = Text[underWay.Length..].TrimStart();
        underWay = Text;
        if (underWay == "")
            messageInput.Text = "";
        else if (added != "")
            Sent?.Invoke(added, MessageType.Text);
    }

    /// <summary>Takes a text that was said out of the field. What was typed on meanwhile stays, as does a refused text.</summary>
    public void Settle(string content, MessageType type, bool isSaid)
    {
        if (type != MessageType.Text || !underWay.StartsWith(content, StringComparison.Ordinal))
            return;

        var others = underWay[content.Length..].TrimStart();
        var rest = messageInput.Text.TrimStart()[content.Length..].TrimStart();

        // A refused text makes way for those that were sent after it, and stays before what is being typed.
        if (isSaid)
            messageInput.Text = rest;
        else if (others != "")
            messageInput.Text = $"{others} {content}{rest[others.Length..]}";
        underWay = others;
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
            underWay = text.TrimStart().StartsWith(underWay, StringComparison.Ordinal) ? underWay : "";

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

    private void SendAndGoOnTyping()
    {
        SendMessage();
        messageInput.Focus();
    }
}
