using System.Collections.Concurrent;
using System.Diagnostics;

namespace Roriv.Tools;

/// <summary>
/// Runs games on all cores, one a thread. There are no more threads than cores, since each keeps the pixels and texts of its games.
/// </summary>
internal static class SideBySide
{
    /// <summary>Plays one seed after the other on every core.</summary>
    /// <param name="seconds">Of real time. With none, only the first seed is played.</param>
    /// <param name="play">Is told the seed, and may ask whether the time is up.</param>
    public static List<TResult> PlaySeeds<TResult>(int first, double seconds, Func<int, Func<bool>, TResult> play)
    {
        var (start, last) = (Stopwatch.GetTimestamp(), first - 1);
        var cores = Enumerable.Range(0, seconds > 0 ? Environment.ProcessorCount : 1).ToList();
        return [.. Map(cores, _ => PlayOn()).SelectMany(results => results)];

        List<TResult> PlayOn()
        {
            List<TResult> results = [];
            do
                results.Add(play(Interlocked.Increment(ref last), () => seconds > 0 && IsTimeUp()));
            while (!IsTimeUp());
            return results;
        }

        bool IsTimeUp() => Stopwatch.GetElapsedTime(start).TotalSeconds >= seconds;
    }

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
