using System.Runtime.InteropServices;

namespace Roriv.Desktop.Launch;

/// <summary>The memory that Skia and the graphics driver take.</summary>
internal static class NativeHeap
{
    private const int MappingThreshold = -3;
    private const int TrimThreshold = -1;

    /// <summary>
    /// Left to itself, Linux's allocator keeps the memory of dropped textures for ever, wedged between small blocks.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out _))
            return;
        _ = SetOption(MappingThreshold, 1 << 20);
        _ = SetOption(TrimThreshold, 8 << 20);

        // A change of scene is covered, so nobody sees the time that this takes.
        var scene = Stage.SceneRoot;
        Runtime.On(FramePhase.Late, () =>
        {
            if (scene != Stage.SceneRoot)
                _ = Trim(0);
            scene = Stage.SceneRoot;
        });
    }

    [DllImport("libc.so.6", EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);

    [DllImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static extern int Trim(nuint keptBytes);
}
