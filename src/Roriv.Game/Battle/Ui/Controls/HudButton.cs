namespace Roriv.Game.Battle;

/// <summary>A round battle button. It acts the moment that a pointer or its key goes down, and swells while held.</summary>
public sealed class HudButton(Key key, Node face, Action onPress, Action? onRelease = null) : Control
{
    private const float HeldScale = 1.2f;
    private const float ScaleSeconds = 0.25f;

    private bool isKeyHeld;

    /// <summary>A press would do nothing now. Its key still works, but a click goes on to the field.</summary>
    public bool IsPointless { get; set; }

    protected override Node Build() =>
        Group(face, HudKit.Keys(HudKit.KeyCap(key.ToString().Replace("Digit", "")))).Sized(face.Width, face.Height);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Tween.KillAll(face);
        (face.Scale, isKeyHeld) = (Vector2.One, false);
    }

    protected override void OnFrame()
    {
        Node.IgnoresPointer = IsPointless || !IsUsable;
        if (Input.WentDown(key) && IsUsable)
        {
            isKeyHeld = true;
            SetHeld(true);
        }
        else if (isKeyHeld && !Input.IsHeld(key))
        {
            isKeyHeld = false;
            SetHeld(false);
        }
    }

    protected override void OnPress(Pointer pointer) => SetHeld(true);

    protected override void OnRelease(Pointer pointer) => SetHeld(false);

    private void SetHeld(bool held)
    {
        Tween.KillAll(face);
        face.ScaleTo(held ? HeldScale : 1, ScaleSeconds).Eased(Ease.OutExpo);
        (held ? onPress : onRelease)?.Invoke();
    }
}
