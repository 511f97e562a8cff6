namespace Roriv.Server.Battles.Combat;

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
        var laid = World.Projectiles.OfType<Trap>()
            .Where(trap => !trap.IsSpent && trap.Volley.Shooter == Volley.Shooter).ToList();
        if (laid.Count >= MostForOneHero)
            laid[0].End();
        base.Launch();
    }

    public override void Advance(float seconds)
    {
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
