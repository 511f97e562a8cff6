using System.Globalization;

namespace Roriv.Tools.Careers;

/// <summary>Lets people of different habits play for a month, and writes what became of them to out/careers.</summary>
internal static class CareerRun
{
    /// <param name="filter">Only the habits whose names contain this.</param>
    public static int Run(string filter, int days, int seed, string folder)
    {
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        Directory.CreateDirectory(folder);
        var habits = Habit.All.Where(habit => habit.Name.Contains(filter)).Reverse().ToList();
        var summaries = SideBySide.Map(habits, habit =>
        {
            using var career = new Career(habit, seed);
            career.Live(days);
            Write(folder, habit.Name, career);
            return career.Summary;
        });
        Console.WriteLine(string.Join('\n', summaries));
        return 0;
    }

    private static void Write(string folder, string name, Career career)
    {
        File.WriteAllLines(Path.Combine(folder, $"{name}.csv"), career.Days);
        File.WriteAllLines(Path.Combine(folder, $"{name}-battles.csv"), career.Battles);
        File.WriteAllLines(Path.Combine(folder, $"{name}-news.csv"),
            career.Ledger.News.Select(news => $"{news.Day + 1},{news.Minute:0.0},{news.What}").Prepend("day,minute,what"));
        File.WriteAllLines(Path.Combine(folder, $"{name}-sources.csv"),
            career.Ledger.Total.Select(each => $"{each.Key},{each.Value.Gold},{each.Value.Gems}").Prepend("source,gold,gems"));
    }
}
