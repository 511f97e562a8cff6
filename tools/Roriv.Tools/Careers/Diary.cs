namespace Roriv.Tools.Careers;

/// <summary>Writes down a career for whoever wants to know why it went as it did.</summary>
internal static class Diary
{
    private const int Stretch = 250;

    public static string Of(Career career) => string.Join('\n',
        DayByDay(career.Days),
        Battles("trophies", career.Fights.GroupBy(fight => fight.Trophies / Stretch * Stretch).OrderBy(group => group.Key)),
        Battles("mode", career.Fights.GroupBy(fight => fight.Mode)),
        Battles("kind", career.Fights.GroupBy(fight => fight.Kind)),
        Sources(career.Ledger),
        News(career.Ledger));

    private static string DayByDay(IEnumerable<Day> days) => TextTable.Of(days
        .Select(day => (object[])
        [
            day.Number, day.Battles, day.Wins, day.Trophies, day.Heroes, day.Level, day.Weapon, day.Tier, day.PassTokens,
            day.Gold, day.IdleGold, day.GoldIn, day.Gems, day.Tokens, day.News,
        ])
        .Prepend(
        [
            "day", "battles", "won", "trophies", "heroes", "level", "weapon", "tier", "pass",
            "gold", "idle", "earned", "gems", "tokens", "news",
        ]));

    private static string Battles<T>(string what, IEnumerable<IGrouping<T, Fight>> groups) => TextTable.Of(groups
        .Select(group => (object[])[group.Key!, group.Count(), $"{100.0 * group.Count(fight => fight.IsWon) / group.Count():0}"])
        .Prepend([what, "battles", "won, %"]));

    private static string Sources(Ledger ledger) => TextTable.Of(ledger.Total
        .Select(source => (object[])[source.Key, source.Value.Gold, source.Value.Gems])
        .Prepend(["came from and went to", "gold", "gems"]));

    private static string News(Ledger ledger) => string.Concat(ledger.News
        .GroupBy(news => news.Day, news => news.What)
        .Select(day => $"day {day.Key + 1}: {string.Join(", ", day)}\n"));
}
