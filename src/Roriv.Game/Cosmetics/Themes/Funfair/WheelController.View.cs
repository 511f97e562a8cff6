using Roriv.Engine.Physics;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Funfair;

public sealed partial class WheelController
{
    private readonly Rig face = Toys.Rig("wheel");
    private readonly ParticleEffect confetti = Toys.Burst("star8", 22, Palette.Saffron.Light);

    private readonly Rig doll = Toys.Rig("doll",
        new RigAnimation("wave", 1.6).Sway("arm-left", Turn, 7).Sway("arm-right", Turn, -7).Sway("head", Turn, 5),
        new RigAnimation("ouch", 0.9).Look("head", "face-ouch").Shake("head", Turn, 18, 4)
            .Shake("arm-left", Turn, 40, 5).Shake("arm-right", Turn, -40, 5)
            .Shake("leg-left", Turn, 30, 5).Shake("leg-right", Turn, -30, 5));

    /// <summary>The doll's head, its trunk with the legs, and its arms.</summary>
    private readonly Collider[] failCollider =
    [
        new CircleCollider(24) { Offset = new(0, 40) },
        new BoxCollider(44, 76) { Offset = new(0, -22) },
        new BoxCollider(100, 24) { Offset = new(0, 18) },
    ];

    protected override Node Build()
    {
        var target = new PointerArea().Sized(2 * WheelRadius).Named("Wheel");
        target.Pressed += Throw;
        Array.ForEach(failCollider, part => Disc.Attach(part));
        return Group(face, Disc.Holding(doll), Toys.Glint(new(2 * WheelRadius)), confetti, target);
    }

    private void Stick(Vector2 point)
    {
        var knife = Toys.Rig("knife",
            new RigAnimation("stuck", 1).Look("knife", "stuck"),
            new RigAnimation("quiver", 0.5).Shake("knife", Turn, 14, 6));
        knife.React("quiver");
        knife.Node.Position = point.Rotated(-Disc.Rotation);
        EmbeddedKnifes.Enqueue(Disc.Add(knife.Scaled(Knife.FarScale).Turned(-Disc.Rotation).Named("StuckKnife")));
    }
}
