using Roriv.Engine.Drawing.Lines;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>The pointer as a blade: a stroke that begins on the theme leaves a trail, and slices the pieces on its way.</summary>
public sealed class SwipeController(HangedMeat[] pieces) : Component
{
    private const float MinDistance = 10, MaxPointDistance = 25;
    private const float ForceAmount = 2;

    /// <summary>A piece swings away along the stroke, and catching up with it must not count as a second cut.</summary>
    private const float SecondsBetweenCuts = 0.5f;

    private readonly Trail bladeTrail = new(width: 0.2f, seconds: 0.2f) { Color = Palette.Cream, IsEmitting = false };
    private readonly Dictionary<HangedMeat, float> lastTouched = [];

    private Node Tip => bladeTrail.Node;

    protected override Node Build()
    {
        var area = new PointerArea();
        area.Pressed += Begin;
        area.Dragged += Continue;
        area.Released += _ => bladeTrail.IsEmitting = false;
        return Group(bladeTrail).Fill().With(area);
    }

    private void Begin(Pointer pointer)
    {
        Tip.Position = pointer.In(Node);
        bladeTrail.Clear();
        lastTouched.Clear();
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
            Cut(step / Toys.UnitsPerMetre * ForceAmount);
        }
    }

    private void Cut(Vector2 push)
    {
        var point = Tip.WorldPosition;
        foreach (var piece in pieces)
        {
            if (!piece.Shape.Contains(point) || HitTest.At(Tip.ScreenRect().Center) != Node)
                continue;
            if (!lastTouched.TryGetValue(piece, out var time) || Clock.Time - time > SecondsBetweenCuts)
                piece.Slice(push, point);
            lastTouched[piece] = Clock.Time;
        }
    }
}
