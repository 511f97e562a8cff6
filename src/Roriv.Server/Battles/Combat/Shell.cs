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
        if (SecondsLeft > 0)
            return;

        Position = Target;
        Burst(direction);
    }
}
