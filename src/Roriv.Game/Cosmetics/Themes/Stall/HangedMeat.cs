using Roriv.Engine.Physics;
using Roriv.Engine.Sound;
using static Roriv.Engine.Rigs.Dial;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>Something that a blade can cut.</summary>
public interface ISlicable
{
    /// <summary>With the push that it gets, and the point of the world where the cut starts.</summary>
    void Slice(Vector2 sliceDir, Vector2 startPoint);
}

/// <summary>A piece on a hook. Cut, it swings away, falls apart for a moment and is whole again.</summary>
public sealed class HangedMeat(Rig rig, Rect flesh) : Component, ISlicable
{
    private static readonly string[] HitSfx = ["SFX_Toy_Slice", "SFX_Toy_Slice_2"];

    public event Action<HangedMeat>? OnHit;

    private readonly RigidBody rigidbody = new() { Box = flesh, Mass = 0.2f, Damping = 1.1f, HingeLimit = 40 };

    /// <summary>On the piece rather than on each cut's effect, so that muting the theme reaches it.</summary>
    private readonly AudioSource audioSource = new();

    public BoxCollider Shape { get; } = new(flesh.Width, flesh.Height) { Offset = flesh.Center };

    public static HangedMeat Tagged(int dots) => new HangedMeat(
        Toys.Rig($"meat-{dots}",
            new RigAnimation("hang", 2.6 + dots * 0.3).Sway("meat", Turn, 2).Sway("tag", Turn, 7, 2),
            new RigAnimation("cut", 0.9).Look("meat", "upper-half", 0, 0.9).Look("half", "lower-half", 0, 0.9)
                .Keys("half", Y, (0.2, -36, Ease.OutQuad), (0.6, -30), (0.9, 0, Ease.InBack))
                .Keys("half", Turn, (0.3, 12), (0.9, 0)).Shake("tag", Turn, 30, 3)),
        new(-42, -180, 84, 130)).Named($"Meat {dots}");

    public static HangedMeat Sausages() => new HangedMeat(
        Toys.Rig("sausages",
            new RigAnimation("hang", 3).Sway("link-2", Turn, 2).Sway("link-3", Turn, 3, 1, 0.15),
            new RigAnimation("cut", 1.2).Shake("link-1", Turn, 10, 3).Shake("link-2", Turn, -20, 3).Shake("link-3", Turn, 28, 3)),
        new(-16, -160, 32, 124)).Named("Sausages");

    public void Slice(Vector2 sliceDir, Vector2 startPoint)
    {
        OnHit?.Invoke(this);
        rigidbody.Push(sliceDir);
        rig.React("cut");
        audioSource.Play(Chance.Pick(HitSfx));
        var effect = Node.Add(new MeatCutEffect()).Node;
        (effect.WorldPosition, effect.WorldRotation) = (startPoint, sliceDir.Angle());
    }

    protected override Node Build() =>
        Group(rig, Toys.Glint(flesh.Size).At(0, flesh.Center.Y)).With(rigidbody).With(Shape).With(audioSource);
}

/// <summary>The flash of a cut, which runs along its x axis.</summary>
public sealed class MeatCutEffect : Component
{
    private const float Lifetime = 4;

    private readonly Image slash = new Image(Picture.Load("themes/butchers-stall/slash")).Sized(220, 60);
    private readonly ParticleEffect drops = Toys.Burst("dot", 6, Palette.Pomegranate.Light);

    protected override Node Build() => Group(drops, slash);

    protected override void OnCreated()
    {
        drops.Play();
        slash.MoveXTo(50, 0.3f);
        slash.Node.FadeTo(0, 0.2f).Delayed(0.12f);
        CallLater(Node.Destroy, Lifetime);
    }
}
