namespace Roriv.Game.Events;

/// <summary>What the event's and the holiday's pages are decked with.</summary>
public static class Festive
{
    public static Phrase EventText(string key) => Strings.Entry("CalendarEvent", key);

    public static Phrase HolidayText(string key) => Strings.Entry("Holiday", key);

    public static Picture Drawing(string name) => Picture.Load($"events/{name}");

    public static Box Ground(Color edge) => Kit.PanelGround().Set(ground => (ground.Edge, ground.EdgeWidth) = (edge, 4));

    /// <summary>A window full of light, with something standing in it.</summary>
    public static Node Showcase(Tone tone, params IEnumerable<IElement?> goods) => Group(
        Group(new Box(new Gradient(tone.Base, tone.Dark)).Fill(), Kit.Rays(tone.Light.WithAlpha(0.7f), 760),
            Kit.Glow(tone.Light, 340), Group(goods)).Fill(2).Clipped(18),
        new Box(Color.Clear, 18) { Edge = Palette.Night, EdgeWidth = 4 }.Fill());

    /// <summary>A tick and a word, in the place of a button that has been used.</summary>
    public static Node Ticked(Phrase word, float height) =>
        Row(gap: 10, Kit.Icon("check", height * 0.55f), Kit.Text(word, height * 0.4f).Tinted(Palette.Pistachio.Light))
            .Tall(height).With(Kit.Well());

    /// <summary>A line of flags, long enough for the widest window.</summary>
    public static Node Bunting() => Row(gap: -6,
        Enumerable.Range(0, 9).Select(_ => new Image(Picture.Load("menu/shop/bunting")).Sized(300, 80))).Unmirrored();
}
