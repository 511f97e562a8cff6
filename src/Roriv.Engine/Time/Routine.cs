/*
 * Drives an iterator of waits, and iterators nested in it, across frames. The scheduler calls
 * Advance once at the start and ResumeAt when a moment of the frame comes; both lead to TakeStep,
 * which runs one step and notes its wait. A null steps field marks the end.
 */
namespace Roriv.Engine.Time;

/// <summary>Steps with waits between them. It ends when it is stopped, fails, or its component's node is switched off.</summary>
public sealed class Routine
{
    private readonly FrameClock clock;
    private IEnumerator<Wait>? steps;
    private Stack<IEnumerator<Wait>>? callers;
    private Wait wait;
    private double due;
    private long waitingSince;

    internal Routine(IEnumerator<Wait>? steps, Component? owner, FrameClock clock) =>
        (this.steps, Owner, this.clock) = (steps, owner, clock);

    public bool IsRunning => steps is not null;

    internal Component? Owner { get; }

    public void Stop() => steps = null;

    /// <summary>Goes on if the wait is over. Waits for time and conditions belong to <see cref="WaitKind.NextFrame"/>.</summary>
    internal void ResumeAt(WaitKind moment)
    {
        var resumesAt = wait.Kind is WaitKind.Seconds or WaitKind.Condition ? WaitKind.NextFrame : wait.Kind;
        // A NextFrame, time or condition wait is not resumed in the frame it began in, even if the
        // timers run later in that frame.
        if (resumesAt == moment && (moment != WaitKind.NextFrame || clock.Frame > waitingSince))
            Advance(momentHasCome: true);
    }

    internal void Advance(bool momentHasCome = false)
    {
        try
        {
            // The moment counts for one step only, so two NextFrame waits in a row take two
            // frames.
            for (; steps is not null && IsWaitOver(momentHasCome); momentHasCome = false)
                TakeStep(steps);
        }
        catch (Exception failure)
        {
            Stop();
            Log.Error(failure);
        }
    }

    private bool IsWaitOver(bool momentHasCome) => wait.Kind switch
    {
        WaitKind.None or WaitKind.Steps => true,
        WaitKind.Seconds => momentHasCome && clock.HasReached(due),
        WaitKind.Condition => ((Func<bool>)wait.Subject!)(),
        _ => momentHasCome,
    };

    private void TakeStep(IEnumerator<Wait> running)
    {
        var goesOn = running.MoveNext();
        // The step may have stopped this very routine; going on could set steps again and revive
        // it.
        if (steps is null)
            return;

        wait = goesOn ? running.Current : default;
        (due, waitingSince) = (clock.Time + wait.Duration, clock.Frame);
        if (!goesOn)
        {
            // The wait is now of kind None, so the caller goes on in the same loop without losing
            // a frame.
            steps = callers is { Count: > 0 } ? callers.Pop() : null;
        }
        else if (wait.Subject is IEnumerator<Wait> inner)
        {
            (callers ??= new()).Push(running);
            steps = inner;
        }
    }
}
