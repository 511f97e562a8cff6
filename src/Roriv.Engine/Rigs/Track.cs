namespace Roriv.Engine.Rigs;

/// <summary>One layer of a rig's animation: what plays, what waits behind it, and what is still fading out.</summary>
internal sealed class Track(Rig rig)
{
    private readonly List<TrackEntry> waiting = [];
    private readonly List<TrackEntry> fading = [];
    private float mixTime;
    private bool hasAdvanced;

    public TrackEntry? Current { get; private set; }

    private float Weight =>
        fading.Count == 0 || Current!.MixDuration <= 0 ? 1 : Math.Min(mixTime / Current.MixDuration, 1);

    public TrackEntry Play(TrackEntry entry)
    {
        waiting.Clear();
        Begin(entry);
        return entry;
    }

    public TrackEntry Queue(TrackEntry entry)
    {
        if (Current is null)
            return Play(entry);

        // Callers ask for a fade-out again and again; one is enough.
        var last = waiting.Count > 0 ? waiting[^1] : Current;
        if (entry.Animation is null && last.Animation is null)
            return last;
        waiting.Add(entry);
        return entry;
    }

    public void Clear()
    {
        waiting.Clear();
        fading.Clear();
        Current = null;
    }

    public void Advance(float seconds)
    {
        foreach (var entry in waiting)
            entry.Delay -= seconds;
        if (Current is { } before && (before.Animation is null || before is { IsComplete: true, Loop: false }))
            BeginNext();
        if (Current is not { } current)
            return;

        mixTime += seconds;
        if (Weight >= 1)
            fading.Clear();
        foreach (var entry in fading)
            entry.Time += seconds * entry.TimeScale;

        var from = hasAdvanced ? current.Passes : -1;
        hasAdvanced = true;
        current.Time += seconds * current.TimeScale;
        if (current.Animation is not null && Report(current, from))
            BeginNext();
    }

    public void Apply()
    {
        if (Current is null)
            return;
        foreach (var entry in fading)
            rig.Apply(entry, entry.LastWeight * (1 - Weight));
        rig.Apply(Current, Weight);
    }

    /// <summary>
    /// Raises the events and completions just passed, until a handler replaces the entry. True if it completed.
    /// </summary>
    private bool Report(TrackEntry entry, float from)
    {
        var completed = false;
        var lastPass = entry.Loop ? (int)entry.Passes : 0;
        for (var pass = Math.Max((int)from, 0); pass <= lastPass && Current == entry; pass++)
        {
            foreach (var (at, name) in entry.Animation!.Events)
            {
                if (pass + at > from && pass + at <= entry.Passes && Current == entry)
                    rig.ReportEvent(entry, name);
            }

            if (pass + 1 <= entry.Passes && Current == entry)
            {
                completed = entry.IsComplete = true;
                rig.ReportCompleted(entry);
            }
        }

        return completed && Current == entry;
    }

    private void BeginNext()
    {
        if (waiting is not [{ Delay: <= 0 } next, ..])
            return;
        waiting.RemoveAt(0);
        Begin(next);
    }

    /// <summary>
    /// An entry that is replaced before it was ever seen leaves no trace: the mix goes on from what was showing.
    /// </summary>
    private void Begin(TrackEntry entry)
    {
        if (Current is not null && hasAdvanced)
        {
            var weight = Current.LastWeight = Weight;
            foreach (var earlier in fading)
                earlier.LastWeight *= 1 - weight;
            fading.RemoveAll(static earlier => earlier.LastWeight < 0.01f);
            fading.Add(Current);
        }

        (Current, mixTime, hasAdvanced) = (entry, 0, false);
    }
}
