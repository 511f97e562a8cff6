namespace Roriv.Server.Battles.Simulation;

/// <summary>Anyone who can shoot and be shot: a hero or a pet.</summary>
public abstract class Fighter
{
    /// <summary>How close to its centre a bullet's edge must come.</summary>
    public const float Radius = 0.5f;

    /// <summary>A bush hides nobody from an enemy this close.</summary>
    private const float NoticeDistance = 2;

    /// <summary>Shooting or being hit gives a hidden fighter away for so long.</summary>
    private const float ExposedSeconds = 0.8f;

    /// <summary>Where clients end an invisibility: a fighter's circle of 1.8 cells meets an enemy's body.</summary>
    private const float UnveilDistance = 2.2f;

    private const float WoundInterval = 0.5f;

    private static readonly EffectKind[] Wounds = [EffectKind.Bleed, EffectKind.Burn, EffectKind.Poison];

    /// <summary>Counted only while he is invisible.</summary>
    private int enemiesNear = int.MaxValue;

    protected Fighter(World world, byte pid, int team, BodyDesign body, Vector2 centre)
    {
        World = world;
        Pid = pid;
        Team = team;
        Body = body;
        Conditions = new Conditions(world);
        Motion = new Motion(this, centre);
        Gun = new Gun(this, body.DefaultWeapon);
        Aim = Motion.Heading;
    }

    public World World { get; }
    public byte Pid { get; }
    public int Team { get; }
    public BodyDesign Body { get; protected set; }
    public Conditions Conditions { get; }
    public Motion Motion { get; }
    public Gun Gun { get; protected set; }
    public PlayerStatusType State { get; protected set; }
    public int Health { get; set; }

    /// <summary>The direction of the last shot.</summary>
    public Vector2 Aim { get; set; }

    /// <summary>The hero who gets the credit for what this fighter does.</summary>
    public abstract HeroFighter Owner { get; }

    public abstract int MaxHealth { get; }
    public virtual float Speed => Body.MoveSpeed * Conditions.SpeedFactor;
    public Vector2 Centre => Motion.Centre;
    public bool IsAlive => State == PlayerStatusType.Alive;
    public bool CanWalk => IsAlive && !World.IsFrozen && Conditions.CanWalk;
    public bool CanAct => IsAlive && !World.IsFrozen && Conditions.CanAct;
    public float HealthShare => (float)Health / MaxHealth;
    public float SinceHurt => World.Time - HurtAt;

    /// <summary>Running totals, from whose changes clients make their damage numbers. Healing lowers the first.</summary>
    public int DamageTotal { get; private set; }

    public int CriticalTotal { get; private set; }

    private float HurtAt { get; set; } = float.NegativeInfinity;

    public bool Sees(Fighter other)
    {
        if (Conditions.Has(EffectKind.Reveal) || MathF.Min(other.SinceHurt, other.Gun.SinceShot) < ExposedSeconds)
            return true;

        return !other.Conditions.Has(EffectKind.Invisible)
            && (World.Terrain.TypeAt(other.Centre) != BlockType.Hidden || DistanceTo(other) < NoticeDistance);
    }

    public float DistanceTo(Fighter other) => Vector2.Distance(Centre, other.Centre);

    /// <summary>Takes damage that nothing softens any more, and returns the health lost.</summary>
    public int Wound(float damage, HeroFighter attacker, bool critical = false)
    {
        var lost = Math.Min((int)MathF.Round(damage), Health);
        if (!IsAlive || lost <= 0)
            return 0;

        Health -= lost;
        DamageTotal += critical ? 0 : lost;
        CriticalTotal += critical ? lost : 0;
        HurtAt = World.Time;
        attacker.Tally.Damage += attacker.Team == Team ? 0 : lost;
        Unveil();
        if (Health == 0)
            Fall(attacker);
        return lost;
    }

    /// <param name="healer">Left out when it is nobody's merit.</param>
    public int Heal(float amount, HeroFighter? healer = null)
    {
        var gained = IsAlive ? Math.Clamp((int)MathF.Round(amount), 0, Math.Max(MaxHealth - Health, 0)) : 0;
        Health += gained;
        DamageTotal -= gained;
        healer?.Tally.Healing += gained;
        return gained;
    }

    public virtual void Step()
    {
        Motion.Step();
        Gun.Step();
        if (!Conditions.Has(EffectKind.Invisible))
            enemiesNear = int.MaxValue;
        else if (IsApproached())
            Unveil();
        if (!World.Every(WoundInterval) || Conditions.Has(EffectKind.Immortal))
            return;

        foreach (var wound in Wounds)
        {
            if (Conditions.Has(wound))
                Wound(Conditions.Absorb(Conditions.Amount(wound) * WoundInterval), Conditions.Source(wound) ?? Owner);
        }
    }

    public virtual BattlePlayer Status()
    {
        var degrees = float.RadiansToDegrees(MathF.Atan2(Aim.X, Aim.Y));
        var status = new BattlePlayer
        {
            pid = Pid,
            state = State,
            canFire = Gun.ShowsReady,
            canRage = true,
            health = (ushort)Health,
            remainingAmmo = MathF.Floor(Gun.Ammo * 5) / 5,
            aimRotation = degrees < 0 ? degrees + 360 : degrees,
            displacement = Motion.IsDisplaced || World.IsFrozen,
            damage = DamageTotal,
            criticalDamage = CriticalTotal,
        };
        Conditions.Describe(ref status);
        return status;
    }

    /// <summary>
    /// Ends his invisibility. Clients are told, as a snapshot doesn't say whether a shot or a hit came before that began.
    /// </summary>
    protected void Unveil()
    {
        if (!Conditions.Has(EffectKind.Invisible))
            return;

        Conditions.Remove(EffectKind.Invisible);
        World.Events.Add(new PlayerInvisibleEvent { pid = Pid });
    }

    /// <summary>What heroes and pets have in common when a client first hears of them.</summary>
    protected BattleInitPlayer Introduce(BodyDesign body, int maxHealth) => new()
    {
        pid = Pid,
        teamid = (byte)Team,
        initPosition = Motion.Corner,
        speed = Speed,
        damage = DamageTotal,
        criticalDamage = CriticalTotal,
        movementId = Motion.MovementId,
        battleHeroStatus = DescribeBody(body, maxHealth),
    };

    protected BattleHeroStatus DescribeBody(BodyDesign body, int maxHealth) => new()
    {
        heroId = (byte)body.Id,
        ownerId = Owner.Pid,
        maxHealth = (ushort)maxHealth,
        maxAmmo = (byte)body.DefaultWeapon.Magazine,
        movementJoyStickState = true,
        fireJoyStickState = true,
        rageJoyStickState = body.UltimateWeapon is not null,
        activeJoyStickState = true,
        defaultWeapon = body.DefaultWeapon.Describe(),
        ultimateWeapon = body.UltimateWeapon?.Describe() ?? new HeroBattleWeapon(),
    };

    /// <summary>Its health has run out.</summary>
    protected abstract void Fall(HeroFighter killer);

    /// <summary>An enemy has just come that near. One who was there when he vanished must leave and return.</summary>
    private bool IsApproached()
    {
        var before = enemiesNear;
        enemiesNear = World.Fighters.Count(other => other.Team != Team && other.IsAlive && DistanceTo(other) < UnveilDistance);
        return enemiesNear > before;
    }
}
