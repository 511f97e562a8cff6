using System.Security.Cryptography;
using System.Text.Json;
using Roriv.Server.Requests;
using Roriv.Server.Storage;

namespace Roriv.Server.Live;

/// <summary>Small notices of what others did. Each is pushed at once, and offered to the poll until it is acknowledged.</summary>
internal sealed class Signals(Pushes pushes, TimeProvider time)
{
    /// <summary>
    /// The client remembers only the last id, so it would take a signal twice whose receipt is still under way.
    /// </summary>
    private static readonly TimeSpan ReceiptTime = TimeSpan.FromSeconds(5);

    private static readonly TimeSpan Lifetime = TimeSpan.FromSeconds(30);

    /// <summary>Keeps the ids apart from those before a restart, of which a client may still remember one.</summary>
    private readonly string run = RandomNumberGenerator.GetHexString(12, lowercase: true);

    private readonly List<Pending> pending = [];
    private long sent;

    public void Register(Router router)
    {
        router.ForPlayer("CheckSignal", Poll);
        router.ForPlayer("AckSignal", request => Acknowledge(request, [request.Payload.Text("Id")]));
        router.ForPlayer("AckSignals", request => Acknowledge(request, request.Payload.Texts("SignalIds")));
    }

    /// <summary>
    /// Signals a player once the transaction is committed. Whoever isn't connected then, as any bot, gets nothing.
    /// </summary>
    /// <param name="mayBeLate">False keeps it out of the poll, for a signal that would mislead when it is old.</param>
    public void Send(Store store, string playerId, SignalType type, object? data = null, bool mayBeLate = true) =>
        store.AfterCommit(() =>
        {
            if (!pushes.IsConnected(playerId))
                return;

            var signal = new Pending(playerId, $"{run}-{++sent}", type, AsItIsNow(data), time.GetUtcNow());
            pushes.SendNow(playerId, "GetSignal", signal.OnWire);
            DropLapsed(signal.MadeAt);
            if (mayBeLate)
                pending.Add(signal);
        });

    /// <summary>
    /// Takes a player's unacknowledged signals of that type out of the poll, once the transaction is committed.
    /// </summary>
    public void Withdraw(Store store, string playerId, SignalType type) =>
        store.AfterCommit(() => pending.RemoveAll(signal => signal.PlayerId == playerId && signal.Type == type));

    private static JsonElement AsItIsNow(object? data) => JsonSerializer.SerializeToElement(data ?? Answer.Empty, Json.Wire);

    private Push Poll(Request request)
    {
        DropLapsed(request.Now);
        var missed = pending.FindAll(signal =>
            signal.PlayerId == request.PlayerId && request.Now - signal.SentAt >= ReceiptTime);
        missed.ForEach(signal => signal.SentAt = request.Now);
        return new Push("GetSignalsComplete", new { Signals = missed.ConvertAll(signal => signal.OnWire) });
    }

    private object? Acknowledge(Request request, List<string> ids)
    {
        pending.RemoveAll(signal => signal.PlayerId == request.PlayerId && ids.Contains(signal.Id));
        return null;
    }

    private void DropLapsed(DateTimeOffset now) => pending.RemoveAll(signal => now - signal.MadeAt > Lifetime);

    private sealed record Pending(string PlayerId, string Id, SignalType Type, JsonElement Data, DateTimeOffset MadeAt)
    {
        public DateTimeOffset SentAt { get; set; } = MadeAt;

        public object OnWire => new { Id, Signal = new { Type, Data } };
    }
}
