using System.CommandLine;
using System.Diagnostics;
using Roriv.Engine.Assets;
using Roriv.Tools.Balance;
using Roriv.Tools.Battles;
using Roriv.Tools.Bench;
using Roriv.Tools.Careers;
using Roriv.Tools.Lines;
using Roriv.Tools.Soak;
using Roriv.Tools.Soak.Company;
using Roriv.Tools.Sounds;
using Roriv.Tools.Tour;

namespace Roriv.Tools;

internal static class Program
{
    public static string FileName => OperatingSystem.IsWindows() ? "Roriv.Tools.exe" : "Roriv.Tools";

    /// <summary>Starts another process of these tools.</summary>
    public static Process StartAgain(IEnumerable<string> arguments) =>
        Process.Start(Path.Combine(AppContext.BaseDirectory, FileName), arguments);

    private static int Main(string[] arguments) =>
        new RootCommand("Roriv's development tools.")
        {
            TourCommand(), BenchCommand(), SoakCommand(), BattlesCommand(), LinesCommand(), CareersCommand(), SoundsCommand(),
        }.Parse(arguments).Invoke();

    private static Command TourCommand()
    {
        var filter = Filter("stops");
        var language = new Option<string>("--language") { Description = "Only this language." };
        language.AcceptOnlyFromAmong([.. Locale.All.Select(locale => locale.Language)]);
        var shapes = new Option<bool>("--shapes") { Description = "Also writes the pictures at 4:3 and 21:9." };

        var command = new Command("tour", "Writes a picture of every screen to out/tour, and checks its layout.")
        {
            filter, language, shapes,
        };
        command.SetAction(given =>
            new TourGuide(given.GetValue(filter)!, given.GetValue(shapes)).Run(Locale.Find(given.GetValue(language))));
        return command;
    }

    private static Command BenchCommand()
    {
        var details = new Option<bool>("--details") { Description = "Also prints what the figures are made of." };
        var data = new Option<string>("--window") { Hidden = true };
        var large = new Option<bool>("--large") { Description = "Only the run at 2560 × 1440, which needs no display." };
        var waits = new Option<double>("--waits") { Hidden = true };
        var stops = new Option<string>("--stops") { Description = "Only the pages of these stops of the tour, as \"a,b\"." };
        var allPages = new Option<bool>("--all-pages") { Hidden = true };
        var crowd = new Option<bool>("--crowd") { Description = "Only the server with many players, which needs no display." };
        var command = new Command("bench", "Plays the game in a real window, and prints how fast it is.")
        {
            details, large, stops, crowd, allPages, data, waits,
        };
        command.SetAction(given => given.GetValue(data) is { } folder
            ? new WindowBench(given.GetValue(details)).Run(folder, given.GetValue(waits))
            : given.GetValue(stops) is { } names
                ? new PageBench(given.GetValue(details)).Run(names.Split(','), given.GetValue(allPages))
            : given.GetValue(crowd) ? new CrowdBench(given.GetValue(details)).Run()
            : given.GetValue(large) ? new LargeScreenBench(given.GetValue(details)).Run()
            : Benchmark.Run(given.GetValue(details)));
        return command;
    }

    private static Command SoakCommand()
    {
        var seed = new Option<ushort>("--seed") { Description = "The same seed gives the same run.", Required = true };
        var minutes = new Option<double>("--minutes") { Description = "Of game time.", DefaultValueFactory = _ => 30 };
        var days = new Option<double>("--days") { Description = "Also jumps through at least so many days of the calendar, if he plays alone." };
        var players = new Option<int>("--players") { Description = "Up to six who play together.", DefaultValueFactory = _ => 1 };
        var verbose = new Option<bool>("--verbose") { Description = "Prints every step, and the game's log." };
        var command = new Command("soak", "Lets a random player loose over bad wires, and fails on what goes wrong.")
        {
            seed, minutes, days, players, verbose,
        };
        command.SetAction(given => given.GetValue(players) > 1
            ? CompanyRun.Run(given.GetValue(seed), given.GetValue(minutes), given.GetValue(players), given.GetValue(verbose))
            : SoakRun.Run(given.GetValue(seed), given.GetValue(minutes), given.GetValue(days), given.GetValue(verbose)));
        return command;
    }

    private static Command BattlesCommand()
    {
        var balance = new Option<int>("--balance")
        {
            Description = "Instead lets equal bots fight, so many times on each map and at each standing, and prints who wins.",
        };
        var command = SeededCommand(
            "battles", "Plays battles with people who do anything, and fails on what goes wrong.", 1500, BattleRun.Run);
        command.Add(balance);
        command.SetAction(given => given.GetValue(balance) is > 0 and var rounds
            ? new BalanceRun(given.GetValue<int>("--seed"), rounds).Run()
            : BattleRun.Run(given.GetValue<int>("--seed"), given.GetValue<int>("--count")));
        return command;
    }

    private static Command LinesCommand() => SeededCommand(
        "lines", "Plays battles over good and bad lines, and fails on what the player sees wrongly.", 30, LineRun.Run);

    /// <summary>A command that plays so many battles, each from a seed of its own.</summary>
    private static Command SeededCommand(string name, string description, int usualCount, Func<int, int, int> run)
    {
        var seed = new Option<int>("--seed") { Description = "The first battle's.", DefaultValueFactory = _ => 1 };
        var count = new Option<int>("--count") { Description = "How many to play.", DefaultValueFactory = _ => usualCount };
        var command = new Command(name, description) { seed, count };
        command.SetAction(given => run(given.GetValue(seed), given.GetValue(count)));
        return command;
    }

    private static Command CareersCommand()
    {
        var filter = Filter("players");
        var days = new Option<int>("--days") { Description = "Of game time.", DefaultValueFactory = _ => 28 };
        var seeds = new Option<int[]>("--seeds")
        {
            Description = "One month for each, as \"1 2\". The same seed gives the same month.",
            DefaultValueFactory = _ => [1],
            AllowMultipleArgumentsPerToken = true,
        };
        var draw = new Option<bool>("--draw") { Description = "Draws who wins instead of letting them fight, which is quicker." };
        var command = new Command("careers", "Plays a month of three kinds of players, and compares it with what they should find.")
        {
            filter, days, seeds, draw,
        };
        command.SetAction(given => CareerRun.Run(
            given.GetValue(filter)!, given.GetValue(days), given.GetValue(seeds)!, fights: !given.GetValue(draw)));
        return command;
    }

    private static Command SoundsCommand()
    {
        var filter = Filter("sounds");
        var command = new Command("sounds", "Makes the files of content/sounds from their recipes.") { filter };
        command.SetAction(given => SoundMaker.Run(Content.PathOf("sounds"), given.GetValue(filter)!));
        return command;
    }

    private static Argument<string> Filter(string things) =>
        new("FILTER") { Description = $"Only the {things} whose names contain this.", DefaultValueFactory = _ => "" };
}
