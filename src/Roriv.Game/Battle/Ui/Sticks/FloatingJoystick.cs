namespace Roriv.Game.Battle;

public enum CallBackType { Fire, Rage, PetFire }

/// <summary>A stick that aims while it is dragged and fires when it is let go.</summary>
public sealed class FloatingJoystick(CallBackType callbackType, Node background, Node handle)
    : Joystick(background, handle, KeysOf(callbackType))
{
    /// <summary>The hero has fired during this press already.</summary>
    public bool shut;

    protected override string LayoutName => callbackType == CallBackType.Rage ? ControlLayout.Ultimate : ControlLayout.Fire;

    public override void Press(Vector2? touch = null)
    {
        var battle = BattleManager.Instance;
        battle.JoyStickPointerDownEvent?.Invoke();
        if (touch is { } point)
            MoveBaseTo(point);
        Raise(battle.FirePointerDownEvent, battle.RagePointerDownEvent, forPet: null);
        base.Press(touch);
        shut = false;
    }

    public override void Release()
    {
        var battle = BattleManager.Instance;
        var hasFired = shut && Data.Instance.SCostumeInput.JoystickCurrentConfig.AutoFire;
        if (!(dragState && hasFired))
            Raise(battle.FireReleaseEvent, battle.RageReleaseEvent, forPet: null);
        if (!dragState || (GetMagnitude() > deadZone && !hasFired))
            Raise(battle.FireTapEvent, battle.RageTapEvent, battle.PetFireTapEvent);
        base.Release();
    }

    private static Node KeysOf(CallBackType type) => type == CallBackType.Rage
        ? HudKit.Keys(HudKit.MouseCap(Key.MouseRight), HudKit.KeyCap("F"))
        : HudKit.Keys(HudKit.MouseCap(Key.MouseLeft), HudKit.KeyCap(HudKit.Words("KeySpace")));

    private void Raise(Action? forFire, Action? forRage, Action? forPet) =>
        (callbackType switch { CallBackType.Fire => forFire, CallBackType.Rage => forRage, _ => forPet })?.Invoke();
}
