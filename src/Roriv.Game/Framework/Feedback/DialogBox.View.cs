namespace Roriv.Game.Framework.Feedback;

public sealed partial class DialogBox
{
    /// <summary>From the anchor to the bubble: room for the arrow.</summary>
    private const float Distance = 50;
    private const float RaisedDistance = 14;
    private const float Rim = 5;
    private const float Radius = 20;
    private const float WidestContent = 520;

    private static readonly Vector2 Padding = new(30, 20);

    private readonly Node childWindow = Column(gap: 0, content);
    private readonly Node arrow = Kit.Image(Picture.Load("menu/bubble-arrow"), 56);
    private readonly Node window = new Box(Palette.Night, Radius).Scaled(0);

    /// <summary>A text for a bubble: dark, and wrapping at a width that is easy to read.</summary>
    public static Label Words(Phrase text, float size = 30) => Kit.Paragraph(text, size).Tinted(Palette.Night);

    // The paper lies over the arrow and the arrow over the rim, so that the outline goes round both without a seam.
    protected override Node Build() =>
        Group(window.Holding(arrow, new Box(Palette.Cream, Radius - Rim).Fill(Rim), childWindow))
            .Floating().Hidden().Set(bubble => bubble.IgnoresPointer = true);

    private void LayOut()
    {
        var degrees = side switch { SideType.Up => 90, SideType.Right => 0, SideType.Down => -90, _ => 180 };
        var toAnchor = Maths.Direction(degrees);
        childWindow.Size = size ?? content.Node.Measure(WidestContent) + new Vector2(24, 10);
        window.Size = childWindow.Size + Padding;
        var isUpright = side is SideType.Up or SideType.Down;
        var inward = new Vector2(isUpright && hasDynamicArrowPositon ? ShiftOntoScreen() : 0, 0);
        window.Pivot = (Vector2.One + toAnchor) / 2 - inward / window.Size;
        window.Position = -toAnchor * Distance;
        if (isRaised && !isUpright)
        {
            Raise(toAnchor.X);
            return;
        }
        if (!hasDynamicArrowPositon)
            return;

        // The picture points left.
        arrow.Rotation = degrees - 180;
        var shift = isUpright ? _offset - inward : default;
        arrow.Position = toAnchor * (window.Size / 2 + new Vector2(10)) + shift;
    }

    /// <param name="toAnchor">1 when the anchor is on the right, -1 when on the left.</param>
    private void Raise(float toAnchor)
    {
        var corner = new Vector2(toAnchor, -1);
        window.Pivot = (Vector2.One + corner) / 2;
        window.Position = -corner * RaisedDistance;
        arrow.Rotation = 90 + toAnchor * 20;
        arrow.Position = corner * (window.Size / 2 - new Vector2(30, -4));
    }

    /// <summary>How far sideways it must move to stay on the screen, as far as the arrow can still reach the anchor.</summary>
    private float ShiftOntoScreen()
    {
        if (!Matrix3x2.Invert(Node.LocalToScreen(), out var toLocal))
            return 0;
        var (left, right) = (Vector2.Transform(Vector2.Zero, toLocal).X, Vector2.Transform(Screen.Size, toLocal).X);
        var half = window.Width / 2;
        var shift = Math.Max(0, left + half + Radius) + Math.Min(0, right - half - Radius);
        var reach = Math.Max(0, half - Radius - arrow.Width / 2);
        return Math.Clamp(shift, -reach, reach);
    }
}
