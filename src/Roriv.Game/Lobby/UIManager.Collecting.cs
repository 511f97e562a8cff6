namespace Roriv.Game.Lobby;

// The queue in which rewards fly to their widgets, one at a time.
public sealed partial class UIManager
{
    private const float CollectInterval = 2;

    private readonly List<CollectParticleRewardType> collectParticles = [];
    private readonly List<(ParticleCollector Flight, Node Target)> collectTargets = [];
    private float collectTime = float.NegativeInfinity;

    private float IntervalDelay => Math.Max(0, collectTime + CollectInterval - Clock.Time);

    /// <summary>
    /// Queues a flight. Each name flies at most once in a visit to the lobby, and one without a target not at all.
    /// </summary>
    public void CollectParticleByName(string name, CollectRewardUI data)
    {
        if (collectParticles.Exists(request => request.name == name))
            return;

        var isIdle = collectParticles.TrueForAll(request => request.collected);
        collectParticles.Add(new() { name = name, value = data });
        if (isIdle)
            RunCollectQueue().Forget();
    }

    /// <summary>Ends when that flight lands, which is <paramref name="startDelay"/> seconds after its turn has come.</summary>
    public Task GetDelayToCollect(string name, float startDelay)
    {
        var position = collectParticles.FindAll(request => !request.collected).FindIndex(request => request.name == name);
        return Clock.Delay(startDelay + (position < 1 ? 0 : IntervalDelay + CollectInterval * (position - 1)));
    }

    private async Task RunCollectQueue()
    {
        await Clock.Delay(IntervalDelay);
        while (Exists && collectParticles.Find(request => !request.collected) is { } next)
        {
            if (collectTargets.Find(entry => entry.Flight.collectParticleUI.name == next.name) is ({ } flight, { } target))
            {
                collectTime = Clock.Time;
                flight.SetEndPosition(target);
                await flight.Collect((CollectRewardUI?)next.value);
            }

            next.collected = true;
        }
    }

    /// <param name="target">An icon with the clips of <see cref="ParticleCollector.ShakerOf"/>.</param>
    private ParticleCollector FlightTo(Node target, string name, string icon)
    {
        // It lands after 1.75 seconds, when its widget begins to count, and has settled when the next one is due.
        var flight = ParticleCollector.Of(Kit.IconPicture(icon), name, delay: 0.35f, hover: 0.65f);
        flight.collectParticleUI.animator = target.Get<Animator>();
        collectTargets.Add((flight, target));
        return flight;
    }
}
