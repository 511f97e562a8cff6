namespace Roriv.Engine.Ui;

/// <summary>
/// A row or a column. Children that stretch along it share the length that the others leave; in a row that is too
/// short, the children that are sized by their content give way, so a long translation shrinks rather than spills.
/// </summary>
public sealed class Flow(Axes axis) : Arrangement
{
    private readonly int along = axis == Axes.X ? 0 : 1;
    private readonly int across = axis == Axes.X ? 1 : 0;

    /// <summary>Where each child lies across the row or column.</summary>
    public Align Align { get; set => Change(ref field, value); } = Align.Center;

    private bool IsRow => along == 0;

    protected override Vector2 MeasureInside(List<Node> children, float maxWidth)
    {
        Span<Vector2> sizes = stackalloc Vector2[children.Count];
        MeasureEach(children, sizes, maxWidth);
        if (IsRow && Length(sizes) > maxWidth)
            Distribute(children, sizes, maxWidth);

        var total = Vector2.Zero;
        total[along] = Length(sizes);
        foreach (var size in sizes)
            total[across] = Math.Max(total[across], size[across]);
        return total;
    }

    protected override void ArrangeInside(List<Node> children, Vector2 size)
    {
        Span<Vector2> sizes = stackalloc Vector2[children.Count];
        MeasureEach(children, sizes, size.X);
        Distribute(children, sizes, size[along]);

        var corner = Vector2.Zero;
        corner[along] = (size[along] - Length(sizes)) * Share(Justify);
        for (var i = 0; i < sizes.Length; i++)
        {
            if (children[i].AnchorSpan[across] > 0)
                sizes[i][across] = size[across];
            corner[across] = (size[across] - sizes[i][across]) * Share(Align);
            Place(children[i], corner, sizes[i]);
            corner[along] += sizes[i][along] + Gap;
        }
    }

    private static void MeasureEach(List<Node> children, Span<Vector2> sizes, float maxWidth)
    {
        for (var i = 0; i < sizes.Length; i++)
            sizes[i] = children[i].Measure(maxWidth);
    }

    private void Distribute(List<Node> children, Span<Vector2> sizes, float length)
    {
        var (growers, yielding) = (0, 0f);
        for (var i = 0; i < sizes.Length; i++)
        {
            if (Grows(children[i]))
                (sizes[i][along], growers) = (Math.Max(0, children[i].SizeDelta[along]), growers + 1);
            else if (Yields(children[i]))
                yielding += sizes[i].X;
        }

        var spare = length - Length(sizes);
        for (var i = 0; i < sizes.Length; i++)
        {
            if (spare > 0 && Grows(children[i]))
                sizes[i][along] += spare / growers;
            else if (spare < 0 && yielding > 0 && Yields(children[i]))
                sizes[i].X *= Math.Max(0, 1 + spare / yielding);
            else
                continue;
            if (IsRow)
                sizes[i].Y = children[i].Measure(sizes[i].X).Y;
        }
    }

    private bool Grows(Node child) => child.AnchorSpan[along] > 0;

    private bool Yields(Node child) => IsRow && !Grows(child) && (child.AutoSize & Axes.X) != 0;

    private float Length(Span<Vector2> sizes)
    {
        var length = Gaps(sizes.Length);
        foreach (var size in sizes)
            length += size[along];
        return length;
    }
}
