using Roriv.Server.Storage;

namespace Roriv.Server.Live;

/// <summary>Something that the server does by itself, in a transaction of its own.</summary>
internal delegate void Work(Store store, DateTimeOffset now);

/// <summary>
/// Work that is due later, such as a bot's answer. It can't be cancelled, so it looks first whether it is still wanted.
/// It lives in memory: what must outlast a restart follows from stored times.
/// </summary>
internal sealed class TimedWork(Func<Store> begin, TimeProvider time)
{
    private readonly PriorityQueue<Work, (TimeSpan Due, long Order)> waiting = new();
    private long planned;

    /// <summary>Not the calendar's time: the computer's clock may be set back, and work that plans itself would rest as long.</summary>
    private TimeSpan Uptime => time.GetElapsedTime(startingTimestamp: 0);

    /// <summary>Plans the work if the transaction is committed.</summary>
    public void After(Store store, TimeSpan delay, Work work) => store.AfterCommit(() => After(delay, work));

    /// <summary>Plans the work from outside any transaction.</summary>
    public void After(TimeSpan delay, Work work) => waiting.Enqueue(work, (Uptime + delay, planned++));

    /// <summary>Only from outside any transaction.</summary>
    public void Now(Work work)
    {
        using var store = begin();
        work(store, time.GetUtcNow());
        store.Commit();
    }

    /// <summary>
    /// How often to call <see cref="DoNext"/>. What that plans waits for the next count, so work that plans itself can't hold us.
    /// </summary>
    public int CountDue()
    {
        var now = Uptime;
        return waiting.UnorderedItems.Count(item => item.Priority.Due <= now);
    }

    /// <summary>Does the piece that has been due for the longest, if there is one.</summary>
    public void DoNext()
    {
        if (waiting.TryPeek(out _, out var next) && next.Due <= Uptime)
            Now(waiting.Dequeue());
    }
}
