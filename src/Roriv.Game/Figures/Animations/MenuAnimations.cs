/*
 * Builds the animations that HeroController plays by name, adjusted to a hero through its Manner.
 * For returns them as one array, which Character.Dress joins to the battle animations in the same
 * figure. Times in the keys are fractions of an animation's length, from 0 to 1. Slumped and
 * Cheering each add one pose to both an opening and its loop, so that the loop takes over where
 * the opening ends.
 */
using static Roriv.Engine.Rigs.Dial;
using static Roriv.Game.Figures.Animations.Anatomy;

namespace Roriv.Game.Figures.Animations;

/// <summary>How heroes behave outside battle. The events name particle sets of the <see cref="HeroController"/>.</summary>
internal static class MenuAnimations
{
    /// <summary>
    /// StayIn in HeroController plays menu_sad or menu_happy once and queues the loop of the same
    /// mood behind it. In menu_happy a Weight of 1 somersaults the whole Centre, while 1.2 is above
    /// the limit of 1.1 and spins only the weapon. Its "land" event repeats the leap's 0.68, so
    /// move both together.
    /// </summary>
    public static RigAnimation[] For(Manner manner) =>
    [
        BattleAnimations.Breathing("menu_idle", 4.2, manner).Blinks(0.18).Blinks(0.76),
        new RigAnimation("menu_fixed", 0.1),
        Fidget(manner),
        Select(manner),
        Portal(),
        PowerUp(manner),
        Slumped(new("menu_sad", 1.3), from: 0.7)
            .Keys(Root, Stretch, (0.14, 0.09, Ease.OutBack), (0.35, 0.06), (0.7, -0.05))
            .Arms((0.14, 0.6, Ease.OutBack), (0.35, 0.5), (0.7, -0.1)).Bows((0.14, -0.5), (0.35, -0.4), (0.7, 0.15)),
        Slumped(new("menu_sadLoop", 3.4), from: 0)
            .Keys(Root, Stretch, (0.25, 0.045), (0.45, -0.015), (0.6, 0))
            .Shake(Head, Turn, 4, 3, 0.55).Sway(Arm, Turn, 3).Sway(FarArm, Turn, 3, 1, 0.2),
        Cheering(new("menu_happy", 1.1), from: 0.35)
            .Leaps(0, 0.22, 0.68, 55 * manner.Bounce).Spins(manner.Somersaults ? Centre : Weapon, 0.24, 0.66).Event(0.68, "land"),
        Cheering(new("menu_happyLoop", 1.2 * manner.Weight), from: 0)
            .Hops(Root, Y, 18 * manner.Bounce, 2).Sway(Root, Stretch, 0.06, 2, 0.25)
            .Sway(Centre, Turn, 5).Sway(Head, Turn, 6, 1, 0.1)
            .Sway(Arm, Turn, 14, 2, 0.3).Sway(FarArm, Turn, -16, 2, 0.3).Sway(Back, Turn, 8, 2, 0.4)
            .Keys(Leg, Turn, (0.25, -26), (0.5, 0)).Keys(FarLeg, Turn, (0.5, 0), (0.75, 26)),
    ];

    /// <summary>Tosses the weapon, watches it fly, catches it and is pleased.</summary>
    private static RigAnimation Fidget(Manner manner)
    {
        // Holds what every hero does: the arm swings up, the head follows and the body gives at
        // 0.58. That dip comes just after the weapon is back at 0.54, about 1.3 s into the 2.4 s,
        // so the catch and the flight below must be retimed together.
        var fidget = new RigAnimation("menu_idle2", 2.4)
            .Keys(Arm, Turn, (0.14, -22), (0.22, 24, Ease.OutQuad), (0.32, 0), (0.52, 4), (0.58, -24, Ease.OutQuad), (0.72, 8))
            .Keys(Root, Stretch, (0.14, -0.07), (0.24, 0.05), (0.5, 0.02), (0.58, -0.08, Ease.OutQuad), (0.7, 0.02))
            .Bows((0.14, 0.5), (0.34, -0.8), (0.46, -0.7), (0.6, 0.4), (0.74, 0))
            .Keys(FarArm, Turn, (0.58, 0), (0.7, -34), (0.88, -30)).Shake(Head, Turn, 6, 2, 0.66).Shake(Back, Turn, 8, 3, 0.54)
            .Blinks(0.08).Face(Happy, 0.58, 0.95);
        // The weapon leaves the hand only where the arm and the weapon share the aiming, as with
        // the usual 0.6. With null or 1 the gestures are played without a flight. The keys start
        // and end at 0, which brings the weapon back to the hand.
        return manner.ArmShare is null or 1
            ? fidget
            : fidget.Keys(Weapon, Y, (0.2, 0), (0.37, 95, Ease.OutQuad), (0.54, 0, Ease.InQuad))
                .Keys(Weapon, X, (0.2, 0), (0.37, 45), (0.54, 0)).Spins(Weapon, 0.2, 0.54);
    }

    /// <summary>
    /// The leap, the change of face and "land" meet at 0.45, which is 0.63 s into the animation.
    /// </summary>
    private static RigAnimation Select(Manner manner) => new RigAnimation("menu_select", 1.4)
        .Leaps(0, 0.15, 0.45, 44 * manner.Bounce).Spins(Weapon, 0.16, 0.46)
        .Arms((0.12, -0.4), (0.28, 1), (0.48, -0.2), (0.62, 0.75, Ease.OutBack), (0.85, 0.7))
        .Bows((0.12, 0.6), (0.3, -0.5), (0.5, 0.5), (0.64, -0.4), (0.85, -0.35))
        .Face(Happy, 0.12, 0.45).Face(Fierce, 0.45, 0.92).Event(0.45, "land");

    /// <summary>Is drawn up into the light, and drops back out of it.</summary>
    private static RigAnimation Portal() => new RigAnimation("menu_portal", 1.7)
        .Keys(Root, Stretch, (0.12, -0.16), (0.3, 0.35), (0.55, 0.3), (0.7, 0.1), (0.76, -0.18, Ease.OutQuad), (0.88, 0.04))
        .Keys(Root, Y, (0.12, 0), (0.36, 80, Ease.OutQuad), (0.52, 80), (0.7, 0, Ease.InQuad))
        .Keys(Centre, Grow, (0.16, 0), (0.36, -1, Ease.InQuad), (0.5, -1), (0.66, 0, Ease.OutQuad))
        .Arms((0.12, -0.4), (0.25, 1), (0.68, 1), (0.8, -0.3)).Shake(Back, Turn, 12, 2, 0.7)
        .Face(Blink, 0.05, 0.5).Face(Happy, 0.5, 0.95).Event(0.7, "land");

    /// <summary>Gathers strength, trembling, and bursts with it.</summary>
    private static RigAnimation PowerUp(Manner manner) => new RigAnimation("menu_powerup", 1.7)
        .Leaps(0, 0.35, 0.7, 34 * manner.Bounce).Shake(Root, X, 3, 7, 0.08, 0.4)
        .Keys(Centre, Grow, (0.32, -0.04), (0.44, 0.16, Ease.OutBack), (0.62, 0.12), (0.8, 0))
        .Arms((0.28, -0.6), (0.42, 1, Ease.OutBack), (0.8, 0.8)).Bows((0.28, 1), (0.42, -0.7, Ease.OutBack), (0.7, -0.3))
        .Face(Blink, 0.04, 0.35).Face(Fierce, 0.35, 0.7).Face(Happy, 0.7, 0.96).Event(0.35, "burst").Event(0.7, "land");

    /// <summary>
    /// Two equal keys hold the pose from the given time to the end. With 0.7 the opening has its
    /// first 70% free for its own movement; with 0 the loop is in the pose from its first frame, so
    /// nothing jumps between them.
    /// </summary>
    private static RigAnimation Slumped(RigAnimation animation, double from) => animation
        .Bows((from, 0.9), (1, 0.9)).Arms((from, -0.55), (1, -0.55))
        .Keys(Body, Y, (from, -4), (1, -4)).Keys(Head, Y, (from, -4), (1, -4))
        .Keys(Root, Stretch, (from, -0.04), (1, -0.04)).Face(Sad);

    /// <summary>
    /// Works as Slumped does: menu_happy reaches the pose at 0.35, and its loop starts in it.
    /// </summary>
    private static RigAnimation Cheering(RigAnimation animation, double from) =>
        animation.Arms((from, 0.7), (1, 0.7)).Bows((from, -0.25), (1, -0.25)).Face(Happy);
}
