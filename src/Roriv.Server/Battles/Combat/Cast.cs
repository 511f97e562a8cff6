namespace Roriv.Server.Battles.Combat;

/// <summary>Carries out effects: by whom, on whom, where and which way. A new kind of effect is one more case here.</summary>
public readonly record struct Cast(Fighter Source, Fighter Target, Vector2 Point, Vector2 Direction, Potency Potency)
{
    private const float PushSpeed = 11, DashSpeed = 13, RopeSpeed = 14;

    /// <summary>A rope lets go at this distance, which is within the two cells at which clients roll it up.</summary>
    private const float RopeSlack = 1.1f;

    private const float TeleportSeconds = 0.25f;
    private const float TrapRing = 1.3f;

    /// <summary>A deployed gun unfolds before it fires.</summary>
    private const float UnfoldSeconds = 0.4f;

    /// <summary>A wall that a hero raises where he stands goes up this far ahead of him.</summary>
    private const float WallDistance = 1.8f;

    private World World => Source.World;
    private HeroFighter Hero => Source.Owner;

    public void Apply(Effect[] effects)
    {
        foreach (var effect in effects)
        {
            var isHealth =
                effect.Do is EffectKind.Bleed or EffectKind.Burn or EffectKind.Poison or EffectKind.Shield or EffectKind.Heal;
            var amount = effect.Amount * (isHealth ? Potency.Power : 1) ?? Potency.Amount;
            var seconds = effect.Seconds ?? Potency.Seconds;
            ChangeWorld(effect, amount, seconds);

            // A lob may land after its thrower has fallen.
            if (!Target.IsAlive)
                continue;

            if (Conditions.IsCondition(effect.Do))
                AddCondition(effect.Do, amount, seconds);
            ChangeTarget(effect, amount, seconds);
            MoveTarget(effect.Do, amount);
        }
    }

    private void AddCondition(EffectKind kind, float amount, float seconds)
    {
        Target.Conditions.Add(kind, seconds, amount, Hero);
        if (kind == EffectKind.Invisible)
            World.Events.Add(new PlayerInvisibleEvent { pid = Target.Pid, time = seconds });
        else if (kind == EffectKind.Reveal)
            World.Events.Add(new PlayerInSightEvent { pid = Target.Pid, time = seconds });
        else if (kind == EffectKind.Magazine)
            Target.Gun.Fill();
        else if (kind == EffectKind.Fortify)
            Target.Heal(amount);
    }

    private void ChangeTarget(Effect effect, float amount, float seconds)
    {
        switch (effect.Do)
        {
            case EffectKind.Heal:
                Target.Heal(amount, Hero);
                break;
            case EffectKind.MendPets:
                foreach (var pet in World.PetsOf(Hero))
                    pet.Heal(amount, Hero);
                break;
            case EffectKind.Sacrifice:
                Target.Wound(MathF.Min(Target.MaxHealth * amount / 100, Target.Health - 1), Hero);
                break;
            case EffectKind.Charge:
                Hero.Charge += amount / 100;
                break;
            case EffectKind.Mark when Hero.Marks.Add(Target, (int)amount):
                Apply(effect.Then);
                break;
            case EffectKind.Transform:
                Hero.Transform(World.Content.Companions[effect.Body], seconds);
                break;
        }
    }

    private void MoveTarget(EffectKind kind, float distance)
    {
        var motion = Target.Motion;
        var canBePushed = !Target.Conditions.Has(EffectKind.Unstoppable) && Target.Body.MoveSpeed > 0;
        switch (kind)
        {
            case EffectKind.KnockBack when canBePushed:
                motion.Force(Direction, distance, PushSpeed);
                break;
            case EffectKind.Hook when canBePushed:
                Reel(Source.Centre);
                break;
            case EffectKind.Pull:
                Reel(Point);
                break;
            case EffectKind.Dash or EffectKind.Ram:
                motion.Force(Direction, distance, DashSpeed, breaksWalls: kind == EffectKind.Ram);
                break;
            case EffectKind.Teleport:
                motion.Teleport(Point, TeleportSeconds);
                break;
        }
    }

    private void ChangeWorld(Effect effect, float amount, float seconds)
    {
        var terrain = World.Terrain;
        switch (effect.Do)
        {
            case EffectKind.Summon:
                Summon(World.Content.Companions[effect.Body]);
                break;
            case EffectKind.Fire:
                new Volley(Source, effect.Weapon!, Potency).Fire(new Aiming(Direction));
                break;
            case EffectKind.Scatter:
                for (var i = 0; i < amount; i++)
                    FireFrom(
                        terrain.NearestFree(Point + Direction.Turned(360 * i / amount) * TrapRing), Direction, effect.Weapon!);
                break;
            case EffectKind.Deploy:
                Deploy(effect.Weapon!, seconds);
                break;
            case EffectKind.Build:
                terrain.Build(Source, effect.Tile, terrain.Under(WallAcrossAim((int)amount)), seconds);
                break;
            case EffectKind.Grow:
                terrain.Build(Source, BlockType.Hidden, terrain.Around(Point, amount), seconds);
                break;
            case EffectKind.Ignite:
                terrain.Burn(terrain.Around(Point, amount));
                break;
        }
    }

    /// <summary>A hero has one pet of a kind at a time.</summary>
    private void Summon(BodyDesign body)
    {
        var (hero, place, aim, potency) = (Hero, Point + Direction, Direction, Potency);
        World.PetsOf(hero).FirstOrDefault(pet => pet.Body.Id == body.Id)?.Dismiss();
        World.After(0, () => hero.World.AddPet(hero, body, place, aim, potency));
    }

    private void Reel(Vector2 anchor)
    {
        var from = Target.Motion.Destination;
        Target.Motion.Force(from.Towards(anchor), MathF.Max(Vector2.Distance(from, anchor) - RopeSlack, 0), RopeSpeed);
    }

    private void FireFrom(Vector2 origin, Vector2 direction, WeaponDesign weapon) =>
        new Volley(Source, weapon, Potency) { Origin = origin }.Fire(new Aiming(direction));

    private void Deploy(WeaponDesign gun, float seconds)
    {
        var cast = this;
        for (var delay = UnfoldSeconds; delay < seconds; delay += gun.Cooldown)
        {
            World.After(delay, () =>
            {
                if (!cast.World.IsFrozen && cast.World.NearestEnemy(cast.Source, cast.Point, gun.Range) is { } enemy)
                    cast.FireFrom(cast.Point, cast.Point.Towards(enemy.Centre), gun);
            });
        }
    }

    private IEnumerable<Vector2> WallAcrossAim(int cellsEachSide)
    {
        var middle = Point == Source.Centre ? Point + Direction * WallDistance : Point;
        var along = MathF.Abs(Direction.X) > MathF.Abs(Direction.Y) ? Vector2.UnitY : Vector2.UnitX;
        return Enumerable.Range(-cellsEachSide, 2 * cellsEachSide + 1).Select(step => middle + along * step);
    }
}
