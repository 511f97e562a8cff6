using System.Diagnostics;

namespace Roriv.Tools.Battles;

/// <summary>Plays one battle after the other on every core, each from a seed of its own.</summary>
internal sealed class BattleRun
{
    private readonly Lock gate = new();
    private readonly SortedDictionary<GameMode, int> battles = [];

    /// <summary>The seeds of the battles that failed, by their foul.</summary>
    private readonly SortedDictionary<string, List<int>> fouls = [];

    private double hours;

    /// <param name="seconds">Of real time. With none, only the battle of that seed is played.</param>
    public static int Run(int seed, double seconds)
    {
        var (run, start, last) = (new BattleRun(), Stopwatch.GetTimestamp(), seed - 1);
        SideBySide.Map([.. Enumerable.Range(0, seconds > 0 ? Environment.ProcessorCount : 1)], _ =>
        {
            var played = 0;
            do
                run.Count(new Bout(Interlocked.Increment(ref last)));
            while (Stopwatch.GetElapsedTime(start).TotalSeconds < seconds);
            return played;
        });
        return run.Report();
    }

    private void Count(Bout bout)
    {
        var foul = bout.Play();
        lock (gate)
        {
            battles[bout.Mode] = battles.GetValueOrDefault(bout.Mode) + 1;
            hours += bout.World.Time / 3600;
            if (foul is null)
                return;
            fouls.TryAdd(foul.Rule, []);
            fouls[foul.Rule].Add(bout.Seed);
        }
    }

    private int Report()
    {
        foreach (var seeds in fouls.Values)
        {
            // It goes the same way again, so only now is it written down.
            var bout = new Bout(seeds.Min()) { IsNoted = true };
            var foul = bout.Play();
            Console.WriteLine($"The last steps:\n{bout.LastSteps}\n{foul?.Message}\n{bout} FAILED, like {seeds.Count - 1} others\n");
        }

        Console.WriteLine($"{battles.Values.Sum()} battles of {hours:0.0} hours in all "
            + $"({string.Join(", ", battles.Select(mode => $"{mode.Key} {mode.Value}"))}): "
            + (fouls.Count == 0 ? "passed" : $"{fouls.Values.Sum(seeds => seeds.Count)} FAILED"));
        return fouls.Count == 0 ? 0 : 1;
    }
}
