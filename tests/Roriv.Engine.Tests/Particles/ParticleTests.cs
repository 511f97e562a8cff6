/*
 * Checks particle effects by stepping frames of a sixtieth of a second and reading back counts,
 * states and positions. The effects are placed on the stage, so they advance with the game's own
 * steps. The last test also runs tweens, an animator and colliders, and compares the bytes
 * allocated before and after.
 */
using Roriv.Engine.Clips;
using Roriv.Engine.Particles;
using Roriv.Engine.Physics;
using Roriv.Engine.Tweens;

namespace Roriv.Engine.Tests.Particles;

public sealed class ParticleTests : EngineTest
{
    private const string Dot = "battle/fx/dot";

    [Fact]
    public void An_effect_emits_its_burst_and_its_rate_and_finishes_once_with_its_last_particle()
    {
        var finished = 0;
        var effect = Stage.Add(new ParticleEffect(Dot) { Delay = 0.5f, Burst = 5, Rate = 10.5f, Lifetime = 2 });
        effect.Finished += () => finished++;
        Seconds(0.4f);
        Assert.Equal(0, effect.Count);
        Seconds(1.6f);
        // The burst gives 5 and one second at 10.5 gives 10 whole particles. The first ones live
        // until 2.5 s, so none is gone yet.
        Assert.Equal((15, false, 0), (effect.Count, effect.IsEmitting, finished));
        Seconds(2);
        Assert.Equal((false, 1), (effect.IsPlaying, finished));
    }

    [Fact]
    public void Effects_below_play_and_stop_with_it_and_hiding_clears_them()
    {
        var outer = Stage.Add(new ParticleEffect(Dot) { PlaysWhenEnabled = false });
        var inner = new ParticleEffect(Dot) { PlaysWhenEnabled = false, Rate = 60, Loops = true, MaxParticles = 20 };
        outer.Node.Add(inner);
        outer.Play();
        Seconds(0.5f);
        outer.Stop();
        // Half a second at 60 would give 30, but MaxParticles holds the count at 20.
        Assert.Equal((20, false), (inner.Count, inner.IsEmitting));
        outer.SetActive(false);
        Assert.Equal(0, inner.Count);
    }

    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 9)]
    public void Particles_stay_behind_or_follow_and_fall_down_however_the_node_is_turned(bool staysBehind, float x)
    {
        var effect = Stage.Add(new ParticleEffect(Dot) { Burst = 1, StaysBehind = staysBehind, Gravity = new(0, -8) });
        (effect.Node.X, effect.Node.Rotation) = (3, 90);
        Frames();
        effect.Node.X = 9;
        Seconds(0.5f);
        Assert.Equal(x, effect.WorldPositionOf(0).X, 0.01f);
        // The fall is 8 × 0.5² / 2 = 1 unit down in the world, although the node is turned by 90
        // degrees.
        Assert.Equal(-1, effect.WorldPositionOf(0).Y, 0.05f);
    }

    [Fact]
    public void Nothing_that_moves_allocates_in_a_frame()
    {
        var node = Stage.Add(new ParticleEffect(Dot) { Rate = 100, Loops = true, Speed = (1, 2), Gravity = new(0, -1) }).Node;
        node.MoveXTo(3, 0.2f).Then(node.FadeTo(0, 0.1f)).Looped(type: LoopType.Yoyo);
        node.Attach(new Animator(new Clip("Bob").Y(node, (0, 0), (0.2f, 1)).Looped()) { Default = "Bob" });
        node.Attach(new CircleCollider()).Entered += _ => { };
        Stage.Add(new BoxCollider());
        Seconds(3);
        // The three seconds before this let one-time allocations happen, so that they are not
        // counted.
        var before = GC.GetAllocatedBytesForCurrentThread();
        Seconds(3);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
