namespace Roriv.Server.Bots;

/// <summary>
/// Plays a hero as a person would: ten times a second it looks at what that hero can see and answers with one input. How well it
/// does so follows the seat's trophies, so that beginners meet gentle opponents.
/// </summary>
/// <param name="skill">From 0 to 1, for one who stands in for a person.</param>
public sealed partial class Bot(HeroFighter hero, Navigator navigator, float? skill = null)
{
    private const int StepsPerThought = 4;

    private readonly InputDatagram input = new() { tick = 1 };

    /// <summary>From 0 for a beginner's opponent to 1.</summary>
    private readonly float skill = skill ?? (hero.World.Rules.IsPractice ? 0 : SkillAt(hero.Seat.Trophies));

    /// <summary>
    /// The step of each round in which it thinks. Enemies never think in the same one, where the later would know the other's newest
    /// move, and no side always has the better turns.
    /// </summary>
    private readonly int turn = 2 * ((hero.Team + hero.World.FirstSide) % 2) + hero.World.Random.Next(2);

    private Fighter? target;
    private int kills;

    public HeroFighter Hero => hero;

    private World World => hero.World;

    /// <summary>Until then only what others see needs the steps between.</summary>
    public int StepsToNextThought => StepsPerThought - (World.Steps + turn) % StepsPerThought;

    public void Step()
    {
        if ((World.Steps + turn) % StepsPerThought != 0 || World.IsFrozen)
            return;

        input.velocity = input.aimDirection = Vector2.Zero;
        input.pressedButton = PressedButton.None;
        input.isRevive = false;
        if (hero.IsAlive && !hero.IsSteeringPet)
            Play();
        else if (hero.State == PlayerStatusType.Capsule
            && World.NearestHero(hero.Centre, 9, mate => mate.Team == hero.Team) is null)
            input.pressedButton = Between(0, 1) < 0.1f ? PressedButton.Suicide : PressedButton.None;

        CommandPets();
        hero.Obey(input, samples: 1);
    }

    private void Play()
    {
        ChooseTarget();
        var errand = Errands.For(hero);
        input.velocity = ChooseWay(errand);
        if (errand is { Kick: { } kick })
            Kick(kick);
        else if (errand is not { HoldsFire: true })
            UseWeapons();

        if (input.pressedButton == PressedButton.None && hero.Tally.Kills > kills)
        {
            kills = hero.Tally.Kills;
            if (World.Chance(20))
                input.pressedButton = PressedButton.Emoji1 + World.Random.Next(8);
        }
    }

    /// <summary>Prefers the near, the weak, those it can hit from here, and the one it already has.</summary>
    private void ChooseTarget()
    {
        var previous = target;
        var best = float.PositiveInfinity;
        target = null;
        foreach (var other in World.Fighters)
        {
            if (other.Team == hero.Team || !other.IsAlive || !hero.Sees(other) || Spares(other))
                continue;

            var cost = hero.DistanceTo(other) + 3 * other.HealthShare + (other is PetFighter ? 3 : 0)
                + (other == previous ? 0 : 1.5f)
                + (other.Conditions.Has(EffectKind.Immortal) ? 4 : 0) - (Errands.IsCarrier(other) ? 4 : 0);
            if (cost < best && (cost += CanHit(hero, hero.Gun.Weapon, other) ? 0 : 3) < best)
                (target, best) = (other, cost);
        }

        if (target != previous)
            triggerAt = MathF.Max(triggerAt, World.Time + BySkill(0.7f, 0.1f));
        if (target is not null)
            roamTo = target.Centre;
    }

    private void CommandPets()
    {
        input.pets.Clear();
        foreach (var pet in World.PetsOf(hero))
        {
            var order = new PetInput { pid = pet.Pid };
            if (World.NearestEnemy(pet, pet.Centre, float.PositiveInfinity) is { } enemy && !Spares(enemy))
            {
                order.firePressed = CanHit(pet, pet.Gun.Weapon, enemy);
                (order.aimDirection, order.magnitude) = AimAt(pet, pet.Gun.Weapon, enemy);
                if (!order.firePressed || pet.DistanceTo(enemy) > pet.Gun.Weapon.Range * 0.6f)
                    order.velocity = navigator.Steer(pet, enemy.Centre);
            }

            input.pets.Add(order);
        }
    }

    private float BySkill(float beginner, float master) => float.Lerp(beginner, master, skill);

    private float Between(float low, float high) => float.Lerp(low, high, World.Random.NextSingle());
}
