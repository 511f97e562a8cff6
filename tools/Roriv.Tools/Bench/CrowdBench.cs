/*
 * Starts the server as a process of its own on a folder that Town fills, and puts load on it over
 * real sockets. One visitor first times the lobby's requests on the quiet server, and then 60 fans
 * fight and chat at once. They report into the two shared bags, which are emptied after the
 * warm-up and read when all fans have stopped. Meanwhile the server's log is read for faults, and
 * any fault makes the result 1.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Roriv.Server;
using Roriv.Server.Accounts;

namespace Roriv.Tools.Bench;

/// <summary>Measures a server with many players: the way into its lobby, and the battles of a crowd that also chats.</summary>
internal sealed class CrowdBench(bool printsDetails)
{
    private const int Fighters = 60, Repeats = 9;

    private static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(15), Measured = TimeSpan.FromSeconds(30);

    private readonly ConcurrentBag<double> gaps = [], answers = [];

    public int Run()
    {
        var folder = Directory.CreateTempSubdirectory("roriv-crowd-");
        try
        {
            // The requests are recorded from a playtest before the server starts, so that game
            // takes no time from the measured one.
            var requests = LobbyRequests();
            var people = Town.Build(folder.FullName);
            using var server = StartServer(folder.FullName);
            // Port 0 lets the system choose a free port, which the server's first line gives after
            // its last colon. ReadLine waits for that line, and must be done before the fault
            // count starts to read the same stream.
            var port = int.Parse(server.StandardOutput.ReadLine()!.Split(':')[^1]);
            // Runs alongside the measuring. It also keeps the output flowing, since a full pipe
            // would block the server.
            var faults = CountFaultsAsync(server);
            try
            {
                MeasureAsync(port, people, requests).GetAwaiter().GetResult();
            }
            finally
            {
                // The end of the process closes its output, and only that ends the fault count
                // whose result is awaited below.
                server.Kill();
                server.WaitForExit();
            }

            return faults.Result == 0 ? 0 : 1;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>All that the game asks on its way into the lobby.</summary>
    private static List<string> LobbyRequests()
    {
        using var game = Playtest.LoggingIn(setup: new Setup { StartAs = StartAs.Veteran, Happenings = Happenings.All });
        // The further 5 seconds catch what the game asks for once the lobby is there.
        game.WaitForLobby().Wait(5);
        // The first request of each name is kept. A payload that was never set has the default
        // kind and becomes null, so that Frame writes the name alone.
        return [.. game.Wires.Requests.DistinctBy(request => request.Name)
            .Select(request => EventLine.Frame(request.Name, request.Payload.ValueKind == default ? null : request.Payload))];
    }

    /// <summary>The server's own program, which shares no thread and no heap with the crowd.</summary>
    private static Process StartServer(string folder)
    {
        // The server's program lies beside this one, and its name differs only in that word.
        var program = Path.Combine(AppContext.BaseDirectory, Program.FileName.Replace("Tools", "Server"));
        return Process.Start(new ProcessStartInfo(program, ["--port", "0", "--data", folder]) { RedirectStandardOutput = true })!;
    }

    /// <summary>Reads the server's log to its end.</summary>
    private static async Task<int> CountFaultsAsync(Process server)
    {
        var faults = 0;
        while (await server.StandardOutput.ReadLineAsync() is { } line)
        {
            if (line.Contains("Fault: "))
                Console.Error.WriteLine($"{++faults}. {line}");
        }

        return faults;
    }

    /// <summary>The median of the milliseconds until all of these have been answered.</summary>
    private static async Task<double> TimeAsync(EventLine line, params IEnumerable<string> requests)
    {
        List<double> times = [];
        for (var i = 0; i < Repeats; i++)
        {
            var start = Stopwatch.GetTimestamp();
            // AskAsync adds a ping behind the requests and returns at its answer, so the time
            // covers them all and one ping.
            await line.AskAsync(requests);
            times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return times.Median();
    }

    private async Task MeasureAsync(int port, List<Credentials> people, List<string> lobby)
    {
        using var visitor = new EventLine(hear: _ => { });
        await visitor.OpenAsync(port, people[0].Query);
        Figures.Print("lobby_load_ms", await TimeAsync(visitor, lobby));
        // Each request is timed alone and still without the crowd. Union drops those of the looks
        // that the lobby has asked already.
        foreach (var request in printsDetails ? lobby.Union(Fan.Looks) : [])
            Console.WriteLine($"  {await TimeAsync(visitor, request):0.0} ms: {request[..Math.Min(60, request.Length)]}");

        using var leaving = new CancellationTokenSource();
        // The visitor's account is skipped, so no two connections share one. ToList starts all the
        // fans now; as a lazy query they would start only in WhenAll, after the measured time.
        var crowd = people.Skip(1).Take(Fighters).Index()
            .Select(each => new Fan(port, each.Item, each.Index, gaps.Add, answers.Add).PlayAsync(leaving.Token)).ToList();
        await Task.Delay(WarmUp);
        // Drops what was noted while the fans connected and their first battles got going.
        gaps.Clear();
        answers.Clear();
        await Task.Delay(Measured);
        await leaving.CancelAsync();
        // The bags are read only after the last fan has ended, so nothing is added while the
        // figures are worked out.
        await Task.WhenAll(crowd);
        PrintFigures();
    }

    private void PrintFigures()
    {
        Figures.Print("snapshot_p99_ms", gaps.Percentile(99));
        Figures.Print("snapshot_worst_ms", gaps.Max());
        if (!printsDetails)
            return;

        Figures.Print("  snapshots", gaps.Count);
        Figures.Print("  snapshot_median_ms", gaps.Median());
        Figures.Print("  answer_median_ms", answers.Median());
        Figures.Print("  answer_p99_ms", answers.Percentile(99));
    }
}
