namespace Roriv.Game.Progression.Roads;

/// <summary>The band along a road, filled from the road's very start.</summary>
public sealed class RoadBar(Tone tone, bool hasGroove = true) : Graphic
{
    /// <summary>Where the fill ends, measured along the road.</summary>
    public float Reach { get; set; }

    protected override Node Build() => Group().Tall(40).Pin(Anchor.Left);

    protected override void Draw(Painter painter)
    {
        // Its rounded left end lies outside the road.
        var whole = new Rect(Node.Rect.Left - 30, Node.Rect.Bottom, Node.Width + 30, Node.Height);
        var groove = whole.Grown(-4);
        if (hasGroove)
        {
            painter.FillBox(whole, 16, Palette.Night);
            painter.FillBox(groove, 12, Palette.Groove);
        }

        var fill = groove with { Size = new(Math.Min(groove.Width, Reach + Node.Rect.Left - groove.Left), groove.Height) };
        painter.FillBox(fill, 12, tone.Face);
        painter.FillBox(new(fill.Left, fill.Top - 9, fill.Width - 12, 4), 2, Color.White.WithAlpha(0.55f));
    }
}
