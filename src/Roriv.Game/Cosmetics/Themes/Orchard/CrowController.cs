/*
 * Plays a whole visit from one clip, FlyIn, which moves the crow, switches its touch area and
 * tells the rig what to play. Spawn starts the clip, or only caws while a visit is running, and
 * then books its own next round. OnEnabled and OnFirstFrame each start such a chain of rounds,
 * while Caw answers taps.
 */
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Orchard;

/// <summary>A crow that flies in now and then, sits on its branch for a while and leaves again.</summary>
public sealed class CrowController : Component
{
    private const float FlightSeconds = 1.6f, StaySeconds = 9;

    private static readonly Between SpawnInterval = (16, 28);

    private readonly AudioSource _audioSource = new();

    private readonly Rig rig = Toys.Rig("crow",
        new RigAnimation("perch", 3).Keys("head", Turn, (0.2, 12), (0.4, 12), (0.55, -22), (0.65, 0)).Sway("tail", Turn, 8, 2),
        new RigAnimation("fly", 0.3).Look("wing", "spread").Sway("wing", Turn, 38).Sway("body", Y, 4).Hold("legs", Fade, 1),
        new RigAnimation("caw", 0.7).Hops("beak", Turn, -26, 2).Hops("head", Turn, 16, 2).Hops(Artwork.Root, Y, 12, 2)
            .Look("wing", "spread"));

    private Animator animator = null!;
    private Node crow = null!;

    protected override Node Build()
    {
        var touch = Toys.Touch(84, 76, Caw).At(0, 20).Named("Crow").Hidden();
        crow = Group(rig, touch).Hidden();
        // Flying in takes 1.6 seconds and the stay 9, so the crow leaves at 10.6 and is hidden at
        // 12.2. It can be tapped only from 1.6 to 10.6, while it sits.
        var leaving = FlightSeconds + StaySeconds;
        animator = new Animator(new Clip("FlyIn")
            .Active(crow, (0, true), (leaving + FlightSeconds, false))
            .Active(touch, (0, false), (FlightSeconds, true), (leaving, false))
            .Position(crow,
                (0, new Vector2(-900, 320)), (FlightSeconds, Vector2.Zero, Ease.OutSine),
                (leaving, Vector2.Zero), (leaving + FlightSeconds, new Vector2(700, 560), Ease.InSine))
            .At(0, () => rig.Play("fly", loop: true))
            .At(FlightSeconds, () => rig.Play("perch", loop: true))
            .At(leaving, () => rig.Play("fly", loop: true)))
        { KeepsState = true };
        return Group(crow).With(animator).With(_audioSource);
    }

    protected override void OnEnabled() => After(SpawnInterval.Draw(), Spawn);

    /// <summary>A second round of visits, so that it comes more often until the lobby is first left.</summary>
    protected override void OnFirstFrame() => After(Chance.Range(2, 4), Spawn);

    /// <summary>A crow that is here already only calls.</summary>
    private void Spawn()
    {
        // Rounds of one chain are at least 16 seconds apart, longer than a visit of 12.2, so a
        // crow that is still here was brought by another chain.
        if (crow.ActiveSelf)
            rig.React("caw");
        else
            animator.Play("FlyIn");
        _audioSource.Play("SFX_Toy_Crow", 0.6f);
        After(SpawnInterval.Draw(), Spawn);
    }

    private void Caw()
    {
        rig.React("caw");
        _audioSource.Play("SFX_Toy_Crow");
    }
}
