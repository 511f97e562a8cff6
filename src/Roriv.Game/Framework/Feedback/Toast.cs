namespace Roriv.Game.Framework.Feedback;

/// <summary>
/// One message of the <see cref="ToastTextManager"/>: a dark capsule whose rim and sign tell good news from bad.
/// </summary>
public sealed class Toast(string message, TextType type) : Component
{
    private const float Height = 76;

    public string Message => message;

    internal Node Ground { get; } = new Box(Palette.Night, Height / 2)
    {
        Edge = type == TextType.Confirm ? Palette.Pistachio : Palette.Edge,
        EdgeWidth = 4,
    };

    internal Node Words { get; } = Row(gap: 16,
        Kit.Icon(type == TextType.Confirm ? "check" : "info", 44),
        Kit.Paragraph(message).WideBetween(0, 1300));

    protected override Node Build() =>
        Row(gap: 0, Ground.Fill().Floating(), Words).Padded(30, 13).At(0, -60).Set(toast => toast.IgnoresPointer = true);
}
