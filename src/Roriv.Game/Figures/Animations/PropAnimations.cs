/*
 * Builds the animations of props, whose bones are mostly addressed by plain names such as "lid" or
 * "coin". Chest and Piggy each return a set to be played by name, while MachineGun returns a
 * single animation whose shots are added in a loop. Key times are fractions of the length, so
 * changing a length moves every moment in it.
 */
using static Roriv.Engine.Rigs.Dial;
using static Roriv.Game.Figures.Animations.Anatomy;

namespace Roriv.Game.Figures.Animations;

/// <summary>How chests, the piggy bank and the machine gun move. The chests' sounds are timed to these.</summary>
internal static class PropAnimations
{
    /// <summary>
    /// In "drop" the chest lands at 0.35, is flattest at 0.4, rebounds to 22 at 0.56 and settles at
    /// 0.68; shadow and lid follow these times. "claim" ends with the lid, treasure and light still
    /// out of their resting places, so the chest is left open.
    /// </summary>
    public static RigAnimation[] Chest() =>
    [
        new RigAnimation("fixed", 0.1),
        new RigAnimation("drop", 1)
            .Keys("chest", Y, (0, 150), (0.35, 0, Ease.InCubic), (0.43, 0), (0.56, 22, Ease.OutQuad), (0.68, 0, Ease.InQuad))
            .Keys("chest", Stretch, (0, 0.1), (0.34, 0.2), (0.4, -0.24, Ease.OutQuad),
                (0.52, 0.08), (0.67, 0), (0.73, -0.1), (0.86, 0.03))
            .Keys(Root, Fade, (0, 1), (0.18, 0))
            .Keys("shadow", Grow, (0, -0.6), (0.38, 0.15, Ease.InCubic), (0.56, -0.1), (0.7, 0.05))
            .Keys("lid", Y, (0.42, 0), (0.6, 12), (0.72, 0, Ease.InQuad)).Shake("lock", Turn, 18, 3, 0.36),
        new RigAnimation("idle", 1.6)
            .Shake("chest", Turn, 6, 3, 0.05, 0.42)
            .Keys("chest", Stretch, (0.05, -0.06), (0.14, 0.05), (0.34, -0.03), (0.5, 0), (0.75, 0.02))
            .Keys("lid", Turn, (0.06, 0), (0.12, 4), (0.17, 0), (0.23, 3), (0.29, 0)).Shake("lock", Turn, 14, 4, 0.08, 0.65),
        new RigAnimation("tap", 0.45)
            .Keys("chest", Stretch, (0.16, -0.2, Ease.OutQuad), (0.45, 0.12), (0.75, -0.04))
            .Keys("chest", Y, (0.2, 0), (0.48, 16, Ease.OutQuad), (0.72, 0, Ease.InQuad))
            .Keys("lid", Turn, (0.2, 0), (0.5, 7), (0.75, 0)).Shake("lock", Turn, 20, 2),
        new RigAnimation("claim", 1)
            .Keys("chest", Stretch, (0.3, -0.22), (0.4, 0.18, Ease.OutQuad), (0.58, -0.06), (0.75, 0))
            .Shake("chest", X, 5, 6, 0.05, 0.4)
            .Keys("lid", Turn, (0.33, 0), (0.55, 38, Ease.OutBack), (1, 42))
            .Keys("lid", Y, (0.33, 0), (0.55, 26, Ease.OutBack), (1, 28))
            .Keys("treasure", Y, (0.35, 0), (0.6, 36, Ease.OutBack), (1, 36))
            .Keys("light", Grow, (0.34, 0), (0.55, 4, Ease.OutCubic), (1, 4.4)).Shake("lock", Turn, 30, 2, 0.35),
    ];

    /// <summary>
    /// In "jump" the pig is highest at 0.42 and lands at 0.64, and the shadow shrinks and recovers
    /// at the same two times. The coin lags behind, peaking at 0.52.
    /// </summary>
    public static RigAnimation[] Piggy() =>
    [
        new RigAnimation("idle", 3)
            .Sway("pig", Stretch, 0.025, 2).Sway("coin", Y, 5, 2, 0.2).Sway("coin", Turn, 12).Sway("tail", Turn, 14, 4)
            .Shake("ear", Turn, 16, 2, 0.3, 0.5).Look(Body, Blink, 0.7, 0.75),
        new RigAnimation("jump", 1.1)
            .Keys("pig", Y, (0.2, 0), (0.42, 52, Ease.OutQuad), (0.64, 0, Ease.InQuad))
            .Keys("pig", Stretch, (0.16, -0.18), (0.26, 0.14), (0.45, 0), (0.63, 0.06), (0.7, -0.17, Ease.OutQuad), (0.85, 0.04))
            .Keys("pig", Turn, (0.2, 0), (0.34, 9), (0.58, -6), (0.68, 0)).Keys("shadow", Grow, (0.2, 0), (0.42, -0.3), (0.64, 0))
            .Keys("coin", Y, (0.16, -16), (0.52, 30), (0.72, -26, Ease.InQuad)).Spins("coin", 0.2, 0.7)
            .Shake("tail", Turn, 30, 4, 0.2).Shake("ear", Turn, 24, 2, 0.25).Look(Body, Happy, 0.15, 0.95),
    ];

    /// <summary>It opens in 0.4 s and fires until 4 s, as the server's gun does.</summary>
    public static RigAnimation MachineGun()
    {
        // Seconds are divided by the length because keys take fractions: open is about 0.091 and
        // close about 0.909, which leaves 0.4 s for folding up.
        const double seconds = 4.4, open = 0.4 / seconds, close = 4 / seconds;
        // Spread over 3.6 s of fire, this makes one shot every 0.18 s.
        const int shots = 20;
        var gun = new RigAnimation("animation", seconds)
            .Keys(Root, Grow, (0, -1), (open, 0, Ease.OutBack), (close, 0), (1, -1, Ease.InBack))
            .Event(0, Props.GunOpenEvent).Event(close, Props.GunCloseEvent);
        for (var i = 0; i < shots; i++)
        {
            // Without the cast the integer division would give 0 for each shot and put them all at
            // the opening. Dividing by the full count keeps the last one, i = 19, at 3.82 s, ahead
            // of the closing.
            var at = double.Lerp(open, close, (double)i / shots);
            // The recoil is over after 0.035 of the length, or 0.154 s, before the next shot at
            // 0.18 s. From 24 shots on, the kicks would overlap.
            gun.Event(at, Props.GunShotEvent).Keys(Weapon, X, (at, 0), (at + 0.008, -12), (at + 0.035, 0));
        }

        return gun;
    }
}
