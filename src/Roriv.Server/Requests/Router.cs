using System.Text.Json;
using Roriv.Server.Hosting;
using Roriv.Server.Storage;

namespace Roriv.Server.Requests;

/// <summary>Hands each request to its handler inside one transaction, and sends the answer once that is committed.</summary>
internal sealed class Router(Func<Store> begin, TimeProvider time, Action<string> log)
{
    private readonly Dictionary<string, (Handler Handler, bool NeedsPlayer)> routes = [];

    /// <summary>Answers a request on any connection.</summary>
    public void ForAnyone(string name, Handler handler) => routes.Add(name, (handler, false));

    /// <summary>Answers a request only on a connection that proved a player.</summary>
    public void ForPlayer(string name, Handler handler) => routes.Add(name, (handler, true));

    public void Handle(Connection connection, string name, JsonElement payload)
    {
        if (name == "SendPing")
            connection.Emit("Pong", Answer.Empty);
        else if (!routes.TryGetValue(name, out var route))
            log($"Dropped the unknown request \"{JsonEncodedText.Encode(new string([.. name.Where(char.IsAscii).Take(40)]))}\"");
        else if (route.NeedsPlayer && connection.PlayerId == null)
            log($"Dropped {name}: the connection proved no player");
        else if (Run(connection, name, new Payload(payload), route.Handler, route.NeedsPlayer) is { } answer)
            connection.Emit(answer.Name, answer.Body);
    }

    private Push? Run(Connection connection, string name, Payload payload, Handler handler, bool needsPlayer)
    {
        using var store = begin();
        var request = new Request(connection, payload, store, time.GetUtcNow());
        try
        {
            object? answer = (needsPlayer ? request.Player.Block?.Notice(request.Now) : null) ?? handler(request);
            if (answer is Refusal refusal)
                log($"Refused {name}: {refusal.Status}");
            else
                store.Commit();

            return answer == null ? null : answer as Push ?? new Push(name + "Complete", answer);
        }
        catch (MalformedRequest malformed)
        {
            log($"Dropped {name}: {malformed.Message}");
            return null;
        }
    }
}
