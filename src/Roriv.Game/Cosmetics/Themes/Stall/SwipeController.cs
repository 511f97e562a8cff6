using Roriv.Engine.Drawing.Lines;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>The pointer as a blade: a stroke that begins on the theme leaves a trail, and slices the pieces on its way.</summary>
public sealed class SwipeController(HangedMeat[] pieces) : Component
{
    private const float MinDistance = 10, MaxPointDistance = 25;
    private const float ForceAmount = 2;

    /// <summary>A blade that wavers on a piece does not cut it again.</summary>
    private const float SecondsBetweenCuts = 0.5f;

    /// <summary>Tells where on the screen a stroke begins. A toy with a control of its own would swallow that stroke.</summary>
    public event Action<Vector2>? OnTouch;

    private readonly Trail bladeTrail = new(width: 0.2f, seconds: 0.2f) { Color = Palette.Cream, IsEmitting = false };
    private readonly Dictionary<HangedMeat, (float Time, Vector2 Heading)> lastTouched = [];
    private Vector2 sliceDirection;
    private float? heldSince;

    /// <summary>The last step of this stroke; none before its first.</summary>
    private Vector2 heading;

    private Node Tip => bladeTrail.Node;

    protected override Node Build()
    {
        var area = new PointerArea();
        area.Pressed += Begin;
        area.Dragged += Continue;
        area.Released += _ => (bladeTrail.IsEmitting, heldSince) = (false, null);
        return Group(bladeTrail).Fill().With(area);
    }

    protected override void OnDisabled() => heldSince = null;

    /// <summary>A blade that is held still cuts too, in the direction in which it last moved.</summary>
    protected override void OnFrame()
    {
        if (Clock.Time > heldSince)
            Cut();
    }

    private void Begin(Pointer pointer)
    {
        Tip.Position = pointer.In(Node);
        bladeTrail.Clear();
        lastTouched.Clear();
        (heldSince, heading) = (Clock.Time, Vector2.Zero);
        OnTouch?.Invoke(Tip.ScreenRect().Center);
    }

    /// <summary>A mouse can cross a whole piece between two of its reports, so the way is gone in short steps.</summary>
    private void Continue(Pointer pointer)
    {
        var goal = pointer.In(Node);
        bladeTrail.IsEmitting = true;
        while (Vector2.Distance(Tip.Position, goal) >= MinDistance)
        {
            var step = (goal - Tip.Position).ClampedTo(MaxPointDistance);
            Tip.Position += step;
            heading = sliceDirection = step / Toys.UnitsPerMetre;
            Cut();
        }
    }

    private void Cut()
    {
        var point = Tip.WorldPosition;
        foreach (var piece in pieces)
        {
            if (!piece.Shape.Contains(point) || HitTest.At(Tip.ScreenRect().Center) != Node)
                continue;
            if (IsNewCut(piece))
                piece.Slice(sliceDirection * ForceAmount, point);
            lastTouched[piece] = (Clock.Time, heading);
        }
    }

    /// <summary>A piece swings away and back into a slow stroke, so only a stroke that has turned round cuts it again.</summary>
    private bool IsNewCut(HangedMeat piece) => !lastTouched.TryGetValue(piece, out var last)
        || (Clock.Time - last.Time > SecondsBetweenCuts && Vector2.Dot(heading, last.Heading) < 0);
}
