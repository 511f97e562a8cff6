using Roriv.Game.Social.Friends.Rows;

namespace Roriv.Game.Social.Friends.Tabs;

/// <summary>The frame of a list: a title that stays in its place, over cards that scroll sideways.</summary>
public sealed class FriendFrameTitle(Phrase emptyText) : Component
{
    private const float friendItemSpace = 13;

    private readonly Label title = Kit.Title("", 36).Named("ListTitle");
    private readonly Node content = Row(gap: friendItemSpace).Padded(28, 0).Justified(Align.Start);
    private Node empty = null!;

    public void Init(Phrase heading, List<BaseFriend> rows)
    {
        title.Phrase = heading;
        content.Refill(rows, row => row);
        empty.SetActive(rows.Count == 0);
    }

    protected override Node Build() => Column(gap: 0,
            Row(gap: 14, Kit.Image(Shapes.Star, 28).Tinted(Palette.Saffron), title, Kit.Divider())
                .Padded(28, 0).Tall(84).FillWidth(),
            Group(
                Kit.Scroll(content, Axes.X),
                empty = Column(gap: 24,
                    Kit.Icon("friends", 220).Holding(Kit.Glow(Palette.Lilac.WithAlpha(0.15f), 460)),
                    Kit.Paragraph(emptyText, 36).Tinted(Palette.Lilac).Wide(860)).Hidden()).Fill())
        .Padded(4, 6, 4, 16).Fill().With(Kit.PanelGround());
}
