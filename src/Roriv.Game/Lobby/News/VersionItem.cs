namespace Roriv.Game.Lobby.News;

/// <summary>The card of one piece of news. It grows with its lines, however many they are.</summary>
public sealed class VersionItem(VersionModel entry, bool isLarge, Action<string> redirect) : Component
{
    protected override Node Build() => (isLarge ? Large() : Small()).FillWidth().With(Kit.Card(radius: 28));

    private static Node Line(LocalizeName feature, float size) => Row(gap: 14,
        Kit.Image(Shapes.StarPlate(Palette.Saffron), size),
        Kit.Paragraph(feature.Text, size).AlignedTo(TextAlign.Start).FillWidth()).FillWidth();

    private static Node Framed(string url, Color edge) => Group(
        Group(new ImageDownloader(new Image { Fit = ImageFit.Cover }) { url = url }.Fill()).With(Kit.Well()).Fill(2).Clipped(20),
        new Box(Color.Clear, radius: 22) { Edge = edge, EdgeWidth = 4 }.Fill());

    private Node Large() => Column(gap: 14,
        Framed(entry.Img_2, Palette.Saffron).Tall(400).FillWidth()
            .Holding(Kit.Ribbon(entry.Title.Text, Palette.Turquoise, 84).WideBetween(400, 1060).Pin(Anchor.Bottom, 0, -36)),
        Space(36),
        Words(size: 32).Padded(20, 0)).Padded(20);

    private Node Small() => Row(gap: 28, Framed(entry.Img_1, Palette.Night).Sized(280, 170), Words(size: 28)).Padded(20);

    private Node Words(float size) => Column(gap: 8, [.. entry.Features.Select(feature => Line(feature, size)), Footer()])
        .FillWidth();

    private Node Footer() => Row(gap: 14,
        Kit.Pill(46, Kit.Icon("calendar", 32), Kit.Caption(Utility.Instance.GetLocalizeDate(entry.Date), 24)),
        Kit.Pill(46, Kit.Caption(Strings.Get("UI", "Version").Replace("{count}", entry.Version), 24).Verbatim()),
        Spacer(),
        entry.RedirectState
            ? Kit.PrimaryButton(Strings.Entry("UI", "NewsLink"), () => redirect(entry.Redirect), 64).Named("NewsLink")
            : null).Padded(0, 8, 0, 0).FillWidth();
}
