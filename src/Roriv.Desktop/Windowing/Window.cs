using Roriv.Server;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Roriv.Desktop.Windowing;

/// <summary>The game's window. It draws through OpenGL where there is one, and else in software.</summary>
internal sealed unsafe class Window : IDisposable
{
    private const SDL_WindowFlags Flags =
        SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;

    /// <summary>After so many frames in a row that OpenGL could not draw, it is given up.</summary>
    private const int MostFailures = 5;

    private readonly string title;
    private IWindowSurface surface;
    private int failures;
    private bool isShown;

    /// <exception cref="StartFailure">There is no display.</exception>
    public Window(string title, (int Width, int Height)? size)
    {
        this.title = title;
        StartVideo(title);
        var (width, height) = size ?? SizeForDisplay();

        GlSurface.AskForFormat();
        Handle = SDL_CreateWindow(title, width, height, Flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        if (Handle != null && GlSurface.TryCreate(Handle) is { } accelerated)
        {
            surface = accelerated;
        }
        else
        {
            SDL_DestroyWindow(Handle);
            Handle = SDL_CreateWindow(title, width, height, Flags);
            surface = Handle != null ? new SoftwareSurface(Handle) : throw new StartFailure($"No window opens: {SDL_GetError()}");
        }

        SDL_SetWindowMinimumSize(Handle, 320, 240);
        Log.Info($"Drawing with {GraphicsVersion}");
    }

    public SDL_Window* Handle { get; }

    public string GraphicsVersion => surface.Description;

    public bool HasVerticalSync { get => surface.HasVerticalSync; set => surface.HasVerticalSync = value; }

    public TimeSpan RefreshInterval
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
            return TimeSpan.FromSeconds(1.0 / (mode != null && mode->refresh_rate > 0 ? mode->refresh_rate : 60));
        }
    }

    public Vector2 PixelSize
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return new(Math.Max(1, width), Math.Max(1, height));
        }
    }

    /// <summary>Pixels to one of the system's window units; above 1 on some dense screens.</summary>
    public float Density => SDL_GetWindowPixelDensity(Handle);

    /// <summary>Waits for the player's click. It needs no window, and does nothing without a display.</summary>
    public static void ShowFailure(string title, string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    public void Draw(Action<SKCanvas> draw)
    {
        failures = surface.TryDraw(new SKSizeI((int)PixelSize.X, (int)PixelSize.Y), draw) ? 0 : failures + 1;
        if (failures > 0 && surface is GlSurface)
            RenewSurface();

        // The first frame is the slow one. The window appears after it, so that it does not stand there empty.
        if (!isShown)
            isShown = SDL_ShowWindow(Handle);
    }

    public void ToggleFullScreen() =>
        SDL_SetWindowFullscreen(Handle, !SDL_GetWindowFlags(Handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));

    /// <summary>The task bar shows the title of a minimised window, so the message goes there.</summary>
    public void RequestAttention(string message, bool quietly)
    {
        SDL_SetWindowTitle(Handle, $"{title} – {message}");
        if (!quietly)
            SDL_FlashWindow(Handle, SDL_FlashOperation.SDL_FLASH_UNTIL_FOCUSED);
    }

    public void ComeToFront()
    {
        if (SDL_GetWindowFlags(Handle).HasFlag(SDL_WindowFlags.SDL_WINDOW_MINIMIZED))
            SDL_RestoreWindow(Handle);
        SDL_RaiseWindow(Handle);
    }

    public void EndAttention() => SDL_SetWindowTitle(Handle, title);

    public void Dispose()
    {
        surface.Dispose();
        SDL_DestroyWindow(Handle);
        SDL_Quit();
    }

    /// <summary>A driver's reset or update takes the context away, with every texture in it.</summary>
    private void RenewSurface()
    {
        surface.Dispose();
        var accelerated = failures < MostFailures ? GlSurface.TryCreate(Handle) : null;
        surface = accelerated ?? (IWindowSurface)new SoftwareSurface(Handle);
        Log.Warning($"The graphics context was lost. Drawing with {GraphicsVersion}");
    }

    private static void StartVideo(string title)
    {
        SDL_SetAppMetadata(title, (string?)null, "roriv");
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");

        // Left to itself the library falls back on a driver that shows nothing.
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO) || SDL_GetCurrentVideoDriver() is "offscreen" or "dummy" or "evdev")
            throw new StartFailure("Roriv needs a display to open its window on, and found none.");
    }

    /// <summary>16:9, and two thirds of the display, but not below 1280 × 720 where that fits.</summary>
    private static (int, int) SizeForDisplay()
    {
        SDL_Rect usable;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &usable))
            return (1280, 720);
        var widest = Math.Min(usable.w, usable.h * 16 / 9);
        var width = Math.Min(widest * 9 / 10, Math.Max(1280, widest * 2 / 3));
        return (width, width * 9 / 16);
    }
}
