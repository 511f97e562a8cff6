using System.Text.Json;
using Roriv.Engine.Device;

namespace Roriv.Engine.Net;

/// <summary>
/// Named JSON events over a WebSocket (Socket.IO on Engine.IO 4). It connects and reconnects by itself,
/// until the server sends it away. Its owner calls <see cref="Poll"/> every frame, and all handlers run inside that call.
/// </summary>
public sealed class EventSocket(Uri url) : IDisposable
{
    private const float ReconnectSeconds = 1;
    private const float HandshakeSeconds = 10;
    private const int MaxUnsent = 64;

    private const string Opened = "0";
    private const string Close = "1";
    private const string Ping = "2";
    private const string Pong = "3";
    private const string Connect = "40";
    private const string Disconnect = "41";
    private const string Event = "42";
    private const string Refused = "44";

    private readonly Dictionary<string, Action<JsonElement>> handlers = [];
    private readonly Queue<string> unsent = new();
    private ITextChannel? channel = Machine.Network.OpenChannel(url);
    private float allowedSilence = HandshakeSeconds;
    private double deadline = Clock.PreciseTime + HandshakeSeconds;
    private bool disposed;

    /// <summary>The server has accepted this client, for the first time or again.</summary>
    public event Action? Connected;

    /// <summary>Whether the server has accepted this client, so that events leave at once.</summary>
    public bool IsConnected { get; private set; }

    public bool IsTransportConnected => channel?.State == ChannelState.Open;

    /// <summary>Adds a handler. An event without a payload arrives as an undefined element.</summary>
    public void On(string name, Action<JsonElement> handler) => handlers[name] = handlers.GetValueOrDefault(name) + handler;

    /// <summary>Sends an event, or keeps it until the connection stands: a server hangs up on an early one.</summary>
    public void Emit(string name, string? json = null)
    {
        var packet = $"{Event}[{JsonSerializer.Serialize(name)}{(json == null ? "" : "," + json)}]";
        if (IsConnected)
        {
            channel?.Send(packet);
            return;
        }

        if (unsent.Count == MaxUnsent)
            unsent.Dequeue();
        unsent.Enqueue(packet);
    }

    public void Poll()
    {
        if (disposed)
            return;
        if (channel == null)
        {
            if (Clock.PreciseTime >= deadline)
                Reopen();
            return;
        }

        // Read before the queue is drained, so that a server's last words are not lost.
        var wasClosed = channel.State == ChannelState.Closed;
        while (channel != null && channel.TryReceive(out var packet))
            Receive(packet);
        if (channel != null && (wasClosed || Clock.PreciseTime > deadline))
            Drop();
    }

    public void Dispose()
    {
        if (IsConnected)
            channel?.Send(Disconnect);
        disposed = true;
        Drop();
    }

    private void Reopen()
    {
        channel = Machine.Network.OpenChannel(url);
        allowedSilence = HandshakeSeconds;
        deadline = Clock.PreciseTime + allowedSilence;
    }

    private void Drop()
    {
        channel?.Dispose();
        channel = null;
        IsConnected = false;
        deadline = Clock.PreciseTime + ReconnectSeconds;
    }

    private void Receive(string packet)
    {
        deadline = Clock.PreciseTime + allowedSilence;
        try
        {
            switch (packet.StartsWith('4') && packet.Length > 1 ? packet[..2] : packet[..Math.Min(1, packet.Length)])
            {
                case Opened:
                    Greet(JsonElement.Parse(packet.AsSpan(Opened.Length)));
                    break;
                case Ping:
                    channel?.Send(Pong);
                    break;
                case Connect:
                    IsConnected = true;
                    Log.Guard(Connected);
                    while (unsent.TryDequeue(out var early))
                        channel?.Send(early);
                    break;
                case Event:
                    Raise(JsonElement.Parse(packet.AsSpan(Event.Length).TrimStart("0123456789")));
                    break;
                case Disconnect:
                    IsConnected = false;
                    Dispose();
                    break;
                case Close or Refused:
                    Drop();
                    break;
            }
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            Log.Warning($"A malformed packet was dropped: {error.Message}");
        }
    }

    private void Greet(JsonElement handshake)
    {
        var milliseconds = handshake.GetProperty("pingInterval").GetSingle() + handshake.GetProperty("pingTimeout").GetSingle();
        allowedSilence = milliseconds / 1000;
        deadline = Clock.PreciseTime + allowedSilence;
        channel?.Send(Connect);
    }

    private void Raise(JsonElement arguments)
    {
        var count = arguments.GetArrayLength();
        if (count > 0 && arguments[0].GetString() is { } name)
            Log.Guard(handlers.GetValueOrDefault(name), count > 1 ? arguments[1] : default);
    }
}
