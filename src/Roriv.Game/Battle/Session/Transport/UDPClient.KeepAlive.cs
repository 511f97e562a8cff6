namespace Roriv.Game.Battle;

// The ping, and what becomes of a server that stops answering it.
public sealed partial class UDPClient
{
    /// <summary>Milliseconds of round trip above which the connection counts as bad.</summary>
    public const int maxPingLatency = 300;

    private const float PingInterval = 1, DisconnectSeconds = 10;

    /// <summary>The ping in milliseconds, whether the connection is lost, and <see cref="maxPingLatency"/>.</summary>
    public Action<int, bool, int>? pingTimeAction;

    /// <summary>The last round trip in milliseconds, or the age of an overdue ping.</summary>
    public int pingValue;

    private PingStatistics statistics = new();
    private TimeSpan pingTime;

    /// <summary>Anything that the server says shows that it is there. Pongs alone may be lost, or come late after a break.</summary>
    private TimeSpan heardAt;
    private bool isPinging;

    private void Ping()
    {
        var now = Clock.Uptime;
        if (isPinging && (int)(now - pingTime).TotalMilliseconds > maxPingLatency)
            Measure(now, isDisconnect || !IsAvailable);
        if (IsAvailable && !isDisconnect)
            WatchForSilence(now);

        pingTime = now;
        isPinging = true;
        SendData(ClientDatagrams.Ping);
    }

    /// <summary>A pong carries no id, so it is always taken for the latest ping's.</summary>
    private void OnPong()
    {
        isPinging = false;
        Measure(Clock.Uptime, isDisconnect);
    }

    private void Measure(TimeSpan now, bool isLost)
    {
        pingValue = (int)(now - pingTime).TotalMilliseconds;
        pingTimeAction?.Invoke(pingValue, isLost, maxPingLatency);
        statistics.Add(pingValue);
    }

    private void WatchForSilence(TimeSpan now)
    {
        // A late tick means that the game was paused, and then the silence was ours.
        if ((now - pingTime).TotalSeconds > 2 * PingInterval)
            pingTime = heardAt = now;
        if ((pingTime - heardAt).TotalSeconds < DisconnectSeconds)
            return;

        isDisconnect = true;
        var popUp = DefaultPopUpModel.ConnectionLost(() =>
        {
            PreviousSceneTracker.Instance.SetPreviousScene(PreviousSceneState.Battle);
            Stage.Load("Splash");
        });

        PageManager.Existing?.ShowLastPage(nameof(DefaultPopUp), popUp);
    }
}
