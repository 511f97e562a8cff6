using Roriv.Server.Hosting;
using Roriv.Server.Storage;

namespace Roriv.Server.Live;

/// <summary>Knows who is connected, and sends them what they didn't ask for.</summary>
internal sealed class Pushes(TimedWork work)
{
    private readonly Dictionary<string, List<Connection>> connections = [];

    /// <summary>A player has opened his only connection. Each listener gets a transaction of its own.</summary>
    public event PlayerWork? Arrived;

    /// <summary>A player's last connection has ended. A server that is killed tells nobody.</summary>
    public event PlayerWork? Left;

    public bool IsConnected(string playerId) => connections.ContainsKey(playerId);

    /// <summary>Sends an event once the transaction is committed. A player who isn't connected then misses it.</summary>
    public void Send(Store store, string playerId, string name, object body) =>
        store.AfterCommit(() => SendNow(playerId, name, body));

    public void SendNow(string playerId, string name, object body)
    {
        foreach (var connection in connections.GetValueOrDefault(playerId) ?? [])
            connection.Emit(name, body);
    }

    public void Add(string playerId, Connection connection)
    {
        if (connections.TryAdd(playerId, [connection]))
            Tell(Arrived, playerId);
        else
            connections[playerId].Add(connection);
    }

    public void Remove(string playerId, Connection connection)
    {
        if (!connections.TryGetValue(playerId, out var open) || !open.Remove(connection) || open.Count > 0)
            return;

        connections.Remove(playerId);
        Tell(Left, playerId);
    }

    private void Tell(PlayerWork? listeners, string playerId)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            work.Now((store, now) => listener(store, playerId, now));
    }
}

internal delegate void PlayerWork(Store store, string playerId, DateTimeOffset now);
