/*
 * Flies a sheep from a start to a target, shrinking and slowing it to suggest distance. OnFrame
 * derives size, opacity and speed from the share of the route covered. Boosts come from a
 * repeating timer and from taps, and wear off over time. At the end the view is hidden, and after
 * a pause Reset sends the sheep out again, perhaps along the mirrored route.
 */
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Stars;

/// <summary>A sheep with a rocket, which flies off into the distance and later sets out again from either side.</summary>
public sealed class SpaceSheep(Vector2 startPos, Vector2 targetPosition) : Component
{
    private const float BaseSpeed = 34;

    private static readonly Curve ScaleCurve = new((0, 1), (1, 0.3f));
    private static readonly Curve OpacityCurve = new((0, 0), (0.02f, 1), (0.85f, 1), (0.98f, 0));
    private static readonly Between FireParticlePlayInterval = (3, 7);

    private readonly AudioSource voice = new();

    private readonly Rig rig = Toys.Rig("sheep",
        new RigAnimation("fly", 1.6).Sway("body", Y, 6).Sway("legs-back", Turn, 16, 2).Sway("legs-front", Turn, -16, 2)
            .Sway("flame", Grow, 0.2, 12),
        new RigAnimation("bleat", 0.8).Shake("head", Turn, 16, 6).Keys("body", Turn, (1, 360)));

    private Node view = null!;
    private float maxSpeed = BaseSpeed;
    private float burnsUntil;
    private float facing = 1;

    protected override Node Build() =>
        Group(view = Group(rig.Turned(18), Toys.Touch(170, 120, Bleat).Named("Sheep"))).At(startPos.X, startPos.Y).With(voice);

    protected override void OnEnabled() => After(FireParticlePlayInterval.Draw(), PlayFireParticles);

    protected override void OnFrame()
    {
        // Hidden means that a Reset is already pending; going on would schedule another in each
        // frame.
        if (!view.ActiveSelf)
            return;

        // A boost fades gradually: at 68, a frame of 0.02 s takes 2% of the excess of 34 and
        // leaves 67.32.
        maxSpeed = Maths.Lerp(maxSpeed, BaseSpeed, Clock.DeltaTime);
        var progress = Vector2.Distance(startPos, Node.Position) / Vector2.Distance(startPos, targetPosition);
        var size = ScaleCurve.At(progress);
        // Size scales the speed too, so without a boost she slows from 34 at the start towards
        // 10.2 at the far end.
        Node.Position = Maths.MoveTowards(Node.Position, targetPosition, size * maxSpeed * Clock.DeltaTime);
        (view.Scale, view.Alpha) = (new(facing * size, size), OpacityCurve.At(progress));
        rig.FindBone("flame")!.Scale = new(Clock.Time < burnsUntil ? 1 : 0.01f);
        if (progress <= 0.98f)
            return;

        // By 0.98 the opacity curve has reached 0, so hiding the view is not noticed. The node
        // itself stays active, so this component keeps running.
        view.SetActive(false);
        CallLater(Reset, Chance.Range(30, 40));
    }

    private void PlayFireParticles()
    {
        Boost();
        After(FireParticlePlayInterval.Draw(), PlayFireParticles);
    }

    /// <summary>
    /// Repeated boosts double the speed from 34 to 68, 136 and 272, where the cap of eight times
    /// the base holds it.
    /// </summary>
    private void Boost() =>
        (burnsUntil, maxSpeed) = (Clock.Time + Chance.Range(0.1f, 1.5f), Math.Min(maxSpeed * 2, BaseSpeed * 8));

    private void Bleat()
    {
        rig.React("bleat");
        voice.Play("SFX_Toy_Sheep");
        Boost();
    }

    private void Reset()
    {
        // In half of the cases the route is mirrored about X = 0: from -900 to 700 becomes from
        // 900 to -700. The change stays for later flights, and facing flips with it so that the
        // picture matches the direction.
        if (Chance.Value <= 0.5f)
            (startPos.X, targetPosition.X, facing) = (-startPos.X, -targetPosition.X, -facing);
        (Node.Position, maxSpeed) = (startPos, BaseSpeed);
        view.SetActive(true);
    }
}
