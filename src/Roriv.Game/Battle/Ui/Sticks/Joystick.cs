namespace Roriv.Game.Battle;

public enum AxisOptions { Both, Horizontal, Vertical }

/// <summary>
/// Turns a finger into a vector of length 1 at most. Keys and mouse work it through the same three steps as a finger does:
/// <see cref="Press"/>, <see cref="Pull"/> and <see cref="Release"/>.
/// </summary>
public abstract class Joystick : Component
{
    private const float IdleAlpha = 0.8f, FaintAlpha = 0.16f;
    private const float PressedScale = 1.1f;

    public float deadZone = 0.12f;
    public AxisOptions axisOptions;
    public bool snapX;
    public bool snapY;

    /// <summary>A tap fires at a target of the game's choosing.</summary>
    public bool autoAimState = true;

    /// <summary>Dragging shows and steers the aim.</summary>
    public bool aimConeState = true;

    public DateTime holdTime = Clock.Now;
    public bool isHolding;
    public Vector2 input;

    /// <summary>It has left the dead zone since it was pressed.</summary>
    public bool dragState;

    protected readonly Node background;
    protected JoyStickState joyStickState;
    private readonly PointerArea area = new();
    private readonly Node handle;
    private readonly Box outline = new(Color.Clear, Box.Round) { Edge = Palette.Cream.WithAlpha(0.5f), EdgeWidth = 4 };
    private Vector2 initPosition;
    private Pointer? finger;

    protected Joystick(Node background, Node handle, Node keys)
    {
        this.handle = handle.Faded(IdleAlpha);
        this.background = background.Holding(outline.Fill(8).Hidden(), handle, keys);
    }

    /// <summary>How far the knob travels, as a share of the base's radius.</summary>
    public float HandleRange { get; set => field = Math.Abs(value); } = 1;

    public float DeadZone
    {
        get => deadZone;
        set => deadZone = Math.Abs(value);
    }

    public float Horizontal => snapX ? SnapFloat(input.X, AxisOptions.Horizontal) : input.X;
    public float Vertical => snapY ? SnapFloat(input.Y, AxisOptions.Vertical) : input.Y;
    public Vector2 Direction => new(Horizontal, Vertical);

    /// <summary>It is shown and takes presses.</summary>
    public bool IsUsable => area.IsUsable;

    /// <summary>It stays in sight but takes no presses.</summary>
    public bool IsInert
    {
        get => !area.Interactable;
        set => area.Interactable = !value;
    }

    /// <summary>Keys and mouse need no stick to look at, so it is a faint outline until the first touch.</summary>
    public bool IsFaint => !Input.HasBeenTouched && LayoutName != ControlLayout.Ultimate;

    /// <summary>The mouse works it as a finger would. Over the other sticks it aims into the field.</summary>
    public bool TakesMouse => LayoutName == ControlLayout.Ultimate;

    public Node Base => background;

    protected float Radius => background.Width / 2;

    /// <summary>The name of its entry in the layout.</summary>
    protected abstract string LayoutName { get; }

    public float GetMagnitude() => input.Length();

    /// <param name="touch">The screen point, when it is a finger that presses.</param>
    public virtual void Press(Vector2? touch = null)
    {
        (isHolding, dragState, holdTime) = (true, false, Clock.Now);
        if (touch is { } point)
            DragTo(point);
        ShowHandle(held: true);
    }

    /// <summary>In radii of the base, from its middle.</summary>
    public void Pull(Vector2 offset)
    {
        offset *= new Vector2(axisOptions == AxisOptions.Vertical ? 0 : 1, axisOptions == AxisOptions.Horizontal ? 0 : 1);
        var isOut = offset.Length() > deadZone;
        dragState |= isOut;
        input = isOut ? offset.ClampedTo(1) : Vector2.Zero;

        // The knob's rim, not its middle, stops at the base's.
        handle.Position = input * HandleRange * Math.Max(Radius - handle.Width * 0.4f, Radius * 0.5f);
    }

    public virtual void Release()
    {
        (isHolding, finger) = (false, null);
        SetToDefaultPosition();
        Centre();
    }

    /// <summary>Lets go as a finger does that went back to the middle first: an aimed shot is called off.</summary>
    public void Cancel()
    {
        if (!isHolding)
            return;
        (dragState, input) = (true, Vector2.Zero);
        Release();
    }

    public void Reset()
    {
        holdTime = Clock.Now;
        Centre();
    }

    public void SetToDefaultPosition() => background.Position = initPosition;

    /// <summary>Takes its place from the player's layout. A floating stick answers on its whole half of the screen.</summary>
    public void SetJoyStickConfig()
    {
        var entry = Data.Instance.SCostumeInput.JoystickCurrentConfig.Entry(LayoutName);
        joyStickState = entry.Type;
        if (joyStickState == JoyStickState.FixOnPlace || LayoutName == ControlLayout.Ultimate)
        {
            Node.Sized(background.Width).Place(entry);
            (background.AnchorMin, background.AnchorMax) = (Anchor.Center, Anchor.Center);
            (background.Position, background.Scale) = (Vector2.Zero, Vector2.One);
        }
        else
        {
            var left = entry.Side == DragSide.Left ? 0 : 0.5f;
            Node.Fill().Scaled(1);
            (Node.AnchorMin, Node.AnchorMax) = (new(left, 0), new(left + 0.5f, 1));
            background.Place(entry);
        }
        initPosition = background.Position;
    }

    protected override Node Build()
    {
        area.Pressed += OnTouch;
        area.Dragged += OnTouchMoved;
        area.Released += OnTouchEnded;
        return Group(background).Sized(background.Width).With(area);
    }

    /// <summary>Whoever goes to another window lets go of everything, but doesn't mean to fire.</summary>
    protected override void OnCreated()
    {
        Input.FocusLost += Cancel;
        WhenDestroyed(() => Input.FocusLost -= Cancel);
    }

    protected override void OnFrame()
    {
        if (outline.Node.ActiveSelf == IsFaint)
            return;
        outline.Node.SetActive(IsFaint);
        background.Get<Image>()?.Alpha = IsFaint ? 0 : 1;
        ShowHandle(isHolding);
    }

    protected override void OnDisabled()
    {
        (isHolding, finger) = (false, null);
        SetToDefaultPosition();
        Reset();
    }

    protected void MoveBaseTo(Vector2 touch) => background.LocalPosition = Node.ScreenToLocal(touch);

    /// <summary>A finger is that far from the middle, in radii.</summary>
    protected virtual void Follow(Vector2 offset) => Pull(offset);

    private void OnTouch(Pointer pointer)
    {
        if ((pointer.IsMouse && !TakesMouse) || isHolding)
            return;
        finger = pointer;
        Press(pointer.Position);
    }

    private void OnTouchMoved(Pointer pointer)
    {
        if (pointer == finger && isHolding)
            DragTo(pointer.Position);
    }

    // Switching the stick off also ends the touch, and that must not count as a shot.
    private void OnTouchEnded(Pointer pointer)
    {
        if (pointer == finger && isHolding && Node.ActiveInTree)
            Release();
    }

    private void DragTo(Vector2 point) => Follow((point - background.ScreenRect().Center) / (Radius * Canvas.ScaleFactor));

    private void Centre()
    {
        input = handle.Position = Vector2.Zero;
        ShowHandle(held: false);
    }

    private void ShowHandle(bool held)
    {
        handle.Alpha = IsFaint ? FaintAlpha : held ? 1 : IdleAlpha;
        Tween.KillAll(handle);
        handle.ScaleTo(held ? PressedScale : 1, 0.1f);
    }

    private float SnapFloat(float value, AxisOptions axis)
    {
        // With both axes free the circle has eight sectors; an axis counts outside the two that lie across it.
        var fromUp = Math.Abs(input.Rotated(-90).Angle());
        var isAcross = axis == AxisOptions.Horizontal ? fromUp is < 22.5f or > 157.5f : fromUp is > 67.5f and < 112.5f;
        return axisOptions == AxisOptions.Both && isAcross ? 0 : Math.Sign(value);
    }
}
