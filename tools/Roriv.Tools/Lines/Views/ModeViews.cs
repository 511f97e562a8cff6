using Roriv.Game.Battle;
using Roriv.Server.Battles.Referees;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Views;

/// <summary>What each mode is about: the ball, the flags, the fuses.</summary>
internal sealed class ModeViews(Scene scene, Witness witness)
{
    private const float FarOff = 1, Aside = 0.6f;

    /// <summary>A fuse falls in a curve, and may be knocked from one hand after the other.</summary>
    private const float FallSeconds = 2;

    private readonly Trail ballTrail = new(scene);

    private IEnumerable<(HeroFighter Hero, PlayerManager Body)> SeenHeroes =>
        from hero in scene.World.Heroes
        where hero.IsAlive && scene.BodyOf(hero) is { IsSeen: true }
        select (hero, scene.BodyOf(hero)!);

    public void Look()
    {
        if (scene.World.Referee is FootballReferee football)
            LookAtBall(football);
        else if (scene.World.Referee is FlagReferee flags)
            LookAtFlags(flags);
        else if (scene.World.Referee is FuseReferee fuses)
            LookAtFuses(fuses);
    }

    private static IEnumerable<T> Parts<T>() where T : Component => Stage.FindAll<T>().Where(part => part.Node.ActiveInTree);

    private void LookAtBall(FootballReferee football)
    {
        foreach (var hero in scene.World.Heroes)
            witness.Compare("Another has the ball", hero, scene.BodyOf(hero) is { HasBall: true }, football.Carrier == hero);

        if (Parts<BallController>().FirstOrDefault() is not { } ball)
            return;
        var real = scene.PlaceOf(football.Ball);
        var off = ballTrail.Follow(ball.Node.Position, real);
        witness.Expect("The ball is shown elsewhere", null, off < FarOff,
            details: () => $"{ball.Node.Position} is {off:0.0} from {real}");
    }

    private void LookAtFlags(FlagReferee flags)
    {
        foreach (var pole in scene.Battle.ThemeManager.towersList.OfType<FlagTowerController>())
        {
            var team = pole.towerData.metaData;
            witness.Compare("A pole's flag is wrong", team, pole.HasFlag, flags.Bases[team].Tower.value != 0);
        }

        foreach (var (hero, body) in SeenHeroes)
        {
            var sign = scene.PartOf(body.HUD.Node, "CarriedFlag");
            witness.Compare("A carried flag is wrong", hero, sign is { ActiveSelf: true, Alpha: > 0.5f }, flags.Carries(hero));
        }
    }

    private void LookAtFuses(FuseReferee fuses)
    {
        foreach (var (hero, body) in SeenHeroes.Where(seen => fuses.ScoreOf(seen.Hero) > 0))
            witness.Compare("A hero's fuses are wrong", hero, scene.TextOf(body.HUD.Node, "Fuses") ?? "", $"{fuses.ScoreOf(hero)}");

        var lying = Parts<FuseItemController>()
            .Where(fuse => fuse.fuseData.isOnGround).Select(fuse => fuse.Node.Position).ToList();
        witness.Compare("Another number of fuses lies about", null, lying.Count, fuses.OnGround.Count());
        foreach (var place in fuses.OnGround.Select(scene.PlaceOf))
            witness.Expect("A fuse lies elsewhere", place, lying.Exists(fuse => Vector2.Distance(fuse, place) < Aside), FallSeconds);
    }
}
