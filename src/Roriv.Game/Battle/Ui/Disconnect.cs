namespace Roriv.Game.Battle;

/// <summary>
/// Shows a mark while the live connection is slow: its newest ping, and the mean of the five before, are over the limit.
/// </summary>
public sealed class Disconnect : MonoSingleton<Disconnect>
{
    private const int PingQueueCount = 5;

    private readonly Queue<int> pingQueue = new();
    private readonly Node mark =
        Kit.Pill(38, HudKit.Piece("signal", 0.4f).Tinted(Palette.Pomegranate), Kit.Text(HudKit.Words("SlowConnection"), 22));
    private SocketTypes socketType;
    private object? watched;

    public bool IsShown => mark.ActiveSelf;

    public void SetSocketType(SocketTypes type) => socketType = type;

    public void PingTimeAction(int pingTime, bool disconnectState, int maxPingLatency)
    {
        var wasSlow = pingQueue.Count == PingQueueCount && pingQueue.Sum(ping => (long)ping) / PingQueueCount > maxPingLatency;
        mark.SetActive(wasSlow && pingTime > maxPingLatency && !disconnectState);
        if (pingQueue.Count == PingQueueCount)
            pingQueue.Dequeue();
        pingQueue.Enqueue(pingTime);
    }

    protected override Node Build() =>
        new Canvas(SortingLayer.Overlay).Holding(mark.Named("SlowConnection").Pin(Anchor.Bottom, 0, 2).Pulsing(1.06f, 1).Hidden());

    // It goes by the transport itself, not its kind, because a restart makes a new one of the same kind.
    protected override void OnFrame() => Watch(socketType switch
    {
        SocketTypes.WebSocket => SocketIOController.Existing,
        SocketTypes.UDP => UDPClient.Existing,
        _ => null,
    });

    protected override void OnDestroySingleton() => Watch(null);

    private void Watch(object? transport)
    {
        if (transport == watched)
            return;
        Hook(watched, null);
        Hook(watched = transport, PingTimeAction);
        pingQueue.Clear();
    }

    private static void Hook(object? transport, PingListener? listener)
    {
        if (transport is SocketIOController lobby)
            lobby.pingTimeAction = listener;
        else if (transport is UDPClient battle)
            battle.pingTimeAction = listener is null ? null : listener.Invoke;
    }
}
