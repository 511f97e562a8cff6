/*
 * Runs the practice server from the command line until it is interrupted. The arguments become
 * server options, a host is started with them, and the process then waits for cancellation. The
 * exit code is 0 after an interruption and 1 when the start fails.
 */
using System.CommandLine;
using System.Net;
using Roriv.Server.Hosting;

namespace Roriv.Server;

/// <summary>The practice server as a program of its own.</summary>
internal static class Program
{
    private static Task<int> Main(string[] arguments)
    {
        var port = new Option<ushort>("--port")
        {
            Description = "The TCP and UDP port; 0 takes free ones.",
            DefaultValueFactory = _ => 7350,
        };
        var data = new Option<string>("--data") { Description = "The folder of the database and the outbox.", Required = true };
        var listen = new Option<string>("--listen")
        {
            Description = "The IP address to listen on.",
            DefaultValueFactory = _ => "127.0.0.1",
        };
        var startAs = new Option<StartAs>("--start-as") { Description = "What new accounts start with." };
        var viewers = new Option<string[]>("--viewer") { Description = "The public id of a player who may watch battles." };

        var command = new RootCommand("Roriv's practice server.") { port, data, listen, startAs, viewers };
        // Runs only if the arguments parse; otherwise the library reports the errors itself. The
        // token is cancelled when the process is asked to end, for example by Ctrl+C.
        command.SetAction((given, interrupted) =>
        {
            var options = new ServerOptions
            {
                DataFolder = given.GetValue(data),
                StartAs = given.GetValue(startAs),
                Viewers = given.GetValue(viewers) ?? [],
                Log = Log,
            };
            return RunAsync(options, given.GetValue(listen)!, given.GetValue(port), interrupted);
        });
        return command.Parse(arguments).InvokeAsync();
    }

    private static async Task<int> RunAsync(ServerOptions options, string listen, int port, CancellationToken interrupted)
    {
        try
        {
            if (!IPAddress.TryParse(listen, out var address))
                throw new StartFailure($"\"{listen}\" is not an IP address.");

            // Disposed on the way out of the block, so the host is closed before the exit code is
            // returned.
            await using var host = await ServerHost.StartAsync(options, address, port);
            // Names the host's port rather than the requested one, which may be 0.
            Console.WriteLine($"Roriv's practice server is ready on {new IPEndPoint(address, host.Port)}");
            // Nothing completes this task, so only the token ends the wait. Suppressing the
            // cancellation exception lets an interruption reach the normal return of 0.
            await new TaskCompletionSource().Task.WaitAsync(interrupted).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return 0;
        }
        catch (StartFailure failure)
        {
            // An expected failure shows its message alone, without a stack trace; other exceptions
            // aren't caught here.
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }

    private static void Log(string line) => Console.WriteLine($"{TimeProvider.System.GetLocalNow():HH:mm:ss} {line}");
}
