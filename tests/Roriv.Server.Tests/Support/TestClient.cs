using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Server.Accounts;
using Roriv.Server.Hosting;

namespace Roriv.Server.Tests.Support;

/// <summary>Speaks the event connection's frames to a server, and keeps what comes back.</summary>
internal sealed class TestClient
{
    private readonly PracticeServer server;

    public TestClient(PracticeServer server, Credentials? credentials)
    {
        this.server = server;
        Credentials = credentials;
        Connection = server.Open(credentials?.Query ?? "EIO=4&transport=websocket&pid=&auth=", Frames.Add, () => { })!;
        Connection.Receive("40");
    }

    public Connection Connection { get; }
    public Credentials? Credentials { get; }
    public List<string> Frames { get; } = [];

    public Player Stored => server.Read(Credentials!.PlayerId);

    public void Edit(Action<Player> change) => server.Edit(Credentials!.PlayerId, change);

    /// <summary>The event that answers a request, as [name, body]; null when there is none.</summary>
    public JsonNode? Send(string name, object? payload = null)
    {
        Frames.Clear();
        Connection.Receive("42" + JsonSerializer.Serialize(payload == null ? [name] : new[] { name, payload }));
        return Frames is [string frame] ? JsonNode.Parse(frame[2..]) : null;
    }

    public JsonNode Ask(string name, object? payload = null)
    {
        var answer = Send(name, payload);
        Assert.Equal(name + "Complete", (string?)answer?[0]);
        return answer![1]!;
    }

    public string Status(string name, object? payload = null) => Ask(name, payload)["Status"]!.ToString();

    /// <summary>All that is stored of the player, to compare before and after.</summary>
    public string Snapshot() => JsonSerializer.Serialize(Stored);
}
