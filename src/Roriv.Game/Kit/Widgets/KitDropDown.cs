/*
 * Puts the chosen option's caption and an arrow on a button, and builds the list that opens below
 * it. The options, the value and the open state come from the base class. Refresh carries them
 * over to the caption, the arrow and the back key, while BuildList turns the options into rows
 * that report their index through choose.
 */
namespace Roriv.Game;

/// <summary>A button that shows the chosen option, with the list of all opening below it.</summary>
public sealed class KitDropDown : DropDown
{
    private readonly Label caption = Kit.Title("", 28).AlignedTo(TextAlign.Start).FillWidth();
    private readonly Image arrow = Kit.Image(Shapes.Chevron, 40);
    private readonly KitButton button;

    public KitDropDown() => button = new(Palette.Iris, Open, Row(gap: 8, caption, arrow).Padded(22, 0).FillWidth());

    /// <summary>A long list stands in several, so that it fits on the screen.</summary>
    public int Columns { get; init; } = 1;

    public Tone Tone
    {
        get => button.Slab.Tone;
        set => button.Slab.Tone = value;
    }

    /// <summary>Pictures for the list's rows, in the order of the options.</summary>
    public IReadOnlyList<Picture?> Icons { get; set; } = [];

    protected override Node Build()
    {
        Refresh();
        return Group(button.Fill()).Sized(300, 64);
    }

    /// <summary>
    /// Options are numbered before they are cut into lines, so each keeps its own index: 5 options
    /// in 2 columns give lines of 0 and 1, 2 and 3, and 4.
    /// </summary>
    protected override Node BuildList(Action<int> choose) =>
        Column(gap: 2, Options.Select((option, index) => Option(option, index, choose)).Chunk(Columns).Select(Line))
            .Padded(10).FillWidth()
            .Pin(Anchor.Bottom, 0, -6).Pivoted(Anchor.Top).With(Kit.PanelGround().Set(ground => ground.Radius = 18));

    protected override void Refresh()
    {
        caption.Phrase = Caption;
        arrow.Node.Rotation = IsOpen ? 180 : 0;
        PhysicalBack.SetOpen(IsOpen, Close);
    }

    /// <summary>
    /// Fills a short line with empty cells that share the width, so that its options keep to their
    /// columns: 1 option in 3 columns gets 2 cells.
    /// </summary>
    private Node Line(Node[] options) =>
        Row(gap: 2, [.. options, .. Enumerable.Range(0, Columns - options.Length).Select(_ => Group().FillWidth())]).FillWidth();

    private Node Option(Phrase text, int index, Action<int> choose)
    {
        // Read once, when the row is built. The chosen row keeps its ground whatever the mouse
        // does, the others have it only while hovered.
        var isChosen = index == Value;
        var ground = new Box(Palette.Violet, radius: 10) { Enabled = isChosen };
        var row = new Button(() => choose(index));
        row.StateChanged += () => ground.Enabled = isChosen || row.IsHovered;
        return Row(gap: 8,
                Icons.ElementAtOrDefault(index) is { } icon ? Kit.Image(icon, 46) : null,
                Kit.Text(text, 28).AlignedTo(TextAlign.Start).FillWidth(),
                isChosen ? Kit.Icon("check", 32) : null)
            .Padded(14, 0).Tall(52).FillWidth().With(ground).With(row).Named($"Option {index}");
    }
}
