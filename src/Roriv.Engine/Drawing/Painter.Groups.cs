using SkiaSharp;

namespace Roriv.Engine.Drawing;

public sealed partial class Painter
{
    private readonly SKPaint groupPaint = new();
    private bool isGrouping;

    /// <summary>
    /// What is drawn until <see cref="EndGroup"/> fades as one, so that its parts do not shine through each other.
    /// </summary>
    internal void BeginGroup(Rect bounds, float alpha)
    {
        alpha *= appearance.Alpha;
        isGrouping = alpha < 1;
        if (!isGrouping)
            return;
        groupPaint.ColorF = new SKColorF(1, 1, 1, alpha);
        Sketch().SaveLayer(bounds.ToSkia(), groupPaint);
        appearance.Alpha = 1;
    }

    internal void EndGroup()
    {
        if (isGrouping)
            Canvas.Restore();
    }
}
