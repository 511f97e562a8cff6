using System.Runtime.InteropServices;

namespace Roriv.Desktop.Windowing;

/// <summary>Windows opens a terminal for a program that is started by a click. It would stand empty beside the game.</summary>
internal static partial class TerminalWindow
{
    /// <summary>Closes it, unless the game was started in it and others use it too.</summary>
    public static void CloseIfUnused()
    {
        if (!OperatingSystem.IsWindows() || GetConsoleProcessList(new uint[2], 2) != 1)
            return;

        // What would still be written there would fail.
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        FreeConsole();
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint GetConsoleProcessList([Out] uint[] processes, uint length);

    [LibraryImport("kernel32.dll")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool FreeConsole();
}
