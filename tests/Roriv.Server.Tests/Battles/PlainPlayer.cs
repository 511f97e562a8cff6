using Roriv.Server.Bots;

namespace Roriv.Server.Tests.Battles;

/// <summary>A beginner among bots of his own standing. He walks at the nearest enemy, and taps fire and the ultimate.</summary>
internal sealed class PlainPlayer
{
    private const int StepsPerInput = 4, InputsPerTap = 3;

    private readonly Navigator navigator;
    private readonly List<Bot> bots;
    private int stepsDown;

    public PlainPlayer(BattleContent content, GameMode mode, int seed)
    {
        var (rules, random) = (ModeRules.Of(mode), new Random(seed));
        var heroes = BattleRig.HeroIds.OrderBy(_ => random.Next()).ToList();
        var seats = Enumerable.Range(0, rules.Players)
            .Select(i => new Seat("", i / rules.TeamSize, heroes[i]) { Key = i == 0 ? BattleRig.KeyOf(1) : null, Trophies = 20 });
        var maps = content.Maps.Where(map => map.Mode == mode).ToList();
        World = new World(content, maps[seed % maps.Count], new BattleSetup(mode, [.. seats]), random);
        navigator = new Navigator(World.Terrain);
        bots = [.. World.Heroes.Skip(1).Select(hero => new Bot(hero, navigator))];
    }

    public World World { get; }
    public HeroFighter Hero => World.Heroes[0];

    /// <summary>Since the end of the opening.</summary>
    public float Seconds => World.Time - World.Rules.OpeningSeconds;

    /// <summary>The share of that time in which he was down or dead.</summary>
    public float DownShare => stepsDown * World.StepSeconds / Seconds;

    public PlainPlayer StandUntilKilled()
    {
        while (Hero.IsAlive && !World.Referee.IsOver)
            Step();
        return this;
    }

    public PlainPlayer FightToTheEnd()
    {
        while (!World.Referee.IsOver)
        {
            if (World.Steps % StepsPerInput == 0 && !World.IsFrozen)
                Hero.Obey(Input(), samples: 1);
            Step();
        }

        return this;
    }

    private void Step()
    {
        bots.ForEach(bot => bot.Step());
        World.Step();
        stepsDown += Hero.IsAlive ? 0 : 1;
    }

    private InputDatagram Input()
    {
        var input = new InputDatagram { tick = 1 };
        if (World.NearestHero(Hero.Centre, float.PositiveInfinity, other => other.Team != Hero.Team) is not { } enemy)
            return input;

        var distance = Hero.DistanceTo(enemy);
        var weapon = Hero.IsUltimateReady ? Hero.Body.UltimateWeapon! : Hero.Gun.Weapon;
        input.velocity = distance > 2 ? navigator.Steer(Hero, enemy.Centre) : Vector2.Zero;
        (input.aimDirection, input.magnitude) = (enemy.Centre - Hero.Centre, MathF.Min(distance / MathF.Max(weapon.Range, 1), 1));
        if (World.Steps % (StepsPerInput * InputsPerTap) == 0 && distance < Hero.Gun.Weapon.Reach + 2)
            input.pressedButton = Hero.IsUltimateReady ? PressedButton.Rage : PressedButton.Fire;
        return input;
    }
}
