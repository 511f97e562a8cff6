namespace Roriv.Server.Battles.Combat;

/// <summary>A bullet. Clients get its spawn, then what happened to it, then always its deletion.</summary>
public abstract class Projectile(Volley volley, float damage, Vector2 position)
{
    public Volley Volley => volley;
    public ushort Id { get; } = ++volley.World.LastBulletId;
    public Vector2 Position { get; protected set; } = position;
    public Vector2 Velocity { get; protected set; }
    public float SecondsLeft { get; protected set; }

    /// <summary>It has done all that it will, though clients may still be showing it.</summary>
    public bool IsSpent { get; private set; }

    public bool IsDeleted { get; private set; }

    protected World World => volley.World;
    protected float Damage => damage;
    protected BulletDesign Kind { get; } = volley.World.Content.Bullets[volley.Weapon.Bullet];

    public virtual void Launch()
    {
        World.Projectiles.Add(this);
        Announce(StatusEventType.Event_Bullet_Spawn);
    }

    public abstract void Advance(float seconds);

    public void Delete()
    {
        if (!IsDeleted)
            World.Events.Add(new BulletEvent(StatusEventType.Event_Bullet_Delete) { uniqueID = Id });
        IsSpent = IsDeleted = true;
    }

    /// <summary>Tells of its spawn or of a bounce.</summary>
    protected void Announce(StatusEventType type) => World.Events.Add(new BulletSpawnEvent(type)
    {
        battleBullet = new BattleBullet
        {
            uniqueID = Id,
            bulletID = Kind.Id,
            ownerId = volley.Shooter.Pid,
            position = Position,
            velocity = Velocity,
            lifeTime = SecondsLeft,
            isTrap = this is Trap,
            bulletVisibility = this is Trap ? Trap.SeenByOwnTeam : 0,
            extraEffect = volley.IsFullyCharged,
            hasDamageBooster = volley.LooksBoosted,
        },
    });

    protected void Report(StatusEventType type, Vector2 point) =>
        World.Events.Add(new BulletPositionEvent(type) { uniqueID = Id, positionX = point.X, positionY = point.Y });

    /// <param name="shownFor">How long clients still need it, to play out a fade or a burst.</param>
    protected void End(float shownFor = 0)
    {
        IsSpent = true;
        if (shownFor > 0)
            World.After(shownFor, Delete);
        else
            Delete();
    }

    /// <summary>Hurts everyone around it, over walls too.</summary>
    protected void Burst(Vector2 direction, float shownFor = 0)
    {
        var radius = volley.BlastRadius;
        Report(StatusEventType.Event_Bullet_Explode, Position);
        Predicate<BlockType> breaks = volley.Weapon.BreaksWalls ? Terrain.IsBreakable : type => type == BlockType.OneHit;
        World.Terrain.Break(World.Terrain.Around(Position, radius), breaks);
        foreach (var victim in World.Fighters)
        {
            if (!volley.Concerns(victim) || Vector2.Distance(victim.Centre, Position) > radius + Fighter.Radius / 2)
                continue;

            var outward = Position.Towards(victim.Centre);
            volley.Strike(victim, damage, outward == Vector2.Zero ? direction : outward);
        }

        volley.Land(Position, direction);
        End(shownFor);
    }
}
