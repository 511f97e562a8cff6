using Roriv.Engine.Physics;

namespace Roriv.Game.Cosmetics.Themes.Stall;

/// <summary>A cleaver on a chain, which now and then swings out and slices what it meets.</summary>
public sealed class Blade : Component
{
    private const float ForceAmount = 0.45f;

    protected override Node Build()
    {
        var shape = new CircleCollider(22);
        var edge = Group().At(-26, -118).With(shape);
        shape.Entered += other => other.Node.Get<ISlicable>()?.Slice(-Vector2.UnitX * ForceAmount, edge.WorldPosition);

        var cleaver = Group(Toys.Rig("blade"), edge);
        var swing = new Clip("Swing").Rotation(cleaver,
            (0, 0), (2, 3, Ease.InOutSine), (4, -2, Ease.InOutSine), (6, 3, Ease.InOutSine), (8, 0, Ease.InOutSine),
            (9.2f, 34, Ease.OutSine), (9.5f, -24, Ease.InQuad), (10.1f, 22, Ease.OutSine), (13, 0, Ease.InOutSine)).Looped();
        return Group(cleaver).With(new Animator(swing) { Default = "Swing" });
    }
}
