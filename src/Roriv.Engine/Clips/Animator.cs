namespace Roriv.Engine.Clips;

/// <summary>
/// Plays one of its clips at a time, chosen by name, flag or trigger:
/// <c>view.Attach(new Animator(new Clip("Idle"), shake) { Default = "Idle" })</c>. It stands still while it is disabled.
/// </summary>
public class Animator(params IEnumerable<Clip> clips) : Component
{
    /// <summary>Frame times add up with rounding errors, which must not make an event a frame late.</summary>
    private const float Tolerance = 1e-4f;

    private readonly Dictionary<string, Clip> clips = clips.ToDictionary(clip => clip.Name);
    private readonly Dictionary<string, (string WhenSet, string WhenCleared)> flagClips = [];
    private readonly HashSet<string> flags = [];
    private readonly Queue<string> queued = [];
    private int nextEvent;
    private bool startsAnew = true;

    /// <summary>Counts the starts and stops, by which a step notices that one of its events has played something else.</summary>
    private int take;

    /// <summary>The clip it begins with whenever it is enabled, unless one was asked for while it was disabled.</summary>
    public string? Default { get; set; }

    /// <summary>Clip, time and flags survive being disabled. Otherwise it starts anew.</summary>
    public bool KeepsState { get; set; }

    /// <summary>1 is normal, 0 stands still.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The clip that plays, or that holds its last keys.</summary>
    public Clip? Current { get; private set; }

    /// <summary>Seconds into the current lap of the current clip.</summary>
    public float Time { get; private set; }

    /// <summary>A clip is on its way to its end.</summary>
    public bool IsPlaying { get; private set; }

    public bool Has(string clip) => clips.ContainsKey(clip);

    public bool IsIn(string clip) => Current?.Name == clip;

    public Animator Add(Clip clip, string? name = null)
    {
        clips[name ?? clip.Name] = clip;
        return this;
    }

    /// <summary>Names the clips that play when a flag changes.</summary>
    public Animator OnFlag(string flag, string whenSet, string whenCleared)
    {
        flagClips[flag] = (whenSet, whenCleared);
        return this;
    }

    /// <summary>
    /// Plays a clip from its start and forgets the queue. Its first keys show at once; its events come in frames.
    /// </summary>
    public void Play(string clip)
    {
        queued.Clear();
        Switch(Find(clip));
    }

    /// <summary>Plays a clip after those before it; a looping one gives way at the end of its lap.</summary>
    public void Queue(string clip)
    {
        if (IsPlaying)
            queued.Enqueue(clip);
        else
            Play(clip);
    }

    /// <summary>Ends the clip without its remaining events, and puts what it moved back to rest.</summary>
    public void Stop()
    {
        queued.Clear();
        Switch(null);
    }

    public bool GetFlag(string flag) => flags.Contains(flag);

    public void SetFlag(string flag, bool value)
    {
        if (!flagClips.TryGetValue(flag, out var choice))
            Log.Error($"Missing animation flag {flag} on {Node.Path}.");
        else if (value ? flags.Add(flag) : flags.Remove(flag))
            Play(value ? choice.WhenSet : choice.WhenCleared);
    }

    protected override void OnEnabled()
    {
        if (startsAnew)
            Switch(Default is null ? null : Find(Default));
    }

    protected override void OnDisabled()
    {
        if (KeepsState)
            return;
        queued.Clear();
        flags.Clear();
        (startsAnew, IsPlaying) = (true, false);
        take++;
    }

    protected override void OnFrame()
    {
        if (!IsPlaying || Current is not { } clip)
            return;

        Time += Clock.DeltaTime * Math.Max(Speed, 0);
        while (Step(clip) && Time + Tolerance >= clip.Length)
        {
            if (queued.TryDequeue(out var next) || (next = clip.Next) is not null)
            {
                Switch(Find(next));
                return;
            }

            IsPlaying = clip is { Loops: true, Length: > Tolerance };
            (Time, nextEvent) = (IsPlaying ? Math.Max(Time - clip.Length, 0) : clip.Length, 0);
            if (!IsPlaying)
                return;
        }
    }

    /// <summary>Shows the clip at <see cref="Time"/> and raises the events until then. False when they ended this take.</summary>
    private bool Step(Clip clip)
    {
        var thisTake = take;
        Show(clip, Time + Tolerance);
        while (take == thisTake && nextEvent < clip.Events.Count && clip.Events[nextEvent].Time <= Time + Tolerance)
            Log.Guard(clip.Events[nextEvent++].Action);
        return take == thisTake;
    }

    private void Switch(Clip? clip)
    {
        Current?.Tracks.ForEach(static track => track.Restore());
        (Current, Time, nextEvent, IsPlaying, startsAnew) = (clip, 0, 0, clip is not null, false);
        take++;
        if (clip is null)
            return;
        clip.Tracks.ForEach(static track => track.Remember());
        Show(clip, 0);
    }

    private static void Show(Clip clip, float time)
    {
        foreach (var track in clip.Tracks)
            track.Show(time);
    }

    private Clip? Find(string clip)
    {
        if (!clips.TryGetValue(clip, out var found))
            Log.Error($"Missing animation {clip} on {Node.Path}.");
        return found;
    }
}
