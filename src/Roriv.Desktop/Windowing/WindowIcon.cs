using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Roriv.Desktop.Windowing;

/// <summary>The picture that stands for the game in title bar and task bar.</summary>
internal static unsafe class WindowIcon
{
    private const int Side = 128;

    /// <summary>Safe on any thread. Being the first SVG picture, it also warms up their reader.</summary>
    public static SKBitmap Draw()
    {
        var picture = Picture.Load("menu/app-icon");
        var bitmap = new SKBitmap(Side, Side, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(Side / picture.Size.X);
        picture.DrawOn(canvas);
        return bitmap;
    }

    public static void Set(Window window, SKBitmap icon)
    {
        var pixels = SDL_CreateSurfaceFrom(Side, Side, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window.Handle, pixels);
        SDL_DestroySurface(pixels);
        icon.Dispose();
    }
}
