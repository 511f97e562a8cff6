namespace Roriv.Tools.Tour;

/// <summary>One picture of the tour.</summary>
/// <param name="Name">The picture's file name. Begin it with the feature's, so that one filter finds them all.</param>
/// <param name="Visit">Starts a game with that set-up and plays it up to the screen.</param>
internal sealed record Stop(string Name, Func<Setup, Playtest> Visit)
{
    public static IEnumerable<Stop> All => typeof(IStops).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IStops)))
        .SelectMany(type => ((IStops)Activator.CreateInstance(type)!).Stops)
        .OrderBy(stop => stop.Name, StringComparer.Ordinal);

    /// <summary>The time that motion gets to come to rest before the picture is taken.</summary>
    public float SettleSeconds { get; init; } = 1;

    /// <summary>What else is checked in each screen shape.</summary>
    public Func<Playtest, IEnumerable<string>> FurtherFaults { get; init; } = _ => [];
}

/// <summary>A feature's stops. The tour finds every class that implements this.</summary>
internal interface IStops
{
    IEnumerable<Stop> Stops { get; }
}
