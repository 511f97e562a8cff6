using Roriv.Engine.Drawing;
using Roriv.Engine.Ui.Controls;

namespace Roriv.Engine.Inputs;

/// <summary>A finger on the screen, or the mouse while its left button is held. Positions are screen points.</summary>
public sealed class Pointer(int id, Vector2 start)
{
    public const int MouseId = -1;

    public int Id { get; } = id;
    public Vector2 Start { get; } = start;
    public Vector2 Position { get; internal set; } = start;

    /// <summary>The latest movement.</summary>
    public Vector2 Delta { get; internal set; }

    public bool IsMouse => Id == MouseId;

    internal Control? Pressed { get; set; }
    internal Control? Dragged { get; set; }

    /// <summary>Where it is in that node's space.</summary>
    public Vector2 In(Node node) => node.ScreenToLocal(Position);

    public Vector2 DeltaIn(Node node) => In(node) - node.ScreenToLocal(Position - Delta);
}
