namespace Roriv.Engine.Scenes;

public abstract partial class Component
{
    private Stack<Action>? cleanUps;
    private bool hasRoutines;

    private static Scheduler Scheduler => Runtime.Local<Scheduler>();

    /// <summary>
    /// Runs the first step inside this call. The routine ends when the node is switched off or destroyed, and on a node
    /// that is not active it does not begin.
    /// </summary>
    public Routine StartRoutine(IEnumerator<Wait> steps)
    {
        hasRoutines = true;
        return Scheduler.Start(Exists && Node.ActiveInTree ? steps : null, this);
    }

    /// <summary>A routine of one wait and one action.</summary>
    public Routine After(float seconds, Action action) => After(Wait.Seconds(seconds), action);

    /// <inheritdoc cref="After(float, Action)"/>
    public Routine After(Wait wait, Action action)
    {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps()
        {
            yield return wait;
            action();
        }
    }

    public void StopAllRoutines()
    {
        if (hasRoutines)
            Scheduler.StopRoutines(this);
        hasRoutines = false;
    }

    /// <summary>
    /// Calls the action again and again, also while the node is switched off, until it is cancelled or the component is
    /// destroyed. Starting the same method again replaces its earlier call. The first call is never inside this one.
    /// </summary>
    public void Repeat(Action action, float firstDelay, float period) => Scheduler.StartCall(this, action, firstDelay, period);

    /// <summary>Like <see cref="Repeat"/>, but only once.</summary>
    public void CallLater(Action action, float delay) => Scheduler.StartCall(this, action, delay, period: null);

    public void CancelCall(Action action) => Scheduler.CancelCalls(this, action);

    public bool IsCalling(Action action) => Scheduler.HasCall(this, action);

    /// <summary>Runs after the destroyed hook: the place to undo a subscription, written beside the subscription.</summary>
    public void WhenDestroyed(Action cleanUp) => (cleanUps ??= new()).Push(cleanUp);
}
