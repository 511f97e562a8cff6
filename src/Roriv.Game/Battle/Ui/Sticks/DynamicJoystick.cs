namespace Roriv.Game.Battle;

/// <summary>A movement stick. By the player's choice it stays put, comes to the finger, or also trails after it.</summary>
public sealed class DynamicJoystick(string knob) : Joystick(
    HudKit.Piece("stick-move-base"),
    HudKit.Piece(knob),
    HudKit.Keys(HudKit.KeyCap("W"), HudKit.KeyCap("A"), HudKit.KeyCap("S"), HudKit.KeyCap("D")))
{
    /// <summary>A movable base follows a finger that is more than this many radii away.</summary>
    public float MoveThreshold { get; set => field = Math.Abs(value); } = 1;

    protected override string LayoutName => ControlLayout.Movement;

    public override void Press(Vector2? touch = null)
    {
        if (joyStickState != JoyStickState.FixOnPlace)
        {
            BattleManager.Existing?.JoyStickPointerDownEvent?.Invoke();
            if (touch is { } point)
                MoveBaseTo(point);
        }
        base.Press(touch);
    }

    protected override void Follow(Vector2 offset)
    {
        if (joyStickState == JoyStickState.Movable)
            background.Position += (offset - offset.ClampedTo(MoveThreshold)) * Radius;
        base.Follow(offset);
    }
}
