namespace Roriv.Game.Battle;

/// <summary>Moves a marker to its clear place, which leaps past what covers the edge. After a rest it stands there at once.</summary>
public sealed class EdgeSlide
{
    private const float Sharpness = 14;

    private Vector2? place;

    public Vector2 Towards(Vector2 goal)
    {
        var next = place is { } last ? Vector2.Lerp(last, goal, Maths.Damping(Sharpness, Clock.DeltaTime)) : goal;
        place = next;
        return next;
    }

    public void Rest() => place = null;
}
