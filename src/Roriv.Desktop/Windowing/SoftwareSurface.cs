/*
 * Lets Skia draw into a bitmap of its own, kept between frames while the size stays the same, then
 * converts that into SDL's window surface and shows it.
 */
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Roriv.Desktop.Windowing;

/// <summary>Draws on the processor and copies the pixels into the window, whatever their format there.</summary>
internal sealed unsafe class SoftwareSurface(SDL_Window* window) : IWindowSurface
{
    private SKSurface? surface;

    public string Description => "software";

    public bool HasVerticalSync { get => false; set { } }

    public bool TryDraw(SKSizeI size, Action<SKCanvas> draw)
    {
        // Asked for anew each frame, since a resize makes the old one invalid.
        var shown = SDL_GetWindowSurface(window);
        if (shown == null)
            return false;
        // Without a surface yet, the null size differs too, so the first frame creates one.
        if (surface?.Canvas.DeviceClipBounds.Size != size)
        {
            surface?.Dispose();
            surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888));
        }

        draw(surface.Canvas);
        using var drawn = surface.PeekPixels();
        // The smaller of both sizes keeps the copy inside both buffers if the window has just
        // changed.
        SDL_ConvertPixels(
            Math.Min(size.Width, shown->w), Math.Min(size.Height, shown->h),
            SDL_PixelFormat.SDL_PIXELFORMAT_XRGB8888, drawn.GetPixels(), drawn.RowBytes,
            shown->format, shown->pixels, shown->pitch);
        SDL_UpdateWindowSurface(window);
        return true;
    }

    public void Dispose() => surface?.Dispose();
}
