/*
 * Opens the game in its real window, plays a fixed route through it and prints what the frames
 * cost. Run sets up the one WindowPlayer that the other methods use, so nothing may click or play
 * before that. Walk and MeasureBattle go through Open and NoteOpening, which gather the worst
 * frame of each opening in a shared list, and Run prints the largest at the end. An error logged
 * on the way doesn't stop the run, but makes it return 1.
 */
using System.Diagnostics;
using Roriv.Desktop;
using Roriv.Desktop.Launch;
using Roriv.Server;

namespace Roriv.Tools.Bench;

/// <summary>A known player's first minutes in a new process: start-up, the lobby, every page, a battle and its result.</summary>
internal sealed class WindowBench(bool printsDetails)
{
    private const float LobbySeconds = 5;
    private const float FightSeconds = 30;
    private const float OpeningSeconds = 1;
    private const int FramesPerReplay = 16;

    /// <summary>The clicks that lead from the lobby through its pages. Each of them opens one.</summary>
    private static readonly string[][] Walks =
    [
        ["HeroesButton", "Hero 1", "Item MainWeapon"],
        ["ShopButton"],
        ["ModeButton"],
        ["LeaderBoardButton", "WeeklyLeaderBoard"],
        ["Drawer", "NewsButton"],
        ["Drawer", "SettingButton", "Credits"],
        ["Chest 1"],
        ["Chest 0"],
    ];

    private readonly List<double> openings = [];
    private WindowPlayer player = null!;
    private int errors;

    /// <summary>The lobby, or what has popped up over it, takes a click.</summary>
    private static bool HasArrived => Stage.Root.Branch().Any(node =>
        node is { Name: WindowPlayer.BattleButton or "Close", ActiveInTree: true, ClickPoint: not null });

    public int Run(string dataFolder, double startUpWaits)
    {
        // Subscribed before the game is made, so that errors during start-up count as well.
        Log.Written += Complain;
        var options = new LaunchOptions { DataFolder = dataFolder, Size = (1280, 720), Happenings = Happenings.All };
        using var game = new DesktopGame(options);
        var loop = game.Open();
        player = new WindowPlayer(loop);
        player.PlayUntil(() => Stage.ActiveScene == "MainMenu" && HasArrived);
        // Counted from the start of the process, so loading the runtime is included. The waits
        // passed in are taken off when it is printed: 3.2 seconds with 2 of waiting give 1.2.
        var startUp = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        Detail("start_waits_s", startUpWaits);

        loop.KeepsPace = false;
        GoHome(quietSeconds: 2);
        var lobby = player.Play(LobbySeconds);
        Array.ForEach(Walks, Walk);
        MeasureBattle(game.Server!);

        Figures.Print("lobby_frame_p99_ms", lobby.Select(frame => frame.Whole).Percentile(99));
        Detail("lobby_frame_median_ms", lobby.Select(frame => frame.Whole).Median());
        Figures.Print("page_open_worst_ms", openings.Max());
        Figures.Print("start_overhead_s", startUp - startUpWaits);
        // Read after the walks and the battle, so it includes what they have left in memory.
        Figures.Print("memory_mb", Environment.WorkingSet / Figures.Megabyte);
        Detail("managed_heap_mb", GC.GetGCMemoryInfo().TotalCommittedBytes / Figures.Megabyte);
        return errors == 0 ? 0 : 1;
    }

    private void Walk(string[] clicks)
    {
        Array.ForEach(clicks, Open);
        GoHome(quietSeconds: 1);
    }

    /// <summary>
    /// The condition plays frames itself. At home it lets the quiet time pass and then looks for
    /// the battle button again, so a pop-up that covers the button meanwhile leads to another
    /// round. PlayUntil throws when its patience runs out.
    /// </summary>
    private void GoHome(float quietSeconds) => player.PlayUntil(() =>
    {
        var isHome = PageManager.Instance.GetActivePage()?.pageName == "UIManager";
        if (!isHome)
            WindowPlayer.Press(Key.Escape);

        // An offer may pop up as the lobby comes back.
        player.Play(isHome ? quietSeconds : 0.3f);
        if (WindowPlayer.ClickPoint("RewardView") != null)
            player.Click("RewardView");
        return isHome && WindowPlayer.ClickPoint(WindowPlayer.BattleButton) != null;
    });

    private void Open(string button)
    {
        player.Click(button);
        // A click takes effect in the next frame, which is the first one timed here. The wait for
        // the button to appear is left out.
        NoteOpening(button, player.Play(OpeningSeconds));
    }

    private void NoteOpening(string name, List<FrameCost> frames)
    {
        // An opening is judged by its longest frame, not by the sum. There must be at least one
        // frame, or MaxBy throws.
        var worst = frames.MaxBy(frame => frame.Whole);
        openings.Add(worst.Whole);
        if (printsDetails)
            Console.WriteLine($"  {name}: {worst.Whole:0} ms, {worst.Drawing:0} drawing, frame {frames.IndexOf(worst)}");
    }

    private void MeasureBattle(PracticeServer server)
    {
        var brawl = new Brawl(server);
        Open(WindowPlayer.BattleButton);
        player.PlayUntil(() => Brawl.HasBegun);
        // The first three seconds of the battle are played without being kept, so its beginning
        // doesn't weigh on the figures.
        player.Play(3, brawl.KeepGoing);

        var (count, replays) = (0, new List<double>());
        var frames = player.Play(FightSeconds, () =>
        {
            brawl.KeepGoing();
            // Replays run between frames, so their time is in no frame's cost. The fight must last
            // at least 16 frames, or there is no replay to take a median of.
            if (++count % FramesPerReplay == 0)
                replays.Add(player.Replay());
        });
        var whole = frames.ConvertAll(frame => frame.Whole);
        Figures.Print("battle_frame_p99_ms", whole.Percentile(99));
        Detail("battle_frame_median_ms", whole.Median());
        Detail("battle_frame_worst_ms", whole.Max());
        // How many times longer a frame takes than showing its recorded picture: medians of 6 ms
        // and 4 ms give 1.5.
        Figures.Print("battle_frame_over_replay", whole.Median() / replays.Median());
        // The difference is taken within each frame before the median, because the medians of two
        // columns may come from different frames.
        Figures.Print("battle_update_ms", frames.Select(frame => frame.Whole - frame.Drawing).Median());
        // A mean, unlike a median, still shows large allocations that happen in few frames.
        Figures.Print("battle_alloc_bytes", frames.Average(frame => frame.Allocated));

        brawl.End();
        // No click opens the result, so its timing begins once a page is active.
        player.PlayUntil(() => PageManager.Instance.GetActivePage() != null);
        NoteOpening("Result", player.Play(OpeningSeconds));
        Open("Next");
        player.Click("Exit");
        player.PlayUntil(() => Stage.ActiveScene == "MainMenu");
        player.Play(2);
    }

    private void Detail(string name, double value)
    {
        if (printsDetails)
            Figures.Print($"  {name}", value);
    }

    private void Complain(LogLevel level, string message)
    {
        if (level != LogLevel.Error)
            return;
        // Messages may come from several threads, hence the interlocked count.
        Interlocked.Increment(ref errors);
        Console.Error.WriteLine(message);
    }
}
