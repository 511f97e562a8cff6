namespace Roriv.Game.Session.Models;

/// <summary>The layout of the on-screen controls.</summary>
public sealed class JoystickConfig
{
    public List<ButtonConfig> Buttons = [];
    public bool AutoFire;
}

/// <summary>The place and size of one on-screen control.</summary>
public sealed class ButtonConfig
{
    public string ButtonName = "";
    public Vector2 Position;
    public float Scale = 1;
    public DragSide Side;
    public JoyStickState Type = JoyStickState.Movable;
}

/// <summary>Whether a stick stays in its place, appears under the finger or follows it.</summary>
public enum JoyStickState
{
    FixOnPlace,
    FixOnFinger,
    Movable,
}

/// <summary>The edge of the screen that a control keeps to.</summary>
public enum DragSide
{
    Left,
    Right,
}
