namespace Roriv.Server.Battles.Simulation;

/// <summary>
/// Everything that happens on the map of one battle, in fixed steps. It knows nothing of sockets, nor of who is a bot.
/// </summary>
public sealed class World
{
    public const int StepsPerSecond = 40;
    public const float StepSeconds = 1f / StepsPerSecond;

    /// <summary>
    /// Pets get ids between the heroes' and the towers', and an id rests as long as possible before it is used again.
    /// </summary>
    private const byte FirstPetId = 20, FirstTowerId = 200;

    private readonly PriorityQueue<Action, (int Step, int Order)> agenda = new();
    private readonly Drops drops;
    private int scheduled;
    private int petsMade;

    public World(BattleContent content, MapDesign map, BattleSetup setup, Random random)
    {
        Content = content;
        Map = map;
        Random = random;
        Rules = ModeRules.Of(setup.Mode);
        FirstSide = random.Next(2);
        Events = new EventLog(this);
        Terrain = new Terrain(this);
        drops = new Drops(this);
        FrozenUntil = Rules.OpeningSeconds;
        Referee = Referee.For(this);
        foreach (var seat in setup.Seats)
        {
            var loadout = new Loadout(content, seat, Handicap.Of(seat, setup.Mode));
            var hero = new HeroFighter(
                this, (byte)(Heroes.Count + 1), seat, Heroes.Count(other => other.Team == seat.Team), loadout);
            Heroes.Add(hero);
            Fighters.Add(hero);
        }

        Referee.Begin();
    }

    public BattleContent Content { get; }
    public MapDesign Map { get; }
    public Random Random { get; }
    public ModeRules Rules { get; }

    /// <summary>Where one team must come first, a coin says which, so that neither side wins by it.</summary>
    public int FirstSide { get; }

    public EventLog Events { get; }
    public Terrain Terrain { get; }
    public Referee Referee { get; }
    public Feeds Feeds { get; } = new();

    /// <summary>The hero with participant id n is at index n - 1.</summary>
    public List<HeroFighter> Heroes { get; } = [];

    /// <summary>The heroes, then the pets. It only changes between the turns of a step, so anything may walk it.</summary>
    public List<Fighter> Fighters { get; } = [];

    public List<Projectile> Projectiles { get; } = [];
    public List<Tower> Towers { get; } = [];
    public IEnumerable<DropStation> Stations => drops.Stations;
    public int Steps { get; private set; }

    /// <summary>The battle clock in seconds.</summary>
    public float Time => Steps * StepSeconds;

    /// <summary>Nobody moves or acts before this time: the opening, or a kick-off.</summary>
    public float FrozenUntil { get; set; }

    public bool IsFrozen => Time < FrozenUntil || Referee.IsOver;

    internal ushort LastBulletId { get; set; }

    public void Step()
    {
        // The clock stops at the end, and clients would fly the last bullets on for ever.
        if (Referee.IsOver)
        {
            Projectiles.ForEach(projectile => projectile.Delete());
            return;
        }

        Steps++;
        while (agenda.TryPeek(out _, out var due) && due.Step <= Steps)
            agenda.Dequeue()();
        foreach (var fighter in Fighters)
            fighter.Step();

        // A bullet that ends may leave new ones behind.
        for (var i = 0; i < Projectiles.Count; i++)
        {
            if (!Projectiles[i].IsSpent)
                Projectiles[i].Advance(StepSeconds);
        }

        Projectiles.RemoveAll(projectile => projectile.IsDeleted);
        Fighters.RemoveAll(fighter => fighter is PetFighter { IsAlive: false });
        drops.Step();
        Referee.Step();
    }

    /// <summary>Runs at the start of a later step.</summary>
    public void After(float seconds, Action action) =>
        agenda.Enqueue(action, (Steps + Math.Max(1, (int)MathF.Round(seconds * StepsPerSecond)), scheduled++));

    /// <summary>
    /// The seconds left until a time, as a countdown shows them: each begun one counts. What rounding leaves over does not.
    /// </summary>
    public int SecondsUntil(float time) => (int)MathF.Ceiling(time - Time - StepSeconds / 2);

    /// <summary>True in one step of every so many seconds.</summary>
    public bool Every(float seconds) => Steps % (int)(seconds * StepsPerSecond) == 0;

    public bool Chance(float percent) => percent > 0 && Random.NextSingle() * 100 < percent;

    public IEnumerable<PetFighter> PetsOf(HeroFighter owner) =>
        Fighters.OfType<PetFighter>().Where(pet => pet.Owner == owner && pet.IsAlive);

    /// <summary>Only between the turns of a step, that is from <see cref="After"/>.</summary>
    public PetFighter AddPet(HeroFighter owner, BodyDesign body, Vector2 centre, Vector2 aim, Potency potency)
    {
        byte pid;
        do
            pid = (byte)(FirstPetId + petsMade++ % (FirstTowerId - FirstPetId));
        while (Fighters.Exists(fighter => fighter.Pid == pid));

        var pet = new PetFighter(owner, pid, body, Terrain.NearestFree(centre), potency) { Aim = aim };
        Fighters.Add(pet);
        Events.Add(pet.Describe());
        return pet;
    }

    /// <param name="position">In the form that clients expect for this kind of tower.</param>
    public Tower AddTower(TowerType type, Vector2 position, int team = 0)
    {
        Towers.Add(new Tower
        {
            id = (byte)(FirstTowerId + Towers.Count),
            towerType = type,
            position = position,
            metaData = (byte)team,
        });
        return Towers[^1];
    }

    /// <summary>The living hero nearest to a point and within reach of it, of those who qualify.</summary>
    public HeroFighter? NearestHero(Vector2 point, float reach, Predicate<HeroFighter>? qualifies = null) =>
        Nearest(Heroes, point, reach, qualifies);

    /// <summary>The nearest enemy within reach whom this fighter can see.</summary>
    public Fighter? NearestEnemy(Fighter viewer, Vector2 point, float reach) =>
        Nearest(Fighters, point, reach, other => other.Team != viewer.Team && viewer.Sees(other));

    private static T? Nearest<T>(List<T> fighters, Vector2 point, float reach, Predicate<T>? qualifies) where T : Fighter
    {
        T? nearest = null;
        foreach (var fighter in fighters)
        {
            var distance = Vector2.Distance(fighter.Centre, point);
            if (fighter.IsAlive && distance < reach && (qualifies is null || qualifies(fighter)))
                (nearest, reach) = (fighter, distance);
        }

        return nearest;
    }
}
