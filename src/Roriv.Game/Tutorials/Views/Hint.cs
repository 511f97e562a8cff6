using Roriv.Game.Lobby.Buttons;

namespace Roriv.Game.Tutorials.Views;

/// <summary>A hand, a glow and a few words that follow a button wherever it goes, for as long as it can be clicked.</summary>
/// <param name="find">Asked in every frame, because pages and lists make their buttons anew.</param>
public sealed class Hint(Phrase words, Func<IElement?> find) : Component
{
    private const float Gap = 44, Rim = 10, HandRoom = 90;

    private readonly Node frame = Group();
    private readonly PointingHand hand = new PointingHand().Scaled(1.4f);
    private readonly Node note = Bubbles.Note(words);
    private readonly Image tail = Bubbles.Tail();
    private Node view = null!;

    /// <summary>What it is pointing at now.</summary>
    public Node? Target { get; private set; }

    public static TutorialDialogue At(string key, Func<IElement?> find) =>
        Bubbles.Dialogue(new Hint(Bubbles.Words(key), find), dissolves: false);

    /// <summary>Points at the button of that name while a page of that kind is on top.</summary>
    public static TutorialDialogue On<TPage>(string key, string button) where TPage : Page => At(key, () => Find<TPage>(button));

    public static Node? Find<TPage>(string button) where TPage : Page =>
        Top<TPage>()?.Root.Branch().Find(node => node.Name == button);

    public static TPage? Top<TPage>() where TPage : Page => PageManager.Existing?.GetActivePage() as TPage;

    protected override Node Build()
    {
        hand.Node.SetActive(true);
        return Group(view = Group(frame.Holding(Halo(), hand), note, tail).Fill().Hidden()).Fill().Named("Hint");
    }

    protected override void OnDisabled() => Point(null);

    protected override void OnLateFrame() => Point(ClickablePartOf(find()?.Node));

    private static Node? ClickablePartOf(Node? node)
    {
        if (node is not { Exists: true, ActiveInTree: true })
            return null;
        var button = node.Get<Control>() ?? node.GetInChildren<Control>();
        return button is { IsUsable: true } && Control.At(button.Node.ScreenRect().Center) == button ? button.Node : null;
    }

    /// <summary>Rings of light that leave the button, which itself stays clear.</summary>
    private static Node Halo()
    {
        Box Ring(Color color, float width, float beyond) =>
            new Box(Color.Clear, radius: 30 + beyond) { Edge = color, EdgeWidth = width }.Fill(-beyond);

        var glow = Group(Enumerable.Range(1, 4).Select(n => Ring(Palette.Saffron.Light.WithAlpha(0.2f), 7 * n, 7 * n))).Fill();
        var breath = new Clip("Glow").Alpha(glow, (0, 0.25f), (0.4f, 1, Ease.InOutSine), (0.8f, 0.25f, Ease.InOutSine)).Looped();
        return Group(glow, Ring(Palette.Cream, 6, 0)).Fill().With(new Animator(breath) { Default = "Glow" });
    }

    private void Point(Node? target)
    {
        if (target is not null && Target is null)
            view.Faded(0).FadeTo(1, 0.2f);
        view.SetActive((Target = target) is not null);
        if (target is null)
            return;

        var seen = target.ScreenRect();
        var box = Rect.Between(Node.ScreenToLocal(seen.Min), Node.ScreenToLocal(seen.Max)).Grown(Rim);
        (frame.Position, frame.Size) = (box.Center, box.Size);
        var outside = new Vector2(box.Right, -box.Bottom) + new Vector2(HandRoom) - Node.Size / 2;
        hand.At(-Math.Max(8, outside.X), Math.Max(20, outside.Y));

        // The words lie above the button wherever there is room, since the hand comes from below.
        // A pop-up has its own words there, and nothing under its buttons.
        var reach = Gap + note.Height;
        var fitsAbove = box.Top + reach < Node.Height / 2 - Kit.HeaderHeight;
        var fitsUnderPopUp = Top<PopUpPage>() is not null && box.Bottom - reach > -Node.Height / 2;
        var side = fitsAbove && !fitsUnderPopUp ? 1 : -1;
        var edge = box.Center.Y + side * (box.Height / 2 + Gap);
        var room = Math.Max(0, (Node.Width - note.Width) / 2 - Kit.Margin);
        note.Position = new(Math.Clamp(box.Center.X, -room, room), edge + side * note.Height / 2);
        (tail.Node.Position, tail.Node.Rotation) = (new(box.Center.X, edge - side * 11), side * 90);
    }
}
