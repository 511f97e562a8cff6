namespace Roriv.Game;

// Buttons are 54, 64, 72, 96 or 140 high, and as wide as their caption until they are given a width.
public static partial class Kit
{
    public const float AnswerWidth = 330;

    /// <summary>Under the mouse a card as wide as its list would otherwise grow past the list's edges, and be cut off.</summary>
    private const float MostGrowth = 16;

    public static KitButton PrimaryButton(Phrase text, Action? onClick, float height = 96) =>
        Button(Palette.Saffron, text, onClick, height);

    public static KitButton SecondaryButton(Phrase text, Action? onClick, float height = 96) =>
        Button(Palette.Turquoise, text, onClick, height);

    public static KitButton DangerButton(Phrase text, Action? onClick, float height = 96) =>
        Button(Palette.Pomegranate, text, onClick, height);

    public static KitButton PlainButton(Phrase text, Action? onClick, float height = 96) =>
        Button(Palette.Iris, text, onClick, height);

    public static KitButton ClaimButton(Phrase text, Action? onClick, float height = 96) =>
        Button(Palette.Pistachio, text, onClick, height);

    public static KitButton Button(Tone tone, Phrase text, Action? onClick, float height = 96) =>
        Button(tone, onClick, height, Title(text, Math.Max(24, height * 0.4f)));

    /// <summary>A button with anything on it, side by side: an icon and a caption, a price.</summary>
    public static KitButton Button(Tone tone, Action? onClick, float height, params IElement[] content) =>
        new KitButton(tone, onClick, Row(gap: 10, content).Padded(height * 0.3f, 0)).Tall(height)
            .WideBetween(height * 2.4f, height * 6);

    public static KitButton IconButton(string icon, Action? onClick, float size = 84, Tone? tone = null) =>
        new KitButton(tone ?? Palette.Iris, onClick, Icon(icon, size * 0.62f)).Sized(size);

    public static KitButton RoundButton(string icon, Action? onClick, float size = 104, Tone? tone = null) =>
        IconButton(icon, onClick, size, tone ?? Palette.Turquoise).Set(button => button.Slab.Radius = Box.Round);

    public static KitButton BackButton(Action onClick) => IconButton("back", onClick).Wide(112).Named("Back");

    public static KitButton CloseButton(Action? onClick) => IconButton("close", onClick, 64, Palette.Pomegranate).Named("Close");

    /// <summary>The one button at a pop-up's foot.</summary>
    public static KitButton Answer(Phrase text, Action onClick) => PrimaryButton(text, onClick).Wide(AnswerWidth);

    /// <summary>The two buttons under a pop-up's question.</summary>
    public static Node Answers(Phrase no, Action onNo, Phrase yes, Action onYes) =>
        Row(gap: 28, PlainButton(no, onNo).Wide(AnswerWidth).Named("Cancel"), Answer(yes, onYes).Named("Confirm"));

    /// <summary>An icon over a caption, as along the lobby's sides.</summary>
    public static KitButton TileButton(string icon, Phrase text, Action? onClick) =>
        new KitButton(Palette.Iris, onClick, Column(gap: 0, Icon(icon, 84), Title(text, 24).Sized(128, 32))).Sized(144, 140);

    /// <summary>Makes any card or row a button that swells under the mouse and gives when pressed.</summary>
    public static Button Pressable(IElement view, Action? onClick)
    {
        var button = view.Node.Attach(new Button(onClick));
        var scale = 1f;
        button.StateChanged += () =>
        {
            var hovered = 1 + Math.Min(0.03f, MostGrowth / view.Node.Width);
            var wanted = button.IsPressed ? 0.96f : button.IsHovered && button.IsUsable ? hovered : 1;
            if (wanted == scale)
                return;
            button.ScaleTo(scale = wanted, 0.08f);
            if (button.IsPressed)
                PlayClick();
        };
        return button;
    }

    /// <summary>The small sound of a press. What the button does plays its own.</summary>
    internal static void PlayClick() => AudioManager.Sfx("SFX_Click");
}
