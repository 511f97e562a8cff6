namespace Roriv.Game;

/// <summary>A groove that fills from the side where reading starts. From a height of 30 it has room for a text.</summary>
public sealed class ProgressBar(Tone tone, float height = 36) : Graphic
{
    private const float Outline = 3;

    public Tone Tone { get; set; } = tone;

    /// <summary>From 0 to 1.</summary>
    public float Value { get; set => field = float.IsNaN(value) ? 0 : Maths.Clamp01(value); }

    /// <summary>False fills it from the left in every locale.</summary>
    public bool Mirrors { get; init; } = true;

    public Label Label { get; } = Kit.Title("", Math.Max(20, height * 0.62f)).Fill(8, 0);

    /// <summary>Fills it by that share and writes "65/100" on it. With nothing needed it is full.</summary>
    public void Show(long have, long need)
    {
        Value = need > 0 ? (float)have / need : 1;
        Label.Text = $"{have}/{need}";
    }

    public Tween FillTo(float value, float seconds) => Tween.Value(() => Value, share => Value = share, value, seconds).For(Node);

    protected override Node Build() => Group(Label).Sized(260, height);

    protected override void Draw(Painter painter)
    {
        var (box, radius) = (Node.Rect, Node.Height * 0.4f);
        var groove = box.Grown(-Outline);
        painter.FillBox(box, radius, Palette.Night);
        painter.FillBox(groove, radius - Outline, Palette.Groove);
        if (Value <= 0)
            return;

        var width = Math.Max(groove.Width * Value, groove.Height * 0.6f);
        var left = Mirrors && Strings.IsRightToLeft ? groove.Right - width : groove.Left;
        var shade = groove.Height * 0.2f;
        painter.FillBox(new(left, groove.Bottom, width, groove.Height), radius - Outline, Tone.Dark * Color);
        painter.FillBox(new(left, groove.Bottom + shade, width, groove.Height - shade), radius - Outline, Tone.Base * Color);
        var shine = new Rect(left + radius / 2, groove.Top - shade - 1, width - radius, shade / 2);
        painter.FillBox(shine, 2, Tone.Light.WithAlpha(0.8f) * Color);
    }
}
