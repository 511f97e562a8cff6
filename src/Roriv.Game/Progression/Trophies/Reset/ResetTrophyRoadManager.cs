namespace Roriv.Game.Progression.Trophies.Reset;

/// <summary>Shows hero by hero what the end of a season took and paid, and then lets the player collect the sum.</summary>
public sealed class ResetTrophyRoadManager(Action onCollect) : Component
{
    private const int HorizontalLimit = 5;
    private const float Gap = 24;

    private readonly Node content = Grid(HorizontalLimit, Gap).Padded(0, Gap / 2);
    private readonly Amount total = Amount.Of(CurrencyType.RewardToken, 0, 76).Named("Total");
    private readonly Node headerLight =
        new Box(new Gradient(Palette.Saffron.Base.WithAlpha(0.5f), Palette.Saffron.Base.WithAlpha(0)))
        .Tall(36).FillWidth().Pin(Anchor.Top).Hidden();

    private List<ResetTrophyRoadHeroCard> cards = [];
    private ScrollView scroll = null!;
    private KitButton collect = null!;
    private Node skipArea = null!;
    private int totalCount;

    /// <summary>The cards started so far, with the one that plays.</summary>
    private int lastIndex;

    public void Init(List<ResetTrophyHero> heroes)
    {
        cards = content.Refill(heroes, hero => new ResetTrophyRoadHeroCard(hero, () => StartNewItemAnimation(lastIndex, 0)));
        totalCount = heroes.Sum(ResetTrophyRoadHeroCard.TokensOf);
        foreach (var tokens in heroes.Select(ResetTrophyRoadHeroCard.TokensOf))
            AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Source, "Token", tokens, "Reward", "TrophyRoadReset");
        StartNewItemAnimation(0, delay: 1);
    }

    /// <summary>Ends the card that plays. With only one left, the sum starts beside it.</summary>
    public void SkipAnimation()
    {
        if (lastIndex > cards.Count)
            return;
        StartNewItemAnimation(lastIndex, 0);
        if (lastIndex == cards.Count)
            StartIncreaseRewardCount();
    }

    protected override Node Build()
    {
        scroll = Kit.Scroll(content).Named("ResetGrid").Set(view => view.Interactable = false);
        scroll.Changed += position => headerLight.SetActive(scroll.Interactable && position < 1);
        collect = Kit.ClaimButton(Text("ResetCollect"), onCollect).Wide(Kit.AnswerWidth).Named("Collect");
        collect.Interactable = false;
        var description = TrophyRoadData.Settings.WithCap(Strings.Entry("UI", "Trophy League Has Ended Description"));
        return Group(
            Kit.Backdrop(),
            Kit.Rays(Palette.Edge.WithAlpha(0.3f), 2000),
            Column(gap: 22,
                Kit.Ribbon(Text("ResetTitle"), Palette.Saffron, height: 100),
                Kit.Paragraph(description, 32).Sized(1500, 96),
                Group(scroll, headerLight).Sized(1540, 2 * (ResetTrophyRoadHeroCard.Height + Gap)).With(Kit.Well(28)),
                Row(gap: 60, Kit.Pill(96, Kit.Caption(Text("ResetTotal"), 32), Space(8), total), collect)),
            skipArea = Group().Fill().Named("SkipReset").With(new Button(SkipAnimation))).Fill();
    }

    private static Phrase Text(string key) => Strings.Entry("TrophyRoad", key);

    private void StartNewItemAnimation(int index, float delay)
    {
        StopAllRoutines();
        lastIndex = index + 1;
        if (index > 0)
        {
            cards[index - 1].StopAnimation();
            CheckToScroll(done: index);
        }

        After(delay, index < cards.Count ? cards[index].PlayAnimation : StartIncreaseRewardCount);
    }

    /// <summary>Two rows are in sight, so the grid moves when the lower one is full and another follows.</summary>
    private void CheckToScroll(int done)
    {
        if (done <= HorizontalLimit || done % HorizontalLimit != 0 || done >= cards.Count)
            return;
        var goal = (done / HorizontalLimit - 1) * (ResetTrophyRoadHeroCard.Height + Gap);
        Tween.Value(scroll.Offset, goal, 0.5f, offset => scroll.Offset = offset).For(scroll);
    }

    private void StartIncreaseRewardCount()
    {
        if (collect.Interactable)
            return;
        AudioManager.Sfx("SFX_CollectRewardToken");
        total.Label.CountUp(0, totalCount, TrophyRoadData.Settings.resetTrophyIncreaseDuration).OnComplete(CompleteResetTrophy);
    }

    private void CompleteResetTrophy()
    {
        (collect.Interactable, scroll.Interactable) = (true, true);
        skipArea.SetActive(false);
        collect.Scaled(0.7f).ScaleTo(1, 0.3f).Eased(Ease.OutBack);
    }
}
