namespace Roriv.Game.Messages;

/// <summary>Tells of a round trip, or of how long a ping has been waiting, in milliseconds.</summary>
public delegate void PingListener(int latency, bool isDisconnect, int maxPingLatency);

// The connection is judged by our own ping alone, whatever the transport believes.
public sealed partial class SocketIOController
{
    public const int maxPingLatency = 300;
    private const float pingInterval = 1;
    private const float disconnectInterval = 7;

    public PingListener? pingTimeAction;

    private TimeSpan pingTime;
    private TimeSpan pongTime;
    private bool isPinging;

    public bool isConnected { get; private set; }

    /// <summary>The connection was declared lost; nothing goes out any more.</summary>
    public bool isDisconnect { get; private set; }

    public bool isBadConnection { get; private set; }

    public int pingValue { get; private set; }

    private TimeSpan SinceLastTick => Clock.Uptime - pingTime;

    public void Ping() => SendPing(0);

    public bool SendPing(int i)
    {
        if (isPinging)
        {
            isBadConnection = (int)SinceLastTick.TotalMilliseconds > maxPingLatency;
            if (isBadConnection)
                ReportLatency();
        }

        if (!isDisconnect)
            JudgeSilence();

        pingTime = Clock.Uptime;
        isPinging = true;
        if (!SocketIsAvailable(isPing: true))
            return false;

        socket!.Emit("SendPing", $$"""{"i":{{i}}}""");
        return true;
    }

    private void StartKeepAlive()
    {
        pingTime = pongTime = Clock.Uptime;
        isDisconnect = false;
        socket!.On("Pong", _ => On_Pong());
        CancelCall(Ping);
        Repeat(Ping, pingInterval, pingInterval);
    }

    private void On_Pong()
    {
        isPinging = false;
        pongTime = Clock.Uptime;
        ReportLatency();
    }

    private void ReportLatency()
    {
        pingValue = (int)SinceLastTick.TotalMilliseconds;
        pingTimeAction?.Invoke(pingValue, isDisconnect, maxPingLatency);
    }

    private void JudgeSilence()
    {
        // A late tick means that the game was paused, which says nothing about the server.
        if (SinceLastTick.TotalSeconds > 2 * pingInterval)
            pingTime = pongTime = Clock.Uptime;

        var isSilent = (pingTime - pongTime).TotalSeconds >= disconnectInterval;
        isConnected = !isSilent && socket is { IsTransportConnected: true };
        if (isSilent && socketIOFullEnable)
        {
            isDisconnect = true;
            ShowConnectionLost();
        }
    }
}
