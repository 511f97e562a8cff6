/*
 * Checks that things attached to a rig keep to its bones. The constructor puts a turret's rig
 * under a shared view node, and the tests hang a follower or a particle effect on that same view.
 * Passing frames or a call to Play brings the attachment to its bone, and its world position or
 * rotation is then compared.
 */
using Roriv.Game.Tests.Framework;
using Roriv.Game.Unused;

namespace Roriv.Game.Tests.Figures;

public sealed class AttachmentTests : EmptyGameTest
{
    private readonly Node view = new();
    private readonly Rig rig;

    public AttachmentTests() => rig = Stage.SceneRoot.Add(view).Add(new BattleHeroAsset(Cast.Turret, skinId: 0).CreateRig());

    [Fact]
    public void A_follower_is_bound_whenever_a_figure_with_its_bone_is_put_in_place()
    {
        var hat = view.Add(new BoneFollower().With(new BoneSetter { skeletonRenderer = rig, boneName = "head" }));
        game.Frames();
        // The turret's figure offers no head bone, so the follower stays unbound until a figure
        // that has one arrives.
        Assert.Null(hat.Bone);

        // The second hero replaces a figure that the follower is already bound to, so binding once
        // is not enough.
        foreach (var hero in Cast.Playable.Skip(4).Take(2))
        {
            rig.Figure = hero.Figure();
            game.Frames(2);
            Assert.Equal(rig.FindBone("head")!.WorldPosition, hat.Node.WorldPosition);
        }
    }

    [Theory]
    [InlineData(1, 40, 40)]
    [InlineData(-1, 150, 150)]
    [InlineData(1, 0, 20)]
    [InlineData(-1, 0, 160)]
    public void A_flash_leaves_the_muzzle_along_the_aim_or_else_along_the_bone(int facing, int aim, float expected)
    {
        // With an aim of 0 the angle comes from customRotation: 20 as it stands, and 180 - 20 =
        // 160 once the view is mirrored.
        var muzzles = new Muzzles { skeletonRenderer = rig, followPosition = true, followRotation = true, customRotation = 20 };
        var flash = view.Add(new ParticleEffect("battle/fx/spark") { PlaysWhenEnabled = false, Burst = 1 }.With(muzzles));
        view.Scale = new(facing, 1);
        muzzles.Play(aim);

        Assert.True(flash.IsPlaying);
        Assert.Equal(expected, flash.Node.WorldRotation, 0.01f);
        Assert.Equal(rig.FindBone("muzzle")!.WorldPosition, flash.Node.WorldPosition);
    }
}
