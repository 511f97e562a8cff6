using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Story;

/// <summary>One of a story's pictures, with a few words on it.</summary>
public sealed class BattlePassStoryPopup : PopUpPage
{
    private readonly Label title = Kit.Title("", 42);
    private readonly Label description = Kit.Paragraph("", 34).AlignedTo(TextAlign.Start);
    private readonly ImageDownloader popupImageDownloader = new(new Image { Fit = ImageFit.Cover }.Fill());
    private readonly Box backGroundGradient = new(Color.Clear, radius: 26) { Edge = Palette.Night, EdgeWidth = 4 };
    private readonly Node loading = Kit.Spinner();

    public override void ShowPage(object? data)
    {
        if (data is not BattlePassStoryPopupData popup)
            return;
        (title.Phrase, description.Phrase) = (popup.Title.AsPhrase(), popup.Description.AsPhrase());
        backGroundGradient.Fill = popup.backroundGradient;
        popupImageDownloader.Download(popup.ImageURL, activeAfterDownload: true, isLoaded => loading.SetActive(!isLoaded));
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() => Kit.PopUp(title, Kit.CloseButton(Back),
        Column(gap: 22, Group(loading, popupImageDownloader).Sized(780, 520).Clipped(18), description.Wide(750))
            .Padded(20, 20, 20, 28).With(backGroundGradient));
}
