namespace Roriv.Tools.Lines.Quality;

/// <summary>How battles felt on each kind of line, and whether that is as good as we want. Jumps count by the minute.</summary>
internal sealed class LineTable(IReadOnlyList<OnlineBattle> battles)
{
    private const float MostThrows = 0.1f, MostRestsAside = 0.02f, MostBallJumps = 3;

    /// <summary>For each lost datagram. If taps were sent once and not twice, there would be 0.004.</summary>
    private const float MostFalseShots = 0.001f;

    private const string Head = """
        | ping | loss | minutes | throws | rests aside | ball jumps | others' jumps | false shots | lost datagrams | key to step |
        |---|---|---|---|---|---|---|---|---|---|
        """;

    private readonly List<string> misses = [];

    /// <summary>False if a goal is missed by more than chance would explain.</summary>
    public bool Print()
    {
        Console.WriteLine(Head);
        foreach (var row in battles.GroupBy(battle => (battle.Line.Ping, battle.Line.Loss)).OrderBy(row => row.Key))
        {
            var sum = Figures.Sum(row.Select(battle => battle.Figures));
            Console.WriteLine($"| {row.Key.Ping} ms | {row.Key.Loss} % | {Describe(sum)} |");
            var line = $"at {row.Key.Ping} ms and {row.Key.Loss} %";
            Judge(Hitch.Throw, MostThrows * sum.Minutes, row, line);
            Judge(Hitch.RestAside, MostRestsAside * sum.Rests, row, line);
            Judge(Hitch.BallJump, MostBallJumps * sum.BallMinutes, row, line);
        }

        // One line loses too few datagrams to tell a fault from chance.
        Judge(Hitch.FalseShot, MostFalseShots * battles.Sum(battle => battle.Figures.LostDatagrams), battles, "on all lines");
        misses.ForEach(Console.WriteLine);
        return misses.Count == 0;
    }

    private static string Describe(Figures sum) => string.Join(" | ",
        $"{sum.Minutes:0}",
        Share(sum.Count(Hitch.Throw), sum.Minutes, "0.00"),
        Share(sum.Count(Hitch.RestAside), sum.Rests, "0.0 %"),
        Share(sum.Count(Hitch.BallJump), sum.BallMinutes, "0.0"),
        Share(sum.Count(Hitch.OtherJump), sum.Minutes, "0.0"),
        sum.Count(Hitch.FalseShot),
        sum.LostDatagrams,
        $"{1000 * sum.ReactionSeconds.DefaultIfEmpty().Average():0} ms");

    private static string Share(int count, float of, string format) => of > 0 ? (count / of).ToString(format) : "";

    private void Judge(Hitch kind, float most, IEnumerable<OnlineBattle> played, string where)
    {
        var found = played.SelectMany(battle => battle.Figures.Hitches, (battle, hitch) => (battle, hitch))
            .Where(found => found.hitch.Kind == kind).ToList();
        if (IsClearlyMore(found.Count, most))
            misses.Add($"{found.Count} × {kind} {where} FAILED, as {most:0.0} may be, "
                + $"such as {found[0].hitch.Details} ({found[0].battle})");
    }

    /// <summary>By more than three deviations of a count that chance makes, and the first one is free.</summary>
    private static bool IsClearlyMore(int count, float most) => count > most + 3 * MathF.Sqrt(most) + 1;
}
