using Roriv.Engine.Inputs;

namespace Roriv.Engine.Ui.Controls;

/// <summary>
/// Follows one pointer from its press to its release, wherever it goes: for sticks, swipes and things dragged about.
/// </summary>
public sealed class PointerArea : Control
{
    public event Action<Pointer>? Pressed;
    public event Action<Pointer>? Dragged;
    public event Action<Pointer>? Released;

    private Pointer? followed;

    protected internal override bool DragsAtOnce => true;

    protected override void OnPress(Pointer pointer) => Pressed?.Invoke(followed = pointer);

    protected internal override bool TakesDrag(Pointer pointer) => pointer == followed;

    protected internal override void OnDrag(Pointer pointer)
    {
        if (pointer == followed)
            Dragged?.Invoke(pointer);
    }

    protected override void OnRelease(Pointer pointer)
    {
        followed = null;
        Released?.Invoke(pointer);
    }
}
