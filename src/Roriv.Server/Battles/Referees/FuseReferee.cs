namespace Roriv.Server.Battles.Referees;

/// <summary>One fuse: carried, lying somewhere, or with neither still in the tower.</summary>
public sealed class Fuse
{
    public HeroFighter? Carrier { get; set; }
    public Vector2? Place { get; set; }

    /// <summary>It cannot be picked up while clients still show it falling.</summary>
    public float LandsAt { get; set; }
}

/// <summary>
/// A tower in the middle gives out fuses. A team that leads with enough of them wins once it has held them through a countdown,
/// and a hero who falls drops all that he carries.
/// </summary>
public sealed class FuseReferee : Referee
{
    private const float FillSeconds = 5, CountdownSeconds = 15, FallSeconds = 0.5f, GrabRadius = 0.9f;

    /// <summary>The tower rests while this many lie about, as its sign on the clients says.</summary>
    private const int MostOnGround = 10;

    private readonly Tower tower;
    private float fill;
    private float countdownEnd;

    public FuseReferee(World world) : base(world)
    {
        TowerPlace = world.Map.Places('P').Single();
        tower = AddTower(TowerType.Pachinko, TowerPlace);
    }

    public Vector2 TowerPlace { get; }
    public IReadOnlyList<Fuse> Fuses { get; } = [.. Enumerable.Range(0, Tower.maxCount).Select(_ => new Fuse())];

    /// <summary>The team whose countdown is running.</summary>
    public int? Counting { get; private set; }

    public override IEnumerable<Vector2> Objectives => base.Objectives.Append(TowerPlace).Concat(OnGround);
    public IEnumerable<Vector2> OnGround => Fuses.Select(fuse => fuse.Place).OfType<Vector2>();

    protected override bool WinsOnScore => false;

    public override byte ScoreOf(HeroFighter hero) => (byte)Fuses.Count(fuse => fuse.Carrier == hero);

    public override void OnFall(HeroFighter victim)
    {
        foreach (var fuse in Fuses.Where(fuse => fuse.Carrier == victim))
            Drop(fuse, victim.Centre);
    }

    public override void Describe(StatusFrame frame)
    {
        base.Describe(frame);

        // Clients notice the countdown only by a change of its value, so a cancelled one is 0 and a running one never is.
        frame.countdownStarted = Counting is not null;
        frame.countdownValue = Counting is null ? 0 : Math.Max(World.SecondsUntil(countdownEnd), 1);
        frame.fuses.AddRange(Fuses.Select(fuse => fuse.Place is { } place
            ? new FuseData { xPos = place.X - 0.5f, yPos = place.Y - 0.5f }
            : new FuseData { ownerPid = fuse.Carrier?.Pid ?? tower.id }));
    }

    protected override void Play()
    {
        Array.Clear(Points);
        var lying = 0;
        foreach (var fuse in Fuses)
        {
            if (fuse.Place is { } place && World.Time >= fuse.LandsAt && World.NearestHero(place, GrabRadius) is { } taker)
            {
                (fuse.Carrier, fuse.Place) = (taker, null);
                taker.Tally.Deeds += 0.3f;
            }

            lying += fuse.Place is null ? 0 : 1;
            if (fuse.Carrier is { } carrier)
                Points[carrier.Team]++;
        }

        if (!World.IsFrozen && tower.count < Tower.maxCount && lying < MostOnGround)
            FillTower();
        CountDown();
    }

    private void FillTower()
    {
        fill += World.StepSeconds / FillSeconds;
        if (fill >= 1)
        {
            fill = 0;
            Drop(Fuses[tower.count++], TowerPlace);
        }

        tower.value = (byte)(fill * byte.MaxValue);
    }

    private void CountDown()
    {
        var holding = Points.Max() >= World.Rules.RequirePoint ? Leader : null;
        if (holding != Counting)
            (Counting, countdownEnd) = (holding, World.Time + CountdownSeconds);
        if (Counting is not null && World.Time >= countdownEnd)
            End(Counting);
    }

    private void Drop(Fuse fuse, Vector2 around)
    {
        var scatter = Vector2.UnitX.Turned(World.Random.Next(360)) * (1 + World.Random.NextSingle());
        (fuse.Carrier, fuse.Place, fuse.LandsAt) = (null, World.Terrain.NearestFree(around + scatter), World.Time + FallSeconds);
    }
}
