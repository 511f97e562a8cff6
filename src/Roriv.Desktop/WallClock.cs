namespace Roriv.Desktop;

/// <summary>The system's time, which can be turned back for a moment to tell the game of something after the fact.</summary>
internal sealed class WallClock : TimeProvider
{
    private DateTimeOffset? pretended;

    public override DateTimeOffset GetUtcNow() => pretended ?? base.GetUtcNow();

    public void AsOf(DateTimeOffset moment, Action action)
    {
        pretended = moment;
        action();
        pretended = null;
    }
}
