using System.Net;
using Roriv.Engine.Assets;
using Roriv.Server;
using Roriv.Server.Accounts;

namespace Roriv.Playtesting;

/// <summary>
/// One server, one clock, and the games that play there, all on one thread. Each frame is played by all of them, but they take
/// turns at being looked at and clicked: <c>Data.Instance</c> and its like belong to the game whose turn it is.
/// </summary>
public sealed partial class Hall : IDisposable
{
    /// <summary>Each start of a client takes one more.</summary>
    private const int SeedsOfAGame = 10_000;

    [ThreadStatic]
    private static Hall? open;

    private readonly Lazy<PracticeServer> server;
    private readonly List<Playtest> games = [];
    private Playtest? onTurn;
    private byte arrivals;

    public Hall(Setup? setup = null)
    {
        // A test that failed before its "using" took hold has left its games behind.
        open?.Close();
        open = this;
        Setup = setup ?? new();
        Time = new ManualTime(Setup.Now, Setup.Zone);
        server = new(CreateServer);
        Log.WrittenHere += Record;
    }

    /// <summary>Made at its first use.</summary>
    public PracticeServer Server => server.Value;

    /// <summary>The game that can be looked at and clicked.</summary>
    public Playtest OnTurn => onTurn ?? throw new InvalidOperationException("Nobody has entered.");

    internal Setup Setup { get; }

    internal ManualTime Time { get; }

    /// <summary>People without a game of their own.</summary>
    internal List<TestClient> Others { get; } = [];

    /// <summary>A new account's game, which has just arrived in the lobby. It is its turn.</summary>
    public Playtest Enter(string name, Action<Player>? arrange = null) => Playtest.LoggingIn(this, name, arrange).WaitForLobby();

    /// <summary>Gives the turn to this game, and returns it.</summary>
    public Playtest As(Playtest game)
    {
        if (game != onTurn)
        {
            onTurn?.Client.Leave();
            game.Client.Enter();
            onTurn = game;
        }

        return game;
    }

    public void Dispose()
    {
        foreach (var game in games.ToArray())
            game.Dispose();
        Close();
    }

    internal T Look<T>(Playtest game, Func<T> read)
    {
        var before = onTurn!;
        As(game);
        var seen = read();
        As(before);
        return seen;
    }

    /// <summary>Gives the turn to a game that is about to start its client, with wires and chances of its own.</summary>
    internal (Wires Wires, int Seed) Admit(Playtest game)
    {
        onTurn?.Client.Leave();
        onTurn = game;
        games.Add(game);
        var seed = Setup.Seed + SeedsOfAGame * arrivals;
        return (new Wires(Time, server, new Random(seed), new IPAddress([127, 0, 0, ++arrivals])), seed);
    }

    internal bool Holds(Playtest game) => games.Contains(game);

    /// <summary>Ends a game. The last one to leave closes the hall.</summary>
    internal void Dismiss(Playtest game)
    {
        As(game).EndClient();
        games.Remove(game);
        if (games.Count == 0)
            Close();
    }

    /// <summary>Lets the server and the wires catch up with the clock, while the games stand still.</summary>
    internal void PassTime(TimeSpan span)
    {
        Time.Advance(span);
        DeliverAll();
        if (server.IsValueCreated)
            Server.Tick();
        Others.ForEach(other => other.Tick(Time.GetUtcNow()));
        DeliverAll();
    }

    /// <summary>Plays a frame of every game but the one on turn.</summary>
    internal void PlayOthers(float seconds)
    {
        var played = onTurn;
        InTurn(game =>
        {
            if (game != played)
                game.PlayFrame(seconds);
        });
    }

    private void DeliverAll() => InTurn(game => game.Wires.Deliver());

    private void InTurn(Action<Playtest> work)
    {
        var before = onTurn!;
        games.ForEach(game => work(As(game)));
        As(before);
    }

    private PracticeServer CreateServer()
    {
        var options = new ServerOptions
        {
            ContentFolder = Content.PathOf("server"),
            DataFolder = Setup.ServerData,
            StartAs = Setup.StartAs,
            Happenings = Setup.Happenings,
            Log = line => Log.Info($"Server: {line}"),
            OnFault = fault => Log.Error($"Server: {fault}"),
        };
        return new PracticeServer(options, Time, new Random(Setup.Seed)) { SendDatagram = Carry };
    }

    private void Carry(IPEndPoint receiver, byte[] datagram) =>
        games.Find(game => game.Wires.Address.Equals(receiver.Address))?.Wires.CarryToClient(receiver, datagram);

    private void Record(LogLevel level, string message) => onTurn?.Record(level, message);

    private void Close()
    {
        if (open != this)
            return;
        open = null;
        games.ToList().ForEach(Dismiss);
        if (server.IsValueCreated)
            Server.Dispose();
        Log.WrittenHere -= Record;
    }
}
