/*
 * Measures returns to the lobby, a fight and a window resize in one Playtest, then leaves the
 * pages' openings to a second process, whose exit code becomes the result. The steps share the
 * game and its FrameMeter, and each needs the lobby in front when it begins, so the one before
 * ends there or GoHome restores it. Only frames that pass inside the meter's Measure are drawn and
 * timed; where its result is dropped, the frames are drawn just to bring the game on as a window
 * would.
 */
using Roriv.Desktop.Launch;
using Roriv.Server;

namespace Roriv.Tools.Bench;

/// <summary>What the game's thread does on a large, fast screen, in a new process and without a window.</summary>
internal sealed class LargeScreenBench(bool printsDetails)
{
    private const float FightSeconds = 45;
    private const int ResizeFrames = 144;
    private const float PopUpSeconds = 1.5f;
    private const int MostPopUps = 12;

    private readonly FrameMeter meter = new();

    public int Run()
    {
        meter.WarmUp();
        var game = InLobby();
        MeasureReturns(game);
        MeasureFight(game);
        GoHome(game);
        Heaps.Sweep();
        Figures.Print("large_memory_mb", Environment.WorkingSet / Figures.Megabyte);
        MeasureResizing(game);
        // Waits for the workers and disposes of the game, so that neither runs beside the second
        // process.
        meter.End(game);
        return MeasurePages();
    }

    private static bool IsHome(Playtest game) => game.TopPage == "UIManager" && game.CanClick(WindowPlayer.BattleButton);

    /// <summary>
    /// FindStops plays the whole tour here, so the pages' code has already run in this process and
    /// their first openings must be timed in a new one.
    /// </summary>
    private int MeasurePages()
    {
        var stops = string.Join(',', PageSurvey.FindStops());
        using var bench = Program.StartAgain(["bench", $"--details={printsDetails}", "--all-pages", "--stops", stops]);
        bench.WaitForExit();
        return bench.ExitCode;
    }

    private Playtest InLobby()
    {
        var setup = new Setup
        {
            StartAs = StartAs.Veteran,
            Language = Locale.Persian,
            ScreenSize = FrameMeter.Pixels,
            Happenings = Happenings.All,
        };
        return GoHome(meter.Equip(Playtest.InLobby(Benchmark.GiveChests(setup.Now), setup)));
    }

    /// <summary>Closes what is open and what pops up, which declines an invitation, until the lobby stays in front.</summary>
    private Playtest GoHome(Playtest game)
    {
        for (var tries = 0; tries < MostPopUps; tries++)
        {
            // Game time passes before each look, so that a late pop-up is seen. Twelve tries allow
            // 18 seconds of it.
            meter.Measure(game, () => game.Wait(PopUpSeconds));
            if (IsHome(game))
                return game;
            game.Press(Key.Escape);
        }

        throw game.Failure("Esc does not lead back to the lobby.");
    }

    /// <summary>Goes through each door of the lobby and its drawer, and comes back.</summary>
    private void MeasureReturns(Playtest game)
    {
        var returns = new WorstFrames();
        // The lobby's controls are listed before the click on the drawer, and the drawer's are
        // added to them.
        var doors = game.Clickable.ToList().Union(game.Click("Drawer").Wait(1).Clickable).Select(control => control.Name)
            .Where(name => name.EndsWith("Button", StringComparison.Ordinal) && name != WindowPlayer.BattleButton);
        // The names are fixed in a list first, because the loop's own clicks change what is
        // clickable.
        foreach (var door in doors.ToList())
        {
            // A door that can't be clicked from the lobby itself is taken to be in the drawer.
            if (!GoHome(game).CanClick(door))
                game.Click("Drawer");
            meter.Measure(game, () => game.Click(door).Wait(PopUpSeconds));
            // Only a full page counts as a place to return from. Whatever else the door opened is
            // closed by GoHome in the next round.
            if (PageManager.Instance.GetActivePage() is not { pageType: PageType.FullPage } page || IsHome(game))
                continue;
            var frames = meter.Measure(game, () => game.Press(Key.Escape).Wait(1));
            // If one Esc has not led home within the second, the frames don't show a return and
            // are dropped.
            if (IsHome(game))
                returns.Note(page.pageName, frames.MaxBy(frame => frame.Whole), door);
        }

        returns.Print("lobby_return_ms", Figures.Median, printsDetails);
        GoHome(game);
    }

    private void MeasureFight(Playtest game)
    {
        var (made, remade) = (new HashSet<(Picture, int, int)>(), 0);
        // A picture counts as remade when the same one is made again at the same size. Made at 64
        // by 64 and then at 32 by 32 it adds nothing; a second time at 64 by 64 adds one.
        Renderer.Watch((picture, width, height) => remade += made.Add((picture, width, height)) ? 0 : 1);
        var brawl = new Brawl(game.Server);

        // The controls' pictures are made while these fade in.
        meter.Measure(game, () => game.Click(WindowPlayer.BattleButton).WaitUntil(() => Brawl.HasBegun, seconds: 40).Wait(1));

        // Only the count starts again. The set keeps what was made during the fade-in, so making
        // one of those pictures again in the fight still counts.
        remade = 0;
        var frames = meter.Measure(game, () =>
        {
            // The clock is the game's, so 45 seconds at 144 Hz are about 6480 frames however long
            // they take to run.
            for (var end = Clock.Time + FightSeconds; Clock.Time < end; game.Frames())
                brawl.KeepGoing();
        });
        Figures.Print("pictures_remade", remade);
        Figures.Print("frames_with_holes", frames.Count(frame => frame.HasHoles));
        if (printsDetails)
            Figures.Print("  fight_thread_p99_ms", frames.Select(frame => frame.Whole).Percentile(99));

        brawl.End();
        game.WaitUntil(() => game.CanClick("Next")).Click("Next").WaitUntil(() => game.CanClick("Exit"), seconds: 60);
        meter.Measure(game, () => game.Click("Exit").WaitForLobby().Wait(2));
    }

    /// <summary>The window's corner is dragged in by a third and most of the way out again, and let go.</summary>
    private void MeasureResizing(Playtest game)
    {
        var frames = meter.Measure(game, () =>
        {
            // The loop runs 129 frames. Half a sine wave takes the size from near 2560 by 1440
            // down to 1710 by 1040 at frame 72, and back to about 2287 by 1311 at the last.
            for (var i = 1; i < ResizeFrames * 0.9f; i++, game.Frames())
                Screen.Size = Vector2.Round(FrameMeter.Pixels - MathF.Sin(MathF.PI * i / ResizeFrames) * new Vector2(850, 400));
            // The wait is measured too, so work put off until the size stays still can be the
            // worst frame.
            game.Wait(2);
        });
        Figures.Print("resize_worst_ms", frames.Max(frame => frame.Whole));
    }
}
