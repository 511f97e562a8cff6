using System.Diagnostics.CodeAnalysis;

namespace Roriv.Engine.Net;

/// <summary>A network inside the process. Whoever plays the other side sets the handlers; without them nobody answers.</summary>
public sealed class MemoryNetwork : INetwork
{
    public bool IsReachable { get; set; } = true;

    public Action<MemoryChannel> ChannelOpened { get; set; } = channel => channel.State = ChannelState.Closed;

    public Action<MemoryDatagramSocket> DatagramsOpened { get; set; } = _ => { };

    /// <summary>Completes the transfer, at once or later.</summary>
    public Action<Uri, HttpTransfer> Requested { get; set; } =
        (_, transfer) => transfer.Fail(HttpResult.ConnectionError, "Nobody answers");

    public ITextChannel OpenChannel(Uri url)
    {
        var channel = new MemoryChannel(url);
        ChannelOpened(channel);
        return channel;
    }

    public IDatagramSocket OpenDatagrams(string host, int port)
    {
        var socket = new MemoryDatagramSocket();
        DatagramsOpened(socket);
        return socket;
    }

    public HttpTransfer Get(Uri url, long maxBytes)
    {
        var transfer = new HttpTransfer(maxBytes);
        Requested(url, transfer);
        return transfer;
    }
}

/// <summary>A text channel whose far end is whoever holds this object.</summary>
public sealed class MemoryChannel(Uri url) : ITextChannel
{
    private readonly Queue<string> incoming = new();

    public event Action<string>? Sent;

    public event Action? Disposed;

    public Uri Url => url;

    public ChannelState State { get; set; }

    public void Deliver(string text) => incoming.Enqueue(text);

    public void Send(string text)
    {
        if (State == ChannelState.Open)
            Sent?.Invoke(text);
    }

    public bool TryReceive([NotNullWhen(true)] out string? text) => incoming.TryDequeue(out text);

    public void Dispose()
    {
        State = ChannelState.Closed;
        Disposed?.Invoke();
    }
}

/// <summary>A datagram socket whose peer is whoever holds this object.</summary>
public sealed class MemoryDatagramSocket : IDatagramSocket
{
    private readonly Queue<byte[]> incoming = new();

    public event Action<byte[]>? Sent;

    public bool IsConnected { get; private set; } = true;

    public int Available => incoming.Count;

    public void Deliver(byte[] datagram)
    {
        if (IsConnected)
            incoming.Enqueue(datagram);
    }

    public void Send(ReadOnlySpan<byte> datagram)
    {
        if (IsConnected)
            Sent?.Invoke(datagram.ToArray());
    }

    public bool TryReceive([NotNullWhen(true)] out byte[]? datagram) => incoming.TryDequeue(out datagram);

    public void Dispose() => IsConnected = false;
}
