/*
 * Run publishes these tools ahead of time and starts that program three times, for the window, the
 * large screen and the crowd. Memory growth and server speed are then measured in this process.
 * The window needs two things beforehand: a folder with a known player, from AddVeteran, and the
 * waits that the start prescribes, from StartUpWaits. The result is 0 only if all three programs
 * end with 0, and the temporary folder is deleted in any case.
 */
using System.Diagnostics;
using Roriv.Desktop.Launch;
using Roriv.Engine.Assets;
using Roriv.Engine.Device;
using Roriv.Engine.Net;
using Roriv.Game.Account;
using Roriv.Game.Tutorials;
using Roriv.Server;
using Roriv.Server.Battles;

namespace Roriv.Tools.Bench;

/// <summary>Measures what needs no window, and starts fresh processes for the window and the large screen.</summary>
internal static class Benchmark
{
    private const int Battles = 20;
    /// <summary>
    /// The heap is first measured after this battle, so the growth is that of the 18 battles after
    /// it.
    /// </summary>
    private const int WarmBattles = 2;

    public static int Run(bool printsDetails)
    {
        var folder = Directory.CreateTempSubdirectory("roriv-bench-");
        try
        {
            var program = CompileAhead();
            AddVeteran(folder.FullName);
            string[] bench = ["bench", $"--details={printsDetails}"];
            // StartUpWaits plays its game while the arguments are put together, so it is done
            // before the window's process starts.
            var window = ExitCodeOf(program, [.. bench, "--window", folder.FullName, "--waits", $"{StartUpWaits()}"]);
            var large = ExitCodeOf(program, [.. bench, "--large"]);
            var crowd = ExitCodeOf(program, [.. bench, "--crowd"]);
            Figures.Print("memory_growth_mb", HeapGrowth() / Figures.Megabyte);
            Figures.Print("server_speed_x", ServerSpeed());
            // The exit codes are judged only here, so a failed program does not keep the other
            // figures from being printed.
            return window == 0 && large == 0 && crowd == 0 ? 0 : 1;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>One that is ready to open, and one that has not been started.</summary>
    public static Action<Server.Accounts.Player> GiveChests(DateTimeOffset now) => player =>
    {
        player.Chests.Add(ChestType.BigBox).OpensAt = now;
        player.Chests.Add(ChestType.MegaBox);
    };

    /// <summary>A copy of these tools that is compiled ahead of time, as the players' program is. Gives its path.</summary>
    private static string CompileAhead()
    {
        var project = Path.GetFullPath(Content.PathOf("../tools/Roriv.Tools"));
        var folder = Path.Combine(project, "bin", "ready");
        // With --no-build, publish takes what an earlier Release build left behind. If there is
        // none, it fails and the exception below is thrown.
        string[] publish = ["publish", project, "-c", "Release", "--no-build", "-v", "quiet", "-o", folder];
        return ExitCodeOf("dotnet", [.. publish, "--disable-build-servers", "-p:StaysInWorkingCopy=true"]) == 0
            ? Path.Combine(folder, Program.FileName)
            : throw new InvalidOperationException("The benchmark needs a Release build.");
    }

    private static int ExitCodeOf(string program, string[] arguments)
    {
        using var process = Process.Start(program, arguments);
        // Waiting here keeps the measured programs from running side by side and slowing each
        // other.
        process.WaitForExit();
        return process.ExitCode;
    }

    /// <summary>Leaves the folder as a known player's game would have.</summary>
    private static void AddVeteran(string folder)
    {
        // The three are disposed in reverse order: the runtime, then the server, and last the data
        // folder that both of them use.
        using var data = new DataFolder(folder);
        var options = new ServerOptions
        {
            DataFolder = data.PathOf("server"),
            ContentFolder = Content.PathOf("server"),
            StartAs = StartAs.Veteran,
            Happenings = Happenings.All,
        };
        using var server = new PracticeServer(options, TimeProvider.System, new Random(1));
        var (id, _, code) = server.AddPlayer(arrange: GiveChests(DateTimeOffset.UtcNow));

        using var runtime = new Runtime(TimeProvider.System, new Random(1));
        Runtime.Provide(new Machine(new MemoryDevice(folder), new SystemNetwork("127.0.0.1"), data.OpenPreferences(null)));
        // Neither this call nor the next is told where to store anything, so the Machine over this
        // folder must have been provided before.
        SavedAccount.Set(id, code);
        TutorialButtonState.MarkAllSeen();
    }

    /// <summary>
    /// On the manual clock work takes no time, so the way to the lobby is nothing but the waits that it prescribes.
    /// </summary>
    private static double StartUpWaits()
    {
        using var game = Playtest.LoggingIn();
        game.WaitUntil(() => game.Scene == "MainMenu" && game.CanClick(WindowPlayer.BattleButton));
        return Clock.Time;
    }

    private static double HeapGrowth()
    {
        // One game lasts through all the battles, so what each of them leaves behind adds up.
        using var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });
        var warm = 0L;
        for (var battle = 1; battle <= Battles; battle++)
        {
            game.Arrange(new Fight { BotsPlay = true }).Click(WindowPlayer.BattleButton).WaitForBattle().WaitForOpening();
            game.Walk(1, 0, seconds: 3).Press(Key.Space).Wait(12);
            // The referee ends the battle after some 15 seconds, whatever the score. Odd battles
            // go to team 1, even ones to team 0.
            game.Match.World.Referee.End(winner: battle % 2);
            game.WaitUntil(() => game.CanClick("Next")).Click("Next").WaitUntil(() => game.CanClick("Exit"), seconds: 60);
            game.Click("Exit").WaitForLobby().ForgetHistory();
            // The forced collection clears garbage first, so the number shows what is still held
            // and not what was merely allocated.
            if (battle == WarmBattles)
                warm = GC.GetTotalMemory(forceFullCollection: true);
        }

        return GC.GetTotalMemory(forceFullCollection: true) - warm;
    }

    private static double ServerSpeed()
    {
        var time = new ManualTime(DateTimeOffset.UnixEpoch);
        // Nothing is sent and nobody is rewarded, so the figure is about the simulation and not
        // the network or the accounts.
        var host = new BattleHost(
            Content.PathOf("server"), time, new Random(1), send: (_, _) => { },
            settle: _ => new Dictionary<byte, Rules.Results.PlayerRewards>());
        // Seats 0 to 2 form team 0 and seats 3 to 5 team 1, with heroes 1 to 6. No seat has a key,
        // so no person is expected.
        Seat[] seats = [.. Enumerable.Range(0, 6).Select(i => new Seat("", Team: i / 3, HeroId: 1 + i) { Trophies = 800 })];

        // In the first battles most of the time goes into compiling.
        PlayBattles();
        var watch = new ThreadTime();
        var start = watch.GetTimestamp();
        // Gives simulated seconds per second of work: 2400 seconds of battle in 4 would be 600.
        // The left operand is evaluated first, so the battles are over before the watch is read.
        return PlayBattles() / watch.GetElapsedTime(start).TotalSeconds;

        // Sum takes one battle after the other, so the host never runs two of these at once.
        double PlayBattles() => Enumerable.Range(0, Battles).Sum(_ => Play(host.Start(new BattleSetup(GameMode.KillPoint, seats))));

        double Play(Battle battle)
        {
            while (!battle.IsOver)
            {
                // The host reads this manual clock, so it must move on before each Advance. No
                // real waiting takes place.
                time.Advance(BattleHost.Pace);
                host.Advance();
            }

            return battle.World.Time;
        }
    }
}
