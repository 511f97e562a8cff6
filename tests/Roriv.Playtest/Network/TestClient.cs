using System.Text.Json;
using System.Text.Json.Nodes;
using Roriv.Rules.Signalling;
using Roriv.Server;
using Roriv.Server.Accounts;
using Roriv.Server.Hosting;

namespace Roriv.Playtesting;

/// <summary>
/// An account that a test plays by hand, on a connection of its own. It is answered at once, and keeps what is pushed.
/// </summary>
public sealed partial class TestClient
{
    private const string Ping = "2", Pong = "3", Event = "42";

    private readonly PracticeServer server;
    private readonly List<JsonNode> signals = [];

    public TestClient(PracticeServer server, Credentials? credentials)
    {
        (this.server, Credentials) = (server, credentials);
        Connection = Connect();
    }

    public Connection Connection { get; private set; }
    public Credentials? Credentials { get; }
    public string Id => Credentials!.PlayerId;
    public string PublicId => Stored.PublicId;

    /// <summary>All that has come since the last request, but for signals.</summary>
    public List<string> Frames { get; } = [];

    /// <summary>Without that, the server soon takes the client for gone.</summary>
    public bool AnswersPings { get; set; } = true;

    public Player Stored => server.Read(Id);

    public void Edit(Action<Player> change) => server.Edit(Id, change);

    public void HangUp() => Connection.End();

    public void Reconnect()
    {
        HangUp();
        Connection = Connect();
    }

    /// <summary>The event that answers a request, as [name, body]; null when there is none.</summary>
    public JsonNode? Send(string name, object? payload = null)
    {
        Frames.Clear();
        Connection.Receive(Event + JsonSerializer.Serialize(payload == null ? [name] : new[] { name, payload }));
        return Frames is [string frame, ..] ? JsonNode.Parse(frame[Event.Length..]) : null;
    }

    public JsonNode Ask(string name, object? payload = null)
    {
        var answer = Send(name, payload);
        return (string?)answer?[0] == name + "Complete"
            ? answer![1]!
            : throw new InvalidOperationException($"{name} was answered with {answer?.ToJsonString() ?? "silence"}.");
    }

    public string Status(string name, object? payload = null) => Ask(name, payload)["Status"]!.ToString();

    /// <summary>Acknowledges and gives the signals that were pushed since the last call.</summary>
    public List<(SignalType Type, JsonNode? Data)> TakeSignals()
    {
        var taken = signals.ConvertAll(signal => ((SignalType)(int)signal["Signal"]!["Type"]!, signal["Signal"]!["Data"]));
        Send("AckSignals", new { SignalIds = signals.ConvertAll(signal => (string)signal["Id"]!) });
        signals.Clear();
        return taken;
    }

    /// <summary>All that is stored of the player, to compare before and after.</summary>
    public string Snapshot() => JsonSerializer.Serialize(Stored);

    private Connection Connect()
    {
        var connection = server.Open(Credentials?.Query ?? "EIO=4&transport=websocket&pid=&auth=", Receive, () => { })!;
        connection.Receive("40");
        return connection;
    }

    private void Receive(string frame)
    {
        if (frame == Ping && AnswersPings)
            Connection.Receive(Pong);
        else if (frame.StartsWith($"{Event}[\"GetSignal\",", StringComparison.Ordinal))
            signals.Add(JsonNode.Parse(frame[Event.Length..])![1]!);
        else
            Frames.Add(frame);
    }
}
