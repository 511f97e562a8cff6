using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Lair;

/// <summary>A dragon on the arch. It greets with a roar, growls now and then, and breathes fire when it is touched.</summary>
public sealed class HellDragon(LobbyTheme theme) : Component
{
    private static readonly Between RoarInterval = (16, 30);
    private static readonly string[] RoarSfxs = ["SFX_Toy_Growl", "SFX_Toy_Growl_2"];

    private readonly AudioSource audioSource = new();

    private readonly Rig rig = Toys.Rig("dragon",
        new RigAnimation("breathe", 4.4).Sway("wing-left", Turn, 5).Sway("wing-right", Turn, -5).Sway("tail", Turn, 3, 1, 0.3)
            .Sway("neck", Turn, 1.2).Sway("head", Turn, 2, 1, 0.15).Look("head", "face-asleep", 0.9, 0.94),
        Jaws("growl", 1.2, degrees: 10),
        Jaws("roar", 1.8, degrees: 25).Look("fire", "breath", 0.15, 0.85).Sway("fire", Grow, 0.1, 12)
            .Hops("wing-left", Turn, -16, 3).Hops("wing-right", Turn, 16, 3).Shake("tail", Turn, 7, 3));

    public void RoarAndShakeCamera()
    {
        rig.React("roar");
        audioSource.Play("SFX_Toy_Roar");
        theme.Shake(8, 1);
    }

    protected override Node Build() =>
        Group(rig, Toys.Touch(190, 170, RoarAndShakeCamera).At(490, 160).Named("Dragon")).With(audioSource);

    protected override void OnEnabled() => After(RoarInterval.Draw(), PlayRoarSFX);

    protected override void OnFirstFrame() => After(2, () =>
    {
        rig.React("roar");
        audioSource.Play("SFX_Toy_Roar", 0.7f);
    });

    private static RigAnimation Jaws(string name, double seconds, double degrees) => new RigAnimation(name, seconds)
        .Look("head", "face-fierce").Keys("jaw", Turn, (0.15, degrees), (0.85, degrees)).Shake("head", Turn, degrees / 8, 9);

    private void PlayRoarSFX()
    {
        rig.React("growl");
        audioSource.Play(Chance.Pick(RoarSfxs), 0.6f);
        After(RoarInterval.Draw(), PlayRoarSFX);
    }
}
