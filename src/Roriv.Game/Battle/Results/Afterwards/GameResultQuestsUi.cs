/*
 * Picks and sorts the quests, makes a card for each and pages through them. Show is the way in; it
 * hands the sorted list to ShowData a second later, which fills the list and opens the first
 * slide. From then on the arrows call ShowSlide, which works on the shared cards and slide.
 * Without quests the panel stays hidden.
 */
namespace Roriv.Game.Battle;

/// <summary>The quests that the battle moved, the furthest first, two at a time.</summary>
public sealed class GameResultQuestsUi : Component
{
    private const int CardsPerSlide = 2;

    private readonly Node list = Column(gap: 16);
    private readonly Label slideNumber = Kit.Title("", 30).Wide(100).Named("QuestPage");
    private List<GameResultQuestUiItem> cards = [];
    private KitButton left = null!;
    private KitButton right = null!;
    private Node pager = null!;
    private int slide;

    /// <summary>
    /// Rounds up, so that an odd card gets a slide of its own: 5 cards give (5 + 2 - 1) / 2 = 3.
    /// </summary>
    private int SlideCount => (cards.Count + CardsPerSlide - 1) / CardsPerSlide;

    public void Show(IEnumerable<QuestDataModel>? quests)
    {
        // Sorts by whole percent, 3 of 4 being 75. The long factor keeps the product from
        // overflowing, and a goal of zero counts as 0 instead of dividing by it. A null list stays
        // null and fails the test below.
        var shown = quests?.Where(quest => quest.GoalType != QuestGoalType.None)
            .OrderByDescending(quest => quest.Goal == 0 ? 0 : quest.Value * 100L / quest.Goal)
            .ToList();
        if (shown is { Count: > 0 })
            CallLater(() => ShowData(shown), 1);
    }

    protected override Node Build() => Kit.Panel(
        Kit.Title(Strings.Entry("FinishPanel", "Quests"), 36),
        list,
        pager = Row(gap: 12,
            left = Arrow(-1).Named("PreviousQuests"), slideNumber, right = Arrow(1).Named("NextQuests")).Unmirrored())
        .Padded(20, 28).Faded(0).Hidden();

    private KitButton Arrow(int step) =>
        new KitButton(Palette.Iris, () => ShowSlide(slide + step), Group(Kit.Image(Shapes.Chevron, 40).Turned(step * 90)))
            .Sized(72, 60);

    private void ShowData(List<QuestDataModel> quests)
    {
        // Cards start hidden, and ShowSlide wakes those of its slide, so a card further back
        // counts its bar only once the player gets there.
        cards = list.Refill(quests, quest => new GameResultQuestUiItem(quest).Hidden());
        cards.ForEach(card => card.SendAnalytics());
        pager.SetActive(SlideCount > 1);
        Node.SetActive(true);
        ShowSlide(0);
        // The buttons stay where they are on a last slide of one card.
        list.Tall(Math.Min(cards.Count, CardsPerSlide) * (GameResultQuestUiItem.Height + 16) - 16).Justified(Align.Start);
        Node.FadeTo(1, 0.2f);
    }

    private void ShowSlide(int index)
    {
        // The index is not checked here. The arrows keep it in range, because each is disabled at
        // its end of the list.
        slide = index;
        foreach (var (i, card) in cards.Index())
            card.SetActive(i / CardsPerSlide == slide);
        (left.Interactable, right.Interactable) = (slide > 0, slide < SlideCount - 1);
        slideNumber.Text = $"{slide + 1}/{SlideCount}";
    }
}
