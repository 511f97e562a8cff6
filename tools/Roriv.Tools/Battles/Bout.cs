using System.Net;
using Roriv.Engine.Assets;
using Roriv.Server.Battles;
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;

namespace Roriv.Tools.Battles;

/// <summary>One battle with its people and umpires, on a clock of its own. Everything follows from the seed.</summary>
internal sealed class Bout : TimeProvider
{
    /// <summary>Longer than the server takes from the end of a battle to its result.</summary>
    private const float FarewellSeconds = 5;

    /// <summary>Longer than the server holds the clock for latecomers.</summary>
    private const float LongestWait = 16;

    private const int KeptSteps = 25;

    private readonly Random random;
    private readonly BattleHost host;
    private readonly Battle battle;
    private readonly List<Person> people;
    private readonly List<BattleOutcome> outcomes = [];
    private readonly Queue<string> steps = new();
    private readonly bool hasBlasts;
    private long now;
    private int ports;

    public Bout(int seed)
    {
        Seed = seed;
        random = new Random(seed);
        host = new BattleHost(Content.PathOf("server"), this, random, Deliver, Settle);
        battle = host.Start(Lineup.Draw(host.Content, random));
        var navigator = new Navigator(World.Terrain);
        people = World.Heroes.FindAll(hero => !hero.Seat.IsBot).ConvertAll(hero => new Person(this, hero, navigator, random));
        hasBlasts = random.Chance(0.15);

        // Where the bots stand still, a battle may well end in a draw.
        battle.BotsPlay = battle.KicksIdlers = random.Chance(0.93);
    }

    public int Seed { get; }
    public World World => battle.World;
    public GameMode Mode => battle.Setup.Mode;

    /// <summary>Keeps the last that people did.</summary>
    public bool IsNoted { get; init; }

    public string LastSteps => string.Join('\n', steps);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>Seconds since the battle was set up.</summary>
    private double Age => now / (double)TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => now;

    public override string ToString() => $"seed {Seed}, {Mode} on {World.Map.Name}, {World.Time:0.00} s";

    public Foul? Play()
    {
        try
        {
            PlayToTheEnd();
            return null;
        }
        catch (Exception error)
        {
            return error as Foul ?? new Foul($"{error.GetType().Name} {error.Message}", $"{error}");
        }
    }

    public IPEndPoint NextAddress() => new(IPAddress.Loopback, ++ports);

    public void Send(IPEndPoint from, ReadOnlySpan<byte> datagram) => host.Receive(from, datagram);

    public void Note(HeroFighter hero, string deed)
    {
        if (!IsNoted || battle.IsOver)
            return;
        steps.Enqueue($"{World.Time,6:0.00} {hero.Pid} at {hero.Motion.Destination} {deed}");
        if (steps.Count > KeptSteps)
            steps.Dequeue();
    }

    private void PlayToTheEnd()
    {
        var (field, events) = (new FieldUmpire(World, battle.BotsPlay), new EventUmpire(World));
        var latestEnd = LongestWait + World.Referee.ModeTime + World.Rules.OvertimeSeconds;
        for (var end = double.PositiveInfinity; Age < end + FarewellSeconds;)
        {
            now += TimeSpan.TicksPerSecond / World.StepsPerSecond;
            host.Advance();
            if (hasBlasts && !World.IsFrozen && random.Chance(0.001))
                Blast();
            people.ForEach(person => person.Step(Age));
            field.Watch();
            events.Watch();
            end = battle.IsOver ? Math.Min(end, Age) : end;
            if (!battle.IsOver && Age > latestEnd)
                throw new Foul("A battle does not end");
        }

        events.WatchEnd();
        if (outcomes.Count != (World.Rules.IsPractice ? 0 : 1))
            throw new Foul("A battle is not settled once", $"{outcomes.Count} times");
        outcomes.ForEach(outcome => OutcomeUmpire.Judge(World, outcome, people));
    }

    /// <summary>Fells most of the heroes at once, as wide ultimates may.</summary>
    private void Blast()
    {
        foreach (var hero in World.Heroes.Where(_ => random.Chance(0.8)))
            hero.Wound(hero.Health, random.OneOf(World.Heroes));
    }

    private void Deliver(EndPoint to, ReadOnlySpan<byte> datagram)
    {
        if (datagram.Length > Frames.MaxDatagram)
            throw new Foul($"A datagram with a {(FrameType)datagram[2]} frame is too long", $"{datagram.Length} bytes");
        people.Find(person => person.Client.Address.Equals(to))?.Client.Receive(datagram.ToArray());
    }

    /// <summary>Everyone earns as much as a battle can bring.</summary>
    private Dictionary<byte, PlayerRewards> Settle(BattleOutcome outcome)
    {
        outcomes.Add(outcome);
        var rewards = new PlayerRewards
        {
            Quests = [.. Enumerable.Repeat(new QuestProgress(), 6)],
            Tournament = new TournamentProgress(
                10, 3, "http://127.0.0.1:7350/files/pictures/quick-point.png", "quick-123456", 1200,
                """{"EN":"Quick cup","FA":"جام برق‌آسا","TR":"Şimşek kupası"}"""),
        };
        return outcome.Seats.Where(seat => !seat.Seat.IsBot).ToDictionary(seat => seat.Pid, _ => rewards);
    }
}
