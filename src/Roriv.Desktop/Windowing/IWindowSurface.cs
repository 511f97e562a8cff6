using SkiaSharp;

namespace Roriv.Desktop.Windowing;

/// <summary>A way to get a drawing into the window.</summary>
internal interface IWindowSurface : IDisposable
{
    string Description { get; }

    /// <summary>Whether showing a frame waits for the display. A driver may refuse.</summary>
    bool HasVerticalSync { get; set; }

    /// <summary>Draws one frame and shows it. False when this surface is of no more use.</summary>
    bool TryDraw(SKSizeI size, Action<SKCanvas> draw);
}
