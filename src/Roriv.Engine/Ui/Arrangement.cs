using Roriv.Engine.Languages;

namespace Roriv.Engine.Ui;

/// <summary>Start is the top, or the side where reading starts.</summary>
public enum Align { Start, Center, End }

public readonly record struct Insets(float Start, float Top, float End, float Bottom)
{
    public Vector2 Size => new(Start + End, Top + Bottom);
}

/// <summary>Places its node's active children. While it is disabled they stay where they are.</summary>
public abstract class Arrangement : Component, ILayoutContent
{
    private readonly List<Node> members = [];

    public float Gap { get; set => Change(ref field, value); }
    public Insets Padding { get; set => Change(ref field, value); }

    /// <summary>Where the children lie together when there is length to spare.</summary>
    public Align Justify { get; set => Change(ref field, value); } = Align.Center;

    /// <summary>The last child comes first.</summary>
    public bool Reversed { get; set => Change(ref field, value); }

    /// <summary>It runs from right to left in a right-to-left locale.</summary>
    public bool Mirrors { get; set => Change(ref field, value); } = true;

    public Vector2 Measure(float maxWidth) => MeasureInside(Members(), Math.Max(0, maxWidth - Padding.Size.X)) + Padding.Size;

    public void Arrange(Vector2 size)
    {
        if (Enabled)
            ArrangeInside(Members(), Vector2.Max(Vector2.Zero, size - Padding.Size));
    }

    protected static float Share(Align align) => (int)align / 2f;

    protected abstract Vector2 MeasureInside(List<Node> children, float maxWidth);

    protected abstract void ArrangeInside(List<Node> children, Vector2 size);

    /// <summary>
    /// <paramref name="corner"/> is measured inside the padding, downwards from the top and away from the start side.
    /// </summary>
    protected void Place(Node child, Vector2 corner, Vector2 size)
    {
        var (box, fromStart) = (Node.Size, Padding.Start + corner.X);
        var left = Mirrors && Strings.IsRightToLeft ? box.X - fromStart - size.X : fromStart;
        child.Slot = new Rect(left, box.Y - Padding.Top - corner.Y - size.Y, size.X, size.Y);
    }

    protected float Gaps(int count) => Gap * Math.Max(0, count - 1);

    protected void Change<T>(ref T field, T value)
    {
        field = value;
        NodeIfBuilt?.InvalidateLayout();
    }

    protected override Node Build() => new() { AutoSize = Axes.Both };

    protected override void OnEnabled() => Node.InvalidateLayout();

    private List<Node> Members()
    {
        members.Clear();
        for (var i = 0; i < Node.Children.Count; i++)
        {
            var child = Node.Children[i];
            if (child.IgnoresLayout)
                child.Slot = null;
            else if (child.ActiveSelf)
                members.Add(child);
        }

        if (Reversed)
            members.Reverse();
        return members;
    }
}
