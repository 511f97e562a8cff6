namespace Roriv.Server.Bots;

// When a bot presses which button, and how well it aims.
public sealed partial class Bot
{
    /// <summary>An ultimate without a bullet of its own is used on an enemy this near.</summary>
    private const float SummonDistance = 8;

    /// <summary>Hunters start within reach of each other, and a player needs this long to find himself on the screen.</summary>
    private const float GraceSeconds = 2;

    private float triggerAt = hero.World.Rules.OpeningSeconds + GraceSeconds;

    private void UseWeapons()
    {
        if (target is null || hero.DistanceTo(target) > EngageDistance + 3 || IsOffScreenOf(target))
        {
            HealMate();
            return;
        }

        if (World.Time < triggerAt || HasBystander())
            return;

        if (World.Chance(BySkill(5, 55)) && hero.Items.FindIndex(IsWorthUsing) is >= 0 and var item)
            input.pressedButton = item == 0 ? PressedButton.ActiveA : PressedButton.ActiveB;
        else if (hero.IsUltimateReady && World.Chance(BySkill(8, 65)) && IsWorthUnleashing(hero.Body.UltimateWeapon!, target))
            Press(PressedButton.Rage, AimAt(hero, hero.Body.UltimateWeapon!, target));
        else if (CanHit(hero, hero.Gun.Weapon, target))
            Shoot(target);
        else
            HealMate();
    }

    private void Shoot(Fighter victim)
    {
        if (!hero.Gun.IsReady && (hero.Gun.IsReloading || !hero.Gun.ShowsReady))
            return;

        Press(PressedButton.Fire, AimAt(hero, hero.Gun.Weapon, victim));
        var weapon = hero.Gun.Weapon;
        input.holdStep = (byte)((weapon.Hold?.StepCount + 1) / 2 ?? 0);

        // In proportion to the weapon's whole rhythm, or a slow hand would cost quick weapons the most.
        var rhythm = weapon.Cooldown + (weapon.Magazine > 0 ? weapon.ReloadSpeed / weapon.Magazine : 0);
        triggerAt = World.Time + weapon.Cooldown * 0.8f + rhythm * Between(0, BySkill(1.6f, 0));
    }

    private void HealMate()
    {
        var weapon = hero.Gun.Weapon;
        if (!weapon.HealsAllies || World.Time < triggerAt)
            return;

        var ally = World.NearestHero(Here, weapon.Range, one => one != hero && one.Team == hero.Team && one.HealthShare < 0.8f);
        if (ally is not null && CanHit(hero, weapon, ally))
            Shoot(ally);
    }

    private void Kick(Vector2 place)
    {
        var isFar = Vector2.Distance(Here, place) > BallFlight.KickRange;
        var direction = hero.Centre.Towards(place).Turned(Between(-1, 1) * BySkill(14, 3));
        Press(isFar && hero.IsUltimateReady ? PressedButton.Rage : PressedButton.Fire, new Aiming(direction));
    }

    private void Press(PressedButton button, Aiming aiming) =>
        (input.pressedButton, input.aimDirection, input.magnitude) = (button, aiming.Direction, aiming.Reach);

    private bool IsWorthUnleashing(WeaponDesign ultimate, Fighter enemy)
    {
        var leapsIn = ultimate.Effects.Any(effect => effect.Do is EffectKind.Teleport or EffectKind.Dash);
        if (enemy is PetFighter || enemy.Conditions.Has(EffectKind.Immortal) || leapsIn && isFleeing)
            return false;

        var changesHero = ultimate.OnUse.Any(effect => effect.Do is EffectKind.Summon or EffectKind.Transform);
        return changesHero ? hero.DistanceTo(enemy) < SummonDistance : CanHit(hero, ultimate, enemy);
    }

    /// <summary>Judges an item by its first effect. Items work the way the hero is walking.</summary>
    private bool IsWorthUsing(ActiveItem item)
    {
        var effect = item.Use.Effects[0];
        var distance = hero.DistanceTo(target!);
        var heading = Vector2.Dot(hero.Motion.Heading, Here.Towards(target!.Centre));
        var isInTrouble = hero.HealthShare < 0.5f && hero.SinceHurt < 1;
        return item.IsUsable && effect.Do switch
        {
            EffectKind.Heal or EffectKind.MendPets or EffectKind.Shield or EffectKind.Immortal or EffectKind.Fortify
                or EffectKind.Charge or EffectKind.Invisible or EffectKind.Grow => isInTrouble,
            EffectKind.Dash or EffectKind.Build => isInTrouble && (effect.Do == EffectKind.Dash ? heading < -0.5f : heading > 0),
            EffectKind.Ram => distance is > 4 and < 7 && heading > 0.9f,
            EffectKind.Fire when effect.Weapon is { Delivery: Delivery.Shot } rope =>
                distance > 4 && heading > 0.97f && CanHit(hero, rope, target),
            EffectKind.Fire => CanHit(hero, effect.Weapon!, target),
            EffectKind.Sacrifice => hero.Charge < 0.7f && hero.HealthShare > 0.8f && !hero.IsTransformed,
            _ => CanHit(hero, hero.Gun.Weapon, target),
        };
    }

    private static bool CanHit(Fighter shooter, WeaponDesign weapon, Fighter victim) =>
        shooter.DistanceTo(victim) <= weapon.Reach && HasLineTo(shooter, weapon, victim);

    private static bool HasLineTo(Fighter shooter, WeaponDesign weapon, Fighter victim) =>
        weapon.AimPassThru || shooter.World.Terrain.IsClear(RaycastType.bullet, shooter.Centre, victim.Centre, weapon.Width / 2);

    /// <summary>
    /// Leads the victim by the bullet's flight, with an unsteady hand. It misjudges the moment by as much with every weapon.
    /// </summary>
    private Aiming AimAt(Fighter shooter, WeaponDesign weapon, Fighter victim)
    {
        var flight = weapon.Delivery is Delivery.Shot or Delivery.Lob
            ? shooter.DistanceTo(victim) / World.Content.Bullets[weapon.Bullet].Speed
            : 0;
        var misjudgment = Between(-1, 1) * BySkill(0.3f, 0.08f);
        var offset = victim.Centre + victim.Motion.Velocity * (flight + misjudgment) - shooter.Centre;
        var direction = offset.Direction().Turned(Between(-1, 1) * BySkill(1.9f, 0.5f) * LeewayOf(weapon));
        return new Aiming(direction, weapon.Range > 0 ? MathF.Min(offset.Length() / weapon.Range, 1) : 1);
    }

    /// <summary>
    /// By how many degrees a shot may be off and still hit from the weapon's usual distance. Scattering by so much, every weapon
    /// hits as often.
    /// </summary>
    private static float LeewayOf(WeaponDesign weapon)
    {
        var width = Fighter.Radius + MathF.Max(weapon.Width / 2, weapon.DamageRadius);
        return float.RadiansToDegrees(MathF.Atan(width / MathF.Max(weapon.Reach * 0.7f, 1)));
    }
}
