using System.Net;
using System.Text.Json;
using Roriv.Server.Hosting;

namespace Roriv.Server;

/// <summary>
/// The whole server without its sockets: it takes frames, datagrams and time, and gives frames and datagrams.
/// Any thread may call it. It calls back while it is locked, so a callback should only queue what it is given.
/// </summary>
public sealed partial class PracticeServer : IDisposable
{
    private readonly Lock gate = new();
    private readonly ServerOptions options;
    private readonly TimeProvider time;
    private readonly PublicFiles files;
    private readonly List<Connection> connections = [];

    /// <exception cref="StartFailure">The database or the content cannot be read.</exception>
    public PracticeServer(ServerOptions options, TimeProvider time, Random random)
    {
        this.options = options;
        this.time = time;
        files = new PublicFiles(options.ContentFolder);
    }

    /// <summary>The port that links to pictures name.</summary>
    public int HttpPort { get; set; } = 7350;

    /// <summary>The UDP port to which a found match sends its players.</summary>
    public int BattlePort { get; set; } = 7350;

    /// <summary>Sends one datagram of the battle server.</summary>
    public Action<IPEndPoint, byte[]> SendDatagram { get; set; } = (_, _) => { };

    public bool IsRunning { get; private set; } = true;

    /// <summary>Opens an event connection and sends its first frame. Gives null while the server is stopped.</summary>
    /// <param name="query">The query of the connection's URL, with the player's "pid" and "auth".</param>
    /// <param name="send">Carries one text frame to the client.</param>
    /// <param name="hangUp">Closes the wire.</param>
    /// <param name="host">The address under which the client reached the server.</param>
    public Connection? Open(string query, Action<string> send, Action hangUp, string host = "127.0.0.1")
    {
        lock (gate)
        {
            if (!IsRunning)
                return null;

            var connection = new Connection(this, host, send, hangUp);
            connections.Add(connection);
            connection.Greet(time.GetUtcNow());
            return connection;
        }
    }

    /// <summary>Takes one datagram for the battle server.</summary>
    public void ReceiveDatagram(IPEndPoint sender, byte[] datagram)
    {
        // Not built yet: battles.
    }

    /// <summary>Does what has come due. Call it every few milliseconds, or once a frame.</summary>
    public void Tick() => Guarded(() =>
    {
        connections.RemoveAll(connection => !connection.IsOpen);
        connections.ForEach(connection => connection.KeepAlive(time.GetUtcNow()));
    });

    /// <summary>Answers an HTTP GET of a path such as "/remote/catalogue.json". Gives null while the server is stopped.</summary>
    public HttpAnswer? Get(string path) => IsRunning ? files.Get(path) : null;

    /// <summary>Ends every connection, search and battle as a killed process would. The stored data stays.</summary>
    public void Stop() => Guarded(() =>
    {
        IsRunning = false;
        connections.ForEach(connection => connection.End());
    });

    /// <summary>Starts a stopped server again on the same data.</summary>
    public void Start() => Guarded(() => IsRunning = true);

    public void Dispose() => Stop();

    internal void Handle(Connection connection, string name, JsonElement payload)
    {
        if (name == "SendPing")
            connection.Emit("Pong", new { });
    }

    /// <summary>Runs work under the server's lock. A fault in it is reported and harms nobody else.</summary>
    internal void Guarded(Action work)
    {
        lock (gate)
        {
            try
            {
                work();
            }
            catch (Exception fault)
            {
                options.Log($"Fault: {fault}");
                options.OnFault(fault);
            }
        }
    }
}
