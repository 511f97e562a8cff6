namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>The tab "Story", on a sheet of paper.</summary>
public sealed class TournamentStoryTabController : Component
{
    private readonly Label storyTitle = Kit.Title("", 52).Tinted(Palette.Saffron);
    private readonly Label storyDescription = Kit.Paragraph("", 32).Tinted(Palette.Indigo).AlignedTo(TextAlign.Start);
    private ScrollView storyScroller = null!;

    public void ShowTab(LocalizeName name, LocalizeName story) =>
        (storyTitle.Text, storyDescription.Text, storyScroller.Offset) = (name.Text, story.Text, 0);

    protected override Node Build()
    {
        var page = Column(gap: 24, Row(gap: 20, Ornament(), storyTitle, Ornament()), storyDescription.FillWidth()).Padded(56, 32);
        return Group(storyScroller = Kit.Scroll(page).Fill(8))
            .With(new Box(new Gradient(Palette.Cream, Palette.Sand), 28) { Edge = Palette.Night, EdgeWidth = 4 });
    }

    private static Image Ornament() => Kit.Image(Shapes.StarPlate(Palette.Turquoise), 44);
}
