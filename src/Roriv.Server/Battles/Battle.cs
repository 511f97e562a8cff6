using Roriv.Server.Battles.Clients;
using Roriv.Server.Bots;

namespace Roriv.Server.Battles;

/// <summary>One battle from the first join to the last result frame: its world, its clock, and who steers each hero.</summary>
public sealed partial class Battle
{
    /// <summary>The clock is held for latecomers, but no longer than this.</summary>
    private const double LongestWait = 15;

    /// <summary>
    /// A minimised window may come back to its battle for a minute. For so long a practice battle goes on, and a result is kept.
    /// </summary>
    private const double LongestAbsence = 65;

    private const int StepsPerSnapshot = 2;

    private readonly SettleBattle settle;
    private readonly List<HumanSeat> seats;
    private readonly List<Bot> bots;
    private IReadOnlyDictionary<byte, PlayerRewards>? rewards;
    private long pulses;
    private double? endedAt;

    internal Battle(BattleSetup setup, World world, SendDatagram send, SettleBattle settle)
    {
        Setup = setup;
        World = world;
        this.send = send;
        this.settle = settle;
        seats = [.. world.Heroes.Where(hero => !hero.Seat.IsBot).Select(hero => new HumanSeat(hero))];
        var navigator = new Navigator(world.Terrain);
        bots = world.Heroes.ConvertAll(hero => new Bot(hero, navigator));
    }

    /// <summary>A person has lost his seat for idling, and may go into another battle before this one is settled.</summary>
    internal event Action<SeatKey>? Kicked;

    public BattleSetup Setup { get; }
    public World World { get; }

    /// <summary>The number of the map's theme, for the match-making answer.</summary>
    public int Theme => World.Map.Theme;

    public bool IsOver => World.Referee.IsOver;

    /// <summary>Set at the end of a battle that counts.</summary>
    public BattleOutcome? Outcome { get; private set; }

    /// <summary>Switched off, bots stand still. For staging a scene.</summary>
    public bool BotsPlay { get; set; } = true;

    /// <summary>Switched off, a person may stand about for ever.</summary>
    public bool KicksIdlers { get; set; } = true;

    /// <summary>
    /// Seconds since it was set up. Unlike the world's clock it also runs while the battle waits for its players.
    /// </summary>
    internal double Age { get; private set; }

    private bool IsPractice => World.Rules.IsPractice;
    private bool IsWaiting => World.Steps == 0 && Age < LongestWait && seats.Exists(seat => !seat.HasArrived);

    /// <summary>The hero of a person in this battle.</summary>
    public HeroFighter HeroOf(string playerId) => World.Heroes.First(hero => hero.Seat.Key?.PlayerId == playerId);

    /// <summary>Whether this player has a seat that he may still take.</summary>
    internal bool Seats(string playerId) => seats.Exists(seat => seat.Hero.Seat.Key!.PlayerId == playerId && !seat.IsKicked);

    /// <summary>Plays every step that is due, and then tells the clients once.</summary>
    internal void AdvanceTo(double age)
    {
        var before = pulses;
        while ((pulses + 1) / (double)World.StepsPerSecond <= age && !IsFinished)
        {
            Age = ++pulses / (double)World.StepsPerSecond;
            if (!IsWaiting)
                Step();
        }

        Age = age;
        if (pulses > before)
            Broadcast(withSnapshot: pulses / StepsPerSnapshot > before / StepsPerSnapshot);
    }

    private void Step()
    {
        if (!IsOver)
            Steer();
        if (!IsStill)
            World.Step();
        if (IsOver && endedAt is null)
            Conclude();
    }

    private void Steer()
    {
        foreach (var bot in bots)
        {
            var seat = SeatOf(bot.Hero);
            if (KicksIdlers && !IsPractice && seat is { IsKicked: false })
                WatchForIdling(seat);
            if (BotsPlay && !World.Referee.HoldsBotsBack && (seat is null || !seat.IsPresent(Age) && !IsPractice))
                bot.Step();
        }

        if (IsPractice && World.Time > LongestAbsence && seats.TrueForAll(seat => seat.Silence(Age) > LongestAbsence))
            World.Referee.End(winner: null);
    }

    private void WatchForIdling(HumanSeat seat)
    {
        seat.WatchForIdling(Age);
        if (seat.IsKicked)
            Kicked?.Invoke(seat.Hero.Seat.Key!);
    }

    private void Conclude()
    {
        endedAt = Age;
        if (IsPractice)
            return;

        Outcome = Reports.Outcome(World, Setup, hero => SeatOf(hero)?.HasDeserted(Age) == true);
        rewards = settle(Outcome);
    }

    private HumanSeat? SeatOf(HeroFighter hero)
    {
        foreach (var seat in seats)
        {
            if (seat.Hero == hero)
                return seat;
        }

        return null;
    }
}
