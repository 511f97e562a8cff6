using Roriv.Game.Progression.Roads;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Progression.Story;

/// <summary>The seasons' stories, newest first, on a sheet that slides up over the pass. Dud keeps them, and talks.</summary>
public sealed class BattlePassStoryArchive(Action onClosed) : Component
{
    private const int Keeper = 18;
    private const int Lines = 5;
    private const float Duration = 0.5f;

    private readonly Node content = Grid(columns: 2, gap: 28).Padded(0, 24);
    private readonly Label dialogueText = DialogBox.Words("").Wide(380).Named("ArchiveLine");
    private List<SeasonItem> scrollObjects = [];
    private ScrollView scrollView = null!;
    private DialogBox dialogueBox = null!;
    private Node rect = null!;
    private bool isLeaving;
    private int lastDialogue;

    public bool IsOpen => Node.ActiveSelf && !isLeaving;

    private static SBattlePass Store => Data.Instance.SBattlePass;

    public void Show()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        if (!Store.IsPastBattlePassRecieved)
        {
            Utility.Instance.SetWarningDescription();
            return;
        }

        TutorialManager.Instance.SleepTutorial().Forget();
        isLeaving = false;
        Node.SetActive(true);
        Refresh();
        scrollView.Offset = 0;
        rect.KillTweens();
        rect.At(0, -Node.Height).MoveYTo(0, Duration).Eased(Ease.OutCubic).OnComplete(PlayDialoge);
    }

    public void Hide()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        isLeaving = true;
        rect.KillTweens();
        rect.MoveYTo(-Node.Height, Duration).Eased(Ease.InCubic).OnComplete(() =>
        {
            var wasSeen = Node.ActiveInTree;
            Node.SetActive(false);
            if (wasSeen)
                onClosed();
            TutorialManager.Instance.WakeUpTutorial().Forget();
        });
    }

    /// <summary>Makes the cards from the stored seasons.</summary>
    public void Refresh() =>
        scrollObjects = content.Refill(Enumerable.Reverse(Store.PastBattlePasses), info => new SeasonItem(info));

    /// <summary>His lines come in order once, and then by chance.</summary>
    public void PlayDialoge()
    {
        var line = lastDialogue < Lines ? lastDialogue : Chance.Range(0, Lines);
        lastDialogue++;
        dialogueText.Phrase = Strings.Entry("BattlePass", $"Archive{line + 1}");
        dialogueBox.Hide();
        dialogueBox.Play();
    }

    protected override Node Build()
    {
        dialogueBox = new DialogBox(dialogueText) { side = SideType.Down };
        var keeper = Group(Kit.Glow(Palette.Turquoise.Base.WithAlpha(0.45f), 760), RoadParts.IdleHero(Keeper, 0, 500))
            .Sized(460, 500);
        var shelf = Row(gap: 60,
            Group(Kit.Pressable(keeper.At(0, -130).Named("Keeper"), PlayDialoge), Group(dialogueBox).At(0, 130)).Sized(560, 600),
            Group(scrollView = Kit.Scroll(content).Named("Seasons")).Wide(1080).FillHeight().With(Kit.Well(28)));
        rect = Kit.FullPage(Strings.Entry("BattlePass", "Archive"), Hide, shelf).AtDusk().Named("Archive");
        return Group(rect).Fill().Clipped().Hidden();
    }

    protected override void OnLateFrame()
    {
        var view = scrollView.Node.WorldRect;
        foreach (var card in scrollObjects)
            card.SetDistance(
                Maths.InverseLerp(0.3f, 0.7f, MathF.Abs(card.Node.WorldRect.Center.Y - view.Center.Y) / view.Height));
    }
}
