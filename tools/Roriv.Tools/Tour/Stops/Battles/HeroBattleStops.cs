using Roriv.Server.Battles.Designs;

namespace Roriv.Tools.Tour.Stops;

/// <summary>Heroes in battle: a shot, their conditions, a fall, and each one's ultimate at its height.</summary>
internal sealed class HeroBattleStops : IStops
{
    /// <summary>The seconds from the click to the telling moment, where that is not the usual.</summary>
    private static readonly Dictionary<int, float> Climaxes = new()
    {
        [1] = 0.4f, [3] = 0.35f, [4] = 0.8f, [5] = 0.5f, [9] = 1.7f, [10] = 0.45f, [16] = 0.5f, [17] = 1.4f, [18] = 0.6f,
    };

    public IEnumerable<Stop> Stops =>
    [
        new("battle-shot", setup => Shooting(Skirmish(setup, hero: 1))) { SettleSeconds = 0.36f },
        new("battle-conditions", Afflicted),
        new("battle-down", Downed) { SettleSeconds = 1.5f },
        .. Cast.Playable.Select(hero => new Stop($"battle-ultimate-{hero.Id:00}", setup => Unleashing(setup, hero.Id))
        {
            SettleSeconds = Climaxes.GetValueOrDefault(hero.Id, 0.2f),
        }),
    ];

    /// <summary>Both teams in the middle of the garden, the player facing his nearest opponent.</summary>
    private static Playtest Skirmish(Setup setup, int hero)
    {
        var game = Playtest.InBattle(new(Hero: hero) { Map = "killpoint-rose-walk", BotHeroes = [2, 3, 6, 4, 5] }, setup);
        Vector2[][] places = [[new(11, 10.5f), new(13, 5.5f)], [new(19, 11), new(19.5f, 8)]];
        foreach (var team in game.Match.World.Heroes.Except([game.ServerHero, game.Opponent]).GroupBy(other => other.Team))
        {
            foreach (var (other, place) in team.Zip(places[team.Key]))
                other.Motion.PlaceAt(place);
        }

        return game.Place(game.ServerHero, hero is 2 or 16 ? 14.8f : 13, 8.6f).Place(game.Opponent, 17, 9.2f).Wait(2.5f);
    }

    private static Playtest Shooting(Playtest game) => game.ShootAt(game.Opponent);

    private static Playtest Unleashing(Setup setup, int hero)
    {
        var game = Skirmish(setup, hero).ChargeUltimate();
        game.ShootAt(game.Opponent, Key.MouseRight);

        // A steered pet is walked out from behind its owner.
        return game.Wait(0.1f).ServerHero.IsSteeringPet ? game.Wait(0.5f).Hold(Key.D, 0.35f).ShootAt(game.Opponent) : game;
    }

    private static Playtest Afflicted(Setup setup)
    {
        var game = Skirmish(setup, hero: 7).ChargeUltimate();
        EffectKind[][] conditions =
        [
            [EffectKind.Shield], [EffectKind.Stun, EffectKind.Bleed], [EffectKind.Sleep, EffectKind.Poison],
            [EffectKind.Root, EffectKind.Haste], [EffectKind.Silence, EffectKind.Slow], [EffectKind.Burn],
        ];
        foreach (var (hero, kinds) in game.Match.World.Heroes.Zip(conditions))
            Array.ForEach(kinds, kind => hero.Conditions.Add(kind, seconds: 5, amount: 50, game.Opponent));
        return game;
    }

    private static Playtest Downed(Setup setup)
    {
        var game = Skirmish(setup, hero: 1);
        game.ServerHero.Wound(game.ServerHero.Health, game.Opponent);
        return game;
    }
}
