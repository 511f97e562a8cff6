using Roriv.Engine.Drawing;

namespace Roriv.Engine.Rigs;

/// <summary>
/// Shows a <see cref="Rigs.Figure"/> and plays its animations, in the UI or in the world. The drawing's view box is fitted
/// into the node's box; moving parts may reach beyond it. A rig stands still while it is switched off.
/// </summary>
public sealed partial class Rig : Graphic
{
    private readonly List<Track> tracks = [];

    public Rig(Figure? figure = null) => Figure = figure;

    /// <summary>An animation of any track has reached its end. See <see cref="TrackEntry.Completed"/> for a single one.</summary>
    public event Action<TrackEntry>? Completed;

    /// <summary>An animation has passed one of its named events.</summary>
    public event Action<TrackEntry, string>? EventReached;

    /// <summary>Setting it starts afresh: no animations, new bones, the figure's initial skin. None draws nothing.</summary>
    public Figure? Figure
    {
        get;
        set
        {
            field = value;
            ClearTracks();
            MakeBones();
            Skin = value?.InitialSkin ?? "";
        }
    }

    /// <summary>The mix duration of animations that are played or queued from now on.</summary>
    public float DefaultMix { get; set; }

    public float TimeScale { get; set; } = 1;

    /// <summary>A figure at its own size in a world of that many drawing units to a cell, its origin on the node.</summary>
    public static Rig InWorld(Figure figure, float unitsPerCell)
    {
        var (rig, frame) = (new Rig(figure), figure.Artwork.Frame);
        rig.Node.Size = frame.Size / unitsPerCell;
        rig.Node.Pivot = -frame.Min / frame.Size;
        return rig;
    }

    public bool HasAnimation(string name) => Figure?.FindAnimation(name) is not null;

    /// <summary>The entry now on that track, if it was ever used.</summary>
    public TrackEntry? Current(int track = 0) => track < tracks.Count ? tracks[track].Current : null;

    /// <summary>
    /// Replaces what the track plays and what waits on it. A missing animation is an error, and plays as the empty one.
    /// </summary>
    public TrackEntry Play(string name, bool loop = false, int track = 0) =>
        TrackAt(track).Play(new(Find(name), loop, DefaultMix));

    /// <summary>
    /// Plays once the entry before it has ended (a loop: ended a pass), and no sooner than <paramref name="delay"/> from
    /// now.
    /// </summary>
    public TrackEntry Queue(string name, bool loop = false, int track = 0, float delay = 0) =>
        TrackAt(track).Queue(new(Find(name), loop, DefaultMix) { Delay = delay });

    /// <summary>Fades the track out.</summary>
    public TrackEntry PlayEmpty(float mixDuration = 0, int track = 0) =>
        TrackAt(track).Play(new(null, false, mixDuration));

    public TrackEntry QueueEmpty(float mixDuration = 0, int track = 0, float delay = 0) =>
        TrackAt(track).Queue(new(null, false, mixDuration) { Delay = delay });

    public void ClearTracks()
    {
        tracks.ForEach(static track => track.Clear());
        isPosed = false;
    }

    /// <summary>Moves the animations on, as every frame does.</summary>
    public void Advance(float seconds)
    {
        for (var i = 0; i < tracks.Count; i++)
        {
            isPosed = false;
            tracks[i].Advance(seconds * TimeScale);
        }

        isPosed = false;
    }

    protected override void OnFrame() => Advance(Clock.DeltaTime);

    internal void ReportEvent(TrackEntry entry, string name) =>
        Log.Guard(static call => call.handlers?.Invoke(call.entry, call.name), (handlers: EventReached, entry, name));

    internal void ReportCompleted(TrackEntry entry)
    {
        // Taken first, so that a handler which the entry's own handlers add for the next animation does not hear of this one.
        var handlers = Completed;
        entry.ReportCompleted();
        Log.Guard(handlers, entry);
    }

    private Track TrackAt(int index)
    {
        while (tracks.Count <= index)
            tracks.Add(new Track(this));
        isPosed = false;
        return tracks[index];
    }

    private RigAnimation? Find(string name)
    {
        var animation = Figure?.FindAnimation(name);
        if (animation is null)
            Log.Error($"Missing animation {name} in the figure {Figure?.Artwork.Name ?? "(none)"}.");
        return animation;
    }
}
