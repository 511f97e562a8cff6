namespace Roriv.Engine.Tweens;

// How a motion turns the time since its start into laps, progress and callbacks.
public abstract partial class Tween
{
    /// <summary>Frame times add up with rounding errors, which must not cost a motion one more frame.</summary>
    private const double Tolerance = 1e-5;

    private double position;
    private int lap;
    private bool begun, atEnd;

    /// <summary>A sequence moves it, not the runner.</summary>
    internal bool IsNested { get; set; }

    /// <summary>The delay and all laps. An endless motion counts as one lap.</summary>
    internal float Length => delay + Duration * Math.Max(loops, 1);

    internal virtual bool IsOrphaned => Target is IElement { Exists: false };

    internal bool BelongsTo(object target) => Target == target || (Target as Component)?.Node == target;

    internal void Advance(float seconds) => Seek(position + seconds, 0);

    /// <summary>
    /// Shows the state at a time since the start. <paramref name="outerLaps"/> are the incremental laps around it.
    /// </summary>
    internal void Seek(double time, int outerLaps)
    {
        if (!IsAlive || IsOrphaned)
            return;
        if (time + Tolerance < delay)
        {
            if (position + Tolerance >= delay)
                Reset(outerLaps);
            position = time;
            return;
        }

        BeginOnce();
        var ends = (loops > 0 || Duration == 0) && time + Tolerance >= Length;
        if (ends && atEnd)
            return;

        position = ends ? Length : time;
        var laps = ends ? Math.Max(loops, 1) : Math.Max(time - delay, 0) / Duration;
        var currentLap = ends ? (int)laps - 1 : (int)laps;
        FinishLapsBefore(currentLap, outerLaps);
        if (!IsAlive)
            return;

        atEnd = ends;
        ShowLap((float)(laps - currentLap), outerLaps);
        updated?.Invoke();
        if (ends && IsAlive)
            Finish();
    }

    /// <summary>Back to the moment before the start, without callbacks.</summary>
    internal void Reset(int outerLaps)
    {
        (position, lap, atEnd) = (0, 0, false);
        if (begun && IsAlive && !IsOrphaned)
            ShowStart(outerLaps);
    }

    /// <summary>Takes back a change that was applied when the motion was made, as it turns out to be due later.</summary>
    internal virtual void Postpone()
    {
    }

    /// <summary>Reads the start value.</summary>
    private protected virtual void Begin()
    {
    }

    /// <summary>Applies the eased progress, with as many whole ways added as there were incremental laps.</summary>
    private protected abstract void Show(float progress, int laps);

    private protected virtual void ShowStart(int laps) => Show(0, laps);

    private void BeginOnce()
    {
        if (begun)
            return;
        begun = true;
        started?.Invoke();
        Begin();
    }

    private void FinishLapsBefore(int currentLap, int outerLaps)
    {
        while (lap < currentLap && IsAlive)
        {
            ShowLap(1, outerLaps);
            lap++;
            if (loopType != LoopType.Yoyo && IsAlive)
                ShowStart(outerLaps + IncrementalLaps);
        }
        lap = currentLap;
    }

    private int IncrementalLaps => loopType == LoopType.Incremental ? lap : 0;

    private void ShowLap(float time, int outerLaps)
    {
        if (loopType == LoopType.Yoyo && lap % 2 == 1)
            time = 1 - time;
        Show(ease.At(time), outerLaps + IncrementalLaps);
    }

    private void Finish()
    {
        // A part of a sequence stays alive for the sequence's next lap.
        IsAlive = IsNested;
        completed?.Invoke();
        ended?.TrySetResult();
    }
}
