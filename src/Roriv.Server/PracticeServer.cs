using System.Net;
using System.Text.Json;
using System.Web;
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Hosting;
using Roriv.Server.Storage;
using Roriv.Server.Wiring;

namespace Roriv.Server;

/// <summary>
/// The whole server without its sockets: it takes frames, datagrams and time, and gives frames and datagrams.
/// Any thread may call it. It calls back while it is locked, so a callback should only queue what it is given.
/// </summary>
public sealed partial class PracticeServer : IDisposable
{
    private readonly Gate gate = new();
    private readonly Ground ground;
    private readonly PublicFiles files;
    private readonly List<Connection> connections = [];
    private Features features;

    /// <exception cref="StartFailure">The database or the content cannot be read.</exception>
    public PracticeServer(ServerOptions options, TimeProvider time, Random random)
    {
        options = options with { Log = NeverThrowing(options.Log), OnFault = NeverThrowing(options.OnFault) };
        var content = Content.In(options.ContentFolder);
        var settings = new ServerSettings { StartAs = options.StartAs, Happenings = options.Happenings };
        settings.Viewers.UnionWith(options.Viewers);
        settings.News.AddRange(content.News);

        var database = Database.Open(options.DataFolder);
        ground = new Ground(options, time, random, content, database, settings, new Outbox(options.DataFolder));
        files = new PublicFiles(options.ContentFolder);
        features = NewFeatures();
    }

    /// <summary>The port that links to pictures name.</summary>
    public int HttpPort
    {
        get => ground.Addresses.HttpPort;
        set => ground.Addresses.HttpPort = value;
    }

    /// <summary>The UDP port to which a found match sends its players.</summary>
    public int BattlePort
    {
        get => ground.Addresses.BattlePort;
        set => ground.Addresses.BattlePort = value;
    }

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
        var values = HttpUtility.ParseQueryString(query);
        string playerId = values["pid"] ?? "";
        using var pass = gate.Enter();
        if (!IsRunning)
            return null;

        var connection = new Connection(this, host, send, hangUp)
        {
            NamesPlayer = playerId != "",
            PlayerId = AuthCodes.Proves(ground.Database, playerId, values["auth"] ?? "") ? playerId : null,
        };
        connections.Add(connection);
        connection.Greet(Now);
        return connection;
    }

    /// <summary>Takes one datagram for the battle server.</summary>
    public void ReceiveDatagram(IPEndPoint sender, byte[] datagram) =>
        Guarded(() => features.Battles.Receive(sender, datagram), forBattles: true);

    /// <summary>Does what has come due. Call it once a frame, or each of its halves from a thread of its own.</summary>
    public void Tick()
    {
        TickBattles();
        TickLobby();
    }

    /// <summary>Call it every few milliseconds.</summary>
    public void TickBattles() => Guarded(() => features.Battles.Advance(), forBattles: true);

    public void TickLobby()
    {
        int due = 0;
        Guarded(() =>
        {
            connections.RemoveAll(connection => !connection.IsOpen);
            foreach (var connection in connections)
                connection.KeepAlive(Now);
            due = IsRunning ? features.Work.CountDue() : 0;
        });

        // One at a time, so that the battles need not wait for all of them.
        for (; due > 0 && IsRunning; due--)
            Guarded(() => features.Work.DoNext());
    }

    /// <summary>Answers an HTTP GET of a path such as "/remote/catalog.json". Gives null while the server is stopped.</summary>
    public HttpAnswer? Get(string path) => IsRunning ? files.Get(path) : null;

    /// <summary>Ends every connection, search and battle as a killed process would. The stored data stays.</summary>
    public void Stop() => Guarded(() =>
    {
        IsRunning = false;

        // Replaced first, so that no feature hears the connections end.
        features = NewFeatures();
        connections.ForEach(connection => connection.End());
    });

    /// <summary>Starts a stopped server again on the same data.</summary>
    public void Start() => Guarded(() => IsRunning = true);

    public void Dispose() => Guarded(() =>
    {
        Stop();
        ground.Database.Dispose();
    });

    internal void Handle(Connection connection, string name, JsonElement payload) =>
        features.Router.Handle(connection, name, payload);

    internal void Meet(Connection connection)
    {
        if (connection.PlayerId is { } playerId)
            features.Pushes.Add(playerId, connection);
    }

    internal void Part(Connection connection)
    {
        if (connection.PlayerId is { } playerId)
            features.Pushes.Remove(playerId, connection);
    }

    /// <summary>Runs work that has the server to itself. A fault in it is reported and harms nobody else.</summary>
    internal void Guarded(Action work, bool forBattles = false)
    {
        using var pass = gate.Enter(forBattles);
        try
        {
            work();
        }
        catch (Exception fault)
        {
            ground.Options.Log($"Fault: {fault}");
            ground.Options.OnFault(fault);
        }
    }

    private static Action<T> NeverThrowing<T>(Action<T> report) => news =>
    {
        try
        {
            report(news);
        }
        catch (Exception)
        {
            // A log on a full disk must stop neither a request nor the clock, and there is nobody left to tell.
        }
    };

    private DateTimeOffset Now => ground.Time.GetUtcNow();

    private Features NewFeatures() => new(ground, (receiver, datagram) => SendDatagram((IPEndPoint)receiver, datagram.ToArray()));
}
