/*
 * Runs a WebSocket for as long as its connection lasts, with one loop reading and one writing.
 * Incoming text goes to Connection.Receive, one frame at a time across all clients that share the
 * semaphore. Outgoing frames pass through a bounded channel, so the server never waits for a slow
 * client. When either loop ends, the connection is ended and the other loop gets a second to
 * finish.
 */
using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;

namespace Roriv.Server.Hosting;

/// <summary>Carries text frames between one WebSocket and its <see cref="Connection"/>.</summary>
internal static class WebSocketWire
{
    /// <summary>A client that leaves this many frames unread is dropped, so that it can't fill our memory.</summary>
    private const int MaxBacklog = 256;

    /// <param name="turns">Is waited for before each frame is handed over.</param>
    public static async Task CarryAsync(HttpContext http, PracticeServer server, SemaphoreSlim turns, CancellationToken stopping)
    {
        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        using var ended = CancellationTokenSource.CreateLinkedTokenSource(stopping);
        var outgoing = Channel.CreateBounded<string>(MaxBacklog);

        var connection = server.Open(http.Request.QueryString.Value ?? "", Send, HangUp, AddressOf(http));
        if (connection == null)
            return;

        Task[] pumps = [ReadAsync(socket, connection, turns, ended.Token), WriteAsync(socket, outgoing.Reader, ended.Token)];
        // Reading ends when the client closes or fails, writing when HangUp has completed the
        // channel and the queue is empty.
        await Task.WhenAny(pumps);
        connection.End();
        // Ending the connection completed the channel, so the writer can still send what is queued
        // and its close frame. After that second, a loop that still waits is cancelled.
        ended.CancelAfter(TimeSpan.FromSeconds(1));

        // However a socket fails, the outcome is the same: its connection has ended.
        await Task.WhenAll(pumps).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

        void Send(string frame)
        {
            // TryWrite doesn't wait: it returns false once 256 frames are queued, or after HangUp.
            if (!outgoing.Writer.TryWrite(frame))
                http.Abort();
        }

        void HangUp() => outgoing.Writer.TryComplete();
    }

    private static string AddressOf(HttpContext http)
    {
        // An IPv4 client on an IPv6 socket shows up in mapped form, which is turned back into
        // plain IPv4.
        var address = http.Connection.LocalIpAddress!;
        return (address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address).ToString();
    }

    private static async Task ReadAsync(WebSocket socket, Connection connection, SemaphoreSlim turns, CancellationToken ended)
    {
        byte[] buffer = new byte[Connection.MaxFrameLength];
        int length = 0;
        // Fragments gather in the buffer until the message is complete. One that fills all 8192
        // bytes without its end stops the loop, and with it the connection.
        while (length < buffer.Length)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), ended);
            if (part.MessageType == WebSocketMessageType.Close)
                return;

            length += part.Count;
            if (!part.EndOfMessage)
                continue;

            if (part.MessageType == WebSocketMessageType.Text)
                await ReceiveAsync(connection, Encoding.UTF8.GetString(buffer, 0, length), turns, ended);
            // Binary messages are dropped, but they too must clear the buffer for the next
            // message.
            length = 0;
        }
    }

    private static async Task ReceiveAsync(Connection connection, string frame, SemaphoreSlim turns, CancellationToken ended)
    {
        // Waiting stays outside the try, so a cancelled wait doesn't release a turn that was never
        // taken.
        await turns.WaitAsync(ended);
        try
        {
            connection.Receive(frame);
        }
        finally
        {
            turns.Release();
        }
    }

    private static async Task WriteAsync(WebSocket socket, ChannelReader<string> frames, CancellationToken ended)
    {
        await foreach (string frame in frames.ReadAllAsync(ended))
            await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, endOfMessage: true, ended);

        // This sends the close frame without waiting for the client's, which ReadAsync receives.
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ended);
    }
}
