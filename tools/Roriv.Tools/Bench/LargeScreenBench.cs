using Roriv.Desktop.Launch;
using Roriv.Server;

namespace Roriv.Tools.Bench;

/// <summary>What the game's thread does on a large, fast screen, in a new process and without a window.</summary>
internal sealed class LargeScreenBench(bool printsDetails)
{
    private const float FightSeconds = 45;
    private const int ResizeFrames = 144;

    private static readonly Vector2 Pixels = new(2560, 1440);

    private readonly FrameMeter meter = new();

    public int Run()
    {
        using (Playtest.Empty())
            WarmUp.Start().ForEach(thread => thread.Join());

        var crawl = new PageCrawl(meter, InLobby);
        crawl.Run();
        PrintWorst("page_open_thread_ms", crawl.Openings);
        Figures.Print("pages_opened", crawl.Openings.Count);
        PrintWorst("lobby_return_ms", crawl.Returns);

        var game = InLobby();
        crawl.Settle(game);
        MeasureFight(game);
        crawl.Settle(game);
        Heaps.Sweep();
        Figures.Print("large_memory_mb", Environment.WorkingSet / Figures.Megabyte);
        MeasureResizing(game);
        meter.End(game);
        return 0;
    }

    private Playtest InLobby()
    {
        var setup = new Setup
        {
            StartAs = StartAs.Veteran,
            Language = Locale.Persian,
            ScreenSize = Pixels,
            Happenings = Benchmark.Features,
        };
        var game = meter.Equip(Playtest.InLobby(Benchmark.GiveChests(setup.Now), setup));
        meter.Measure(game, () => game.Wait(0.2f));
        return game;
    }

    private void MeasureFight(Playtest game)
    {
        var (made, remade) = (new HashSet<(Picture, int, int)>(), 0);
        Renderer.Watch((picture, width, height) => remade += made.Add((picture, width, height)) ? 0 : 1);
        var brawl = new Brawl(game.Server);
        meter.Measure(game, () => game.Click(WindowPlayer.BattleButton).WaitUntil(() => Brawl.HasBegun, seconds: 40));

        remade = 0;
        var frames = meter.Measure(game, () =>
        {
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
            for (var i = 1; i < ResizeFrames * 0.9f; i++, game.Frames())
                Screen.Size = Vector2.Round(Pixels - MathF.Sin(MathF.PI * i / ResizeFrames) * new Vector2(850, 400));
            game.Wait(2);
        });
        Figures.Print("resize_worst_ms", frames.Max(frame => frame.Whole));
    }

    private void PrintWorst(string figure, Dictionary<string, MeteredFrame> byPage)
    {
        foreach (var (page, worst) in printsDetails ? byPage : [])
        {
            var causes = $"{worst.MethodsCompiled} methods compiled{(worst.HasCollected ? ", a collection" : "")}";
            Console.WriteLine($"  {page}: {worst.Whole:0} ms, {worst.Drawing:0} drawing, {causes}");
        }

        Figures.Print(figure, byPage.Values.Max(frame => frame.Whole));
    }
}
