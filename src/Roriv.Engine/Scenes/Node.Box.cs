using Roriv.Engine.Languages;

namespace Roriv.Engine.Scenes;

[Flags]
public enum Axes { None = 0, X = 1, Y = 2, Both = X | Y }

public sealed partial class Node
{
    private static readonly Vector2 Middle = new(0.5f);

    /// <summary>
    /// The anchors are shares of the parent's box, from its lower left corner. Where they differ the node stretches with
    /// the parent; in a row or column it then fills the breadth, or takes a share of the free length.
    /// </summary>
    public Vector2 AnchorMin { get; set => SetForLayout(ref field, value); } = Middle;

    /// <inheritdoc cref="AnchorMin"/>
    public Vector2 AnchorMax { get; set => SetForLayout(ref field, value); } = Middle;

    /// <summary>The share of its own box at which the node is placed, turned and scaled.</summary>
    public Vector2 Pivot { get; set; } = Middle;

    /// <summary>
    /// The size, less the distance between the anchors. Along an axis of <see cref="AutoSize"/>, the least size.
    /// </summary>
    public Vector2 SizeDelta { get; set => SetForLayout(ref field, value); }

    /// <summary>Its place in the parent's box is reflected in a right-to-left locale.</summary>
    public bool Mirrors { get; set; }

    /// <summary>The size of the box. Setting it ends <see cref="AutoSize"/>.</summary>
    public Vector2 Size
    {
        get => Slot?.Size ?? Surface?.Size ?? Choose(AutoSize, measured, AnchoredSize);
        set => (Width, Height) = (value.X, value.Y);
    }

    public float Width
    {
        get => Size.X;
        set => (AutoSize, SizeDelta) = (AutoSize & ~Axes.X, SizeDelta with { X = value - Stretch.X });
    }

    public float Height
    {
        get => Size.Y;
        set => (AutoSize, SizeDelta) = (AutoSize & ~Axes.Y, SizeDelta with { Y = value - Stretch.Y });
    }

    /// <summary>The box in the node's own space.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new(-Pivot * size, size);
        }
    }

    public Rect WorldRect => Rect.Transformed(LocalToWorld);

    internal Vector2 AnchorSpan => AnchorMax - AnchorMin;

    private Vector2 Stretch => AnchorMin == AnchorMax || Parent is null ? Vector2.Zero : Parent.Size * AnchorSpan;

    private Vector2 AnchoredSize => Stretch + SizeDelta;

    private bool IsMirroredNow => Mirrors && Slot is null && Strings.IsRightToLeft;

    private static Vector2 Choose(Axes axes, Vector2 along, Vector2 otherwise) =>
        new((axes & Axes.X) != 0 ? along.X : otherwise.X, (axes & Axes.Y) != 0 ? along.Y : otherwise.Y);

    private Vector2 PivotInParent()
    {
        if (Parent is null)
            return Position;
        var outer = Parent.Rect;
        if (Slot is { } slot)
            return outer.Min + slot.Min + Pivot * slot.Size + Position;

        var pivot = outer.Min + outer.Size * (AnchorMin + AnchorSpan * Pivot) + Position;
        if (IsMirroredNow)
            pivot.X = 2 * outer.Center.X - pivot.X - (1 - 2 * Pivot.X) * Width;
        return pivot;
    }
}
