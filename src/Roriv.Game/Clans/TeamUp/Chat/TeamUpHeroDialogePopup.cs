using Roriv.Game.Lobby;
using Roriv.Game.Social.Chat;
using Roriv.Game.Social.Chat.Views;

namespace Roriv.Game.Clans.TeamUp.Chat;

/// <summary>
/// The speech bubble over a hero in the lobby. It says what that member of the party writes, one line after another; what
/// comes while the lobby is covered has to wait.
/// </summary>
public sealed class TeamUpHeroDialogePopup : Component
{
    private const int maxCharacterToDisplay = 40;
    private const float ReplayPause = 1.5f;

    private static readonly Vector2 textBoxSize = new(260, 84), emojiBoxSize = new(104, 104);

    private readonly Label content = DialogBox.Words("", 28).Verbatim().Named("Words");
    private readonly Node emojiRoot = Group();
    private DialogBox dialogBox = null!;
    private float nextLineAt;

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

    protected override void OnFrame()
    {
        // Some pages leave the lobby standing beneath them.
        if (Clock.Time < nextLineAt || Utility.Instance.GetUIManager() is not { isActivated: true }
            || TeamUpChatManager.Existing?.TakeUnspoken(playerId) is not { } line)
            return;

        nextLineAt = Clock.Time + ReplayPause;
        SetDialog(line);
    }

    /// <summary>Never between the two halves of one character.</summary>
    private static string Shorten(string text) => text.Length <= maxCharacterToDisplay
        ? text
        : text[..(maxCharacterToDisplay - (char.IsLowSurrogate(text[maxCharacterToDisplay]) ? 1 : 0))] + "...";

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
