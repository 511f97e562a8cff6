using Roriv.Game.Battle;
using Roriv.Server.Battles.Referees;
using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines.Quality;

/// <summary>Counts the frames in which somebody or the ball moves further than he or it can.</summary>
internal sealed class Jumps(Scene scene, Figures figures, Calm calm)
{
    /// <summary>Cells by which a step may be too long and still look smooth.</summary>
    private const float Slack = 0.3f;

    private const float BallSpeed = 16;

    /// <summary>Seconds in which a change of speed reaches the player.</summary>
    private const float SpeedMemory = 1;

    private readonly Dictionary<byte, Vector2> places = [];
    private (float Speed, float Until) fastest;
    private (Vector2 Place, PlayerManager? Carrier)? lastBall;

    public void Look()
    {
        foreach (var fighter in scene.World.Fighters)
        {
            if (scene.BodyOf(fighter) is { } body)
                Look(fighter, body.Node.Position);
            else
                places.Remove(fighter.Pid);
        }

        if (scene.World.Referee is FootballReferee)
            LookAtBall();
    }

    /// <summary>After a break everybody may be anywhere.</summary>
    public void Forget()
    {
        places.Clear();
        lastBall = null;
    }

    private void Look(Fighter fighter, Vector2 place)
    {
        var isKnown = places.TryGetValue(fighter.Pid, out var before);
        places[fighter.Pid] = place;
        var speed = fighter == scene.Me ? OwnSpeed() : fighter.Speed * 1.3f;
        if (!isKnown || !calm.Has(fighter) || Vector2.Distance(before, place) <= speed * Clock.DeltaTime + Slack)
            return;

        figures.Add(fighter == scene.Me ? Hitch.Throw : Hitch.OtherJump, scene.World.Time,
            $"{scene.NameOf(fighter)} jumps from {before} to {place}, and is at {scene.PlaceOf(fighter)}");
    }

    private float OwnSpeed()
    {
        if (scene.Me.Speed >= fastest.Speed || scene.World.Time > fastest.Until)
            fastest = (scene.Me.Speed, scene.World.Time + SpeedMemory);
        return fastest.Speed;
    }

    private void LookAtBall()
    {
        figures.BallMinutes += Clock.DeltaTime / 60;
        if (Stage.FindAll<BallController>().FirstOrDefault() is not { } ball)
            return;
        var (before, now) = (lastBall, (Place: ball.Node.Position, ball.Carrier));
        lastBall = now;

        // Whoever takes it has it at his feet at once, and a goal puts it back into the middle.
        if (before is not { } last || last.Carrier != now.Carrier || now.Carrier is not null || scene.World.IsFrozen
            || Vector2.Distance(last.Place, now.Place) <= BallSpeed * Clock.DeltaTime + Slack)
            return;
        figures.Add(Hitch.BallJump, scene.World.Time, $"The ball jumps from {last.Place} to {now.Place}");
    }
}
