using Roriv.Game.Clans;
using Roriv.Tools.Tour;

namespace Roriv.Tools.Bench;

/// <summary>Plays a stop of the tour, and tells in each frame which pages are opening for the first time in that game.</summary>
/// <param name="opened">Is told of each page that has stayed for the whole of its opening.</param>
internal sealed class OpeningWatch(Action<Page> opened)
{
    /// <summary>In this time a page has come in, and has been filled from the server's answers.</summary>
    private const float OpeningSeconds = 1.2f;

    private readonly HashSet<string> seen = [];
    private readonly List<(Page Page, double Until)> openings = [];

    /// <summary>How much longer than its opening a page has to stay.</summary>
    public float SpareSeconds { get; init; }

    public IEnumerable<Page> Opening => openings.Select(opening => opening.Page);

    /// <summary>Plays on until the last page has opened.</summary>
    public Playtest Visit(Stop stop, Setup setup) =>
        stop.Visit(setup with { Language = Locale.Persian }).Wait(stop.SettleSeconds).WaitUntil(() => openings.Count == 0);

    public void Step(Action frame)
    {
        // A page that a stop has made between two frames would seem to have cost nothing.
        seen.UnionWith(ShownPages().Select(page => page.pageName));
        frame();

        var shown = ShownPages();
        openings.RemoveAll(opening => !shown.Contains(opening.Page));
        foreach (var over in openings.FindAll(opening => Clock.Time >= opening.Until))
        {
            openings.Remove(over);
            opened(over.Page);
        }

        foreach (var page in shown.Where(page => seen.Add(page.pageName)))
            openings.Add((page, Clock.Time + page.delayToActive + OpeningSeconds + SpareSeconds));
    }

    /// <summary>The clan's page keeps its sub-pages from the manager.</summary>
    private static List<Page> ShownPages()
    {
        var manager = PageManager.Existing;
        IEnumerable<Page> subPages = manager?.activePage is ClanPage clan ? clan.Root.GetAllInChildren<Page>() : [];
        return [.. subPages.Concat(manager?.pageList ?? []).Where(page => page is { isActivated: true, Exists: true })];
    }
}
