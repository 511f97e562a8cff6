namespace Roriv.Game.Shop.Items;

/// <summary>A card of a tab. It comes in with a spring, and takes no click until it has.</summary>
public abstract class BaseShopItem : Component
{
    private const float EntrySeconds = 0.3f;

    protected Node root { get; private set; } = null!;

    /// <summary>The motion goes on while the card is hidden, so a card that is left in mid-entry is never dead.</summary>
    public void PlayAnimation(float dellay)
    {
        Node.Interactable = false;
        root.KillTweens();
        root.Faded(0).Scaled(0.7f).FadeTo(1, EntrySeconds / 2).Delayed(dellay);
        root.ScaleTo(1, EntrySeconds).Eased(Ease.OutBack).Delayed(dellay).OnComplete(ActiveMyButton);
    }

    public void ActiveMyButton() => Node.Interactable = true;

    /// <summary>The card, with its size.</summary>
    protected abstract Node BuildView();

    protected override Node Build() => Row(gap: 0, root = BuildView());
}
