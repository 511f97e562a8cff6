/*
 * Frames the cards of a friends' tab under a heading that does not scroll with them. FriendsTab
 * calls Init at each rebuild, which replaces the heading and the cards and shows the note for an
 * empty list if there are none.
 */
using Roriv.Game.Social.Friends.Rows;

namespace Roriv.Game.Social.Friends.Tabs;

/// <summary>The frame of a list: a title that stays in its place, over cards that scroll sideways.</summary>
public sealed class FriendFrameTitle(Phrase emptyText) : Component
{
    private const float friendItemSpace = 13;

    private readonly Label title = Kit.Title("", 36).Named("ListTitle");
    private readonly Node content = Row(gap: friendItemSpace).Padded(28, 0).Justified(Align.Start);
    /// <summary>
    /// Assigned only when Build runs, so Init must not be called before that.
    /// </summary>
    private Node empty = null!;

    public void Init(Phrase heading, List<BaseFriend> rows)
    {
        title.Phrase = heading;
        // The rows are themselves the nodes' source, so each refill needs freshly made ones.
        content.Refill(rows, row => row);
        empty.SetActive(rows.Count == 0);
    }

    protected override Node Build() => Kit.ClippedPanel(Column(gap: 0,
            Kit.Skyline(280),
            Row(gap: 14, Kit.Image(Shapes.Star, 28).Tinted(Palette.Saffron), title, Kit.Divider())
                .Padded(28, 0).Tall(84).FillWidth(),
            Group(
                Kit.Scroll(content, Axes.X),
                empty = Column(gap: 24,
                    Kit.Spotlit(Kit.Icon("friends", 220), 280),
                    Kit.Paragraph(emptyText, 36).Wide(860)).At(0, 50).Hidden()).Fill())
        .Padded(0, 4, 0, 14)).Fill();
}
