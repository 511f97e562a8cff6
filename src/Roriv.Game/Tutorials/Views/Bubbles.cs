using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Views;

/// <summary>The words of the tutorials, and what they stand in. None of it takes a click.</summary>
public static class Bubbles
{
    public static Phrase Words(string key) => Strings.Entry("Tutorial", key);

    /// <summary>Makes a view dissolve in and out, briskly.</summary>
    public static TutorialDialogue Dialogue(Node view, bool dissolves = true)
    {
        var dialogue = new TutorialDialogue(view) { dissolveTime = 0.2f, delay = 0.1f, delayTwo = 0.05f, animationTime = 0.35f };
        dialogue.textList.AddRange(view.GetAllInChildren<Label>(includeInactive: true));
        if (dissolves)
            dialogue.imageList.Add(view);
        return dialogue;
    }

    /// <summary>The guide in the upper left corner. His texts are the keys <c>{key}Title</c> and <c>{key}Text</c>.</summary>
    public static TutorialDialogue Speech(string key) => Speech(Words($"{key}Title"), Ink(Words($"{key}Text")));

    public static TutorialDialogue Speech(Phrase title, Label text) => Dialogue(
        Row(gap: 44, Guide.Portrait(300), Balloon(title, text).At(0, -34)).Unmirrored().Aligned(Align.Start)
            .Pin(Anchor.TopLeft, 56, 40).Named("Speech"));

    /// <summary>The guide at that edge of a page, smaller, so that he leaves its buttons in sight.</summary>
    public static TutorialDialogue Aside(string key, Vector2 edge, float margin = Kit.Margin) =>
        Speech(key).Pin(edge, 0, margin).Scaled(0.8f);

    public static Label Ink(Phrase text, float size = 36) =>
        Kit.Paragraph(text, size).Tinted(Palette.Indigo).AlignedTo(TextAlign.Start).Wide(720);

    /// <summary>A few words on paper.</summary>
    public static Node Note(Phrase text, float size = 34) =>
        Row(gap: 0, Bold(text, size)).Padded(size, 0).Tall(size * 2.2f).With(Paper(size * 0.7f));

    /// <summary>The tip of a bubble. It points left until it is turned.</summary>
    public static Image Tail() => Kit.Image(Picture.Load("menu/bubble-arrow"), 56);

    /// <summary>A call from above the keys, for a pupil who has stopped.</summary>
    public static TutorialDialogue Reminder(string key) =>
        Dialogue(Group(Note(Words(key), 38).Pulsing(1.06f, 0.9f)).Sized(1000, 110).Pin(Anchor.Bottom, 0, 276).Named("Reminder"));

    private static Node Balloon(Phrase title, Label text) =>
        Column(gap: 0, Bold(title, 50).AlignedTo(TextAlign.Start).Wide(720), text).Padded(48, 38, 44, 26).With(Paper(36)).Holding(
            Tail().Pin(Anchor.TopLeft, -39, 76),
            Row(gap: 0, Kit.Title(Words("GuideName"), 28).At(0, 3)).Padded(30, 0).Tall(56).With(new Slab(Palette.Turquoise))
                .Pin(Anchor.TopLeft, 34, -28).Mirrored());

    private static Label Bold(Phrase text, float size) =>
        new Label(text, new TextStyle(size, FontWeight.Black)).Tinted(Palette.Night);

    private static Box Paper(float radius) => new(Palette.Cream, radius) { Edge = Palette.Night, EdgeWidth = 5 };
}
