using Roriv.Tools.Tour;

namespace Roriv.Tools.Bench;

/// <summary>
/// Plays stops of the tour on the large screen, and times each page's first opening in each of them. It wants a new process, in
/// which no page's code has run yet, and every stop begins without the pictures of those before.
/// </summary>
internal sealed class PageBench(bool printsDetails)
{
    private readonly FrameMeter meter = new();
    private readonly WorstFrames worst = new();
    private readonly Dictionary<string, Type> opened = [];

    public int Run(string[] stopNames, bool mustOpenAll)
    {
        meter.WarmUp();
        foreach (var name in stopNames)
            Visit(Stop.All.FirstOrDefault(stop => stop.Name == name) ?? throw new ArgumentException($"No stop is named {name}."));
        worst.Print("page_open_thread_ms", Enumerable.Max, printsDetails);
        Figures.Print("pages_opened", opened.Count);

        if (!mustOpenAll || PageSurvey.Missing(opened) is not [_, ..] missing)
            return 0;
        Console.Error.WriteLine($"These pages were never opened, and need a stop of the tour: {string.Join(", ", missing)}.");
        return 1;
    }

    private void Visit(Stop stop)
    {
        // A player's game has neither the pictures nor the garbage of an earlier one.
        Renderer.Use(graphics: null);
        GC.Collect();
        var watch = new OpeningWatch(page => opened[page.pageName] = page.GetType());
        var setup = new Setup
        {
            ScreenSize = FrameMeter.Pixels,
            Starting = game => meter.Equip(game).AroundFrame = step => Measure(step, watch, stop),
        };
        meter.End(watch.Visit(stop, setup));
    }

    private void Measure(Action step, OpeningWatch watch, Stop stop)
    {
        var (scene, frame) = (Stage.ActiveScene, default(MeteredFrame));
        watch.Step(() => frame = meter.Measure(step));

        // While a new scene is built, the window holds the last frame of the old one.
        if (Stage.ActiveScene != scene)
            return;
        foreach (var page in watch.Opening)
            worst.Note(page.pageName, frame, stop.Name);
    }
}
