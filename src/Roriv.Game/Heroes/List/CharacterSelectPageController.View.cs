using Roriv.Game.Framework.Fitting;
using Roriv.Game.Inbox;

namespace Roriv.Game.Heroes.List;

public sealed partial class CharacterSelectPageController
{
    /// <summary>Kept free above the card that is scrolled to, so that the first row leaves its heading in view.</summary>
    private const int HeadingRoom = 120;

    private readonly Node scrollerContent = Column(gap: 20).FillWidth();
    private ScrollComponentHelper scroller = null!;
    private Label heroesCount = null!;
    private KitButton sortButton = null!;
    private KitButton sortQuestParent = null!;

    protected override Node BuildView() => Kit.FullPage(Strings.Entry("Heroes", "Title"), Back,
        scroller = new(Kit.Scroll(Column(gap: 24,
            Kit.Heading(Strings.Entry("Heroes", "Owned")).Holding(
                sortQuestParent = Tool(
                    OnSortByQuestClicked, Kit.Icon("quests", 42), Kit.Title(Strings.Entry("Heroes", "QuestsFirst"), 26)),
                sortButton = Tool(OnSortContentsClicked, Kit.Title("", 26), Kit.Image(Shapes.Chevron, 36)).Named("Sort")),
            scrollerContent).Padded(14, 0, 14, 30)))
        {
            spaceFromTop = -HeadingRoom,
        },
        Kit.Pill(52, heroesCount = Kit.Text("", 28).Named("HeroesCount"))).With(new InboxWatch());

    private static KitButton Tool(Action onClick, params IElement[] content) =>
        Kit.Button(Palette.Iris, onClick, height: 64, content);

    private static Node Cards(IEnumerable<Component> cards) =>
        Grid(columns: 0, gap: 26, cards).Justified(Align.Start).FillWidth();

    private void ShowSections(List<Component> locked, List<Component> comingSoon)
    {
        scrollerContent.DestroyChildren();
        scrollerContent.Add(Cards(unlocked));
        foreach (var (heading, cards) in new[] { ("Locked", locked), ("ComingSoon", comingSoon) })
        {
            if (cards.Count > 0)
                scrollerContent.Holding(Kit.Heading(Strings.Entry("Heroes", heading)), Cards(cards));
        }
    }

    private void ShowSorting()
    {
        sortButton.Label.Phrase = Strings.Entry("SortingHero", sortByTrophies ? "1" : "0");
        sortQuestParent.SetActive(HeroFacts.QuestsAreUnlocked);
        sortQuestParent.Slab.Tone = sortByQuest ? Palette.Turquoise : Palette.Iris;
    }
}
