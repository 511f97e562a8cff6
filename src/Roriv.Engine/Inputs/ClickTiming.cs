namespace Roriv.Engine.Inputs;

internal enum PressKind { First, Second, Echo }

/// <summary>Tells the presses of a mouse button apart by the host's time stamps, which a long frame does not blur.</summary>
internal sealed class ClickTiming
{
    /// <summary>No finger is that fast. X11 with a window manager reports an instant click twice.</summary>
    private static readonly TimeSpan LongestEcho = TimeSpan.FromMilliseconds(5);

    private static readonly TimeSpan LongestDoubleClick = TimeSpan.FromMilliseconds(500);

    private TimeSpan? lastRelease;
    private TimeSpan? firstPress;

    public PressKind Press(TimeSpan stamp)
    {
        if ((stamp - lastRelease)?.Duration() <= LongestEcho)
            return PressKind.Echo;

        // A third click begins anew, or a player who keeps clicking through a row of pages would never get on.
        var isSecond = stamp - firstPress <= LongestDoubleClick;
        firstPress = isSecond ? null : stamp;
        return isSecond ? PressKind.Second : PressKind.First;
    }

    public void Release(TimeSpan stamp) => lastRelease = stamp;
}
