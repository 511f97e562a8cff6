namespace Roriv.Tools.Lines.Quality;

/// <summary>Looks how soon the player's hero obeys a key, and whether he then rests where the server has him.</summary>
internal sealed class Steps(Scene scene, Figures figures, Calm calm)
{
    private const float LeastStep = 0.01f, FarAside = 0.15f;

    /// <summary>A key that moves nobody for so long was pressed against a wall.</summary>
    private const float LongestWait = 0.5f;

    private (Vector2 From, float Seconds)? waiting;

    private Vector2 Place => scene.Battle.MainPlayer!.Node.Position;

    /// <summary>He has stood still for long enough to settle.</summary>
    public void AfterRest()
    {
        if (!calm.Has(scene.Me))
            return;
        var aside = Vector2.Distance(Place, scene.PlaceOf(scene.Me));
        figures.Rests++;
        if (aside > FarAside)
            figures.Add(Hitch.RestAside, scene.World.Time, $"The player rests {aside:0.00} aside of {scene.PlaceOf(scene.Me)}");
    }

    /// <summary>The next frame is the first that knows of a key, after a rest.</summary>
    public void BeforeKey() => waiting = calm.Has(scene.Me) ? (Place, 0) : null;

    public void Look()
    {
        if (waiting is not { } step)
            return;
        var seconds = step.Seconds + Clock.DeltaTime;
        var hasMoved = Vector2.Distance(step.From, Place) > LeastStep;
        waiting = hasMoved || seconds > LongestWait || !calm.Has(scene.Me) ? null : step with { Seconds = seconds };
        if (hasMoved && calm.Has(scene.Me))
            figures.ReactionSeconds.Add(seconds);
    }
}
