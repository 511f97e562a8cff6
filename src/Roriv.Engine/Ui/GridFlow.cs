namespace Roriv.Engine.Ui;

/// <summary>Lines of cells, each cell as large as the largest child.</summary>
public sealed class GridFlow : Arrangement
{
    /// <summary>0 for as many as fit the width.</summary>
    public int Columns { get; set => Change(ref field, value); }

    /// <summary>Above 0, the grid has that many rows and is filled column by column, as for scrolling sideways.</summary>
    public int Rows { get; set => Change(ref field, value); }

    protected override Vector2 MeasureInside(List<Node> children, float maxWidth)
    {
        var (cell, columns) = Plan(children, maxWidth);
        var rows = Rows > 0 ? Math.Min(Rows, children.Count) : (children.Count + columns - 1) / columns;
        return new(columns * cell.X + Gaps(columns), rows * cell.Y + Gaps(rows));
    }

    protected override void ArrangeInside(List<Node> children, Vector2 size)
    {
        var (cell, columns) = Plan(children, size.X);
        var corner = (size - MeasureInside(children, size.X)) * new Vector2(Share(Justify), 0);
        for (var i = 0; i < children.Count; i++)
        {
            var place = Rows > 0 ? new Vector2(i / Rows, i % Rows) : new Vector2(i % columns, i / columns);
            var own = children[i].Measure(cell.X);
            Place(children[i], corner + place * (cell + new Vector2(Gap)) + (cell - own) / 2, own);
        }
    }

    private (Vector2 Cell, int Columns) Plan(List<Node> children, float width)
    {
        var cell = Vector2.Zero;
        foreach (var child in children)
            cell = Vector2.Max(cell, child.Measure(width));
        var columns = Rows > 0 ? (children.Count + Rows - 1) / Rows
            : Columns > 0 ? Columns
            : (int)Math.Min(children.Count, (width + Gap + 0.01f) / Math.Max(1, cell.X + Gap));
        return (cell, Math.Max(1, columns));
    }
}
