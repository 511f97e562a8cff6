namespace Roriv.Game.Unused;

/// <summary>
/// Lets a scroll view be dragged and wheeled by this node. A button inside one needs no such help: whatever gesture a control
/// does not use goes on to the control around it.
/// </summary>
public sealed class ScrollRectRaycast : Control;
