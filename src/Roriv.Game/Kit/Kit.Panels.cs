namespace Roriv.Game;

public static partial class Kit
{
    /// <summary>The height of a full page's header.</summary>
    public const float HeaderHeight = 152;

    /// <summary>A column on the starred indigo ground.</summary>
    public static Node Panel(params IEnumerable<IElement?> children) => Column(gap: 28, children).Padded(40).With(PanelGround());

    /// <summary>The grounds are attached to a node: <c>Row(…).With(Kit.Card())</c>.</summary>
    public static Box PanelGround() => new(new Gradient(Palette.Indigo, Palette.Dusk), radius: 28)
    {
        Edge = Palette.Edge,
        EdgeWidth = 3,
        Pattern = Shapes.StarPattern,
        PatternAlpha = 0.04f,
    };

    /// <summary>A panel whose content runs up to its edge, and is cut off there.</summary>
    public static Node ClippedPanel(Node content) => Group(
        content.Fill(3).Clipped(25),
        new Box(Color.Clear, 28) { Edge = Palette.Edge, EdgeWidth = 3 }.Fill()).With(PanelGround());

    /// <summary>A raised, outlined ground for rows and cards.</summary>
    public static Box Card(float radius = 22) =>
        new(new Gradient(Palette.Violet, Palette.Violet.Darker(0.14f)), radius) { Edge = Palette.Night, EdgeWidth = 4 };

    /// <summary>A dark hollow that sets its content off from a panel.</summary>
    public static Box Well(float radius = 18) => new(Palette.Night.WithAlpha(0.7f), radius);

    /// <summary>A few words or a count in a dark capsule.</summary>
    public static Node Pill(float height, params IEnumerable<IElement?> children) =>
        Row(gap: 8, children).Padded(height * 0.4f, 0).Tall(height).With(new Box(Palette.Night.WithAlpha(0.85f), Box.Round));

    /// <summary>One line of a list. Put a <c>Spacer()</c> between what belongs to its start and to its end.</summary>
    public static Node ListRow(params IEnumerable<IElement?> children) =>
        Row(gap: 12, children).Padded(16, 0).Justified(Align.Start).Tall(80).FillWidth().With(Card());

    /// <summary>What stands in place of an empty list.</summary>
    /// <param name="key">Names its title, and with "Hint" the line under it.</param>
    public static Node EmptyNote(string icon, string key) => Column(gap: 12,
        Spotlit(Icon(icon, 220), 320),
        Kit.Title(Strings.Entry("EmptyList", key), 52),
        Kit.Caption(Strings.Entry("EmptyList", $"{key}Hint"), 32)).At(0, 40).Named("Empty");

    /// <summary>A picture in a faint light, in the middle of a page or panel that is otherwise empty.</summary>
    public static Node Spotlit(IElement picture, float size) =>
        Group(Rays(Palette.Lilac.WithAlpha(0.22f), size * 1.95f), Glow(Palette.Edge.WithAlpha(0.6f), size * 1.3f), picture)
            .Sized(size);

    /// <summary>A heading on a band with two tails; 56, 68 or 124 high.</summary>
    public static Node Ribbon(Label title, Tone tone, float height = 68)
    {
        var tailWidth = height * 0.95f;
        Node Tail(Vector2 side) => new Image(Shapes.RibbonTail(tone.Dark))
            .Sized(tailWidth, height * 0.82f).Pin(side, -height * 0.6f, -height * 0.26f);

        return Row(gap: 0,
                Tail(Anchor.Left),
                Tail(Anchor.Right).Set(tail => (tail.Scale, tail.X) = (new(-1, 1), tail.X - tailWidth)),
                new Slab(tone).Fill().Floating(),
                title.At(0, Slab.Lip / 2))
            .Padded(height * 0.8f, 0).Tall(height).WideBetween(height * 3.6f, 1400);
    }

    public static Node Ribbon(Phrase title, Tone tone, float height = 68) => Ribbon(Title(title, height / 2), tone, height);

    /// <summary>
    /// The frame of a pop-up, as large as its content. Without <paramref name="onClose"/> it has no close button.
    /// </summary>
    public static Node PopUp(Phrase title, Action? onClose, params IEnumerable<IElement?> children) =>
        PopUp(Title(title, 42), onClose is null ? null : CloseButton(onClose), children);

    /// <summary>The same, for a pop-up that keeps hold of its title and its close button.</summary>
    public static Node PopUp(Label title, Button? close, params IEnumerable<IElement?> children) =>
        Panel(children).Padded(56, 88, 56, 48).WideBetween(760, 1700).Blocking().Holding(
            Ribbon(title, Palette.Saffron, height: 84).Pin(Anchor.Top, 0, -44).WideBetween(400, 560),
            close?.Pin(Anchor.TopRight, -22, -24));

    /// <summary>An icon in a soft light, at the head of a pop-up that would otherwise be only words.</summary>
    public static Node Emblem(string icon) => Emblem(Icon(icon, 140));

    public static Node Emblem(IElement picture) =>
        Group(Rays(Palette.Lilac.WithAlpha(0.35f), 320), Glow(Palette.Edge, 260), picture).Sized(150);

    /// <summary>Darkens everything behind it, and keeps pointers from it.</summary>
    public static Node Veil() => new Box(Palette.Veil).Fill().Blocking();

    /// <summary>The starred ground of a full page.</summary>
    public static Box Backdrop() =>
        new Box(new Gradient(Color.Hex(0x41369A), Palette.Dusk)) { Pattern = Shapes.StarPattern, PatternAlpha = 0.035f }
            .Fill().Blocking();

    /// <summary>
    /// A full page: the backdrop, a header with the back button and the title, and the content in the room below it.
    /// The header's right half stays free for the currency bar.
    /// </summary>
    public static Node FullPage(Phrase title, Action onBack, IElement content, IElement? besideTitle = null) => Group(
        Backdrop(),
        Group(content.Fill()).Fill(Margin, HeaderHeight + 20, Margin, Margin),
        Row(gap: 32, BackButton(onBack), Title(title, 58), besideTitle)
            .Padded(Margin, 8, Margin, 0).Justified(Align.Start).Unmirrored().Tall(HeaderHeight).FillWidth().Pin(Anchor.Top)
            .With(new Box(Palette.Dusk.WithAlpha(0.55f)))
            .Holding(Divider().Pin(Anchor.Bottom))).Fill();

    /// <summary>A picture in the frame and colours of a rarity.</summary>
    public static Node RarityFrame(Rarity rarity, IElement content, float size = 96) => Frame(Palette.Of(rarity), content, size);

    public static Node Frame(Tone tone, IElement content, float size = 96)
    {
        var frame = size * 7 / 96;
        return Group(
                Group(content.Fill()).With(new Box(new Gradient(tone.Dark, tone.Base), size / 6)).Fill(frame).Clipped(size / 6),
                new Box(Color.Clear, size / 6) { Edge = Palette.Night, EdgeWidth = 2.5f }.Fill(frame))
            .With(new Box(tone, size / 4) { Edge = Palette.Night, EdgeWidth = 3 }).Sized(size);
    }

    /// <summary>A number on the game's star: a level, a rank.</summary>
    public static Node StarBadge(Label number, Color color, float size = 64) =>
        Image(Shapes.StarPlate(color), size).Holding(number.Sized(size * 0.62f).Set(label => label.MinFontSize = 12));

    /// <summary>A red marker with a count or a word, for the corner of a button.</summary>
    public static Node Badge(Label text, Box? ground = null) =>
        Row(gap: 0, text).Padded(11, 0).Tall(40).WideBetween(40, 160).With(ground ?? BadgeGround());

    public static Box BadgeGround() => new(Palette.Pomegranate, Box.Round) { Edge = Palette.Night, EdgeWidth = 3 };

    /// <summary>Three dots that stand for rows left out.</summary>
    public static Node GapMark() => Row(gap: 10, Enumerable.Range(0, 3).Select(_ => new Box(Palette.Lilac, Box.Round).Sized(10)));

    /// <summary>A marker without words.</summary>
    public static Node Dot() => BadgeGround().Sized(26);
}
