using Roriv.Engine.Drawing;
using Roriv.Engine.Ui.Controls;

namespace Roriv.Engine.Inputs;

/// <summary>Turns pointers into the controls' hovers, presses, drags and clicks.</summary>
internal sealed class PointerRouter
{
    /// <summary>A share of the screen's height: a hand that moves less than this still means a click.</summary>
    private const float DragThreshold = 0.012f;

    /// <summary>Things also move under a mouse that stands still, but that need not be looked for in every frame.</summary>
    private const int FramesBetweenHoverChecks = 12;

    private Control? hovered;
    private (Vector2 Position, Control? Target) lastMousePress;
    private long nextHoverCheck = long.MaxValue;

    public List<Pointer> Pointers { get; } = [];
    public Vector2 MousePosition { get; private set; } = new(-1);

    /// <summary>The second click of a double click is not meant for whatever the first has put under the mouse.</summary>
    public void PressMouse(bool isSecondClick)
    {
        var first = lastMousePress;
        lastMousePress = (MousePosition, Control.At(MousePosition));
        if (!isSecondClick || lastMousePress.Target == first.Target || IsFar(first.Position, MousePosition))
            Press(Pointer.MouseId, MousePosition);
    }

    public void Press(int id, Vector2 position)
    {
        Release(id, mayClick: false);
        var pointer = new Pointer(id, position) { Pressed = Control.At(position) };
        Pointers.Add(pointer);
        if (Input.FocusedField is { } field && field != pointer.Pressed)
            field.Blur();
        pointer.Pressed?.Press(pointer);
    }

    public void Move(int id, Vector2 position)
    {
        if (id == Pointer.MouseId)
            (MousePosition, nextHoverCheck) = (position, 0);
        if (Find(id) is not { } pointer)
            return;

        (pointer.Delta, pointer.Position) = (position - pointer.Position, position);
        if (pointer.Dragged is null)
            OfferDrag(pointer);
        if (pointer.Dragged is { IsUsable: true } dragged)
            dragged.OnDrag(pointer);
    }

    public void Release(int id, bool mayClick)
    {
        if (Find(id) is not { } pointer)
            return;
        Pointers.Remove(pointer);
        if (pointer.Dragged.IsAlive())
            pointer.Dragged.OnDragEnd(pointer);
        if (pointer.Pressed.IsAlive())
            pointer.Pressed.Release(pointer, isClick: mayClick && Control.At(pointer.Position) == pointer.Pressed);
    }

    public void Wheel(Vector2 notches)
    {
        var control = Control.At(MousePosition);
        while (control is not null && !(control.IsUsable && control.OnWheel(notches)))
            control = control.Outer;
    }

    public void RefreshHover()
    {
        if (Clock.Frame < nextHoverCheck)
            return;
        nextHoverCheck = Clock.Frame + FramesBetweenHoverChecks;
        var under = Control.At(MousePosition);
        if (hovered.IsAlive() && hovered != under)
            hovered.SetHovered(false);
        hovered = under;
        hovered?.SetHovered(true);
    }

    /// <summary>The pressed control or one around it takes the drag. If another does, the press ends without a click.</summary>
    private static void OfferDrag(Pointer pointer)
    {
        var isFar = IsFar(pointer.Start, pointer.Position);
        var taker = pointer.Pressed;
        while (taker is not null && !(taker.IsUsable && (isFar || taker.DragsAtOnce) && taker.TakesDrag(pointer)))
            taker = taker.Outer;
        if (taker is null)
            return;

        if (taker != pointer.Pressed)
        {
            pointer.Pressed?.Release(pointer, isClick: false);
            pointer.Pressed = null;
        }

        pointer.Dragged = taker;
        taker.OnDragStart(pointer);
    }

    private static bool IsFar(Vector2 from, Vector2 to) => Vector2.Distance(from, to) > DragThreshold * Screen.Size.Y;

    private Pointer? Find(int id) => Pointers.Find(pointer => pointer.Id == id);
}
