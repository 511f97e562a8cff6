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

    private DateTime pingTime;
    private DateTime pongTime;
    private bool isPinging;

    public bool isConnected { get; private set; }

    /// <summary>The connection was declared lost; nothing goes out any more.</summary>
    public bool isDisconnect { get; private set; }

    public bool isBadConnection { get; private set; }

    public int pingValue { get; private set; }

    private TimeSpan SinceLastTick => Clock.UtcNow - pingTime;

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

        pingTime = Clock.UtcNow;
        isPinging = true;
        if (!SocketIsAvailable(isPing: true))
            return false;

        socket!.Emit("SendPing", $$"""{"i":{{i}}}""");
        return true;
    }

    private void StartKeepAlive()
    {
        pingTime = pongTime = Clock.UtcNow;
        isDisconnect = false;
        socket!.On("Pong", _ => On_Pong());
        CancelCall(Ping);
        Repeat(Ping, pingInterval, pingInterval);
    }

    private void On_Pong()
    {
        isPinging = false;
        pongTime = Clock.UtcNow;
        ReportLatency();
    }

    private void ReportLatency()
    {
        pingValue = (int)SinceLastTick.TotalMilliseconds;
        pingTimeAction?.Invoke(pingValue, isDisconnect, maxPingLatency);
    }

    private void JudgeSilence()
    {
        // A late tick means that the game was paused, and an early one that the clock was put back. Neither is about the server.
        if (SinceLastTick.Duration().TotalSeconds > 2 * pingInterval)
            pingTime = pongTime = Clock.UtcNow;

        var isSilent = (pingTime - pongTime).Duration().TotalSeconds >= disconnectInterval;
        isConnected = !isSilent && socket is { IsTransportConnected: true };
        if (isSilent && socketIOFullEnable)
        {
            isDisconnect = true;
            ShowConnectionLost();
        }
    }
}
