namespace Roriv.Server.Battles.Combat;

/// <summary>A bullet that bursts: at the end of a lob, or at once around its shooter.</summary>
public sealed class Shell : Projectile
{
    /// <summary>Even the shortest lob can be seen coming.</summary>
    private const float ShortestFlight = 0.35f;

    private const float BlastSeconds = 0.4f;

    private readonly Vector2 direction;

    public Shell(Volley volley, float damage, Vector2 from, Aiming aiming) : base(volley, damage, from)
    {
        direction = aiming.Direction;
        var edge = new Vector2(0.5f);
        var aimedAt = from + direction * volley.Weapon.Range * aiming.Reach;
        Target = Vector2.Clamp(aimedAt, edge, 2 * World.Map.Centre - edge);
        SecondsLeft = IsLob ? MathF.Max(Vector2.Distance(from, Target) / Kind.Speed, ShortestFlight) : BlastSeconds;
        Velocity = IsLob ? (Target - from) / SecondsLeft : Vector2.Zero;
    }

    public Vector2 Target { get; }

    private bool IsLob => Volley.Weapon.Delivery == Delivery.Lob;

    public override void Launch()
    {
        base.Launch();
        if (!IsLob)
            Burst(direction, BlastSeconds);
    }

    public override void Advance(float seconds)
    {
        SecondsLeft -= seconds;
        if (IsSpent || SecondsLeft > 0)
            return;

        Position = Target;
        Burst(direction);
    }
}

/// <summary>A bullet that lies hidden from enemies until one steps on it.</summary>
public sealed class Trap : Projectile
{
    public const int SeenByOwnTeam = 1;
    public const int MostForOneHero = 3;

    /// <summary>Traps laid under an enemy's feet give him a moment to leave.</summary>
    private const float ArmingSeconds = 0.6f;

    public Trap(Volley volley, float damage, Vector2 place) : base(volley, damage, place) => SecondsLeft = volley.Weapon.Lingers;

    public override void Launch()
    {
        var laid = World.Projectiles.OfType<Trap>().Where(trap => !trap.IsSpent && trap.Volley.Shooter == Volley.Shooter).ToList();
        if (laid.Count >= MostForOneHero)
            laid[0].End();
        base.Launch();
    }

    public override void Advance(float seconds)
    {
        if (IsSpent)
            return;

        SecondsLeft -= seconds;
        var isArmed = Volley.Weapon.Lingers - SecondsLeft >= ArmingSeconds;
        if (isArmed && World.NearestHero(Position, Kind.Radius + Fighter.Radius, Volley.Concerns) is not null)
        {
            Burst(Vector2.UnitY);
        }
        else if (SecondsLeft <= 0)
        {
            Report(StatusEventType.Event_Bullet_Missed, Position);
            End();
        }
    }
}
