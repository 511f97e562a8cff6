/*
 * Passes the engine's questions about the machine on to SDL, the .NET runtime and the game's
 * window. System information and the clipboard are asked for afresh at every read, so a caller
 * that needs a steady value must keep it.
 */
using System.Runtime.InteropServices;
using Roriv.Desktop.Windowing;
using Roriv.Engine.Device;
using static SDL.SDL3;

namespace Roriv.Desktop;

/// <summary>The operating system's services for the game.</summary>
internal sealed class DesktopDevice(string dataFolder, Window window) : IDevice
{
    public string DataFolder => dataFolder;

    public string CacheFolder => Path.Combine(dataFolder, "cache");

    public DeviceInfo Info => new(
        Model: $"{SDL_GetPlatform()} PC",
        RuntimeInformation.OSDescription,
        Processor: $"{RuntimeInformation.OSArchitecture}, {Environment.ProcessorCount} cores",
        SDL_GetSystemRAM(),
        window.GraphicsVersion,
        GraphicsMemorySize: 0);

    public string Clipboard
    {
        // A null from SDL becomes an empty text, so readers need no null check.
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public void Open(Uri url)
    {
        if (!SDL_OpenURL(url.AbsoluteUri))
            Log.Warning($"No program opens {url.Scheme} links: {SDL_GetError()}");
    }

    public void RequestAttention(string message, bool quietly) => window.RequestAttention(message, quietly);
}
