namespace Roriv.Server.Hosting;

/// <summary>
/// Lets one thread at a time into the server. Whoever comes for the battles goes before all others, so they wait for one piece of
/// work at most, however many are queueing.
/// </summary>
internal sealed class Gate
{
    private readonly object state = new();
    private int insider;
    private int depth;
    private int battlesWaiting;

    /// <summary>Dispose the pass to leave. A thread that is inside may enter again.</summary>
    public Pass Enter(bool forBattles = false)
    {
        lock (state)
        {
            battlesWaiting += forBattles ? 1 : 0;
            while (insider != Environment.CurrentManagedThreadId && (insider != 0 || (battlesWaiting > 0 && !forBattles)))
                Monitor.Wait(state);
            battlesWaiting -= forBattles ? 1 : 0;
            insider = Environment.CurrentManagedThreadId;
            depth++;
        }

        return new Pass(this);
    }

    private void Leave()
    {
        lock (state)
        {
            if (--depth > 0)
                return;

            insider = 0;
            Monitor.PulseAll(state);
        }
    }

    public readonly ref struct Pass(Gate gate)
    {
        public void Dispose() => gate.Leave();
    }
}
