/*
 * Makes up one input per call of Next. The goal and the lean last from call to call, until Change
 * draws new ones because their time is up or the goal is reached. With a goal he walks towards it,
 * without one along the lean. Buttons, aim and magnitude are drawn afresh each time, and Odd mixes
 * in vectors that sticks would not give.
 */
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;

namespace Roriv.Tools.Battles;

/// <summary>What a person wants next. He leans on walls, fires anywhere, and now and then sends what no client would.</summary>
internal sealed class Whims(HeroFighter hero, Navigator navigator, Random random)
{
    /// <summary>The marks of a map's places, walls and bushes.</summary>
    private const string Marks = "SHBFDPGT*#o=~";

    /// <summary>
    /// These strain float arithmetic. Squared for a length, 1e-30 becomes 0 and 9e18 becomes
    /// 8.1e37, still below the float limit of about 3.4e38, while NaN makes every ordered
    /// comparison false.
    /// </summary>
    private static readonly float[] OddNumbers = [0, float.Epsilon, 1e-30f, 1e-5f, -9e18f, 9e18f, float.NaN];

    /// <summary>
    /// Null means that he has no goal and follows the lean.
    /// </summary>
    private Vector2? goal;
    private Vector2 lean;
    /// <summary>
    /// Starts at 0, so the first Next calls Change before it uses the goal or the lean.
    /// </summary>
    private float changesAt;

    private World World => hero.World;

    public InputDatagram Next()
    {
        if (World.Time >= changesAt || goal is { } reached && Vector2.Distance(reached, hero.Centre) < 0.5f)
            Change();

        var enemy = World.NearestEnemy(hero, hero.Centre, reach: 12);
        var input = new InputDatagram
        {
            velocity = random.Chance(0.03) ? Odd() : goal is { } there ? WayTo(there) : lean,
            aimDirection = random.Chance(0.2) ? Odd() : enemy is null ? lean : enemy.Centre - hero.Centre,
            magnitude = random.NextSingle(),
            holdStep = (byte)random.Next(random.OneOf(5, 256)),
            isRevive = random.Chance(0.7),
            pressedButton = random.Chance(0.5) ? PressedButton.Fire
                : random.Chance(0.2) ? PressedButton.Rage
                : random.Chance(0.1) ? (PressedButton)random.Next(18) : PressedButton.None,
        };
        // Pets come after the hero's input because they mostly copy its aim. They follow the lean
        // even while he walks to a goal.
        foreach (var pet in World.PetsOf(hero))
            input.pets.Add(new PetInput
            {
                pid = pet.Pid,
                velocity = random.Chance(0.2) ? Odd() : lean,
                aimDirection = random.Chance(0.2) ? Odd() : input.aimDirection,
                magnitude = random.NextSingle(),
                firePressed = random.Chance(0.5),
            });
        return input;
    }

    private void Change()
    {
        changesAt = World.Time + random.Between(0.3f, 6);

        // The keys give only these eight directions.
        lean = new Vector2(random.Next(-1, 2), random.Next(-1, 2)).Direction();
        // The drawn mark may be missing on this map, and then a hero's place serves instead.
        // Otherwise the odds are 40% no goal, 18% a hero and 42% a marked place. The hero may be
        // himself, which counts as reached at the next call.
        var places = World.Map.Places(random.OneOf([.. Marks]));
        goal = random.Chance(0.4) ? null
            : random.Chance(0.3) || places.Count == 0 ? random.OneOf(World.Heroes).Centre
            : random.OneOf(places);
    }

    /// <summary>
    /// The navigator is asked only for a place where a hero fits, and then in seven of ten calls.
    /// The straight line otherwise ignores walls, and its length is the distance, not 1.
    /// </summary>
    private Vector2 WayTo(Vector2 place) =>
        World.Terrain.Fits(place) && random.Chance(0.7) ? navigator.Steer(hero, place) : place - hero.Centre;

    private Vector2 Odd() => random.Chance(0.5)
        ? new Vector2(random.OneOf(OddNumbers), random.OneOf(OddNumbers))
        : new Vector2(random.Between(-1, 1), random.Between(-1, 1));
}
