namespace Roriv.Engine.Physics;

/// <summary>
/// The enabled colliders, and the enters and exits between them. Only those that somebody listens to are tested, and only
/// against the layers that they meet: a battle has a dozen of these among hundreds of walls.
/// </summary>
internal sealed class TriggerWorld
{
    private readonly Dictionary<int, List<(Collider Collider, Outline Outline)>> layers = [];
    private readonly List<Collider> watchers = [];
    private readonly List<Collider> overlapping = [];
    private readonly List<(Collider Watcher, Collider Other, bool Enters)> changes = [];

    public TriggerWorld() => Runtime.On(FramePhase.Physics, Step);

    public static TriggerWorld Current => Runtime.Local<TriggerWorld>();

    public List<Collider> Colliders { get; } = [];

    public void Add(Collider collider) => Colliders.Add(collider);

    public void Remove(Collider collider)
    {
        Colliders.Remove(collider);
        while (collider.Touching is [.., var other])
            collider.Exit(other);

        // A handler may disable more colliders, so the list is searched anew after each.
        while (!collider.IsActiveAndEnabled && FindTouching(collider) is { } watcher)
            watcher.Exit(collider);
    }

    private Collider? FindTouching(Collider collider)
    {
        foreach (var watcher in Colliders)
        {
            if (watcher.Touching.Contains(collider))
                return watcher;
        }

        return null;
    }

    /// <summary>All changes are found before the first is reported, as handlers move, disable and destroy things.</summary>
    private void Step()
    {
        foreach (var collider in Colliders)
            Place(collider);
        foreach (var watcher in watchers)
            FindChanges(watcher, watcher.Outline);

        foreach (var (watcher, other, enters) in changes)
        {
            if (!enters)
                watcher.Exit(other);
            else if (watcher.IsActiveAndEnabled && other.IsActiveAndEnabled)
                watcher.Enter(other);
        }

        foreach (var placed in layers.Values)
            placed.Clear();
        watchers.Clear();
        changes.Clear();
    }

    private void Place(Collider collider)
    {
        var layer = collider.Node.Layer;
        if (!layers.TryGetValue(layer, out var placed))
            layers[layer] = placed = [];
        placed.Add((collider, collider.Outline));
        if (collider.IsWatched || collider.Touching.Count > 0)
            watchers.Add(collider);
    }

    private void FindChanges(Collider watcher, in Outline outline)
    {
        foreach (var (layer, placed) in layers)
        {
            if (!watcher.Meets.Has(layer))
                continue;
            foreach (var (other, otherOutline) in placed)
            {
                if (outline.Overlaps(otherOutline) && other.Node != watcher.Node)
                    overlapping.Add(other);
            }
        }

        // Enters come first, so that a count of contacts does not touch zero on the step from one bush into the next.
        NoteMissing(overlapping, watcher.Touching, watcher, enters: true);
        NoteMissing(watcher.Touching, overlapping, watcher, enters: false);
        overlapping.Clear();
    }

    private void NoteMissing(List<Collider> these, List<Collider> from, Collider watcher, bool enters)
    {
        foreach (var other in these)
        {
            if (!from.Contains(other))
                changes.Add((watcher, other, enters));
        }
    }
}
