using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Roriv.Engine.Net;

/// <summary>A real WebSocket, pumped by background tasks.</summary>
internal sealed class WebSocketChannel : ITextChannel
{
    private const int MaxMessageBytes = 16 * 1024 * 1024;

    /// <summary>How long texts that were sent just before closing may take to leave.</summary>
    private static readonly TimeSpan Linger = TimeSpan.FromSeconds(1);

    private readonly ConcurrentQueue<string> incoming = new();
    private readonly Channel<string> outgoing = Channel.CreateUnbounded<string>();
    private readonly CancellationTokenSource ending = new();
    private volatile ChannelState state;

    public WebSocketChannel(Uri url) => _ = Task.Run(() => Run(url));

    public ChannelState State => state;

    public void Send(string text) => outgoing.Writer.TryWrite(text);

    public bool TryReceive([NotNullWhen(true)] out string? text) => incoming.TryDequeue(out text);

    public void Dispose()
    {
        outgoing.Writer.TryComplete();
        ending.CancelAfter(Linger);
    }

    private async Task Run(Uri url)
    {
        using var socket = new ClientWebSocket();
        if (url.IsLoopback)
            socket.Options.Proxy = null;
        try
        {
            await socket.ConnectAsync(url, ending.Token);
            state = ChannelState.Open;
            await await Task.WhenAny(Read(socket), Write(socket));
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException or IOException)
        {
            // Whatever the cause, the owner sees a closed channel and opens another.
        }
        finally
        {
            state = ChannelState.Closed;
            outgoing.Writer.TryComplete();
            await ending.CancelAsync();
        }
    }

    private async Task Read(ClientWebSocket socket)
    {
        using var message = new MemoryStream();
        var buffer = new byte[16 * 1024];
        while (message.Length <= MaxMessageBytes)
        {
            var part = await socket.ReceiveAsync(buffer, ending.Token);
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            message.Write(buffer, 0, part.Count);
            if (!part.EndOfMessage)
                continue;
            if (part.MessageType == WebSocketMessageType.Text)
                incoming.Enqueue(Encoding.UTF8.GetString(message.GetBuffer(), 0, (int)message.Length));
            message.SetLength(0);
        }
    }

    private async Task Write(ClientWebSocket socket)
    {
        await foreach (var text in outgoing.Reader.ReadAllAsync(ending.Token))
            await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, ending.Token);
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ending.Token);
    }
}
