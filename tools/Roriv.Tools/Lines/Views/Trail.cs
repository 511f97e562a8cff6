namespace Roriv.Tools.Lines.Views;

/// <summary>
/// Where somebody was of late, on screen and in truth. The player's own hero runs ahead of the server's, and all others behind.
/// </summary>
internal sealed class Trail(Scene scene)
{
    /// <summary>How far behind a glide is, besides the line's delay.</summary>
    private const float GlideSeconds = 0.6f;

    private readonly List<(float Time, Vector2 Shown, Vector2 Real)> places = [];

    /// <summary>The distance between the two, had one of them waited for the other.</summary>
    public float Follow(Vector2 shown, Vector2 real)
    {
        places.RemoveAll(place => place.Time < scene.World.Time - GlideSeconds - 1.5f * scene.Line.TripSeconds);
        places.Add((scene.World.Time, shown, real));
        return places.Min(place => MathF.Min(Vector2.Distance(place.Real, shown), Vector2.Distance(place.Shown, real)));
    }
}
