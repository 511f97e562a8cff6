namespace Roriv.Game.Lobby;

/// <summary>
/// A call with a few seconds between its runs. A countdown that asks the server when it ends would otherwise, while the
/// answers still name a time in the past, ask as fast as they come.
/// </summary>
public sealed class PacedCall(Action action)
{
    private const float Pause = 3;
    private float lastRun = float.NegativeInfinity;

    public void Request(Component owner) => owner.CallLater(Run, Math.Max(0, lastRun + Pause - Clock.Time));

    private void Run()
    {
        lastRun = Clock.Time;
        action();
    }
}
