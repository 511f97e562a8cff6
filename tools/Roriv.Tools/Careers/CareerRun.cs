using System.Globalization;

namespace Roriv.Tools.Careers;

/// <summary>Lets people of different habits play for a month, and tells how near they came to what they should find.</summary>
internal static class CareerRun
{
    private static readonly string Folder = Path.Combine("out", "careers");

    /// <param name="filter">Only the habits whose names contain this.</param>
    /// <param name="seeds">Everyone lives through the month once for each.</param>
    /// <param name="fights">False draws the results of battles, which is much quicker.</param>
    public static int Run(string filter, int days, int[] seeds, bool fights)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        Directory.CreateDirectory(Folder);

        // Whoever plays most takes longest, so he begins first.
        var lives =
            from habit in Habit.All
            where habit.Name.Contains(filter)
            orderby habit.MinutesADay descending
            from seed in seeds
            from person in Enumerable.Range(1, habit.People)
            select (habit, seed, person);
        var careers = SideBySide.Map(lives.ToList(), life =>
        {
            var career = Career.Live(life.habit, life.seed, life.person, days, fights);
            File.WriteAllText(Path.Combine(Folder, $"{life.habit.Name}-{life.seed}-{life.person}.txt"), Diary.Of(career));
            return career;
        });

        var habits = careers.GroupBy(career => career.Habit).OrderBy(alike => alike.Key.MinutesADay).ToList();
        habits.ForEach(alike => Console.WriteLine(Goals.Compare(alike.Key, [.. alike])));
        Console.WriteLine($"What became of each of them, day by day, is in {Folder}.");
        return habits.TrueForAll(alike => Goals.AreMet(alike.Key, alike)) ? 0 : 1;
    }
}
