using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Story;

/// <summary>The book of the seasons' stories, one season to each pair of pages.</summary>
public sealed class BattlePassStoryPage : Page
{
    private readonly Label seasonNumber = Kit.Text("", 28).Tinted(Palette.Saffron.Light).Named("SeasonNumber");
    private readonly Node popupButtons = Row(gap: 100);
    private List<BattlePassDisplayInfo> seasons = [];
    private Book bookPro = null!;
    private KitButton nextButton = null!, previousButton = null!;

    public static void Open(BattlePassDisplayInfo season) =>
        PageManager.Instance.ShowPageByName(nameof(BattlePassStoryPage), saveLast: true, season);

    public override void ShowPage(object? data)
    {
        if (data is not BattlePassDisplayInfo wanted)
            return;

        // A mark on the road can be quicker than the list of past seasons.
        var older = Data.Instance.SBattlePass.PastBattlePasses.Where(season => season.battlePassId <= StoryProgress.CurrentId);
        seasons = [.. older.Append(wanted).DistinctBy(season => season.battlePassId).OrderBy(season => season.battlePassId)];
        bookPro.Open(seasons.Count, seasons.FindIndex(season => season.battlePassId == wanted.battlePassId));
        ShowSeason();
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView()
    {
        bookPro = new Book(StoryPaper.Size, paper => StoryPaper.Of(seasons[paper])).Named("Book");
        var autoflip = bookPro.Node.Attach(new BookFlipTest(bookPro));
        previousButton = RoadParts.ArrowButton(TargetSide.Left, Palette.Turquoise, autoflip.PaperLeft, 104).Named("Previous");
        nextButton = RoadParts.ArrowButton(TargetSide.Right, Palette.Turquoise, autoflip.PaperRight, 104).Named("Next");
        bookPro.TurnStarted += OnTurnStarted;
        bookPro.TurnEnded += ShowSeason;

        return Group(
            Kit.Backdrop(),
            Kit.Glow(Palette.Saffron.Base.WithAlpha(0.2f), 1800),
            popupButtons.At(0, -452),
            new Image(Picture.Load("progress/book-cover")).Sized(1320, 860).At(0, -14),
            previousButton.At(-766, 20),
            nextButton.At(766, 20),
            bookPro.At(0, 25),
            Row(gap: 32, Kit.BackButton(Back), Kit.Title(Strings.Entry("UI", "Story"), 58))
                .Unmirrored().Pin(Anchor.TopLeft, Kit.Margin, 34),
            RoadParts.Tag(Palette.Saffron, 56, Kit.Icon("story-book", 38), seasonNumber).Pin(Anchor.TopRight, Kit.Margin, 48));
    }

    private void OnTurnStarted()
    {
        AudioManager.Sfx("SFX_PageTurn");
        nextButton.SetActive(false);
        previousButton.SetActive(false);
    }

    private void ShowSeason()
    {
        var season = seasons[bookPro.CurrentPaper];
        seasonNumber.Phrase = BattlePassData.Settings.SeasonTitle(season.battlePassId);
        var pictures = Math.Min(season.Popups.Count, BattlePassData.Settings.popupUnlockTierIndexes.Count);
        popupButtons.Refill(Enumerable.Range(0, pictures), index => new StoryPopupButton(season, index));
        previousButton.SetActive(bookPro.CurrentPaper > 0);
        nextButton.SetActive(bookPro.CurrentPaper < seasons.Count - 1);
    }
}
