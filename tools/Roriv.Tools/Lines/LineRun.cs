using Roriv.Tools.Lines.Quality;

namespace Roriv.Tools.Lines;

/// <summary>Plays one battle after the other on every core, and tells what the players saw wrongly and how it felt.</summary>
internal static class LineRun
{
    private const int MostSeeds = 20;

    public static int Run(int seed, int count)
    {
        var battles = SideBySide.Map([.. Enumerable.Range(seed, count)], next => new OnlineBattle(next).Play());
        var kinds = battles
            .SelectMany(battle => battle.Differences, (battle, difference) => (Battle: battle, Difference: difference))
            .GroupBy(found => found.Difference.Rule).ToList();
        foreach (var alike in kinds.Select(kind => kind.OrderBy(found => found.Battle.Seed).ToList()))
        {
            var (battle, first) = alike[0];
            Console.WriteLine($"Before it:\n{first.Before}\n{first.Rule}: {first.Details}");
            Console.WriteLine($"{battle}, {first.Time:0.0} s FAILED{Others(alike.Skip(1).Select(found => found.Battle.Seed))}\n");
        }

        if (count == 1)
            battles[0].Figures.Hitches.ForEach(hitch => Console.WriteLine($"{hitch.Kind}: {hitch.Details}"));
        var isSmooth = new LineTable(battles).Print();
        Console.WriteLine($"{battles.Length} battles of {battles.Sum(battle => battle.Figures.Minutes) / 60:0.0} hours in all: "
            + (kinds.Count > 0 ? $"{kinds.Count} kinds of differences FAILED" : isSmooth ? "passed" : "FAILED"));
        return kinds.Count == 0 && isSmooth ? 0 : 1;
    }

    private static string Others(IEnumerable<int> seeds) =>
        seeds.Take(MostSeeds).ToList() is { Count: > 0 } others ? $", and so did seeds {string.Join(' ', others)}" : "";
}
