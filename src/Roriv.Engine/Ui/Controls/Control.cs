using Roriv.Engine.Inputs;

namespace Roriv.Engine.Ui.Controls;

/// <summary>Something that answers pointers over its node's box. It has no look of its own: a view follows its state.</summary>
public abstract class Control : Component
{
    private Pointer? pressedBy;

    /// <summary>Hover, press or <see cref="Interactable"/> changed.</summary>
    public event Action? StateChanged;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            StateChanged?.Invoke();
        }
    } = true;

    public bool IsHovered { get; private set; }

    public bool IsPressed => pressedBy is not null;

    /// <summary>It is shown, and neither it nor a node above it has been made not interactable.</summary>
    public bool IsUsable => IsActiveAndEnabled && Interactable && AllowsInteraction(Node);

    /// <summary>The control that this one lies in.</summary>
    internal Control? Outer => Exists ? Node.Parent?.GetInParent<Control>() : null;

    /// <summary>Its drag begins with the first movement rather than after a threshold.</summary>
    protected internal virtual bool DragsAtOnce => false;

    /// <summary>The control that a press at that screen point would go to.</summary>
    public static Control? At(Vector2 point) => HitTest.At(point)?.GetInParent<Control>();

    protected virtual void OnPress(Pointer pointer) { }

    /// <summary>Follows every press, also one that was cut short.</summary>
    protected virtual void OnRelease(Pointer pointer) { }

    protected virtual void OnClick(Pointer pointer) { }

    protected internal virtual bool TakesDrag(Pointer pointer) => false;

    protected internal virtual void OnDragStart(Pointer pointer) { }

    /// <summary>Goes on outside the control until the pointer is released.</summary>
    protected internal virtual void OnDrag(Pointer pointer) { }

    protected internal virtual void OnDragEnd(Pointer pointer) { }

    /// <summary>False passes the wheel on to the control around this one.</summary>
    protected internal virtual bool OnWheel(Vector2 notches) => false;

    protected override void OnEnabled() => Node.CatchesPointer = true;

    protected override void OnDisabled()
    {
        Node.CatchesPointer = false;
        if (pressedBy is not null)
            Release(pressedBy, isClick: false);
        SetHovered(false);
    }

    protected void ReportStateChange() => StateChanged?.Invoke();

    internal void Press(Pointer pointer)
    {
        if (!IsUsable || IsPressed)
            return;
        pressedBy = pointer;
        StateChanged?.Invoke();
        OnPress(pointer);
    }

    internal void Release(Pointer pointer, bool isClick)
    {
        if (pressedBy != pointer)
            return;
        pressedBy = null;
        StateChanged?.Invoke();
        OnRelease(pointer);
        if (isClick && IsUsable)
            OnClick(pointer);
    }

    internal void SetHovered(bool hovered)
    {
        if (IsHovered == hovered)
            return;
        IsHovered = hovered;
        StateChanged?.Invoke();
    }

    private static bool AllowsInteraction(Node? node) => node is null || (node.Interactable && AllowsInteraction(node.Parent));
}
