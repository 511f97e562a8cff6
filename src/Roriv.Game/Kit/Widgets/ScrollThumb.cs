namespace Roriv.Game;

/// <summary>The thin mark along a scroll view's edge that tells a player with a mouse that there is more.</summary>
internal sealed class ScrollThumb(ScrollView view) : Graphic
{
    private const float Thickness = 6;

    protected override void Draw(Painter painter)
    {
        var (box, hidden) = (Node.Rect, view.MaxOffset);
        if (hidden < 1)
            return;
        var track = view.IsVertical ? box.Height : box.Width;
        var length = Math.Max(48, track * track / (track + hidden));
        var start = (track - length) * (view.Direction == -Vector2.UnitX ? view.Progress : 1 - view.Progress);
        var thumb = view.IsVertical
            ? new Rect(Strings.IsRightToLeft ? box.Left : box.Right - Thickness, box.Bottom + start, Thickness, length)
            : new Rect(box.Left + start, box.Bottom, length, Thickness);
        painter.FillBox(thumb, Box.Round, Palette.Lilac.WithAlpha(0.45f));
    }
}
