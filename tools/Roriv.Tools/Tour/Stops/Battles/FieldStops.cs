using Roriv.Game.Battle;
using Roriv.Server.Battles.Referees;

namespace Roriv.Tools.Tour.Stops;

/// <summary>A telling moment of each mode in both themes, and every hero's bullets.</summary>
internal sealed class FieldStops : IStops
{
    private static readonly int[] HeroIds = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 16, 17, 18];

    private static readonly (GameMode Mode, string Garden, string Bazaar, Func<Playtest, Playtest> Moment)[] Modes =
    [
        (GameMode.Hunt, "hunt-orchard", "hunt-caravanserai", Skirmish),
        (GameMode.KillPoint, "killpoint-rose-walk", "killpoint-spice-row", Skirmish),
        (GameMode.OutLast, "outlast-thicket", "outlast-old-bath", Downed),
        (GameMode.Fuse, "fuse-fountain", "fuse-lamp-market", Fuses),
        (GameMode.CaptureTheFlag, "flag-twin-ponds", "flag-rooftops", Theft),
        (GameMode.Football, "football-meadow", "football-square", Goal),
    ];

    public IEnumerable<Stop> Stops => Moments.Select(stop => stop with { SettleSeconds = 0 });

    /// <summary>The bazaar is seen from the mirrored side.</summary>
    private static IEnumerable<Stop> Moments =>
    [
        new("field-opening", setup => Playtest.JoiningBattle(new() { Map = "killpoint-rose-walk" }, setup).Wait(1.2f)),
        new("field-corner", setup => Corner(Playtest.InBattle(new() { Map = "killpoint-rose-walk" }, setup))),
        .. Modes.SelectMany(mode => new[] { mode.Garden, mode.Bazaar }.Select((map, team) =>
            new Stop($"field-{map}", setup => mode.Moment(Playtest.InBattle(new(mode.Mode) { Map = map, Team = team }, setup))))),
        .. HeroIds.Select(hero => new Stop($"bullets-{hero}", setup => Weapons(hero, setup))),
    ];

    /// <summary>The wall around the arena, a spray, and tiles as they break.</summary>
    private static Playtest Corner(Playtest game)
    {
        game.PutOnCell(game.ServerHero, 2, 17).Wait(1).MakeFire(game.ServerHero, Vector2.UnitX, PressedButton.Spray1).Wait(1);
        game.PutOnCell(game.ServerHero, 6, 15).Wait(1);
        game.Match.World.Terrain.Break(game.Match.World.Terrain.Around(new Vector2(11.5f, 16.5f), 1), _ => true);
        return game.Wait(0.22f);
    }

    private static Playtest Skirmish(Playtest game)
    {
        game.Match.BotsPlay = true;
        game.Wait(2.5f);
        var world = game.Match.World;
        game.ServerHero.Motion.PlaceAt(world.Terrain.NearestFree(world.Map.Centre));
        return game.Wait(0.5f).WaitUntil(() => BattleManager.Instance.BulletManager.Shown.Count >= 4).Frames(5);
    }

    private static Playtest Downed(Playtest game)
    {
        var mates = game.Match.World.Heroes.FindAll(hero => hero.Team == game.ServerHero.Team && hero != game.ServerHero);
        var terrain = game.Match.World.Terrain;
        mates[0].Motion.PlaceAt(terrain.NearestFree(game.ServerHero.Centre + new Vector2(0, 3)));
        mates[1].Motion.PlaceAt(terrain.NearestFree(game.Opponent.Centre + new Vector2(0, 3)));
        game.Wait(3.5f);
        mates.ForEach(mate => mate.Wound(99_999, game.Opponent));
        return game.Wait(1.2f);
    }

    private static Playtest Fuses(Playtest game)
    {
        var referee = (FuseReferee)game.Match.World.Referee;
        game.WaitUntil(() => referee.OnGround.Count() >= 3, seconds: 60);
        game.ServerHero.Motion.PlaceAt(game.Match.World.Terrain.NearestFree(referee.TowerPlace + new Vector2(-4, 0)));
        return game.Wait(1);
    }

    private static Playtest Theft(Playtest game)
    {
        game.Wait(2).ServerHero.Motion.PlaceAt(((FlagReferee)game.Match.World.Referee).Bases[game.Opponent.Team].Stand);
        return game.Wait(1.2f);
    }

    private static Playtest Goal(Playtest game)
    {
        var referee = (FootballReferee)game.Match.World.Referee;
        var mouth = referee.GoalOf(game.Opponent.Team);
        var onward = Vector2.Normalize(mouth - game.Match.World.Map.Centre);
        game.ServerHero.Motion.PlaceAt(mouth - 4 * onward + new Vector2(0, 1.5f));
        game.Wait(2);
        referee.Release(mouth - 2 * onward + new Vector2(0, 1.5f), 9 * onward);
        return game.Wait(0.55f);
    }

    /// <summary>The hero's main shot in flight, while a teammate's ultimate of the same hero lands.</summary>
    private static Playtest Weapons(int hero, Setup setup)
    {
        var game = Playtest.InBattle(new(Hero: hero) { Map = "killpoint-rose-walk", BotHeroes = [hero] }, setup);
        var mate = game.Match.World.Heroes.First(other => other.Team == game.ServerHero.Team && other != game.ServerHero);
        game.PutOnCell(game.ServerHero, 12, 8).PutOnCell(mate, 12, 12).PutOnCell(game.Opponent, 18, 12).Wait(2);
        var seconds = hero switch { 2 or 16 or 7 or 8 => 0.05f, 3 => 0.3f, 1 or 18 or 5 => 0.7f, 4 or 10 => 0.55f, _ => 1.2f };
        game.MakeFire(mate, new(0.8f, 0), PressedButton.Rage).Wait(seconds);
        return game.MakeFire(game.ServerHero, Vector2.UnitX).Wait(hero == 9 ? 0.12f : 0.27f);
    }
}
