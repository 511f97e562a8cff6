namespace Roriv.Game.Social.Chat;

/// <summary>Offers every emoji that the player owns. It fills its parent, and opens above the emoji button.</summary>
public sealed class ChatEmojiPanel : Component
{
    private readonly Node content = Grid(columns: 4, gap: 10);
    private Node window = null!;
    private bool isEmojisSpawned;

    public event Action<int>? onClickEmojiCallback;

    public void Show()
    {
        if (!isEmojisSpawned)
            content.Refill(Data.Instance.SPlayerProfile.player.emojis, id => ChatEmojiItem.Of(id, OnClickEmoji));
        isEmojisSpawned = true;
        Node.SetActive(true);
        window.KillTweens();
        window.Scaled(0.7f).ScaleTo(1, 0.15f).Eased(Ease.OutBack);
    }

    public void Hide() => Node.SetActive(false);

    /// <summary>Also forgets the buttons, so that the next showing has the emojis won meanwhile.</summary>
    public void Close()
    {
        Hide();
        content.DestroyChildren();
        isEmojisSpawned = false;
    }

    public void OnClickEmoji(int id)
    {
        onClickEmojiCallback?.Invoke(id);
        Hide();
    }

    protected override Node Build() => Group(
        Group().Fill().With(new Button(Hide)).Named("CloseEmojis"),
        window = Kit.Panel(content).Padded(18).Blocking().Pin(Anchor.BottomLeft, 20, ChatInput.Height + 8).Mirrored())
        .Fill().Floating().Hidden();
}

/// <summary>The button of one emoji.</summary>
public sealed class ChatEmojiItem : Component
{
    public readonly Image Icon = Kit.Image(null, 92);
    public int id;

    private Action<int>? _clickAction;

    public static ChatEmojiItem Of(int id, Action<int> clickAction) =>
        new ChatEmojiItem().Set(item => item.Initial(id, clickAction));

    public void Initial(int id, Action<int> clickAction)
    {
        (this.id, _clickAction, Node.Name) = (id, clickAction, $"Emoji {id}");
        Icon.Picture = VisualDataMenu.Instance.EmojiIcons.GetIcon(id);
    }

    protected override Node Build() => Kit.Pressable(Group(Icon).Sized(112).With(Kit.Well()), () => _clickAction?.Invoke(id));
}
