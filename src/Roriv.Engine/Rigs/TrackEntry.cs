namespace Roriv.Engine.Rigs;

/// <summary>One playing of an animation on a track of a rig.</summary>
public sealed class TrackEntry
{
    internal TrackEntry(RigAnimation? animation, bool loop, float mixDuration) =>
        (Animation, Loop, MixDuration) = (animation, loop, mixDuration);

    /// <summary>At its end, or at the end of each pass of a loop. Never once another entry has replaced it.</summary>
    public event Action<TrackEntry>? Completed;

    /// <summary>None for the empty animation, which fades a track out and never completes.</summary>
    public RigAnimation? Animation { get; }

    public string Name => Animation?.Name ?? "";

    public bool Loop { get; }

    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds in which it takes over from what the track showed before.</summary>
    public float MixDuration { get; set; }

    /// <summary>Seconds of the animation played so far, over all passes.</summary>
    public float Time { get; internal set; }

    /// <summary>It has reached its end at least once. One that does not loop then holds its last pose.</summary>
    public bool IsComplete { get; internal set; }

    /// <summary>While queued: the seconds that it must still wait.</summary>
    internal float Delay { get; set; }

    /// <summary>Once replaced: how much of it was showing at that moment.</summary>
    internal float LastWeight { get; set; }

    internal float Passes => Animation is { Duration: > 0 } ? Time / Animation.Duration : 1;

    internal float Share => Loop ? Passes % 1 : Math.Min(Passes, 1);

    internal void ReportCompleted() => Log.Guard(Completed, this);
}
