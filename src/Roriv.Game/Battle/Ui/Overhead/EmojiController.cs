namespace Roriv.Game.Battle;

/// <summary>The bubble in which a participant's emoji pops up.</summary>
public sealed class EmojiController : Component
{
    private const float ShownSeconds = 2.2f;

    private readonly Node content = Group().At(0, 8);
    private int latestRequest;

    public async void Show(int emojiId)
    {
        var request = ++latestRequest;
        content.DestroyChildren();
        var reference = Data.Instance.EmojisData.GetReference(emojiId);
        var emoji = reference is null ? null : await AddressableManager.Instance.Load<EmojiAsset>(reference);
        if (!Exists || request != latestRequest)
            return;

        content.Holding(emoji?.Instantiate(124));
        Node.SetActive(true);
        if (Node.ActiveInTree)
            AudioManager.Sfx("SFX_Emoji");
        Tween.KillAll(this);
        Node.Scale = Vector2.Zero;
        _ = Tween.Sequence()
            .Append(Node.ScaleTo(1, 0.3f).Eased(Ease.OutBack))
            .Wait(ShownSeconds)
            .Append(Node.ScaleTo(0, 0.2f).Eased(Ease.InBack))
            .OnComplete(() => Node.SetActive(false))
            .For(this);
    }

    protected override Node Build() => HudKit.Piece("emoji-bubble", 1.3f).Pivoted(Anchor.Bottom).Holding(content).Hidden();
}
