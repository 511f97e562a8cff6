/*
 * Prints results as a name and a number, and takes percentiles by nearest rank.
 */
namespace Roriv.Tools.Bench;

/// <summary>The benchmark's output, and its statistics.</summary>
internal static class Figures
{
    public const double Megabyte = 1 << 20;

    public static void Print(string name, double value) => Console.WriteLine($"{name} {value:0.##}");

    public static double Median(this IEnumerable<double> values) => values.Percentile(50);

    public static double Percentile(this IEnumerable<double> values, double percent)
    {
        var sorted = values.Order().ToList();
        // Of four values the median is the second, not an average. An empty sequence throws.
        return sorted[(int)Math.Ceiling(sorted.Count * percent / 100) - 1];
    }
}
