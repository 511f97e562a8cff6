namespace Roriv.Game.Unused;

/// <summary>Adjusts its node once each time it is enabled, when the first layout has given everything its size.</summary>
public abstract class Fitter : Component
{
    protected override void OnEnabled() => After(Wait.EndOfFrame, () =>
    {
        Node.SettleLayout();
        Fit();
    });

    protected abstract void Fit();
}

/// <summary>Makes its node as tall as a text needs. A label by itself needs no help: it is as tall as its text.</summary>
public sealed class TextSizeSetter(Label text) : Fitter
{
    public void SetTextSize() => Node.Height = text.Measure(text.Node.Width).Y;

    protected override void Fit() => SetTextSize();
}

/// <summary>Fits its node to screens that are wider than the shape it was drawn for.</summary>
public abstract class AspectFitter : Fitter
{
    public float preferredWidthAspect = 16;
    public float preferredHeightAspect = 9;

    /// <summary>Above 1 on a wider screen.</summary>
    protected float Widening => Screen.Aspect / (preferredWidthAspect / preferredHeightAspect);
}

/// <summary>Scales its node up on wide screens, or until it is as wide as its parent.</summary>
public sealed class FitScaleBasedOnAspect : AspectFitter
{
    public bool setAspectWithParent;
    public float minScale = 1;
    public float maxScale = float.PositiveInfinity;

    protected override void Fit()
    {
        var scale = Math.Max(setAspectWithParent && Node.Width > 0 ? Node.Parent!.Width / Node.Width : Widening, 1);
        Node.Scale = new(scale < minScale ? minScale : Math.Min(scale, maxScale));
    }
}

/// <summary>Widens the cells and the gaps of the grid on its node on wide screens.</summary>
public sealed class FitGridLayoutBasedOnAspect : AspectFitter
{
    public bool hasDynamicSpace = true;

    /// <summary>Cells grow as the screen does; otherwise the grid's columns share its width.</summary>
    public bool fitBasedOnPreferredCellSize = true;
    public float maxCellWidth = float.PositiveInfinity;

    private (float Gap, float CellWidth)? drawn;

    protected override void Fit()
    {
        if (Widening < 1 || Node.Get<GridFlow>() is not { } grid || Node.Children.Count == 0)
            return;
        var (gap, cellWidth) = drawn ??= (grid.Gap, Node.Children.Max(cell => cell.Width));
        if (hasDynamicSpace)
            grid.Gap = Widening * gap;

        var columns = Math.Max(grid.Columns, 1);
        var width = fitBasedOnPreferredCellSize ? Widening * cellWidth : (Node.Width - grid.Gap * (columns - 1)) / columns;
        foreach (var cell in Node.Children)
            cell.Width = Math.Min(width, maxCellWidth);
    }
}
