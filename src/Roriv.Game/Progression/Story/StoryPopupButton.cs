using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Story;

/// <summary>Opens one of a season's pictures, from under the book. Only the running season's open ones are in colour.</summary>
public sealed class StoryPopupButton(BattlePassDisplayInfo season, int popupIndex) : Component
{
    private readonly NotificationManager notificationManager = new();

    private int UnlockTier => BattlePassData.Settings.popupUnlockTierIndexes[popupIndex];
    private bool IsOpen => StoryProgress.IsOpen(season.battlePassId, UnlockTier);
    private BattlePassStoryPopupData Popup => season.Popups[popupIndex];

    protected override Node Build()
    {
        var isLit = IsOpen && season.battlePassId == StoryProgress.CurrentId;
        var image = new ImageDownloader(new Image { Fit = ImageFit.Cover }) { url = Popup.ImageURL };
        var hint = IsOpen
            ? Kit.Text(Strings.Entry("BattlePass", "Look"), 22).Tinted(Palette.Turquoise.Light)
            : Kit.Caption(Strings.Entry("UI", "StoryUnlockStep").With("{number}", UnlockTier), 22);
        var view = Row(gap: 16,
                Kit.Frame(Palette.Of(Rarity.Epic), image, 84).Set(frame => frame.Grey = isLit ? 0 : 1)
                    .Holding(IsOpen ? null : Kit.Icon("lock", 48)),
                Column(gap: 0, Kit.Title(Popup.Title.AsPhrase(), 30).WideBetween(0, 250), hint.WideBetween(0, 250))
                    .Aligned(Align.Start))
            .Padded(14, 0).Justified(Align.Start).Sized(390, 106).Named($"Popup {popupIndex + 1}")
            .With(new Box(Palette.Indigo, radius: 22) { Edge = isLit ? Palette.Saffron : Palette.Violet, EdgeWidth = 4 })
            .Holding(notificationManager.Pin(Anchor.TopRight, -12, -16));
        if (StoryProgress.VisitPopup(season.battlePassId, popupIndex))
            notificationManager.ShowNew();
        return Kit.Pressable(view, OnClickButton);
    }

    private void OnClickButton()
    {
        notificationManager.Hide();
        if (IsOpen)
        {
            PageManager.Instance.ShowPageByName(nameof(BattlePassStoryPopup), saveLast: true, Popup);
            return;
        }

        var warning = Strings.Entry("UI", "StoryPopupLockWarning").With("{number}", UnlockTier);
        Utility.Instance.SetWarningDescription($"{warning}", TextType.Warning);
    }
}
