namespace Roriv.Game.Figures.Animations;

/// <summary>The bones and faces that all the heroes' drawings share.</summary>
internal static class Anatomy
{
    /// <summary>Between the feet: squashing it keeps them on the ground.</summary>
    public const string Root = Artwork.Root;

    /// <summary>The middle of the whole figure, for somersaults.</summary>
    public const string Centre = "centre";

    public const string Body = "body", Head = "head", Back = "back", Weapon = "weapon", Crosshair = "crosshair";
    public const string Arm = "arm-front", FarArm = "arm-back", Leg = "leg-front", FarLeg = "leg-back";
    public const string Blink = "face-blink", Fierce = "face-fierce", Happy = "face-happy", Sad = "face-sad";

    extension(RigAnimation animation)
    {
        public RigAnimation Face(string face, double from = 0, double until = 1) => animation.Look(Head, face, from, until);

        public RigAnimation Blinks(double at) => animation.Face(Blink, at, at + 0.12 / animation.Duration);

        /// <summary>A crouch, a stretch into the air, a squash on landing and a wobble after it.</summary>
        public RigAnimation Leaps(double crouch, double takeOff, double landing, double height)
        {
            var (top, settled) = ((takeOff + landing) / 2, Math.Min(1, landing + (landing - takeOff) * 0.8));
            var impact = double.Lerp(landing, settled, 0.22);
            return animation
                .Keys(Root, Dial.Y, (takeOff, 0), (top, height, Ease.OutQuad), (landing, 0, Ease.InQuad))
                .Keys(Root, Dial.Stretch, (crouch, 0), (double.Lerp(crouch, takeOff, 0.75), -0.15),
                    (double.Lerp(takeOff, top, 0.2), 0.13), (top, 0), (landing, 0.07), (impact, -0.15, Ease.OutQuad),
                    (double.Lerp(landing, settled, 0.65), 0.04), (settled, 0))
                .Keys(Leg, Dial.Turn, (takeOff, 0), (top, -24), (landing, 0))
                .Keys(FarLeg, Dial.Turn, (takeOff, 0), (top, 24), (landing, 0))
                .Shake(Back, Dial.Turn, 12, 2, takeOff, settled);
        }

        /// <summary>A whole turn, after which it counts as not turned, so that no mix unwinds it.</summary>
        public RigAnimation Spins(string bone, double from, double until, int turns = 1) =>
            animation.Keys(bone, Dial.Turn, (from, 0), (until, 360 * turns), (until, 0));
    }

    /// <summary>Both arms: 1 throws them up, below 0 they droop.</summary>
    public static RigAnimation Arms(this RigAnimation animation, params RigKey[] keys) =>
        animation.Keys(Arm, Dial.Turn, Times(keys, 40)).Keys(FarArm, Dial.Turn, Times(keys, -45));

    /// <summary>The upper body: 1 bows it, below 0 it leans back. Head and load go a little further than the body.</summary>
    public static RigAnimation Bows(this RigAnimation animation, params RigKey[] keys) => animation
        .Keys(Body, Dial.Turn, Times(keys, -10)).Keys(Head, Dial.Turn, Times(keys, -10))
        .Keys(Back, Dial.Turn, Times(keys, -5));

    private static RigKey[] Times(RigKey[] keys, double factor) =>
        [.. keys.Select(key => key with { Value = key.Value * factor })];
}
