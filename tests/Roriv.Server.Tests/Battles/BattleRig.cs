global using Roriv.Server.Battles;
global using Roriv.Server.Battles.Combat;
global using Roriv.Server.Battles.Designs;
global using Roriv.Server.Battles.Referees;
global using Roriv.Server.Battles.Simulation;
using System.Net;

namespace Roriv.Server.Tests.Battles;

/// <summary>A battle host on a manual clock, and a network that can lose and reorder datagrams.</summary>
internal sealed class BattleRig : TimeProvider
{
    public const float Tick = 0.0125f;

    public static readonly int[] HeroIds = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 16, 17, 18];
    public static readonly Dictionary<string, int> AllItems = new() { ["4"] = 1, ["7"] = 1, ["11"] = 1 };

    private readonly List<ScriptedClient> clients = [];
    private readonly PriorityQueue<Action, (long, int)> inFlight = new();
    private readonly Random network = new(7);
    private long now;
    private int posted;

    public BattleRig(int seed = 1) =>
        Host =
            new BattleHost(Path.Combine(AppContext.BaseDirectory, "content", "server"), this, new Random(seed), Deliver, Settle);

    public BattleHost Host { get; }
    public Battle Battle { get; private set; } = null!;
    public World World => Battle.World;
    public List<BattleOutcome> Settled { get; } = [];

    /// <summary>The share of datagrams that is lost each way. Any loss also brings delays of up to 0.1 s.</summary>
    public double Loss { get; set; }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public HeroFighter this[int pid] => World.Heroes[pid - 1];

    public override long GetTimestamp() => now;

    public static SeatKey KeyOf(int pid) => new($"player{pid}", $"secret{pid}");

    /// <summary>A full battle. The heroes take the seats in turn, and the first few seats are people's.</summary>
    public Battle Start(GameMode mode, int[] heroes, int people = 0, string? map = null, int trophies = 800, bool items = true)
    {
        var rules = ModeRules.Of(mode);
        var seats = Enumerable.Range(0, rules.Players)
            .Select(i => new Seat($"Seat {i}", i / rules.TeamSize, heroes[i % heroes.Length])
            {
                Key = i < people ? KeyOf(i + 1) : null,
                Trophies = trophies,
                ItemLevels = items ? AllItems : [],
            });
        return Battle = Host.Start(new BattleSetup(mode, [.. seats]) { Map = map });
    }

    /// <summary>A battle past its opening in which seat 1 is a person's and the bots stand still.</summary>
    public ScriptedClient Stage(GameMode mode, string map, params int[] heroes)
    {
        Start(mode, heroes, people: 1, map).BotsPlay = false;
        var client = Connect(KeyOf(1));
        RunUntil(() => client.Snapshots.Count > 0 && !World.IsFrozen);
        return client;
    }

    public ScriptedClient Connect(SeatKey key, bool asViewer = false)
    {
        clients.Add(new ScriptedClient(this, new IPEndPoint(IPAddress.Loopback, 5000 + clients.Count), key, asViewer));
        return clients[^1];
    }

    public void Post(ScriptedClient from, byte[] datagram) => Carry(() => Host.Receive(from.Address, datagram));

    public void Run(float seconds)
    {
        for (var i = 0; i < MathF.Round(seconds / Tick); i++)
            Step();
    }

    public void RunUntil(Func<bool> condition, float within = 30)
    {
        for (var i = 0; !condition(); i++)
        {
            Assert.True(i * Tick < within, $"Still waiting after {within} s.");
            Step();
        }
    }

    /// <summary>Moves the clock in one go, without the clients.</summary>
    public void Jump(double seconds)
    {
        now += (long)Math.Round(seconds * TimeSpan.TicksPerSecond);
        Host.Advance();
    }

    private void Step()
    {
        Jump(0.0125);
        clients.ForEach(client => client.Step());
        while (inFlight.TryPeek(out _, out var due) && due.Item1 <= now)
            inFlight.Dequeue()();
    }

    private void Deliver(EndPoint to, ReadOnlySpan<byte> datagram)
    {
        Assert.InRange(datagram.Length, 3, Frames.MaxDatagram);
        var bytes = datagram.ToArray();
        Carry(() => clients.Find(client => client.Address.Equals(to))?.Receive(bytes));
    }

    private void Carry(Action arrive)
    {
        if (network.NextDouble() >= Loss)
            inFlight.Enqueue(arrive, (now + (Loss > 0 ? network.Next(100) * TimeSpan.TicksPerMillisecond : 0), posted++));
    }

    private Dictionary<byte, PlayerRewards> Settle(BattleOutcome outcome)
    {
        Settled.Add(outcome);
        var rewards = new PlayerRewards
        {
            TrophyNew = 123,
            Tournament = new TournamentProgress(10, 3, "http://127.0.0.1:7350/quick-point.svg", "quick-1", 1200, new('x', 90)),
        };
        return outcome.Seats.Where(seat => !seat.Seat.IsBot).ToDictionary(seat => seat.Pid, _ => rewards);
    }
}
