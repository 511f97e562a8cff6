using System.Collections.Concurrent;

namespace Roriv.Tools;

/// <summary>
/// Runs games on all cores, one a thread. There are no more threads than cores, since each keeps the pixels and texts of its games.
/// </summary>
internal static class SideBySide
{
    /// <summary>The results come in the order of what they were made of.</summary>
    public static TResult[] Map<T, TResult>(IReadOnlyList<T> items, Func<T, TResult> play)
    {
        var results = new TResult[items.Count];
        var next = new ConcurrentQueue<int>(Enumerable.Range(0, items.Count));
        var threads = Enumerable.Range(0, Math.Min(Environment.ProcessorCount, items.Count)).Select(_ => new Thread(Work)).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());
        return results;

        void Work()
        {
            while (next.TryDequeue(out var index))
                results[index] = play(items[index]);
        }
    }
}
