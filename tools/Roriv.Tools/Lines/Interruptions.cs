namespace Roriv.Tools.Lines;

/// <summary>What tears a player out of a battle: a broken line, a crash, a minimised window, a computer that stalls.</summary>
internal sealed class Interruptions(Scene scene, Watch watch, Random random, Diary diary)
{
    /// <summary>Until everything is right again after his return.</summary>
    private const float GraceSeconds = 1;

    private readonly bool isRough = random.Chance(0.5);
    private float nextAt = random.Between(10, 40);

    private Playtest Game => scene.Game;

    /// <summary>The worst moment is just after a goal, as much happens until the kick-off.</summary>
    private bool IsDue => scene.World.Time >= nextAt || scene.World.IsFrozen && random.Chance(0.3);

    public void MayStrike()
    {
        if (!isRough || !scene.IsOnScreen || !IsDue)
            return;
        watch.Pause();
        random.Do((3, Cut), (2, Crash), (2, Minimise), (1, Stall));
        Game.Wait(GraceSeconds + scene.Line.TripSeconds);
        watch.Resume();
        nextAt = scene.World.Time + random.Between(10, 40);
        diary.Note("The player is back");
    }

    private void Cut()
    {
        var seconds = random.Between(1, 8);
        diary.Note($"The line breaks for {seconds:0.0} s");
        Game.Wires.IsCut = true;
        Game.Wait(seconds);
        Game.Wires.IsCut = false;
    }

    private void Crash()
    {
        diary.Note("The game crashes and starts again");
        Game.Restart(crash: true).WaitUntil(() => scene.IsOnScreen || Game.Match.IsOver, seconds: 40);
    }

    private void Minimise()
    {
        var seconds = random.OneOf(2, 6, 25);
        diary.Note($"The window is minimised for {seconds} s");
        Game.Minimise(TimeSpan.FromSeconds(seconds));
    }

    private void Stall()
    {
        var seconds = random.Between(0.5f, 4);
        diary.Note($"The computer stalls for {seconds:0.0} s");
        Game.Frames(1, seconds);
    }
}
