namespace Roriv.Game.Battle;

/// <summary>The frame rate and the live connection's ping, for developer builds.</summary>
public sealed class Ping_FPS : MonoSingleton<Ping_FPS>
{
    private readonly Label fpsText = Kit.Text("", 22);
    private readonly Label pingText = Kit.Text("", 22);
    private int frames;
    private float seconds;
    private int lastPing = -1;

    public void Init() => Node.SetActive(BuildSettings.Current.Store.developMode);

    protected override Node Build() =>
        new Canvas(SortingLayer.Overlay).Holding(Kit.Pill(34, fpsText, pingText).Unmirrored().Pin(Anchor.Bottom, 0, 4)).Hidden();

    protected override void OnFrame()
    {
        var transport = Data.Instance.socketType;
        if (transport == SocketTypes.None)
            return;
        seconds += Clock.DeltaTime;
        if (seconds < 1)
            frames++;
        else
            (fpsText.Text, frames, seconds) = ($"FPS: {frames}", 0, 0);

        var ping = transport == SocketTypes.UDP ? UDPClient.Existing?.pingValue : SocketIOController.Existing?.pingValue;
        if (ping is { } value && value != lastPing)
            pingText.Text = $"Ping: {lastPing = value}";
    }
}
