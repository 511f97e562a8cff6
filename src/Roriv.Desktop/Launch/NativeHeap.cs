using System.Runtime.InteropServices;

namespace Roriv.Desktop.Launch;

internal static class NativeHeap
{
    private const int MappingThreshold = -3;
    private const int LargeBlockBytes = 128 << 10;

    /// <summary>
    /// Left to itself, Linux's allocator keeps the memory of dropped textures for ever, wedged between small blocks.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out _))
            _ = SetOption(MappingThreshold, LargeBlockBytes);
    }

    [DllImport("libc.so.6", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);
}
