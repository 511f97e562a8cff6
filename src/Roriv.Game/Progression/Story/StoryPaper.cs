using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Story;

/// <summary>A season's two pages in the book: its name and picture on the left, and its three parts on the right.</summary>
public static class StoryPaper
{
    public static readonly Vector2 Size = new(610, 710);

    public static (IElement Left, IElement Right) Of(BattlePassDisplayInfo info)
    {
        var backgroundImage =
            new ImageDownloader(new Image { Fit = ImageFit.Cover }.Fill(4)) { url = info.Story.StoryBackgroundURL };
        var seasonTitle = new Label(info.Name.AsPhrase(), new TextStyle(46, FontWeight.Black)).Tinted(Palette.Pomegranate.Dark);
        var left = Group(
            Paper().Set(paper => paper.Node.Scale = new(-1, 1)),
            seasonTitle.Sized(470, 70).Pin(Anchor.Top, -6, 66),
            Group(new Box(Palette.Indigo).Fill(4), backgroundImage, new Image(Picture.Load("progress/book-window")).Fill())
                .Sized(476, 500).Pin(Anchor.Bottom, -6, 66));
        var parts = Enumerable.Range(0, BattlePassData.Settings.storyUnlockTierIndexes.Count)
            .SelectMany(part => new IElement?[] { part > 0 ? Ornament() : null, new StoryTextBoxItem(info, part) });
        return (left, Group(Paper(), Column(gap: 6, parts).At(6, 0)));
    }

    private static Image Paper() => new Image(Picture.Load("progress/book-page")).Fill();

    private static Node Ornament()
    {
        static Box Rule() => new Box(Palette.Sand).Sized(190, 3);
        return Row(gap: 12, Rule(), Kit.Image(Shapes.Star, 20).Tinted(Palette.Saffron), Rule());
    }
}

/// <summary>One part of a story: its text, which types itself the first time, or the tier at which it opens.</summary>
public sealed class StoryTextBoxItem(BattlePassDisplayInfo info, int part) : Component
{
    private const float SecondsPerLetter = 0.01f;

    private static readonly Color Ink = Color.Hex(0x8A3F2A);

    private readonly Label storyText = Kit.Paragraph("", 28).Tinted(Palette.Indigo).AlignedTo(TextAlign.Start);

    private int UnlockTier => BattlePassData.Settings.storyUnlockTierIndexes[part];
    private bool isUnlock => StoryProgress.IsOpen(info.battlePassId, UnlockTier);
    private Phrase FullText => info.Story.Parts.ElementAtOrDefault(part)?.AsPhrase() ?? "";

    protected override Node Build() => (isUnlock ? Opened() : Locked()).Sized(470, 172).Named($"Part {part + 1}");

    protected override void OnCreated()
    {
        storyText.Phrase = FullText;
        if (StoryProgress.VisitPart(info.battlePassId, part) && isUnlock)
            StartRoutine(Type());
    }

    protected override void OnDisabled() => storyText.Phrase = FullText;

    private Node Opened() => Row(gap: 12,
        Kit.StarBadge(Kit.Title($"{part + 1}", 28), Palette.Saffron, 58),
        storyText.Sized(400, 164).At(0, -6).Set(label => label.VerticalAlign = 1)).Aligned(Align.Start);

    private Node Locked() => Row(gap: 22,
            Kit.Icon("lock", 70),
            Column(gap: 2,
                Kit.Text(new(() => $"{Strings.Get("UI", "Story")} {part + 1}"), 30).Tinted(Ink),
                Kit.Text(Strings.Entry("UI", "StoryUnlockStep").With("{number}", UnlockTier), 24).Tinted(Ink))
                    .Aligned(Align.Start))
        .Padded(24, 0).Justified(Align.Start).With(new Box(Palette.Sand.WithAlpha(0.5f), radius: 18));

    private IEnumerator<Wait> Type()
    {
        var fullTextString = $"{FullText}";
        storyText.Text = "";
        yield return Wait.Seconds(0.5f);
        for (var letters = 0f; letters < fullTextString.Length; letters += Clock.DeltaTime / SecondsPerLetter)
        {
            storyText.Text = fullTextString[..(int)letters];
            yield return Wait.NextFrame;
        }

        storyText.Phrase = FullText;
    }
}
