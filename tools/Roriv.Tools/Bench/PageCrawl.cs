namespace Roriv.Tools.Bench;

/// <summary>
/// Finds the lobby's pages as a curious player would: it clicks one control of each name, and then those that the click has
/// brought to light. The first opening of each page is timed, and the return from it if it is a full page.
/// </summary>
internal sealed class PageCrawl(FrameMeter meter, Func<Playtest> newGame)
{
    private const string Lobby = "UIManager";
    private const int MostClicks = 4;
    private const float OpeningSeconds = 1;
    private const float PopUpSeconds = 1.5f;

    private readonly Queue<string[]> ways = new();
    private readonly HashSet<(string? Page, string Control)> found = [(Lobby, WindowPlayer.BattleButton)];
    private Playtest game = null!;

    /// <summary>The worst frame of each page's first opening.</summary>
    public Dictionary<string, MeteredFrame> Openings { get; } = [];

    /// <summary>The worst frame on coming back to the lobby from each full page.</summary>
    public Dictionary<string, MeteredFrame> Returns { get; } = [];

    private bool IsInLobby => game is { Scene: "MainMenu", TopPage: Lobby } && game.CanClick(WindowPlayer.BattleButton);

    /// <summary>Closes what pops up, one thing after another, until the lobby stays in front.</summary>
    public void Settle(Playtest arrived)
    {
        game = arrived;

        // The same things pop up in every new game, and only their first opening is timed.
        var isFirst = Openings.Count == 0;
        do
        {
            if (!IsInLobby && !GoHome(wait: 0.3f))
                throw game.Failure("Esc does not close what has popped up.");
            if (isFirst)
                MeasurePopUp();
            else
                game.Wait(PopUpSeconds);
        }
        while (!IsInLobby);
    }

    public void Run()
    {
        StartAfresh();
        NoteControls([]);
        while (ways.TryDequeue(out var way))
        {
            // Earlier clicks may have used up what this way needs.
            if (!TryWalk(way))
            {
                StartAfresh();
                TryWalk(way);
            }

            if (!GoHome(wait: 0.6f) || Strings.Locale != Locale.Persian)
                StartAfresh();
        }

        meter.End(game);
    }

    private void StartAfresh()
    {
        meter.End(game);
        game = newGame();
        game.FrameSeconds = 1f / 20;
        Settle(game);

        // A player's game has no earlier game's garbage to collect.
        GC.Collect();
    }

    private bool TryWalk(string[] way)
    {
        foreach (var control in way[..^1])
        {
            if (!game.CanClick(control))
                return false;
            game.Click(control).Wait(OpeningSeconds);
        }

        // What the click finds on screen has been drawn before, as it would have been in a window.
        meter.Measure(game, () => game.Frames(8));
        if (!game.CanClick(way[^1]))
            return false;

        var frames = meter.Measure(game, () => game.Click(way[^1]).Wait(0.35f));
        if (game is { Scene: "MainMenu", TopPage: not (null or Lobby) and var page } && !Openings.ContainsKey(page))
        {
            frames.AddRange(meter.Measure(game, () => game.Wait(OpeningSeconds)));
            Openings[page] = frames.MaxBy(frame => frame.Whole);
            NoteControls(way);
            MeasureReturn(page);
            return true;
        }

        game.Wait(OpeningSeconds);
        NoteControls(way);
        return true;
    }

    private void MeasurePopUp()
    {
        var frames = meter.Measure(game, () => game.Wait(PopUpSeconds));
        if (game.TopPage is not (null or Lobby) and var page)
            Openings.TryAdd(page, frames.MaxBy(frame => frame.Whole));
    }

    private void MeasureReturn(string page)
    {
        if (PageManager.Existing?.GetActivePage()?.pageType != PageType.FullPage)
            return;
        var frames = meter.Measure(game, () => game.Press(Key.Escape).Wait(OpeningSeconds));
        if (IsInLobby)
            Returns[page] = frames.MaxBy(frame => frame.Whole);
    }

    /// <summary>Names that differ only in a number are rows of one list.</summary>
    private void NoteControls(string[] way)
    {
        if (way.Length == MostClicks || game.Scene != "MainMenu")
            return;
        foreach (var name in game.Clickable.Select(control => control.Name))
        {
            if (found.Add((game.TopPage, string.Concat(name.Where(char.IsLetter)))))
                ways.Enqueue([.. way, name]);
        }
    }

    private bool GoHome(float wait)
    {
        for (var tries = 0; tries <= 2 * MostClicks && game.Scene == "MainMenu" && !IsInLobby; tries++)
            game.Press(Key.Escape).Wait(wait);
        return IsInLobby;
    }
}
