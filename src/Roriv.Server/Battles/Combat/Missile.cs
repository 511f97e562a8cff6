namespace Roriv.Server.Battles.Combat;

/// <summary>A bullet that flies straight, and may pierce or bounce. A laser is one that covers its whole way at once.</summary>
public sealed class Missile : Projectile
{
    /// <summary>A client draws a laser's line only while its bullet exists.</summary>
    private const float LaserSeconds = 0.3f;

    private readonly List<Fighter> victims = [];
    private int bouncesLeft;

    public Missile(Volley volley, float damage, Vector2 from, Vector2 direction) : base(volley, damage, from)
    {
        Velocity = direction * Kind.Speed;
        SecondsLeft = volley.Weapon.Range / Kind.Speed;
        bouncesLeft = Kind.BounceCount;
    }

    private bool IsInstant => Volley.Weapon.Delivery != Delivery.Shot;

    public override void Launch()
    {
        base.Launch();
        if (IsInstant)
            Advance(SecondsLeft);
    }

    public override void Advance(float seconds)
    {
        while (seconds > 0 && !IsSpent)
        {
            var direction = Velocity.Direction();
            var span = MathF.Min(seconds, SecondsLeft);
            var wall = Kind.CanPassWall
                ? SweepHit.None
                : World.Terrain.Grid.CollisionTime_CircleToBlock(
                    RaycastType.bullet, Position, direction, Kind.Radius, Kind.Speed, span);
            span = wall.IsHit ? wall.Time : span;
            StrikeAlong(direction, span * Kind.Speed);
            if (IsSpent)
                return;

            Position += Velocity * span;
            SecondsLeft -= span;
            seconds -= span;
            if (wall.IsHit)
            {
                Meet(wall, direction);
            }
            else if (SecondsLeft <= 0)
            {
                Report(StatusEventType.Event_Bullet_Missed, Position);
                Finish();
            }
        }
    }

    private void StrikeAlong(Vector2 direction, float length)
    {
        while (!IsSpent && NextVictim(direction, length) is ({ } victim, var distance))
        {
            victims.Add(victim);
            var point = Position + direction * distance;
            var outcome = Volley.Strike(victim, Damage, direction);

            // A client ends a laser's line at a plain hit only.
            World.Events.Add(new BulletHitPlayerEvent(IsInstant ? StatusEventType.Event_Bullet_HitPlayer : outcome)
            {
                uniqueID = Id,
                pid = victim.Pid,
                positionX = point.X,
                positionY = point.Y,
            });
            if (Volley.Weapon.Pierces)
                continue;

            Volley.Land(point, direction);
            Finish();
        }
    }

    private (Fighter? Victim, float Distance) NextVictim(Vector2 direction, float length)
    {
        Fighter? first = null;
        foreach (var fighter in World.Fighters)
        {
            var distance = Geometry.DistanceToCircle(Position, direction, fighter.Centre, Kind.Radius + Fighter.Radius);
            if (distance <= length && Volley.Concerns(fighter) && !victims.Contains(fighter))
                (first, length) = (fighter, distance);
        }

        return (first, length);
    }

    private void Meet(SweepHit wall, Vector2 direction)
    {
        if (bouncesLeft-- > 0)
        {
            Velocity = wall.Reflect(Velocity);
            Announce(StatusEventType.Event_Bullet_Bounce);
        }
        else
        {
            Report(StatusEventType.Event_Bullet_HitBlock, Position);
            Volley.Land(Position, direction);
            Finish();
        }

        var inward = (direction - wall.Reflect(direction)).Direction();
        World.Terrain.Break(World.Terrain.Under([wall.Point + inward / 2]), type => type == BlockType.OneHit);
    }

    private void Finish() => End(IsInstant ? LaserSeconds : 0);
}
