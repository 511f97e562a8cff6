using Roriv.Game.Shop;

namespace Roriv.Game.Cosmetics.Decks;

/// <summary>One emoji or spray of the grid.</summary>
/// <param name="clickAction">Its flag says that the item is to be bought first.</param>
public sealed class SprayEmojiItem(Deck deck, int id, Action<Deck, int, bool> clickAction) : Component
{
    private readonly Image Icon = Kit.Image(deck.IconOf(id), 176);
    private readonly Node ObjSelected = new Box(Color.Clear, 30) { Edge = Palette.Saffron, EdgeWidth = 8 }.Fill(-7);
    private readonly Node ObjInDeck = Kit.Icon("check", 60).Pin(Anchor.TopRight, 10, 10).Mirrored();

    private readonly Node ObjLock = Group(
        Kit.Icon("lock", 56).Pin(Anchor.TopRight, 10, 10).Mirrored(),
        Kit.Pill(56, Amount.Of(CurrencyType.Gem, Deck.Price, 46)).Pin(Anchor.Bottom, 0, 10)).Fill();

    public int Id => id;

    public bool IsLocked() => !deck.Owned.Contains(id);

    public void Refresh(bool isSelected)
    {
        var locked = IsLocked();
        ObjLock.SetActive(locked);
        ObjInDeck.SetActive(!locked && deck.Chosen.Contains(id));
        ObjSelected.SetActive(!locked && isSelected);
        Icon.Color = locked ? Palette.Lilac.Darker(0.15f) : Color.White;
    }

    protected override Node Build() => Kit.Pressable(
        Group(Kit.Glow(Palette.Lilac.WithAlpha(0.4f), 220), Icon, ObjLock, ObjInDeck, ObjSelected)
            .Sized(262, 212).With(Kit.Card(24)).Named($"{deck.Type} {id}"),
        OnClick);

    private void OnClick()
    {
        if (!IsLocked())
            clickAction(deck, id, false);
        else if (Checkout.CanPay(new(CurrencyType.Gem, $"{Deck.Price}")))
            Checkout.AskIfSure(new(CurrencyType.Gem, $"{Deck.Price}"), () => clickAction(deck, id, true));
    }
}
