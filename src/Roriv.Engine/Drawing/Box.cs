namespace Roriv.Engine.Drawing;

/// <summary>Fills its node's box, with round corners, an edge and a pattern if asked.</summary>
public sealed class Box(Gradient fill, float radius = 0) : Graphic
{
    /// <summary>A radius that makes a pill or a disc of any box.</summary>
    public const float Round = 10_000;

    public Gradient Fill { get; set; } = fill;
    public float Radius { get; set; } = radius;
    public Color Edge { get; set; }
    public float EdgeWidth { get; set; }

    /// <summary>Repeated over the fill, at its own size.</summary>
    public Picture? Pattern { get; set; }

    public float PatternAlpha { get; set; } = 1;

    protected internal override void Draw(Painter painter)
    {
        // The fill ends under the edge, or it would shine through the edge's soft outer pixels.
        var (box, inset) = (Node.Rect, Edge.A >= 1 ? EdgeWidth / 2 : 0);
        painter.FillBox(box.Grown(-inset), Radius - inset, Fill with { From = Fill.From * Color, To = Fill.To * Color });
        if (Pattern is not null)
            painter.DrawBox(
                box, Radius, painter.PaintOf(Pattern, Rect.Around(default, Pattern.Size), Color.WithAlpha(Alpha * PatternAlpha)));
        if (EdgeWidth > 0)
            painter.OutlineBox(box, Radius, EdgeWidth, Edge * Color);
    }
}
