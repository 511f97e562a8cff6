namespace Roriv.Game;

public static partial class Kit
{
    /// <summary>A line to type in. Its frame lights up while it has the focus.</summary>
    public static InputField InputField(Phrase placeholder, int characterLimit = 0, float height = 72) =>
        Field(placeholder, characterLimit, height * 0.44f, wraps: false).Sized(520, height);

    /// <summary>A field of several lines, for a longer text.</summary>
    public static InputField TextArea(Phrase placeholder, int characterLimit, float height) =>
        Field(placeholder, characterLimit, fontSize: 28, wraps: true).Sized(520, height);

    private static InputField Field(Phrase placeholder, int characterLimit, float fontSize, bool wraps)
    {
        var hint = Text(placeholder, fontSize).Tinted(Palette.Lilac.WithAlpha(0.6f)).AlignedTo(TextAlign.Start);
        var frame = new Box(Palette.Night, radius: 16) { Edge = Palette.Edge, EdgeWidth = 3 };
        var field = new InputField(hint, Palette.Cream, Palette.Turquoise.Light, inset: 22, wraps);
        field.CharacterLimit = characterLimit;
        field.StateChanged += () => frame.Edge = field.IsFocused ? Palette.Turquoise.Light : Palette.Edge;
        return field.With(frame);
    }

    public static Toggle Switch(bool isOn, Action<bool>? onChange)
    {
        const float travel = 26;
        var track = new Box(Palette.Groove, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 };
        var knob = Knob(48).At(isOn ? travel : -travel, 0);
        var toggle = new Toggle().With(track).Holding(knob).Sized(104, 52);
        toggle.StateChanged += () =>
        {
            track.Fill = toggle.IsOn ? Palette.Pistachio : Palette.Groove.Lighter(0.12f);
            toggle.Node.Alpha = toggle.Interactable ? 1 : 0.5f;
            knob.KillTweens();
            knob.MoveXTo(toggle.IsOn ? travel : -travel, knob.ActiveInTree ? 0.12f : 0);
        };
        toggle.SetSilently(isOn);
        toggle.Changed += onChange;
        return toggle;
    }

    public static Slider Slider(float min, float max, float value, Action<float>? onChange)
    {
        const float knobSize = 52;
        var bar = new ProgressBar(Palette.Turquoise, height: 24) { Mirrors = false }.FillWidth();
        var knob = Knob(knobSize);
        var slider = new Slider { Min = min, Max = max }.Holding(bar, Group(knob).Fill(knobSize / 2, 0)).Sized(360, knobSize);
        slider.StateChanged += () =>
        {
            bar.Value = slider.Share;
            knob.AnchorMin = knob.AnchorMax = new(slider.Share, 0.5f);
        };
        slider.SetSilently(value);
        slider.Changed += onChange;
        return slider;
    }

    /// <summary>The groove that <see cref="KitTab"/>s lie in.</summary>
    public static Node TabBar(params IEnumerable<IElement?> tabs) =>
        Row(gap: 4, tabs).Padded(6, 0).Tall(72).With(new Box(Palette.Night.WithAlpha(0.8f), radius: 20));

    /// <summary>What stands in the place of a <see cref="TabBar"/> that would have one tab.</summary>
    public static Label Subtitle(Phrase name) => Title(name, 34).Tinted(Palette.Lilac);

    /// <summary>
    /// Scrolls a column or grid, or along <see cref="Axes.X"/> a row. It fills its parent until it is given a size.
    /// </summary>
    public static ScrollView Scroll(Node content, Axes axis = Axes.Y) =>
        new ScrollView(content, axis).Fill().Set(view => view.Node.Add(new ScrollThumb(view)).Fill());

    private static Node Knob(float size) =>
        new Box(Palette.Cream, Box.Round) { Edge = Palette.Night, EdgeWidth = 4 }.Sized(size)
            .Holding(Image(Shapes.Star, size * 0.4f).Tinted(Palette.Sand));
}
