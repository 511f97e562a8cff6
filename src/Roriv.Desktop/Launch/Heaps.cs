using System.Runtime.InteropServices;
using SkiaSharp;

namespace Roriv.Desktop.Launch;

/// <summary>Gives the system back the memory that a battle has used: ours, Skia's and the graphics driver's.</summary>
internal static class Heaps
{
    private const string CLibrary = "libc.so.6";
    private const int MappingThreshold = -3;
    private const int TrimThreshold = -1;
    private const long ImageCacheBytes = 3 << 20;

    private static readonly bool HasGnuAllocator = OperatingSystem.IsLinux() && NativeLibrary.TryLoad(CLibrary, out _);

    public static void KeepSmall(SoundDevice sound)
    {
        // Left to itself, this allocator keeps the memory of dropped textures for ever, wedged between small blocks.
        if (HasGnuAllocator)
            _ = (SetOption(MappingThreshold, 256 << 10), SetOption(TrimThreshold, 8 << 20));

        // Skia would keep 32 MB of unpacked images and their smaller copies, but each is drawn once for a size and kept so.
        SKGraphics.SetResourceCacheTotalByteLimit(ImageCacheBytes);

        // The change of scene is covered, so nobody sees the time that a sweep takes.
        var scene = Stage.ActiveScene;
        Runtime.On(FramePhase.Late, () =>
        {
            if (scene == "Battle" && Stage.ActiveScene != scene)
                sound.PlayThrough(Sweep);
            scene = Stage.ActiveScene;
        });
    }

    public static void Sweep()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (HasGnuAllocator)
            _ = Trim(keptBytes: 0);
    }

    [DllImport(CLibrary, EntryPoint = "mallopt")]
    private static extern int SetOption(int option, int value);

    [DllImport(CLibrary, EntryPoint = "malloc_trim")]
    private static extern int Trim(nuint keptBytes);
}
