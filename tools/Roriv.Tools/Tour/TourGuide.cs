/*
 * Runs the tour and reports what is wrong with the screens. Run picks the languages and pairs each
 * chosen stop with each of them, and Visit plays one such pair, takes its picture and collects
 * faults in every shape. Run then puts language and stop before each fault, and Report writes them
 * all to the error stream and turns them into the exit code: 0 for none, 1 otherwise.
 */
using Roriv.Engine.Assets;

namespace Roriv.Tools.Tour;

/// <summary>
/// Visits the stops whose names contain the filter: takes each one's picture, and checks it in three screen shapes.
/// </summary>
internal sealed class TourGuide(string filter, bool picturesAllShapes)
{
    /// <summary>
    /// The first shape is the one in which games start and the main picture is taken, so the order
    /// matters.
    /// </summary>
    private static readonly (string Name, Vector2 Pixels)[] Shapes =
        [("16x9", new(1280, 720)), ("4x3", new(1024, 768)), ("21x9", new(1680, 720))];

    private static readonly string Folder = Path.GetFullPath(Content.PathOf("../out/tour"));

    private readonly List<Stop> stops =
        [.. Stop.All.Where(stop => stop.Name.Contains(filter, StringComparison.OrdinalIgnoreCase))];

    /// <summary>In one language, or in all. Gives the exit code.</summary>
    public int Run(Locale? language)
    {
        if (stops.Count == 0)
            return Report([$"No stop's name contains \"{filter}\"."]);
        // When no name repeats, FirstOrDefault gives an empty pair whose Key is null, and the
        // pattern does not match.
        if (stops.CountBy(stop => stop.Name).FirstOrDefault(name => name.Value > 1).Key is { } repeated)
            return Report([$"Two stops are named {repeated}."]);
        IReadOnlyList<Locale> languages = language != null ? [language] : Locale.All;
        // Ten stops in two languages make twenty visits, each with a game of its own.
        var faults = SideBySide.Map(
            [.. stops.SelectMany(stop => languages, (stop, locale) => (Stop: stop, Locale: locale))],
            visit => Visit(visit.Stop, visit.Locale)
                .ConvertAll(fault => $"{visit.Locale.Language}/{visit.Stop.Name}: {fault}"));
        Console.WriteLine($"{Folder}: {stops.Count} stops in {languages.Count} languages, {faults.Sum(found => found.Count)} faults");
        return Report([.. faults.SelectMany(found => found)]);
    }

    private static int Report(List<string> faults)
    {
        faults.ForEach(Console.Error.WriteLine);
        return faults.Count == 0 ? 0 : 1;
    }

    private List<string> Visit(Stop stop, Locale locale)
    {
        var faults = new List<(string Fault, string Shape)>();
        try
        {
            using var game = stop.Visit(new Setup { Language = locale, ScreenSize = Shapes[0].Pixels });
            game.Wait(stop.SettleSeconds);
            game.Picture(PathOf(stop.Name));
            foreach (var (shape, pixels) in Shapes)
            {
                // FurtherFaults runs once per shape, after the resize, so a stop's own checks see
                // the new layout too.
                List<string> found = [.. game.Resize(pixels).LayoutFaults(), .. stop.FurtherFaults(game)];
                faults.AddRange(found.Distinct().Select(fault => (fault, shape)));
                // The first shape already has its picture. The others get one only on request or
                // when they show a fault, in a folder named after the shape.
                if (shape != Shapes[0].Name && (picturesAllShapes || found.Count > 0))
                    game.Picture(PathOf($"{shape}/{stop.Name}"));
            }
        }
        catch (Exception failure)
        {
            // A failed visit gives this one entry in place of any layout faults. A PlaytestFailure
            // explains itself by its message; anything else is given in full, with its stack
            // trace.
            return [failure is PlaytestFailure ? failure.Message : failure.ToString()];
        }

        // The same fault in several shapes becomes one line, ending for example in "at 16x9, 4x3".
        var shapesByFault = faults.GroupBy(each => each.Fault, each => each.Shape);
        return [.. shapesByFault.Select(same => $"{same.Key} at {string.Join(", ", same)}")];

        string PathOf(string name) => Path.Combine(Folder, locale.Language, name + ".png");
    }
}
