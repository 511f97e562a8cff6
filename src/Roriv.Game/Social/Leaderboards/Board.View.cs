/*
 * Lays out a leaderboard tab: a side panel with podium, countdown and description, beside a
 * scrolling list that shares its space with the fixed own row, the gap mark, the empty note and
 * the loading overlay. The class's other half drives these nodes: SetRows refills the list, and
 * TakeAnswer fills the podium and has SetMyLeaderBoardItem place the own row.
 */
using Roriv.Game.Social.Leaderboards.Rows;

namespace Roriv.Game.Social.Leaderboards;

public abstract partial class Board
{
    private const float SideWidth = 520, RoomForFixedRow = 122;

    protected readonly Node myLeaderBoardItem =
        Group().Tall(BoardRow.Height).FillWidth(8).Pin(Anchor.Bottom).Named("OwnRow").Hidden();

    private readonly Node content = Column(gap: 10).Padded(8, 2);
    /// <summary>
    /// HideOverlay looks for children here to tell whether the shared overlay is on this tab.
    /// </summary>
    private readonly Node loadingRoot = Group().Fill();
    private readonly Node gapMark = Kit.GapMark();
    private readonly Podium podium = new();
    private readonly TimerManager timer = new(Kit.Title("", 30));
    private ScrollView scrollView = null!;
    private Node emptyNote = null!;

    protected abstract Phrase WinnersTitle { get; }

    protected abstract Phrase Description { get; }

    protected virtual Node EmptyNote() => Kit.EmptyNote("leaderboard", "NoRanking");

    protected void ScrollToTop() => scrollView.Offset = 0;

    protected sealed override Node Build() => Row(gap: 20,
        Side(),
        Group(
            scrollView = Kit.Scroll(content).Named("Board"),
            gapMark.Pin(Anchor.Bottom, 0, BoardRow.Height + 12).Hidden(),
            myLeaderBoardItem,
            emptyNote = EmptyNote().Hidden(),
            loadingRoot).Fill());

    /// <summary>
    /// SetTimer switches the timer's parent on and off, so where the timer sits decides what
    /// vanishes with it.
    /// </summary>
    private Node Side() => Group(
            Column(gap: 18,
                podium.Sized(SideWidth - 8, 520),
                Kit.Pill(56, Kit.Icon("clock", 38), Kit.Text(Strings.Entry("LeaderBoard", "EndsIn"), 28), timer).Named("EndsIn"),
                Kit.Paragraph(Description, 27).Wide(SideWidth - 56).Named("Description")).Justified(Align.Start).Fill(4),
            new Box(Color.Clear, 28) { Edge = Palette.Saffron, EdgeWidth = 4 }.Fill(),
            Kit.Ribbon(WinnersTitle, Palette.Saffron).WideBetween(280, 400).Pin(Anchor.Top, 0, -14))
        .With(Kit.PanelGround()).Wide(SideWidth).FillHeight();

    /// <summary>A fixed row lies over the list when it only stands in for a listed one, and else below it.</summary>
    private void SetMyLeaderBoardItem(BoardRow? row)
    {
        myLeaderBoardItem.DestroyChildren();
        myLeaderBoardItem.Holding(row).SetActive(row is not null);
        // ListedOwnRow must be current before this, as SetRows sees to. For a player at place 250,
        // outside a list of 100, the gap mark shows and the list gives up 122 at the bottom; at
        // place 40 he is listed, and it keeps its full height.
        var isBeyondList = row is not null && ListedOwnRow is null;
        gapMark.SetActive(isBeyondList);
        scrollView.Fill(0, 0, 0, isBeyondList ? RoomForFixedRow : 0);
    }
}
