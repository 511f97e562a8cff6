namespace Roriv.Engine.Drawing.Lines;

/// <summary>A ribbon that its node leaves behind in the world, narrowing to nothing as it ages.</summary>
/// <param name="width">At the node, in world units.</param>
/// <param name="seconds">How long a piece lasts.</param>
public sealed class Trail(float width, float seconds) : Graphic
{
    /// <summary>Where the node has been, oldest first.</summary>
    private readonly List<(Vector2 Point, float Time)> marks = [];

    public float Width { get; set; } = width;

    public float Seconds { get; set; } = seconds;

    /// <summary>While false it grows no more and dies away.</summary>
    public bool IsEmitting { get; set; } = true;

    protected internal override Rect? Bounds => null;

    /// <summary>Call it after a jump, or the ribbon would join the two places.</summary>
    public void Clear() => marks.Clear();

    protected override void OnDisabled() => Clear();

    protected override void OnLateFrame()
    {
        while (marks.Count > 0 && Clock.Time - marks[0].Time >= Seconds)
            marks.RemoveAt(0);
        var here = Node.WorldPosition;
        if (IsEmitting && (marks.Count == 0 || Vector2.Distance(marks[^1].Point, here) > Width / 8))
            marks.Add((here, Clock.Time));
    }

    protected internal override void Draw(Painter painter)
    {
        if (marks.Count < 2)
            return;

        Span<(Vector2, Vector2)> rungs = stackalloc (Vector2, Vector2)[marks.Count];
        for (var i = 0; i < marks.Count; i++)
            rungs[i] = (Edge(i, 1), Edge(i, -1));
        painter.DrawRibbon(rungs, painter.WorldToLocal, Color);
    }

    private float HalfWidthAt(int mark) => Width / 2 * Maths.Clamp01(1 - (Clock.Time - marks[mark].Time) / Seconds);

    /// <summary>The ribbon's left (1) or right (-1) edge beside a mark.</summary>
    private Vector2 Edge(int mark, int side)
    {
        var along = marks[Math.Min(mark + 1, marks.Count - 1)].Point - marks[Math.Max(mark - 1, 0)].Point;
        return marks[mark].Point + along.Normalized().Rotated(90 * side) * HalfWidthAt(mark);
    }
}
