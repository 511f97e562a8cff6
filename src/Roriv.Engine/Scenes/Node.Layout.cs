namespace Roriv.Engine.Scenes;

/// <summary>A component that knows how much room its node wants, and may place the node's children.</summary>
public interface ILayoutContent
{
    /// <summary>The size wanted when at most that width is to be had.</summary>
    Vector2 Measure(float maxWidth);

    /// <summary>Gives the children their slots, now that the node's size is known.</summary>
    void Arrange(Vector2 size)
    {
    }
}

public sealed partial class Node
{
    private ILayoutContent? layoutContent;
    private Vector2 measured;
    private Vector2 settledSize;
    private bool needsLayout = true;

    /// <summary>The axes along which the node is as large as its content: its text, or its row, column or grid.</summary>
    public Axes AutoSize { get; set => SetForLayout(ref field, value); }

    /// <summary>The most that <see cref="AutoSize"/> makes of the width.</summary>
    public float MaxWidth { get; set => SetForLayout(ref field, value); } = float.PositiveInfinity;

    /// <summary>The parent's row, column or grid passes this node over, and it is placed by its anchors.</summary>
    public bool IgnoresLayout { get; set => SetForLayout(ref field, value); }

    /// <summary>The place that the parent's layout gave it, from the lower left corner of the parent's box.</summary>
    internal Rect? Slot { get; set; }

    public void InvalidateLayout()
    {
        for (var node = this; node is not null; node = node.Parent)
            node.needsLayout = true;
    }

    /// <summary>Layout settles at the end of every frame; call this to read sizes and places right after a change.</summary>
    public void SettleLayout()
    {
        if (Parent is { needsLayout: true })
            Parent.SettleLayout();
        Settle();
    }

    /// <summary>The size it asks for when at most that width is to be had. Stretching adds nothing to it.</summary>
    public Vector2 Measure(float maxWidth)
    {
        var own = Vector2.Max(Vector2.Zero, SizeDelta);
        var stretches = (AnchorSpan.X > 0 ? Axes.X : 0) | (AnchorSpan.Y > 0 ? Axes.Y : 0);
        var fitted = AutoSize | stretches;
        if (fitted == Axes.None || layoutContent is null)
            return own;
        var content = layoutContent.Measure((fitted & Axes.X) != 0 ? Math.Min(maxWidth, MaxWidth) : own.X);
        return Choose(fitted, Vector2.Max(content, own), own);
    }

    /// <summary>After a change that concerns every node, such as the window's size or the locale.</summary>
    internal void InvalidateBranch()
    {
        needsLayout = true;
        foreach (var child in children)
            child.InvalidateBranch();
    }

    private void SetForLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        InvalidateLayout();
    }

    private void Settle()
    {
        if (!needsLayout && Size == settledSize && (AutoSize == Axes.None || Slot is not null))
            return;
        if (AutoSize != Axes.None && Slot is null)
            measured = Measure(
                AnchorSpan.X > 0 ? AnchoredSize.X
                : Parent is { Width: > 0 and var width } && !Parent.LetsChildrenOverflow ? width
                : float.PositiveInfinity);
        if (!needsLayout && Size == settledSize)
            return;

        (needsLayout, settledSize) = (false, Size);
        layoutContent?.Arrange(settledSize);
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].ActiveSelf)
                children[i].Settle();
        }
    }

    /// <summary>A view onto something larger does not limit the width of what it shows.</summary>
    internal bool LetsChildrenOverflow { get; set; }
}
