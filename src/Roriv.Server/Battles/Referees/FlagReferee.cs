namespace Roriv.Server.Battles.Referees;

/// <summary>One team's flag, and the area to which that team brings the other's.</summary>
public sealed class FlagBase(Tower tower, Vector2 stand, Vector2 dropArea)
{
    public Tower Tower => tower;
    public Vector2 Stand => stand;
    public Vector2 DropArea => dropArea;
    public HeroFighter? Thief { get; set; }

    /// <summary>When the flag was taken, or while nobody has it, when it is back on its stand.</summary>
    public float Since { get; set; }
}

/// <summary>Carry the enemy's flag to your own area. It goes home when its carrier falls or holds it too long.</summary>
public sealed class FlagReferee : Referee
{
    private const float HoldSeconds = 20, GrabRadius = 1.1f, DropRadius = 1.4f, CarrierPace = 0.85f;

    /// <summary>A flag that was scored stays away longer than one that was saved.</summary>
    private const float ReturnSeconds = 2, ReplaceSeconds = 8;

    public FlagReferee(World world) : base(world) => Bases = [BaseOf(0), BaseOf(1)];

    /// <summary>By team.</summary>
    public FlagBase[] Bases { get; }

    public override IEnumerable<Vector2> Objectives =>
        base.Objectives.Concat(Bases.SelectMany(home => new[] { home.Stand, home.DropArea }));

    public bool Carries(HeroFighter hero) => Bases[1 - hero.Team].Thief == hero;

    public override float PaceOf(HeroFighter hero) => Carries(hero) ? CarrierPace : 1;

    /// <summary>255 at the pick-up, falling while he holds the flag, and 0 only without it.</summary>
    public override byte ScoreOf(HeroFighter hero) => Carries(hero)
        ? (byte)Math.Max(MathF.Ceiling(byte.MaxValue * (1 - (World.Time - Bases[1 - hero.Team].Since) / HoldSeconds)), 1)
        : (byte)0;

    protected override void Play()
    {
        foreach (var (team, home) in Bases.Index())
        {
            if (home.Thief is { } thief)
                Carry(home, thief);
            else if (World.Time >= home.Since
                && World.NearestHero(home.Stand, GrabRadius, hero => hero.Team != team) is { } taker)
                (home.Thief, home.Since) = (taker, World.Time);
            home.Tower.value = (byte)(home.Thief is null && World.Time >= home.Since ? 1 : 0);
        }
    }

    private void Carry(FlagBase robbed, HeroFighter thief)
    {
        if (!thief.IsAlive || World.Time - robbed.Since >= HoldSeconds)
        {
            (robbed.Thief, robbed.Since) = (null, World.Time + ReturnSeconds);
        }
        else if (Vector2.Distance(thief.Centre, Bases[thief.Team].DropArea) <= DropRadius)
        {
            (robbed.Thief, robbed.Since) = (null, World.Time + ReplaceSeconds);
            AddPoint(thief.Team);
            thief.Tally.Deeds += 3;
        }
    }

    private FlagBase BaseOf(int team)
    {
        var (stand, dropArea) = (World.Map.Places('F', team).Single(), World.Map.Places('D', team).Single());
        AddTower(TowerType.FlagDropArea, dropArea, team);
        var tower = AddTower(TowerType.Flag, stand, team);
        tower.value = 1;
        return new FlagBase(tower, stand, dropArea);
    }
}
