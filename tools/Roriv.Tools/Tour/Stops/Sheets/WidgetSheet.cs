namespace Roriv.Tools.Tour.Stops;

/// <summary>A screen of framed samples, each under the name of the class that it shows at work.</summary>
internal static class WidgetSheet
{
    public static Playtest ShowSheet(this Playtest game, params Node[] samples)
    {
        game.Show(Group(Kit.Backdrop(), Grid(columns: 3, gap: 24, samples)).Fill());
        return game.Frames(2);
    }

    public static Node Sample<T>(params IElement[] views) => Group(
            Group(views).Sized(560, 390).Pin(Anchor.Bottom, 0, 16).Clipped(18),
            Kit.Caption(typeof(T).Name, 28).Pin(Anchor.Top, 0, 14))
        .Sized(592, 470).With(Kit.PanelGround());

    public static Phrase Ui(string key) => Strings.Entry("UI", key);
}
