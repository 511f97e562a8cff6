namespace Roriv.Game.Lobby.News;

/// <summary>The card of one piece of news. It grows with its lines, however many they are.</summary>
public sealed class VersionItem(VersionModel entry, bool isLarge, Action<string> redirect) : Component
{
    protected override Node Build()
    {
        var picture = new ImageDownloader(new Image { Fit = ImageFit.Cover }) { url = isLarge ? entry.Img_2 : entry.Img_1 };
        var version = Strings.Get("UI", "Version").Replace("{count}", entry.Version);
        var footer = Row(gap: 24,
            Kit.Caption(Utility.Instance.GetLocalizeDate(entry.Date), 24),
            Kit.Caption(version, 24).Verbatim(),
            Spacer(),
            entry.RedirectState
                ? Kit.PrimaryButton(Strings.Entry("UI", "NewsLink"), () => redirect(entry.Redirect), 64).Named("NewsLink")
                : null);
        var words = Column(gap: 8,
        [
            isLarge ? Kit.Title(entry.Title.Text, 42).AlignedTo(TextAlign.Start).FillWidth() : null,
            .. entry.Features.Select(Line),
            footer.FillWidth(),
        ]);
        var frame = Group(picture.Fill()).With(Kit.Well()).Clipped(18).Sized(isLarge ? 500 : 240, isLarge ? 300 : 150);
        return Row(gap: 28, frame, words.FillWidth()).Padded(20).FillWidth().With(Kit.Card());
    }

    private static Node Line(LocalizeName feature) => Row(gap: 12,
        Kit.Image(Shapes.Star, 20).Tinted(Palette.Saffron),
        Kit.Paragraph(feature.Text, 28).AlignedTo(TextAlign.Start).FillWidth()).FillWidth();
}
