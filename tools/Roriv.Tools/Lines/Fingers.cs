using Roriv.Server.Battles.Simulation;

namespace Roriv.Tools.Lines;

/// <summary>A player at keyboard and mouse, who runs about, fires at whom he sees, and tries every button.</summary>
internal sealed class Fingers(Scene scene, Watch watch, Random random, Diary diary)
{
    private const float SettlingSeconds = 0.45f, Reach = 7;

    private static readonly Key[][] ways =
        [[Key.D], [Key.A], [Key.W], [Key.S], [Key.D, Key.W], [Key.D, Key.S], [Key.A, Key.W], [Key.A, Key.S]];

    private static readonly (double Weight, Key Key)[] buttons =
    [
        (8, Key.MouseLeft), (3, Key.Space), (2, Key.MouseRight), (2, Key.F),
        (1, Key.Digit1), (1, Key.Digit2), (1, Key.E), (1, Key.R),
    ];

    private Playtest Game => scene.Game;

    /// <summary>Runs one way for a moment, and then often stands still.</summary>
    public void Stride()
    {
        var keys = random.OneOf(ways);
        diary.Note($"The player runs {string.Join('+', keys)}");
        Game.Hold(keys);
        for (var bursts = random.Next(1, 5); bursts > 0 && scene.IsOnScreen; bursts--)
        {
            Game.Frames(random.Next(4, 14));
            if (random.Chance(0.6))
                Fire();
        }

        Game.Release(keys);
        if (random.Chance(0.4))
            Rest();
        if (random.Chance(0.05))
            scene.World.Heroes.ForEach(hero => hero.Charge = 1);
    }

    private void Fire()
    {
        if (scene.World.NearestEnemy(scene.Me, scene.Me.Centre, Reach) is { } enemy && scene.BodyOf(enemy) is { } target)
            Game.MoveMouse(Camera.Main.WorldToScreen(target.Node.WorldPosition));
        var key = random.Weighted(buttons, button => button.Weight).Key;
        diary.Note($"The player presses {key}");
        Game.Hold(key).Frames(random.OneOf(1, 1, 1, 20)).Release(key);
    }

    private void Rest()
    {
        Game.Wait(SettlingSeconds + scene.Line.TripSeconds);
        if (!scene.IsOnScreen)
            return;
        watch.Steps.AfterRest();
        watch.Steps.BeforeKey();
    }
}
