using System.Net.WebSockets;
using System.Text;
using System.Text.Json;

namespace Roriv.Tools.Bench;

/// <summary>A client's event connection over a real socket.</summary>
/// <param name="hear">Gets every signal, as [name, body].</param>
internal sealed class EventLine(Action<string> hear) : IDisposable
{
    private const string Ping = "2", Pong = "3", Connect = "40", Event = "42";
    private const string Signal = "[\"GetSignal\"", PingAnswer = "[\"Pong\"";
    private const int LongestFrame = 1 << 20;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly ClientWebSocket socket = new() { Options = { Proxy = null } };
    private readonly SemaphoreSlim sending = new(1), pingAnswers = new(0);
    private string lastAnswer = "";

    /// <summary>A request as it is sent.</summary>
    public static string Frame(string name, object? payload = null) =>
        Event + JsonSerializer.Serialize(payload == null ? [name] : new[] { name, payload });

    public async Task OpenAsync(int port, string query)
    {
        await socket.ConnectAsync(new Uri($"ws://127.0.0.1:{port}/socket.io/?{query}"), default);
        _ = ReadAsync();
        await SendAsync(Connect);
    }

    public async Task SendAsync(string frame)
    {
        await sending.WaitAsync();
        try
        {
            await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, endOfMessage: true, default);
        }
        finally
        {
            sending.Release();
        }
    }

    /// <summary>Sends these requests, and waits until all have been answered. Gives the last answer, as [name, body].</summary>
    public async Task<string> AskAsync(params IEnumerable<string> requests)
    {
        foreach (var request in requests)
            await SendAsync(request);

        // A connection is answered in the order of its requests, so the answer to a ping comes after all others.
        await SendAsync(Frame("SendPing"));
        return await pingAnswers.WaitAsync(Patience) ? lastAnswer : throw new TimeoutException("The server gives no answer.");
    }

    public void Dispose() => socket.Dispose();

    private async Task ReadAsync()
    {
        var buffer = new byte[LongestFrame];
        for (var length = 0; socket.State == WebSocketState.Open;)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), default);
            length += part.Count;
            if (!part.EndOfMessage)
                continue;

            var frame = Encoding.UTF8.GetString(buffer, 0, length);
            length = 0;
            if (frame == Ping)
                await SendAsync(Pong);
            else if (frame.StartsWith(Event, StringComparison.Ordinal))
                Take(frame[Event.Length..]);
        }
    }

    private void Take(string answer)
    {
        if (answer.StartsWith(PingAnswer, StringComparison.Ordinal))
            pingAnswers.Release();
        else if (answer.StartsWith(Signal, StringComparison.Ordinal))
            hear(answer);
        else
            lastAnswer = answer;
    }
}
