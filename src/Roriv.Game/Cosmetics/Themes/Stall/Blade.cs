/*
 * Swings a cleaver in a looped clip and cuts sliceable things that enter the circle on its edge.
 * The rig, the touch rectangle and the collider hang under the one node that the clip rotates, so
 * they stay together. Touch receives screen points from outside and adds a ring and a sound.
 */
using Roriv.Engine.Physics;
using Roriv.Engine.Sound;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>A cleaver on a chain, which now and then swings out and slices what it meets.</summary>
public sealed class Blade : Component
{
    private const float ForceAmount = 0.45f;

    private readonly Rig rig = Toys.Rig("blade",
        new RigAnimation("hang", 1), new RigAnimation("ring", 0.8).Shake("blade", Dial.Turn, 22, 5));

    private readonly Node steel = Group(Toys.Glint(new(70, 110))).Sized(90, 140).At(-20, -108).Named("Cleaver");
    private readonly AudioSource voice = new();

    public void Touch(Vector2 screenPoint)
    {
        if (!steel.Rect.Contains(steel.ScreenToLocal(screenPoint)))
            return;
        rig.React("ring");
        voice.Play("SFX_Toy_HitRed");
    }

    protected override Node Build()
    {
        var shape = new CircleCollider(22);
        var edge = Group().At(-26, -118).With(shape);
        // The push points from the edge to the centre of the other collider and has a fixed
        // length: an offset of (3, 4) gives (0.27, 0.36).
        shape.Entered += other => other.Node.Get<ISlicable>()?.Slice(
            (other.Node.ToWorld(other.Offset) - edge.WorldPosition).Normalized() * ForceAmount, edge.WorldPosition);

        var cleaver = Group(rig, steel, edge);
        // It sways gently for 8 s, draws back to 34 by 9.2 s and strikes through to -24 in 0.3 s.
        // Starting and ending at 0 keeps the loop free of a jump.
        var swing = new Clip("Swing").Rotation(cleaver,
            (0, 0), (2, 3, Ease.InOutSine), (4, -2, Ease.InOutSine), (6, 3, Ease.InOutSine), (8, 0, Ease.InOutSine),
            (9.2f, 34, Ease.OutSine), (9.5f, -24, Ease.InQuad), (10.1f, 22, Ease.OutSine), (13, 0, Ease.InOutSine)).Looped();
        return Group(cleaver).With(voice).With(new Animator(swing) { Default = "Swing" });
    }
}
