namespace Roriv.Game.Cosmetics.Decks;

public sealed partial class EmojiAndSpraySelectPageController
{
    private readonly List<SprayEmojiDeckButton> slots = [];
    private readonly Dictionary<Deck, (ScrollView Scroll, List<SprayEmojiItem> Cells)> grids = [];

    protected override Node BuildView() => Kit.FullPage(Strings.Entry("Decks", "Title"), Back,
        Column(gap: 20,
            Row(gap: 32, DeckPanel(Deck.Sprays), DeckPanel(Deck.Emojis)).Unmirrored(),
            Kit.Caption(Strings.Entry("Decks", "Hint"), 28),
            Group(GridOf(Deck.Sprays), GridOf(Deck.Emojis)).Fill().With(Kit.Well(28))));

    private Node DeckPanel(Deck deck)
    {
        var buttons = Enumerable.Range(0, Deck.Slots).Select(slot => new SprayEmojiDeckButton(deck, slot, OnSlotClick)).ToList();
        slots.AddRange(buttons);
        return Column(gap: 14, Kit.Heading(Strings.Entry("Decks", deck.Type)), Row(gap: 24, buttons))
            .Padded(44, 18, 44, 30).With(Kit.PanelGround());
    }

    private ScrollView GridOf(Deck deck)
    {
        var cells = deck.Offered.Select(id => new SprayEmojiItem(deck, id, OnItemClick)).ToList();
        var scroll = Kit.Scroll(Grid(6, gap: 28, cells).Padded(28));
        grids[deck] = (scroll, cells);
        return scroll;
    }
}
