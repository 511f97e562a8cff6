namespace Roriv.Tools.Careers;

/// <summary>What each kind of player should find in his first month, and how near the game comes to it.</summary>
internal static class Goals
{
    private const int DaysOfWeek = 7;

    private static readonly int TopTier = Career.Numbers.Pass.TopTier;

    private static readonly Goal[] All =
    [
        new("battles won in each week, %", WeeklyWins, (55, 75), (50, 70), (45, 65)),
        new("the pass is finished on day", days => [DayOfTopTier(days)], (25, 28), (14, 20), (9, 14)) { IsDate = true },
        new("days with at most one new thing", days => [days.Count(day => day.News <= 1)], (0, 5), (0, 5), (0, 8)),
        new("gold that nothing can be done with", days => [days[^1].IdleGold], (0, 2000), (0, 5000), (0, 5000)),
    ];

    /// <summary>A row for each goal, with a column for each seed. A figure out of its bounds is marked.</summary>
    public static string Compare(Habit habit, IReadOnlyList<Career> careers)
    {
        var seeds = careers.GroupBy(career => career.Seed).ToList();
        return TextTable.Of(
        [
            [$"{habit.Name}, {habit.MinutesADay} minutes a day", "wanted", .. seeds.Select(seed => $"seed {seed.Key}  ")],
            .. All.Select(goal => (object[])
            [
                $"  {goal.Name}", $"{goal.For(habit).Least}–{goal.For(habit).Most}",
                .. seeds.Select(seed => string.Join(' ', goal.Describe(seed)) + (goal.IsMet(habit, seed) ? "  " : " !")),
            ]),
        ]);
    }

    public static bool AreMet(Habit habit, IEnumerable<Career> careers) =>
        careers.GroupBy(career => career.Seed).All(seed => All.All(goal => goal.IsMet(habit, seed)));

    private static double[] WeeklyWins(IReadOnlyList<Day> days) =>
    [
        .. days.Chunk(DaysOfWeek).Where(week => week.Length == DaysOfWeek)
            .Select(week => 100.0 * week.Sum(day => day.Wins) / week.Sum(day => day.Battles)),
    ];

    /// <summary>The day after the last one, when he never got there.</summary>
    private static int DayOfTopTier(IReadOnlyList<Day> days) => days.TakeWhile(day => day.Tier < TopTier).Count() + 1;

    /// <param name="Figures">All must lie within the bounds.</param>
    /// <param name="Bounds">In the order of the habits.</param>
    private sealed record Goal(string Name, Func<IReadOnlyList<Day>, double[]> Figures, params (int Least, int Most)[] Bounds)
    {
        /// <summary>A figure after the last day tells that it never came to that.</summary>
        public bool IsDate { get; init; }

        public (int Least, int Most) For(Habit habit) => Bounds[Habit.All.IndexOf(habit)];

        /// <summary>The mean of several people's.</summary>
        public int[] Measure(IEnumerable<Career> people) =>
        [
            .. people.SelectMany(career => Figures(career.Days).Index()).GroupBy(figure => figure.Index, figure => figure.Item)
                .Select(same => (int)Math.Round(same.Average())),
        ];

        public IEnumerable<string> Describe(IEnumerable<Career> people) =>
            Measure(people).Select(figure => IsDate && figure > people.First().Days.Count ? "unfinished" : $"{figure}");

        public bool IsMet(Habit habit, IEnumerable<Career> people) =>
            Measure(people).All(figure => figure >= For(habit).Least && figure <= For(habit).Most);
    }
}
