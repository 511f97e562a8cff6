namespace Roriv.Game.Framework;

/// <summary>Restarts the game after a long time in the background, when the server may no longer accept its state.</summary>
public sealed class ReloadManager : MonoSingleton<ReloadManager>
{
    /// <summary>The longest time away without a restart, in seconds.</summary>
    public int inPauseLimit = 60;

    private bool isStarted;
    private bool reloadState = true;

    /// <summary>In universal time, so that a change to or from summer time does not count as an hour away.</summary>
    private DateTime? pauseDateTime;

    /// <summary>Features forbid the restart while time away must not end their work, and allow it again afterwards.</summary>
    public void SetReloadState(bool state) => reloadState = state;

    public bool GetReloadState() => reloadState;

    protected override void OnFirstFrame() => isStarted = true;

    protected override void OnPause(bool paused)
    {
        if (!isStarted)
            return;
        var away = Clock.UtcNow - pauseDateTime;
        pauseDateTime = paused ? Clock.UtcNow : null;
        if (!paused && reloadState && away is { } time && Math.Truncate(time.TotalSeconds) > inPauseLimit)
            Stage.Load("Splash");
    }
}
