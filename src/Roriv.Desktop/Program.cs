using Roriv.Desktop.Launch;
using Roriv.Server;

namespace Roriv.Desktop;

internal static class Program
{
    private static int Main(string[] arguments) => CommandLine.Run(arguments, Play);

    private static int Play(LaunchOptions options)
    {
        try
        {
            using var game = new DesktopGame(options);
            game.Run();
            return 0;
        }
        catch (StartFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }
}
