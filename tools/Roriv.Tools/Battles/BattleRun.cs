namespace Roriv.Tools.Battles;

/// <summary>Plays one battle after the other on every core, each from a seed of its own.</summary>
internal static class BattleRun
{
    public static int Run(int seed, int count) => Report(SideBySide.Map([.. Enumerable.Range(seed, count)], next =>
    {
        var bout = new Bout(next);
        var foul = bout.Play();
        return new Record(next, bout.Mode, bout.World.Time, foul?.Rule);
    }));

    private static int Report(Record[] battles)
    {
        var failures = battles.Where(battle => battle.Foul is not null).ToList();
        foreach (var alike in failures.GroupBy(battle => battle.Foul))
        {
            // It goes the same way again, so only now are its steps written down.
            var bout = new Bout(alike.Min(battle => battle.Seed)) { IsNoted = true };
            var foul = bout.Play();
            Console.WriteLine($"The last steps:\n{bout.LastSteps}\n{foul?.Message}");
            Console.WriteLine($"{bout} FAILED, like {alike.Count() - 1} others\n");
        }

        var modes = battles.CountBy(battle => battle.Mode).OrderBy(mode => mode.Key).Select(mode => $"{mode.Key} {mode.Value}");
        Console.WriteLine($"{battles.Length} battles of {battles.Sum(battle => battle.Seconds) / 3600:0.0} hours in all "
            + $"({string.Join(", ", modes)}): {(failures.Count == 0 ? "passed" : $"{failures.Count} FAILED")}");
        return failures.Count == 0 ? 0 : 1;
    }

    private sealed record Record(int Seed, GameMode Mode, float Seconds, string? Foul);
}
