namespace Roriv.Game.Cosmetics.Decks;

/// <summary>One slot of a deck. While it is the chosen one, its emoji is large and moves.</summary>
public sealed class SprayEmojiDeckButton(Deck deck, int deckIndex, Action<Deck, int> clickCallback) : Component
{
    private const float EmojiSize = 104, ChosenScale = 1.7f;

    private readonly Image iconImage = Kit.Image(null, deck == Deck.Emojis ? EmojiSize : 132);
    private readonly Node animation = Group();

    private readonly Node selectedObject =
        new Box(Palette.Turquoise.Face, 30) { Edge = Palette.Saffron, EdgeWidth = 8 }.Fill(-7);

    private AssetReference? moving;

    public Deck Deck => deck;
    public int DeckIndex => deckIndex;

    public void SetData(bool isSelected)
    {
        var id = deck.Chosen.ElementAtOrDefault(deckIndex);
        var icon = id == 0 ? null : deck.IconOf(id);
        if (icon != iconImage.Picture && iconImage.Picture is not null)
            iconImage.Scaled(0.5f).ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        iconImage.Picture = icon;
        selectedObject.SetActive(isSelected);
        Animate(isSelected && deck == Deck.Emojis ? Data.Instance.EmojisData.GetReference(id) : null).Forget();
    }

    protected override Node Build() => Kit.Pressable(
        Group(selectedObject, iconImage, animation, Kit.StarBadge(Kit.Title($"{deckIndex + 1}", 26), Palette.Iris, 54)
                .Pin(Anchor.TopLeft, -14, -14).Mirrored())
            .Sized(176, 160).With(Kit.Card(24)).Named($"{deck.Type}Slot {deckIndex}"),
        () => clickCallback(deck, deckIndex));

    private async Task Animate(AssetReference? wanted)
    {
        if (wanted == moving)
            return;

        AddressableManager.Instance.Release(moving);
        moving = wanted;
        animation.DestroyChildren();
        iconImage.SetActive(true);
        if (wanted is null || await AddressableManager.Instance.Load<EmojiAsset>(wanted) is not { } emoji)
            return;
        if (!Exists || moving != wanted)
            return;

        iconImage.SetActive(false);
        animation.Refill([emoji], each => each.Instantiate(EmojiSize * ChosenScale));
    }
}
