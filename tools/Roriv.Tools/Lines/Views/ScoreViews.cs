using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Views;

/// <summary>The scores, the clock, and the tallies that the panel of players and the result show.</summary>
internal sealed class ScoreViews(Scene scene, Witness witness)
{
    private Node Screen => scene.Battle.gameCanvas.Node;

    public void Look()
    {
        LookAtClock();
        foreach (var hero in scene.World.Heroes)
        {
            var record = scene.Battle.GetPlayerInitialData(hero.Pid);
            witness.Compare("A tally is wrong", hero,
                $"{record.killCount}/{record.deathCount}", $"{hero.Tally.Kills}/{hero.Tally.Deaths}");
        }

        foreach (var (own, name) in new[] { (true, "OwnScore"), (false, "EnemyScore") })
        {
            if (ScoreOf(own) is { } real && scene.PartOf(Screen, name) is { } plate)
                witness.Compare("A score is wrong", name, scene.TextOf(plate, "Points") ?? "", $"{real}");
        }

        if (scene.World.Rules.IsFreeForAll)
            LookAtRanks();
    }

    /// <summary>A fallen hero is already no longer in his team's row, and a stolen flag is one that is lost.</summary>
    private int? ScoreOf(bool own)
    {
        var (referee, team) = (scene.World.Referee, scene.Me.Team);
        return scene.World.Rules.Mode switch
        {
            GameMode.Hunt => own ? referee.Points[team] : null,
            GameMode.OutLast => referee.Points[own ? team : 1 - team],
            GameMode.CaptureTheFlag => scene.World.Rules.RequirePoint - referee.Points[own ? 1 - team : team],
            _ => Math.Min(referee.Points[own ? team : 1 - team], scene.Battle.Mode.maxPoint),
        };
    }

    private void LookAtClock()
    {
        var left = scene.World.Referee.ModeTime - (int)scene.World.Time;
        if (left > 0)
            witness.Compare("The clock is wrong", null, scene.TextOf(Screen, "Clock") ?? "", $"{left / 60}:{left % 60:00}");
    }

    private void LookAtRanks()
    {
        var referee = scene.World.Referee;
        foreach (var hero in scene.World.Heroes.Where(_ => referee.Points.Max() > 0))
        {
            if (scene.BodyOf(hero) is { } body && scene.PartOf(body.HUD.Node, "LeaderStar") is { } star)
                witness.Compare("A leader's star is wrong", hero, star.ActiveSelf, referee.PlaceOf(hero) == 1);
        }
    }
}
