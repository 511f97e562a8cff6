using Roriv.Server.Battles;
using Roriv.Server.Battles.Designs;
using Roriv.Server.Battles.Simulation;
using Roriv.Server.Bots;
using Roriv.Server.Heroes;
using Roriv.Server.Matches;
using Catalogue = Roriv.Server.Catalogues.Content;

namespace Roriv.Tools.Balance;

/// <summary>A battle among bots of one standing, each with the levels that a match gives them.</summary>
/// <param name="Favourite">What the first hero has been made of, if not what is usual.</param>
internal sealed record BotBattle(MapDesign Map, int Trophies, int Seed, Upgrades? Favourite = null)
{
    public BattleRecord Play(BattleContent content, Catalogue catalogue)
    {
        var random = new Random(Seed);
        var world = new World(content, Map, new BattleSetup(Map.Mode, Draw(catalogue, random)), random);
        var navigator = new Navigator(world.Terrain);
        var bots = world.Heroes.ConvertAll(hero => new Bot(hero, navigator));
        var (tremors, prizes) = (world.Heroes.ConvertAll(hero => new Tremor(hero)), new Prizes(world.Referee));
        while (!world.Referee.IsOver)
        {
            bots.ForEach(bot => bot.Step());
            world.Step();
            prizes.Watch();
            if (world.Steps % Tremor.StepsPerSample == 0)
                tremors.ForEach(tremor => tremor.Watch());
        }

        return new BattleRecord(Map.Mode, Trophies, world.Heroes.ConvertAll(hero => (hero.Seat.HeroId, ScoreOf(hero))))
        {
            Seconds = world.Time,
            Kills = world.Heroes.Sum(hero => hero.Tally.Kills),
            Prizes = prizes.Count,
            Trembling = (double)tremors.Sum(tremor => tremor.Trembling) / tremors.Sum(tremor => tremor.Samples),
        };
    }

    private List<Seat> Draw(Catalogue catalogue, Random random)
    {
        var rules = ModeRules.Of(Map.Mode);
        var heroes = random.Shuffled(catalogue.Heroes.Keys)[..rules.Players];
        var first = SeatOf(0, Favourite?.On(heroes[0], catalogue) ?? catalogue.TrainedHero(heroes[0], Trophies));
        var levels = new BotLevels(catalogue, [(first, Trophies)], random);
        return [first, .. Enumerable.Range(1, rules.Players - 1).Select(i => SeatOf(i, levels.Train(heroes[i])))];

        Seat SeatOf(int i, OwnedHero hero) =>
            Entrant.SeatFor("", heroes[i], hero) with { Team = i / rules.TeamSize, Trophies = Trophies };
    }

    private static double ScoreOf(HeroFighter hero)
    {
        var (rules, place) = (hero.World.Rules, hero.World.Referee.PlaceOf(hero));
        return place == 0 ? 0.5 : place <= rules.Teams / 2 ? 1 : 0;
    }
}

/// <summary>What one battle adds to the tables.</summary>
/// <param name="Scores">By seat: 1 for a win, and 0.5 for a draw. In Hunt the upper half wins.</param>
internal sealed record BattleRecord(GameMode Mode, int Trophies, List<(int HeroId, double Score)> Scores)
{
    public float Seconds { get; init; }
    public int Kills { get; init; }

    /// <summary>The flags, balls or countdowns that were won.</summary>
    public int Prizes { get; init; }

    /// <summary>The share of the time in which a hero could walk.</summary>
    public double Trembling { get; init; }

    /// <summary>Of the first seat, which is on the left side in team modes.</summary>
    public double FirstScore => Scores[0].Score;
}
