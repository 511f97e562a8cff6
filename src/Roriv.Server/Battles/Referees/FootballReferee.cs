/*
 * Moves a ball that is either carried by one hero or rolling free, and turns its arrival in a goal
 * into a point and a fresh kick-off. While nobody carries it, each unfrozen step rolls it and then
 * looks for a hero to take it; a kick, a fall, a stun or a push sends it back to rolling through
 * Release. The goal check follows in the same step, and a goal freezes play until the heroes have
 * been lined up again.
 */
namespace Roriv.Server.Battles.Referees;

/// <summary>
/// Get the ball into the enemy's goal. Whoever has it kicks instead of shooting, and loses it when stunned or pushed.
/// </summary>
public sealed class FootballReferee : Referee
{
    private const float Friction = 9, GrabRadius = 0.85f, CarrierPace = 0.8f;

    /// <summary>The ball must get away from the kicker before he can take it again.</summary>
    private const float RegrabSeconds = 0.5f;

    /// <summary>After a goal: the cheer, then the countdown to the kick-off.</summary>
    private const float CheerSeconds = 1.5f;
    private const int KickOffSeconds = 3;

    /// <summary>
    /// Indexed by the team that defends the goal, so a ball in goalCells[0] scores for team 1.
    /// </summary>
    private readonly List<Vector2>[] goalCells;
    /// <summary>
    /// Out of date while someone carries the ball; read Ball for the true place.
    /// </summary>
    private Vector2 ball;
    private Vector2 velocity;
    /// <summary>
    /// Outlives the release, since it decides both who is credited with a goal and who must wait to
    /// grab again.
    /// </summary>
    private HeroFighter? lastTouch;
    private float releasedAt;

    public FootballReferee(World world) : base(world)
    {
        // The goal cells must be filled before GoalOf reads them, and a map without any for one
        // team fails there.
        ball = world.Map.Centre;
        goalCells = [world.Map.Places('G', 0), world.Map.Places('G', 1)];
        world.AddTower(TowerType.FootballGoal, GoalOf(0), team: 0);
        world.AddTower(TowerType.FootballGoal, GoalOf(1), team: 1);
    }

    public HeroFighter? Carrier { get; private set; }
    public Vector2 Ball => Carrier?.Centre ?? ball;
    public override float CapsuleSeconds => 0;
    public override float DeadSeconds => 4;
    public override IEnumerable<Vector2> Objectives =>
        [.. base.Objectives, Ball, World.Map.Centre, .. goalCells[0], .. goalCells[1]];

    /// <summary>The middle of the goal that a team defends.</summary>
    public Vector2 GoalOf(int team) => (goalCells[team][0] + goalCells[team][^1]) / 2;

    public override bool HasBall(HeroFighter hero) => hero == Carrier;

    public override float PaceOf(HeroFighter hero) => hero == Carrier ? CarrierPace : 1;

    public override bool TakesShot(HeroFighter hero, Aiming aiming, bool isUltimate)
    {
        if (hero != Carrier)
            return false;

        var range = isUltimate ? BallFlight.PowerKickRange : BallFlight.KickRange;
        // From v² = 2 · friction · distance, so that steady friction stops the ball after the
        // range: a range of 8 would give √(2 · 9 · 8) = 12.
        Release(Ball, aiming.Direction * MathF.Sqrt(2 * Friction * range));
        return true;
    }

    public override void OnFall(HeroFighter victim)
    {
        if (victim == Carrier)
            Release(Ball, Vector2.Zero);
    }

    /// <summary>Leaves the ball to itself at this place.</summary>
    public void Release(Vector2 place, Vector2 velocity)
    {
        (Carrier, ball, this.velocity, releasedAt) = (null, place, velocity, World.Time);
        Announce();
    }

    public override void Describe(StatusFrame frame)
    {
        base.Describe(frame);
        var wait = World.SecondsUntil(World.FrozenUntil);
        // The freeze after a goal lasts 4.5 seconds, but the countdown shows only for the last 3,
        // once the cheer is over. A freeze before any point is scored shows none.
        frame.countdownStarted = Points.Sum() > 0 && !IsOver && wait is > 0 and <= KickOffSeconds;
        frame.countdownValue = frame.countdownStarted ? wait : 0;
        frame.balls.Add(new BallData
        {
            ownerPid = Carrier?.Pid ?? 0,
            xPos = Shown.X,
            yPos = Shown.Y,
            xVel = velocity.X,
            yVel = velocity.Y,
            friction = Friction,
        });
    }

    protected override void Play()
    {
        // Also keeps a ball still lying in the goal from scoring again at every step of the cheer.
        if (World.IsFrozen)
            return;

        if (Carrier is null)
            Roll();
        else if (Carrier.Conditions.IsOut || Carrier.Motion.IsDisplaced)
            Release(Ball, Vector2.Zero);

        // Goes by Ball, so a hero who walks into the goal with it scores as well as one who kicks
        // it in.
        var conceding = Array.FindIndex(goalCells, cells => cells.Exists(Holds));
        if (conceding >= 0)
            Concede(conceding);
    }

    /// <summary>Clients draw the ball half a cell to the right of what they are told, on both sides of the mirror.</summary>
    private Vector2 Shown => Ball - new Vector2(0.5f, 0);

    private bool Holds(Vector2 cell) => MathF.Abs(Ball.X - cell.X) <= 0.5f && MathF.Abs(Ball.Y - cell.Y) <= 0.5f;

    private void Roll()
    {
        var before = velocity;
        (ball, velocity) = BallFlight.SimulateMove(World.Terrain.Grid, ball, velocity, World.StepSeconds, Friction);
        // A flipped sign on either axis means a bounce; a ball that merely stops gives a product
        // of 0 and no event.
        if (before.X * velocity.X < 0 || before.Y * velocity.Y < 0)
            World.Events.Add(new BallBounceEvent { position = Shown, velocity = velocity });

        var takers = World.Heroes.FindAll(CanTake);
        if (takers.Count == 0)
            return;

        // Where two arrive in the same step, the order of their seats must not decide.
        var taker = takers[World.Random.Next(takers.Count)];
        (Carrier, lastTouch, velocity) = (taker, taker, Vector2.Zero);
        taker.CallOffShot();
        Announce();
    }

    private bool CanTake(HeroFighter hero) => hero.IsAlive && Vector2.Distance(hero.Centre, ball) < GrabRadius
        && !hero.Conditions.IsOut && !hero.Motion.IsDisplaced && (hero != lastTouch || World.Time - releasedAt >= RegrabSeconds);

    private void Concede(int conceding)
    {
        var team = 1 - conceding;
        AddPoint(team);
        // The last to touch it earns 3 only if his own team scored, so an own goal earns him
        // nothing.
        lastTouch?.Tally.Deeds += lastTouch.Team == team ? 3 : 0;
        Release(Ball, Vector2.Zero);
        World.Events.Add(new FootballGoalScoreEvent { teamScore_0 = (byte)Points[0], teamScore_1 = (byte)Points[1] });
        World.FrozenUntil = World.Time + CheerSeconds + KickOffSeconds;
        World.After(CheerSeconds, LineUp);
    }

    private void LineUp()
    {
        foreach (var fighter in World.Fighters)
        {
            if (fighter is HeroFighter hero)
                hero.Respawn(hero.Home);
            else if (fighter is PetFighter { IsAlive: true } pet)
                pet.Dismiss();
        }

        // Puts the ball on the centre spot while play is still frozen, so nobody can take it
        // before the kick-off.
        Release(World.Map.Centre, Vector2.Zero);
    }

    private void Announce() =>
        World.Events.Add(new BallChangeStatusEvent { owner = Carrier?.Pid ?? 0, position = Shown, velocity = velocity });
}
