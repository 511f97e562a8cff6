namespace Roriv.Engine.Ui;

/// <summary>The containers that views are written with. A null child is left out.</summary>
public static class Elements
{
    /// <summary>Children placed by their anchors. It has no size until it is given one or made to fill.</summary>
    public static Node Group(params IEnumerable<IElement?> children) => new Node().Holding(children);

    /// <summary>Side by side, in reading order; as large as its children until it is given a size.</summary>
    public static Node Row(float gap, params IEnumerable<IElement?> children) =>
        new Flow(Axes.X) { Gap = gap }.Node.Holding(children);

    /// <summary>From top to bottom; as large as its children until it is given a size.</summary>
    public static Node Column(float gap, params IEnumerable<IElement?> children) =>
        new Flow(Axes.Y) { Gap = gap }.Node.Holding(children);

    /// <summary>Lines of that many cells; 0 columns for as many as fit.</summary>
    public static Node Grid(int columns, float gap, params IEnumerable<IElement?> children) =>
        new GridFlow { Columns = columns, Gap = gap }.Node.Holding(children);

    /// <summary>Takes up the spare length of a row or column.</summary>
    public static Node Spacer() => new Node().Fill();

    /// <summary>A fixed, empty length in a row or column.</summary>
    public static Node Space(float length) => new Node().Sized(length, length);
}
