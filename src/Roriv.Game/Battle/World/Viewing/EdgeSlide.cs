namespace Roriv.Game.Battle;

/// <summary>Moves a marker to its clear place, which leaps past what covers the edge. After a rest it stands there at once.</summary>
public sealed class EdgeSlide
{
    private const float Sharpness = 14;

    /// <summary>Where it stands; none after a rest.</summary>
    public Vector2? Place { get; private set; }

    public Vector2 Towards(Vector2 goal)
    {
        var next = Place is { } last ? Vector2.Lerp(last, goal, Maths.Damping(Sharpness, Clock.DeltaTime)) : goal;
        Place = next;
        return next;
    }

    public void Rest() => Place = null;
}
