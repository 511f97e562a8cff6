/*
 * Turns the launch options into one run of the game and an exit code: 0 after a normal end or once
 * a link has been left in the LinkBox, 1 after a StartFailure.
 */
using Roriv.Desktop.Launch;
using Roriv.Desktop.Windowing;
using Roriv.Server;

namespace Roriv.Desktop;

internal static class Program
{
    private static int Main(string[] arguments) => CommandLine.Run(arguments, Play);

    private static int Play(LaunchOptions options)
    {
        TerminalWindow.CloseIfUnused();
        if (options.Link is { } link && new LinkBox(options.DataFolder).TryLeave(link))
            return 0;
        try
        {
            using var game = new DesktopGame(options);
            game.Run();
            return 0;
        }
        catch (StartFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            // CloseIfUnused may have silenced standard error, so the message also goes into a box.
            Window.ShowFailure("Roriv cannot start", failure.Message);
            return 1;
        }
    }
}
