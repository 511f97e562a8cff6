namespace Roriv.Server.Battles.Referees;

/// <summary>
/// A mode's rules. By default the first team to reach the mode's score wins, and when time is up the leader does; a tie goes
/// to an overtime in which the first lead wins.
/// A new mode is a subclass, a line in <see cref="For"/> and a row in <see cref="ModeRules"/>.
/// </summary>
public abstract class Referee(World world)
{
    private readonly List<Vector2> spawns = world.Map.Places('S');

    /// <summary>By team.</summary>
    public int[] Points { get; } = new int[world.Rules.Teams];

    public bool IsOver { get; private set; }

    /// <summary>Null for a draw.</summary>
    public int? Winner { get; private set; }

    /// <summary>When regular time ends on the battle clock, which includes the opening.</summary>
    public int ModeTime => (int)MathF.Ceiling(World.Rules.OpeningSeconds) + World.Rules.PlaySeconds;

    /// <summary>How long a fallen hero can be revived; 0 where he dies at once.</summary>
    public virtual float CapsuleSeconds => 4;

    public virtual float DeadSeconds => 2;
    public virtual bool Respawns => true;
    public virtual bool HoldsBotsBack => false;

    /// <summary>A factor on every hero's health.</summary>
    public virtual float Toughness => 1;

    /// <summary>How long an ultimate takes to charge by time alone.</summary>
    public virtual float ChargeSeconds => 50;

    /// <summary>The places on which no wall may be built.</summary>
    public virtual IEnumerable<Vector2> Objectives => spawns;

    protected World World { get; } = world;
    protected bool IsOvertime => World.Time >= ModeTime;

    /// <summary>Whether reaching the mode's score ends the battle there and then.</summary>
    protected virtual bool WinsOnScore => true;

    /// <summary>The team that is ahead alone.</summary>
    protected int? Leader
    {
        get
        {
            var best = Points.Max();
            var first = Array.IndexOf(Points, best);
            return first == Array.LastIndexOf(Points, best) ? first : null;
        }
    }

    public static Referee For(World world) => world.Rules.Mode switch
    {
        GameMode.Hunt => new HuntReferee(world),
        GameMode.KillPoint => new KillPointReferee(world),
        GameMode.Fuse => new FuseReferee(world),
        GameMode.CaptureTheFlag => new FlagReferee(world),
        GameMode.Football => new FootballReferee(world),
        GameMode.OutLast => new OutLastReferee(world),
        GameMode.Try => new TryReferee(world),
        GameMode.Tutorial1 => new LessonReferee(world),
        GameMode.Tutorial2 => new DuelReferee(world),
        var mode => throw new ArgumentException($"{mode} has no referee."),
    };

    /// <summary>Once, when the heroes stand on the map.</summary>
    public virtual void Begin()
    {
    }

    public void Step()
    {
        Play();
        var isDecided = Leader is not null && (IsOvertime || WinsOnScore && Points.Max() >= World.Rules.RequirePoint);
        if (!IsOver && (isDecided || World.Time >= ModeTime + World.Rules.OvertimeSeconds))
            End(Leader);
    }

    public void End(int? winner) => (IsOver, Winner) = (true, winner);

    /// <summary>The centre of a team member's spawn point.</summary>
    public Vector2 HomeOf(int team, int teamIndex) =>
        spawns[team * World.Rules.TeamSize + teamIndex % World.Rules.TeamSize];

    public virtual Vector2 RespawnPlace(HeroFighter hero) => hero.Home;

    /// <summary>A hero's health has run out. He still stands where it happened.</summary>
    public virtual void OnFall(HeroFighter victim)
    {
    }

    /// <summary>A fallen hero is beyond reviving.</summary>
    public virtual void OnDeath(HeroFighter victim, HeroFighter killer)
    {
    }

    /// <summary>Lets the mode make something else of a shot, such as a kick. True when it did.</summary>
    public virtual bool TakesShot(HeroFighter hero, Aiming aiming, bool isUltimate) => false;

    public virtual bool HasBall(HeroFighter hero) => false;

    /// <summary>A factor on a hero's speed.</summary>
    public virtual float PaceOf(HeroFighter hero) => 1;

    /// <summary>The score byte of a hero's snapshot entry.</summary>
    public virtual byte ScoreOf(HeroFighter hero) => 0;

    /// <summary>In team modes 0 for a draw, 1 for a win and 2 for a loss.</summary>
    public virtual int PlaceOf(HeroFighter hero) => Winner is null ? 0 : Winner == hero.Team ? 1 : 2;

    /// <summary>Adds the scores and the mode's objects to a snapshot.</summary>
    public virtual void Describe(StatusFrame frame) => frame.status.points =
    [
        .. Points.Select((points, team) =>
            new TeamData { teamid = (byte)team, point = (byte)points, rank = (byte)RankOf(team) }),
    ];

    /// <summary>From 1. Only Hunt tells it.</summary>
    protected virtual int RankOf(int team) => 0;

    /// <summary>Whatever happens in the same moment as the winning point comes too late.</summary>
    protected void AddPoint(int team) => Points[team] += Points.Max() < World.Rules.RequirePoint ? 1 : 0;

    /// <summary>The mode's own part of a step.</summary>
    protected virtual void Play()
    {
    }

    /// <summary>Towers are placed by the column and row of their cell.</summary>
    protected Tower AddTower(TowerType type, Vector2 cellCentre, int team = 0) =>
        World.AddTower(type, cellCentre - new Vector2(0.5f), team);
}
