using SkiaSharp;

namespace Roriv.Desktop.Windowing;

/// <summary>A way to get a drawing into the window.</summary>
internal interface IWindowSurface : IDisposable
{
    string Description { get; }

    /// <summary>Whether showing a frame waits for the display.</summary>
    bool HasVerticalSync { get; }

    /// <summary>Draws one frame and shows it.</summary>
    void Draw(SKSizeI size, Action<SKCanvas> draw);
}
