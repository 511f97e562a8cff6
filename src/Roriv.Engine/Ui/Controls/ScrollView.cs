using Roriv.Engine.Inputs;
using Roriv.Engine.Languages;

namespace Roriv.Engine.Ui.Controls;

/// <summary>
/// A window onto longer content, moved by dragging and by the wheel. Vertical content starts at the top; horizontal
/// content starts on the side where reading starts, unless its row is unmirrored.
/// </summary>
public class ScrollView(Node content, Axes axis = Axes.Y) : Control
{
    private const float WheelStep = 140;
    private const float Friction = 3;
    private const float Spring = 14;
    private const float RestingSpeed = 8;

    private float offset;
    private float velocity;
    private float draggedThisFrame;
    private float? destination;

    /// <summary>The content really moved; the argument is <see cref="NormalizedPosition"/>.</summary>
    public event Action<float>? Changed;

    public Node Content { get; } = content;

    public bool IsVertical { get; } = axis == Axes.Y;

    public bool IsDragging { get; private set; }

    /// <summary>How far the content has been moved from its start.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            StopMovement();
            MoveTo(Math.Clamp(value, 0, MaxOffset));
        }
    }

    public float MaxOffset
    {
        get
        {
            Node.SettleLayout();
            return Math.Max(0, Along(Content.Size) - Along(Node.Size));
        }
    }

    /// <summary>Vertically 1 at the top and 0 at the bottom; horizontally 0 at the start and 1 at the end.</summary>
    public float NormalizedPosition
    {
        get => IsVertical ? 1 - Progress : Progress;
        set => Offset = MaxOffset * (IsVertical ? 1 - value : value);
    }

    /// <summary>From 0 at the start to 1 at the end.</summary>
    public float Progress => Maths.InverseLerp(0, MaxOffset, offset);

    /// <summary>The direction in which the content moves as the offset grows.</summary>
    public Vector2 Direction =>
        IsVertical ? Vector2.UnitY : Content.Mirrors && Strings.IsRightToLeft ? Vector2.UnitX : -Vector2.UnitX;

    public void StopMovement() => (velocity, destination) = (0, null);

    /// <summary>Makes up for content that has grown before the visible part. A drag or a glide goes on.</summary>
    public void Shift(float distance)
    {
        destination += distance;
        MoveTo(offset + distance);
    }

    /// <summary>Glides to that offset.</summary>
    public void GlideTo(float goal) => (velocity, destination) = (0, Math.Clamp(goal, 0, MaxOffset));

    /// <summary>The offset at which that part of the content lies in the middle of the view.</summary>
    public float OffsetOf(IElement item)
    {
        var limit = MaxOffset;
        var fromMiddle = Node.ToLocal(item.Node.WorldRect.Center) - Node.Rect.Center;
        return Math.Clamp(offset - Vector2.Dot(fromMiddle, Direction), 0, limit);
    }

    protected override Node Build()
    {
        (Content.AnchorMin, Content.AnchorMax) =
            (IsVertical ? Anchor.TopLeft : Anchor.BottomLeft, IsVertical ? Anchor.TopRight : Anchor.TopLeft);
        Content.Pivot = IsVertical ? Anchor.Top : Anchor.Left;
        Content.AutoSize &= axis;
        Content.SizeDelta *= IsVertical ? Vector2.UnitY : Vector2.UnitX;
        Content.Mirrors = !IsVertical && (Content.Get<Arrangement>()?.Mirrors ?? false);
        return new Node { Clips = true, LetsChildrenOverflow = true }.Holding(Content);
    }

    protected override void OnPress(Pointer pointer) => StopMovement();

    protected internal override bool TakesDrag(Pointer pointer)
    {
        // Inside another control that drags, a movement across this view is left to that one.
        var travel = Vector2.Abs(pointer.Position - pointer.Start);
        return !IsDragging && (travel.Y > travel.X == IsVertical || Outer is null);
    }

    protected internal override void OnDragStart(Pointer pointer)
    {
        IsDragging = true;
        StopMovement();
    }

    protected internal override void OnDrag(Pointer pointer)
    {
        var distance = Vector2.Dot(pointer.DeltaIn(Node), Direction);
        draggedThisFrame += distance;
        MoveTo(offset + distance * (offset < 0 || offset > MaxOffset ? 0.35f : 1));
    }

    protected internal override void OnDragEnd(Pointer pointer) => IsDragging = false;

    protected internal override bool OnWheel(Vector2 notches)
    {
        var sideways = IsVertical ? 0 : -notches.X * Direction.X;
        GlideTo((destination ?? offset) + (sideways - notches.Y) * WheelStep);
        return MaxOffset > 0;
    }

    protected override void OnLateFrame()
    {
        var seconds = Clock.DeltaTime;
        if (IsDragging && seconds > 0)
            velocity = Maths.Lerp(velocity, draggedThisFrame / seconds, Maths.Damping(20, seconds));
        else
            Coast(seconds);
        draggedThisFrame = 0;
    }

    private void Coast(float seconds)
    {
        var goal = Math.Clamp(destination ?? offset, 0, MaxOffset);
        velocity *= 1 - Maths.Damping(goal == offset ? Friction : 2 * Spring, seconds);
        if (MathF.Abs(velocity) < RestingSpeed)
            velocity = 0;
        var hasArrived = MathF.Abs(goal - offset) < 0.5f;
        if (hasArrived)
            destination = null;
        MoveTo((hasArrived ? goal : float.Lerp(offset, goal, Maths.Damping(Spring, seconds))) + velocity * seconds);
    }

    private void MoveTo(float value)
    {
        if (offset == value)
            return;
        offset = value;
        Content.Position = IsVertical ? new(0, offset) : new(-offset, 0);
        Changed?.Invoke(NormalizedPosition);
    }

    private float Along(Vector2 size) => IsVertical ? size.Y : size.X;
}
