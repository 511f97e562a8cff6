using Roriv.Tools.Tour;

namespace Roriv.Tools.Bench;

/// <summary>Which pages the game has, and which stops of the tour open them.</summary>
internal static class PageSurvey
{
    /// <summary>With workers, a stop's frames don't fall exactly as they do here.</summary>
    private const float SpareSeconds = 0.3f;

    /// <summary>Walks the whole tour without drawing, and keeps for each page the stop that opens it at its fullest.</summary>
    public static IEnumerable<string> FindStops()
    {
        Dictionary<string, (string Stop, int Nodes)> fullest = [];
        foreach (var stop in Stop.All)
        {
            var watch = new OpeningWatch(page => Note(page, stop)) { SpareSeconds = SpareSeconds };
            watch.Visit(stop, new Setup { Starting = game => game.AroundFrame = watch.Step }).Dispose();
        }

        return fullest.Values.Select(best => best.Stop).Distinct();

        void Note(Page page, Stop stop)
        {
            if (page.Node.Branch().Count is var nodes && nodes > fullest.GetValueOrDefault(page.pageName).Nodes)
                fullest[page.pageName] = (stop.Name, nodes);
        }
    }

    /// <summary>The templates, and the classes of all other pages, that are not among these.</summary>
    public static List<string> Missing(IReadOnlyDictionary<string, Type> classesByName)
    {
        var classes = typeof(Page).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Page)))
            .Where(type => !type.IsAbstract && !classesByName.Values.Any(type.IsAssignableFrom));
        return [.. TemplateNames().Except(classesByName.Keys).Union(classes.Select(type => type.Name))];
    }

    private static List<string> TemplateNames()
    {
        using var game = Playtest.InLobby();
        var asleep = new Node();
        var made = AssetCatalogue.DefinedKeys.Select(key => AssetCatalogue.Instantiate(new AssetLabelReference(key), asleep));
        return [.. made.Select(node => node?.Get<Page>()?.pageName).OfType<string>()];
    }
}
