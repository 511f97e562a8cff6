namespace Roriv.Server.Battles.Combat;

/// <summary>Where a shot is pointed.</summary>
/// <param name="Direction">A unit vector.</param>
/// <param name="Reach">The share of its range that a lob flies.</param>
public readonly record struct Aiming(Vector2 Direction, float Reach = 1);

/// <summary>One use of a weapon: it launches the bullets, and says what each does to whomever it meets.</summary>
public sealed class Volley(Fighter shooter, WeaponDesign weapon, Potency potency)
{
    private const float CriticalFactor = 1.5f, CurseFactor = 1.25f;

    private readonly float empowerment = shooter.Conditions.Amount(EffectKind.Empower) / 100;
    private readonly List<Fighter> affected = [];

    public Fighter Shooter => shooter;
    public WeaponDesign Weapon => weapon;
    public World World => shooter.World;

    /// <summary>A hero's main weapon charges his ultimate and gains from his items.</summary>
    public bool IsMainWeapon { get; init; }

    /// <summary>Extra damage as a share, from a combo or a held shot.</summary>
    public float Boost { get; init; }

    /// <summary>A held shot that has gained all that it can.</summary>
    public bool IsFullyCharged { get; init; }

    /// <summary>Where the bullets start, if not at the shooter.</summary>
    public Vector2? Origin { get; init; }

    public bool LooksBoosted => Boost + empowerment > 0;
    public float BlastRadius => weapon.DamageRadius + (IsMainWeapon ? shooter.Conditions.Amount(EffectKind.Widen) : 0);

    public void Fire(Aiming aiming)
    {
        var count = weapon.Damages.Length;
        var spread = IsMainWeapon ? 1 - shooter.Conditions.Amount(EffectKind.Narrow) / 100 : 1;
        foreach (var (i, damage) in weapon.Damages.Index())
        {
            var degrees = count == 1 ? 0 : float.Lerp(weapon.MinAngle, weapon.MaxAngle, (float)i / (count - 1)) * spread;
            var turned = aiming with { Direction = aiming.Direction.Turned(degrees) };
            if (i == 0 || weapon.DelayBetweenShots == 0)
                Launch(turned, damage);
            else
                World.After(i * weapon.DelayBetweenShots, () => LaunchIfAble(turned, damage));
        }

        new Cast(shooter, shooter, shooter.Centre, aiming.Direction, potency).Apply(weapon.OnUse);
    }

    /// <summary>Whether a bullet of this volley stops for that fighter.</summary>
    public bool Concerns(Fighter other) =>
        other.IsAlive && (other.Team != shooter.Team || weapon.HealsAllies && other != shooter && other.Health < other.MaxHealth);

    /// <summary>Hits a fighter, and returns the event that shows how it went.</summary>
    public StatusEventType Strike(Fighter victim, float damage, Vector2 direction)
    {
        damage *= potency.Power * (1 + Boost + empowerment);
        if (victim.Team == shooter.Team)
        {
            Reward(victim.Heal(damage, shooter.Owner));
            return StatusEventType.Event_Bullet_HitPlayer;
        }

        if (Blocks(victim))
        {
            World.Events.Add(new PlayerBlockAttackEvent { pid = victim.Pid });
            return StatusEventType.Event_Bullet_Block;
        }

        var critical = IsMainWeapon && World.Chance(shooter.Owner.Loadout.Bonus(ItemPropertyType.CriticalChance));
        damage *= (critical ? CriticalFactor : 1) * (victim.Conditions.Has(EffectKind.Curse) ? CurseFactor : 1);
        damage = victim.Conditions.Absorb(damage);
        if (damage == 0 && victim.Conditions.Has(EffectKind.Shield))
            return StatusEventType.Event_Bullet_HitShield;

        if (damage > 0)
            Hurt(victim, damage, critical);
        if (victim.IsAlive && !affected.Contains(victim))
        {
            affected.Add(victim);
            new Cast(shooter, victim, victim.Centre, direction, potency).Apply(weapon.OnHit);
        }

        return StatusEventType.Event_Bullet_HitPlayer;
    }

    /// <summary>A bullet has burst or struck here.</summary>
    public void Land(Vector2 point, Vector2 direction) =>
        new Cast(shooter, shooter, point, direction, potency).Apply(weapon.OnEnd);

    private void LaunchIfAble(Aiming aiming, int damage)
    {
        if (shooter.CanAct)
            Launch(aiming, damage);
    }

    private void Launch(Aiming aiming, int damage)
    {
        var from = Origin ?? shooter.Centre;
        Projectile? projectile = weapon.Delivery switch
        {
            Delivery.Shot or Delivery.Laser or Delivery.Beam => new Missile(this, damage, from, aiming.Direction),
            Delivery.Lob or Delivery.Blast => new Shell(this, damage, from, aiming),
            Delivery.Trap => new Trap(this, damage, from),
            _ => null,
        };
        projectile?.Launch();
    }

    private bool Blocks(Fighter victim) => victim.Conditions.Has(EffectKind.Immortal)
        || victim is HeroFighter hero && World.Chance(hero.Loadout.Bonus(ItemPropertyType.DamageBlockChance));

    private void Hurt(Fighter victim, float damage, bool critical)
    {
        victim.Conditions.Remove(EffectKind.Sleep);
        var dealt = victim.Wound(damage, shooter.Owner, critical);
        Reward(dealt);
        if (!IsMainWeapon)
            return;

        var stolen = shooter.Owner.Loadout.Bonus(ItemPropertyType.Heal)
            + dealt * shooter.Conditions.Amount(EffectKind.LifeSteal) / 100;
        if (shooter.Heal(stolen, shooter.Owner) > 0)
            World.Events.Add(new PlayerLifeStealEvent { ownerPid = shooter.Pid, victimPid = victim.Pid });
    }

    private void Reward(int health)
    {
        if (IsMainWeapon)
            shooter.Owner.EarnCharge(health);
    }
}
