using static Roriv.Engine.Rigs.Dial;
using static Roriv.Game.Figures.Animations.Anatomy;

namespace Roriv.Game.Figures.Animations;

/// <summary>
/// How heroes move in battle. Shots, reloads and items are small offsets that play on top of standing or walking.
/// </summary>
internal static class BattleAnimations
{
    public static RigAnimation[] For(Manner manner) =>
    [
        Breathing("idle", 3.2, manner),
        Walk(manner),
        new RigAnimation("aim", 0.1).Hold(Crosshair, Aim, 1).Face(Fierce),
        Strike(new("fire", 0.34), manner.Attack, force: 1).Event(0.1, "fire_muzzle"),
        Strike(new("rage", 0.6), manner.Attack, force: 1.6).Event(0.1, "rage_muzzle")
            .Keys(Root, Grow, (0.14, 0.14, Ease.OutBack), (0.5, 0.08))
            .Keys(Root, Y, (0.2, 16, Ease.OutQuad), (0.45, 0, Ease.InQuad))
            .Shake(Head, Turn, 5, 4),
        new RigAnimation("Reload", 0.7)
            .Keys(Arm, Turn, (0.15, -22), (0.4, 22), (0.62, 14), (0.8, -8))
            .Keys(Weapon, Turn, (0.15, -10), (0.4, 32), (0.62, 26), (0.8, -6))
            .Shake(Weapon, Y, 5, 2, 0.4, 0.8)
            .Bows((0.3, 0.5), (0.6, 0.4), (0.82, -0.15))
            .Blinks(0.2),
        new RigAnimation("active01", 0.65).Leaps(0, 0.2, 0.62, 26)
            .Arms((0.15, -0.3), (0.38, 1), (0.6, 0.8)).Face(Happy, 0.15, 0.9),
        new RigAnimation("active02", 0.65)
            .Keys(Root, Stretch, (0.25, -0.16), (0.42, 0.12, Ease.OutQuad), (0.7, -0.04))
            .Keys(Root, Grow, (0.25, -0.04), (0.45, 0.1, Ease.OutBack))
            .Bows((0.25, 0.8), (0.45, -0.7)).Arms((0.25, -0.5), (0.45, 0.8, Ease.OutBack)).Face(Blink, 0, 0.3).Face(Fierce, 0.3),
        new RigAnimation("empowered", 0.5).Hold(Root, Grow, 0.1).Sway(Root, Grow, 0.025).Sway(Back, Turn, 6, 2).Face(Fierce),
        Fallen(new("death", 0.75), from: 0.55)
            .Keys(Centre, Y, (0.22, 46, Ease.OutQuad), (0.55, 0, Ease.InQuad), (0.7, 10, Ease.OutQuad), (0.85, 0, Ease.InQuad))
            .Keys(Root, Stretch, (0.08, 0.15), (0.5, 0), (0.6, -0.14), (0.75, 0.03))
            .Arms((0.2, 1), (0.55, 0.5)).Shake(Head, Turn, 9, 2, 0.55),
        Fallen(new("death_idle", 2.4), from: 0).Sway(Body, Stretch, 0.02).Sway(FarLeg, Turn, 3),
    ];

    /// <summary>Two breaths and a blink. Head and arms trail behind the body, which is what makes it look soft.</summary>
    public static RigAnimation Breathing(string name, double seconds, Manner manner) =>
        new RigAnimation(name, seconds * Math.Sqrt(manner.Weight))
            .Hold(Root, Y, manner.Hover).Sway(Root, Y, manner.Hover / 2, 2)
            .Sway(Root, Stretch, 0.016 * manner.Bounce, 2)
            .Sway(Body, Y, 1.3 * manner.Bounce, 2).Sway(Body, Turn, 1.2)
            .Sway(Head, Y, 1.2, 2, 0.12).Sway(Head, Turn, 2, 1, 0.15)
            .Sway(Arm, Turn, 3.5, 2, 0.15).Sway(Weapon, Turn, -2.5, 2, 0.25).Sway(FarArm, Turn, -5, 2, 0.2)
            .Sway(Back, Turn, 3.5, 2, 0.3)
            .Blinks(0.7);

    private static RigAnimation Walk(Manner manner) => new RigAnimation("moveForward", 0.5 * manner.Weight)
        .Hold(Root, Y, manner.Hover).Hops(Root, Y, 9 * manner.Bounce, 2)
        .Sway(Root, Stretch, 0.04 * manner.Bounce, 2, 0.2)
        .Hold(Centre, Turn, -4).Sway(Centre, Turn, 2.5 * manner.Weight)
        .Sway(Leg, Turn, manner.Stride, 1, 0.25).Sway(Leg, X, 6, 1, 0.25).Keys(Leg, Y, (0.25, 7), (0.5, 0))
        .Sway(FarLeg, Turn, -manner.Stride, 1, 0.25).Sway(FarLeg, X, -6, 1, 0.25).Keys(FarLeg, Y, (0.5, 0), (0.75, 7))
        .Sway(Head, Turn, 2.5, 2, 0.35).Sway(Head, Y, 1.5, 2, 0.4)
        .Hold(Arm, Turn, 4).Sway(Arm, Turn, -6, 1, 0.3).Sway(FarArm, Turn, 22, 1, 0.3).Sway(Back, Turn, 7, 2, 0.45)
        .Event(0, "dust1").Event(0.5, "dust2");

    /// <summary>The bullet is already flying when this starts, so the wind-up takes only a frame or two.</summary>
    private static RigAnimation Strike(RigAnimation shot, Attack attack, double force)
    {
        shot.Face(Fierce).Keys(Root, Stretch, (0.12, -0.07 * force, Ease.OutQuad), (0.45, 0.035 * force))
            .Keys(FarArm, Turn, (0.25, -18 * force, Ease.OutQuad));
        return attack switch
        {
            Attack.Shoot => shot
                .Keys(Arm, X, (0.06, 3), (0.2, -7 * force, Ease.OutQuad), (0.65, 1.5))
                .Keys(Weapon, Turn, (0.1, 0), (0.26, 13 * force, Ease.OutQuad), (0.7, -3))
                .Keys(Weapon, Stretch, (0.06, -0.1), (0.2, 0.14, Ease.OutQuad), (0.5, 0))
                .Keys(Root, X, (0.2, -4 * force, Ease.OutQuad))
                .Bows((0.06, 0.1), (0.24, -0.45 * force, Ease.OutQuad), (0.65, 0.12)),
            Attack.Throw => shot
                .Keys(Arm, Turn, (0.1, 40, Ease.OutQuad), (0.3, -26, Ease.OutCubic), (0.75, 5))
                .Keys(Weapon, Grow, (0.12, 0), (0.22, -1), (0.55, -1), (1, 0, Ease.OutBack))
                .Bows((0.1, -0.5), (0.32, 0.6 * force, Ease.OutCubic), (0.75, -0.1)),
            _ => shot
                .Keys(Arm, Turn, (0.1, 40, Ease.OutQuad), (0.32, -32, Ease.OutCubic), (0.78, 6))
                .Keys(Weapon, Turn, (0.12, 28, Ease.OutQuad), (0.36, -30, Ease.OutCubic), (0.8, 6))
                .Keys(Root, X, (0.32, 8 * force, Ease.OutCubic))
                .Bows((0.1, -0.5), (0.34, 0.6 * force, Ease.OutCubic), (0.78, -0.1)),
        };
    }

    /// <summary>On its back, feet up, from the given time to the end.</summary>
    private static RigAnimation Fallen(RigAnimation animation, double from)
    {
        RigKey[] To(double value) => [(from, value, Ease.InQuad), (1, value)];

        return animation.Keys(Centre, Turn, To(84)).Keys(Centre, Y, To(-46)).Keys(Leg, Turn, To(14)).Keys(FarLeg, Turn, To(34))
            .Keys(Arm, Turn, To(-40)).Keys(FarArm, Turn, To(20)).Keys(Head, Turn, To(-10)).Face(Sad);
    }
}
