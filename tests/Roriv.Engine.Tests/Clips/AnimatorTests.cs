using Roriv.Engine.Clips;

namespace Roriv.Engine.Tests.Clips;

public sealed class AnimatorTests : EngineTest
{
    private readonly Node node = new();
    private readonly List<string> events = [];
    private readonly Animator animator;

    public AnimatorTests() => animator = Stage.Add(node).Attach(new Animator(
        new Clip("Idle"),
        new Clip("Open").X(node, (0, 2), (1, 12)).At(1, Note("opened")).At(0, Note("opening")),
        new Clip("Hit").Scale(node, (0, 2), (0.1f, 3)).Then("Idle"),
        new Clip("Pulse").At(0.05f, Note("beat")).Lasting(0.1f).Looped(),
        new Clip("Relay").At(0.1f, () => animator!.Play("Open")).At(0.11f, Note("too late")))
    { Default = "Idle" });

    [Fact]
    public void A_clip_shows_its_first_key_at_once_holds_its_last_and_gives_the_rest_back()
    {
        animator.Speed = 2;
        animator.Play("Open");
        Assert.Equal(2, node.X);
        Seconds(0.25f);
        Assert.Equal(7, node.X, 0.01f);
        Seconds(1);
        Assert.Equal((12, false), (node.X, animator.IsPlaying));
        Assert.Equal(["opening", "opened"], events);
        animator.Play("Idle");
        Assert.Equal(0, node.X);
    }

    [Fact]
    public void A_long_frame_skips_no_event_but_an_event_that_plays_another_clip_ends_its_own()
    {
        animator.Play("Pulse");
        Game.Step(0.25f);
        animator.Play("Relay");
        Game.Step(0.25f);
        Frames();
        Assert.Equal(["beat", "beat", "beat", "opening"], events);
    }

    [Fact]
    public void Queues_triggers_and_flags_choose_the_clip()
    {
        animator.OnFlag("play", "Open", "Idle").Play("Pulse");
        animator.Queue("Hit");
        Seconds(0.15f);
        Assert.True(animator.IsIn("Hit"));
        Seconds(0.1f);
        Assert.Equal(("Idle", Vector2.One), (animator.Current?.Name, node.Scale));

        animator.SetFlag("play", true);
        Seconds(0.5f);
        animator.SetFlag("play", true);
        Assert.Equal(0.5f, animator.Time, 0.01f);
        animator.Play("Hit");
        Assert.True(animator.IsIn("Hit"));
        animator.Play("Misspelt");
        Assert.Contains("Misspelt", Assert.Single(TakeErrors()));
    }

    [Theory]
    [InlineData(true, "Open", 7)]
    [InlineData(false, "Idle", 0)]
    public void Being_switched_off_pauses_it_or_starts_it_anew(bool keepsState, string clip, float x)
    {
        animator.KeepsState = keepsState;
        animator.Play("Open");
        Seconds(0.5f);
        node.SetActive(false);
        Seconds(2);
        node.SetActive(true);
        Assert.Equal(clip, animator.Current?.Name);
        Assert.Equal(x, node.X, 0.01f);
    }

    [Fact]
    public void A_clip_asked_for_while_hidden_plays_when_it_is_shown()
    {
        node.SetActive(false);
        animator.Play("Open");
        node.SetActive(true);
        Seconds(1);
        Assert.Equal(["opening", "opened"], events);
    }

    private Action Note(string name) => () => events.Add(name);
}
