using Roriv.Engine.Assets;
using Roriv.Server.Battles.Designs;
using Catalogue = Roriv.Server.Catalogues.Content;

namespace Roriv.Tools.Balance;

/// <summary>Lets equal bots fight each other at several standings, and prints how fair and lively that was.</summary>
internal sealed class BalanceRun(int seed, int rounds)
{
    private static readonly int[] Standings = [50, 400, 800, 1200, 2500], UpgradeStandings = [100, 600, 1500];

    private readonly BattleContent content = new(Content.PathOf("server"));
    private readonly Catalogue catalogue = Catalogue.In(Content.PathOf("server"));

    /// <param name="rounds">In each, every map is played once at every standing.</param>
    public static int Run(int seed, int rounds)
    {
        var run = new BalanceRun(seed, rounds);
        var equals = run.Play(Standings);
        Console.WriteLine($"{equals.Length} battles among equals\n");
        run.PrintHeroes(equals);
        PrintModes(equals);
        run.PrintUpgrades();
        return 0;
    }

    private BattleRecord[] Play(int[] standings, Upgrades? favourite = null)
    {
        // Neighbouring seeds give random numbers that resemble each other.
        var seeds = new Random(seed);
        var battles =
            from round in Enumerable.Range(0, rounds)
            from map in content.Maps
            where ModeRules.Competitive.Contains(map.Mode)
            from trophies in standings
            select new BotBattle(map, trophies, seeds.Next(), favourite);
        return SideBySide.Map([.. battles], battle => battle.Play(content, catalogue));
    }

    private void PrintHeroes(BattleRecord[] battles)
    {
        var columns = Standings.Select(trophies => ($"{trophies}", battles.Where(battle => battle.Trophies == trophies)))
            .Concat(ModeRules.Competitive.Select(mode => ($"{mode}", battles.Where(battle => battle.Mode == mode))))
            .Select(column => (Name: column.Item1, Shares: SharesOf(column.Item2))).ToList();
        PrintRow("% won", columns.Select(column => column.Name));
        foreach (var (id, hero) in catalogue.Heroes)
            PrintRow(hero.Name.EN, columns.Select(column => $"{100 * column.Shares.GetValueOrDefault(id):0}"));
    }

    private static Dictionary<int, double> SharesOf(IEnumerable<BattleRecord> battles) => battles
        .SelectMany(battle => battle.Scores)
        .GroupBy(seat => seat.HeroId, seat => seat.Score)
        .ToDictionary(hero => hero.Key, hero => hero.Average());

    private static void PrintModes(BattleRecord[] battles)
    {
        Console.WriteLine();
        PrintRow("A battle", ["seconds", "kills", "prizes", "left won %", "trembling %"]);
        foreach (var mode in battles.GroupBy(battle => battle.Mode))
            Print($"{mode.Key}", [.. mode]);
        Print("Team modes", [.. battles.Where(battle => battle.Mode != GameMode.Hunt)]);

        static void Print(string name, BattleRecord[] some) => PrintRow(name,
        [
            $"{some.Average(battle => battle.Seconds):0}", $"{some.Average(battle => battle.Kills):0.0}",
            $"{some.Average(battle => battle.Prizes):0.0}", $"{100 * some.Average(battle => battle.FirstScore):0.0}",
            $"{100 * some.Average(battle => battle.Trembling):0.00}",
        ]);
    }

    private void PrintUpgrades()
    {
        Console.WriteLine();
        PrintRow("% won with", UpgradeStandings.Select(trophies => $"{trophies}"));
        foreach (var favourite in (Upgrades[])[Upgrades.None, Upgrades.Full])
        {
            var shares = Play(UpgradeStandings, favourite).ToLookup(battle => battle.Trophies, battle => battle.FirstScore);
            PrintRow(favourite.Name, UpgradeStandings.Select(trophies => $"{100 * shares[trophies].Average():0}"));
        }
    }

    private static void PrintRow(string name, IEnumerable<string> cells) =>
        Console.WriteLine($"{name,-16}" + string.Concat(cells.Select(cell => $"{cell,15}")));
}
