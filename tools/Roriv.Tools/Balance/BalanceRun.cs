using Roriv.Engine.Assets;
using Roriv.Server.Battles.Designs;
using Catalogue = Roriv.Server.Catalogues.Content;

namespace Roriv.Tools.Balance;

/// <summary>Lets equal bots fight each other at several standings, and prints how fair and lively that was.</summary>
/// <param name="rounds">In each, every map is played once at every standing.</param>
internal sealed class BalanceRun(int seed, int rounds)
{
    private static readonly int[] Standings = [50, 400, 800, 1200, 2500], UpgradeStandings = [100, 600, 1500];

    private readonly BattleContent content = new(Content.PathOf("server"));
    private readonly Catalogue catalogue = Catalogue.In(Content.PathOf("server"));

    public int Run()
    {
        var equals = Play(Standings);
        Console.WriteLine($"{equals.Length} battles among equals");
        PrintTable([["% won", .. Standings.Select(trophies => $"{trophies}"), .. ModeRules.Competitive.Select(mode => $"{mode}")],
            .. RowsOfHeroes(equals)]);
        PrintTable([["a battle", "seconds", "kills", "prizes", "left won %", "trembling %"],
            .. equals.GroupBy(battle => battle.Mode).Select(mode => RowOf($"{mode.Key}", [.. mode])),
            RowOf("team modes", [.. equals.Where(battle => battle.Mode != GameMode.Hunt)])]);
        PrintTable([["% won with", .. UpgradeStandings.Select(trophies => $"{trophies}")],
            RowOf(Upgrades.None), RowOf(Upgrades.Full)]);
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

    private IEnumerable<string[]> RowsOfHeroes(BattleRecord[] battles)
    {
        var columns = Standings.Select(trophies => battles.Where(battle => battle.Trophies == trophies))
            .Concat(ModeRules.Competitive.Select(mode => battles.Where(battle => battle.Mode == mode)))
            .Select(column => column.SelectMany(battle => battle.Scores).ToLookup(seat => seat.HeroId, seat => seat.Score)).ToList();
        return catalogue.Heroes.Select(hero => (string[])
            [hero.Value.Name.EN, .. columns.Select(scores => Percent(scores[hero.Key].DefaultIfEmpty().Average()))]);
    }

    private string[] RowOf(Upgrades favourite)
    {
        var scores = Play(UpgradeStandings, favourite).ToLookup(battle => battle.Trophies, battle => battle.FirstScore);
        return [favourite.Name, .. UpgradeStandings.Select(trophies => Percent(scores[trophies].Average()))];
    }

    private static string[] RowOf(string name, BattleRecord[] battles) =>
    [
        name, $"{battles.Average(battle => battle.Seconds):0}", $"{battles.Average(battle => battle.Kills):0.0}",
        $"{battles.Average(battle => battle.Prizes):0.0}", $"{100 * battles.Average(battle => battle.FirstScore):0.0}",
        $"{100 * battles.Average(battle => battle.Trembling):0.00}",
    ];

    private static string Percent(double share) => $"{100 * share:0}";

    private static void PrintTable(IEnumerable<string[]> rows) => Console.Write($"\n{TextTable.Of(rows)}");
}
