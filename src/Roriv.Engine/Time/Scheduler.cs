namespace Roriv.Engine.Time;

/// <summary>Keeps the running routines and the repeating calls, and resumes them in the order in which they began.</summary>
internal sealed class Scheduler
{
    private readonly FrameClock clock = Runtime.Local<FrameClock>();
    private readonly List<Routine> routines = [];
    private readonly List<RepeatingCall> calls = [];

    /// <summary>The first step runs inside this call. A routine without steps is over before it began.</summary>
    public Routine Start(IEnumerator<Wait>? steps, Component? owner)
    {
        var routine = new Routine(steps, owner, clock);
        routines.Add(routine);
        routine.Advance();
        return routine;
    }

    public void StopRoutines(Component owner)
    {
        foreach (var routine in routines)
        {
            if (routine.Owner == owner)
                routine.Stop();
        }
    }

    public void StartCall(Component owner, Action action, float firstDelay, float? period)
    {
        CancelCalls(owner, action);
        calls.Add(new RepeatingCall(owner, action, period) { Due = clock.Time + firstDelay });
    }

    public void CancelCalls(Component owner, Action action)
    {
        foreach (var call in calls)
            call.IsOver |= call.Owner == owner && call.Action == action;
    }

    public bool HasCall(Component owner, Action action)
    {
        foreach (var call in calls)
        {
            if (call.Owner == owner && call.Action == action && !call.IsOver)
                return true;
        }

        return false;
    }

    public void RunTimers()
    {
        for (int i = 0, count = calls.Count; i < count; i++)
            RunIfDue(calls[i]);
        Resume(WaitKind.NextFrame);
        calls.RemoveAll(static call => call.IsOver);
        routines.RemoveAll(static routine => !routine.IsRunning);
    }

    public void Resume(WaitKind moment)
    {
        for (int i = 0, count = routines.Count; i < count; i++)
            routines[i].ResumeAt(moment);
    }

    private void RunIfDue(RepeatingCall call)
    {
        call.IsOver |= !call.Owner.Exists;
        if (call.IsOver || !clock.HasReached(call.Due))
            return;

        // The beat is kept, but calls missed in a long frame are not made up for.
        if (call.Period is { } period)
            call.Due = call.Due + period > clock.Time ? call.Due + period : clock.Time + period;
        else
            call.IsOver = true;
        Log.Guard(call.Action);
    }

    private sealed record RepeatingCall(Component Owner, Action Action, float? Period)
    {
        public double Due { get; set; }
        public bool IsOver { get; set; }
    }
}
