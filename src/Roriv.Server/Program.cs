namespace Roriv.Server;

internal static class Program
{
    // Not built yet: the command line.
    private static int Main() => 0;
}
