/*
 * Checks a Rig that shows the figure Stick: how tracks, queues and mixes set its bones, which
 * events and completions it reports, and how skins and looks are drawn. Stick is built from a
 * small SVG drawing and three one-second animations and is shared by the tests, while the
 * constructor makes a new rig and writes completed animations and reached events to heard.
 * Rig.Advance moves the rig's time directly; Seconds does so through game frames.
 */
using System.Xml.Linq;
using Roriv.Engine.Rigs;
using SkiaSharp;

namespace Roriv.Engine.Tests.Rigs;

public sealed class RigTests : EngineTest
{
    /// <summary>
    /// The drawing's origin is (50, 100) with y running down, so at rest the arm's pivot lies at
    /// (0, 50) in the world and the hand's at (20, 50). The animation "up" also holds a bone "tail"
    /// that the drawing does not have.
    /// </summary>
    private static readonly Figure Stick = new(
        new Artwork("stick", XElement.Parse("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" data-origin="50 100">
              <g id="hand" data-parent="arm" data-pivot="70 50"/>
              <g id="arm" data-pivot="50 50">
                <g id="open"><rect x="30" y="30" width="40" height="40" fill="#FF0000"/></g>
                <g id="shut" display="none"><rect x="30" y="30" width="40" height="40" fill="#00FF00"/></g>
              </g>
              <g id="target" data-pivot="50 100"/>
            </svg>
            """)),
        [
            new RigAnimation("right", 1).Hold("arm", Dial.X, 10).Event(0, "start").Event(0.5, "half"),
            new RigAnimation("up", 1).Hold("arm", Dial.Y, 10).Hold("tail", Dial.Y, 5).Look("arm", "shut"),
            new RigAnimation("aim", 1).Hold("target", Dial.Aim, 1),
        ])
    {
        Skins = [new("blue", new Dictionary<string, string> { ["#FF0000"] = "#0000FF" })],
        Aiming = new("target", Vector2.Zero, "arm", "hand", ArmShare: 0.5f),
    };

    private readonly Rig rig;
    private readonly List<string> heard = [];

    public RigTests()
    {
        rig = Stage.SceneRoot.Add(Rig.InWorld(Stick, unitsPerCell: 1));
        rig.Completed += entry => heard.Add(entry.Name);
        rig.EventReached += (_, name) => heard.Add(name);
    }

    [Fact]
    public void Tracks_add_up_mix_and_fade_out()
    {
        rig.Play("right", loop: true);
        rig.Play("up", track: 2);
        AssertArmMovedBy(10, 10);

        // An empty animation that is replaced at once must not snap the figure to rest.
        rig.Advance(0.1f);
        rig.PlayEmpty();
        rig.Play("up").MixDuration = 0.4f;
        rig.Advance(0.1f);
        // A quarter of the 0.4 s mix has passed: x is 10 × 0.75, and y is 10 × 0.25 from this
        // track plus 10 from track 2.
        AssertArmMovedBy(7.5f, 12.5f);

        rig.QueueEmpty(0, track: 2, delay: 2);
        Seconds(1.9f);
        AssertArmMovedBy(0, 20);
        Seconds(0.2f);
        AssertArmMovedBy(0, 10);
    }

    [Fact]
    public void A_queue_plays_in_turn_and_a_long_frame_loses_no_event()
    {
        rig.PlayEmpty();
        rig.Queue("up").TimeScale = 2;
        rig.Queue("right", loop: true);
        rig.Advance(0.5f);
        // At double speed "up" took the 0.5 s before this, so this step covers "right" from 0 to
        // 2.1: two full rounds and the start of a third.
        rig.Advance(2.1f);
        Assert.Equal(["up", "start", "half", "right", "start", "half", "right", "start"], heard);
    }

    [Fact]
    public void An_interrupted_animation_never_completes_and_a_finished_one_completes_once()
    {
        rig.DefaultMix = 0.5f;
        rig.Play("right").Completed += _ => heard.Add("interrupted");
        rig.Advance(0.9f);
        // From 0.9 s, "right" would reach its end within the 0.5 s mix, yet it must not complete.
        rig.Play("up");
        Seconds(3);
        Assert.Equal(["start", "half", "up"], heard);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(90)]
    [InlineData(170)]
    [InlineData(-135)]
    public void The_weapon_follows_the_aim_all_the_way_round(float degrees)
    {
        rig.Play("aim");
        rig.FindBone("target")!.Position = Maths.Direction(degrees) * 10;
        Assert.Equal(degrees, rig.FindBone("hand")!.WorldRotation, 0.01f);
    }

    [Fact]
    public void Bones_follow_their_parents_and_the_node_and_end_with_their_figure()
    {
        var hand = rig.FindBone("hand")!;
        (rig.Node.Scale, rig.FindBone("arm")!.Rotation) = (new(-2, 2), 180);
        // The arm's half turn puts the hand at (-20, 50), and the node's scale of (-2, 2) makes
        // that (40, 100).
        Assert.True(Vector2.Distance(new(40, 100), hand.WorldPosition) < 0.01f);

        rig.Play("right");
        // Setting a figure, even the same one, replaces the bones and drops the current animation.
        rig.Figure = Stick;
        Assert.False(hand.Exists);
        Assert.Null(rig.Current());
        rig.Play("dance");
        Assert.Contains("dance", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void Skins_and_looks_are_drawn_without_allocating()
    {
        using var bitmap = new SKBitmap((int)Screen.Size.X, (int)Screen.Size.Y);
        using var canvas = new SKCanvas(bitmap);
        (rig.Node.Size, rig.Node.Pivot) = (new(4), new(0.5f));
        Assert.Equal(SKColors.Red, Middle());
        rig.Skin = "blue";
        Assert.Equal(SKColors.Blue, Middle());
        rig.Play("up", loop: true);
        Assert.Equal(SKColors.Lime, Middle());

        // One more draw before measuring, so that what is allocated once for the new look is not
        // counted.
        Middle();
        var before = GC.GetAllocatedBytesForCurrentThread();
        rig.Advance(0.01f);
        Middle();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        SKColor Middle()
        {
            Renderer.Draw(canvas);
            return bitmap.GetPixel(bitmap.Width / 2, bitmap.Height / 2);
        }
    }

    private void AssertArmMovedBy(float x, float y)
    {
        var moved = rig.FindBone("arm")!.WorldPosition - new Vector2(0, 50);
        Assert.Equal((x, y), (MathF.Round(moved.X, 2), MathF.Round(moved.Y, 2)));
    }
}
