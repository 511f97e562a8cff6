using System.Text.Json;
using Roriv.Server.Hosting;
using Roriv.Server.Storage;

namespace Roriv.Server.Requests;

/// <summary>Hands each request to its handler inside one transaction, and sends the answer once that is committed.</summary>
internal sealed class Router(Func<Store> begin, TimeProvider time, Action<string> log)
{
    private readonly Dictionary<string, Route> routes = [];

    public IReadOnlyCollection<string> Names => routes.Keys;

    /// <summary>Answers a request on any connection.</summary>
    public void ForAnyone(string name, Handler handler) => routes.Add(name, new(handler, false));

    /// <summary>Answers a request only on a connection that proved a player.</summary>
    public void ForPlayer(string name, Handler handler) => routes.Add(name, new(handler, true));

    /// <summary>Adds a step before the handler of a request that is already registered, in the same transaction.</summary>
    public void Before(string name, Action<Request> step)
    {
        var route = routes[name];
        routes[name] = route with
        {
            Handler = request =>
            {
                step(request);
                return route.Handler(request);
            },
        };
    }

    public void Handle(Connection connection, string name, JsonElement payload)
    {
        connection.InUseSince ??= time.GetTimestamp();
        if (name == "SendPing")
            connection.AnswerPing();
        else if (!routes.TryGetValue(name, out var route))
            log($"Dropped the unknown request \"{JsonEncodedText.Encode(new string([.. name.Where(char.IsAscii).Take(40)]))}\"");
        else if (route.NeedsPlayer && connection.PlayerId == null)
            log($"Dropped {name}: the connection proved no player");
        else if (Run(connection, name, new Payload(payload), route) is { } refusal)
            Refuse(connection, name, new Payload(payload), refusal);
    }

    private static string? FrameOf(string name, object? answer) => answer switch
    {
        null => null,
        Push push => Connection.FrameOf(push.Name, push.Body),
        _ => Connection.FrameOf(name + "Complete", answer),
    };

    private Refusal? Run(Connection connection, string name, Payload payload, Route route)
    {
        using var store = begin();
        var request = new Request(connection, payload, store, time.GetUtcNow());
        try
        {
            var block = route.NeedsPlayer ? store.Look(request.PlayerId)?.Block : null;
            object? answer = block?.Notice(request.Now) ?? route.Handler(request);
            if (answer is Refusal refusal)
                return refusal;

            // Written within the transaction, since it may still read what it shows.
            string? frame = FrameOf(name, answer);
            store.Commit(first: () => connection.Send(frame));
        }
        catch (MalformedRequest malformed)
        {
            log($"Dropped {name}: {malformed.Message}");
        }

        return null;
    }

    private void Refuse(Connection connection, string name, Payload payload, Refusal refusal)
    {
        log($"Refused {name}: {refusal.Status}");
        using var unchanged = begin();
        connection.Send(FrameOf(name, refusal.Body(new Request(connection, payload, unchanged, time.GetUtcNow()))));
    }

    private sealed record Route(Handler Handler, bool NeedsPlayer);
}
