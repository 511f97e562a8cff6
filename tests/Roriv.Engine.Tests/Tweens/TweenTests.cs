using Roriv.Engine.Tweens;

namespace Roriv.Engine.Tests.Tweens;

public sealed class TweenTests : EngineTest
{
    private readonly Node node = new();
    private readonly List<string> calls = [];

    public TweenTests() => Stage.Add(node);

    [Fact]
    public void Every_ease_runs_from_zero_to_one_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            var values = Enumerable.Range(0, 2001).Select(step => ease.At(step / 2000f)).ToList();
            Assert.Equal((0, 1), (values[0], values[^1]));
            Assert.True(values.Zip(values.Skip(1), (a, b) => Math.Abs(b - a)).Max() < 0.04f, $"{ease} jumps.");
        }

        Assert.Equal([0.25f, 0.75f, 0.5f], [Ease.InQuad.At(0.5f), Ease.OutQuad.At(0.5f), Ease.InOutQuad.At(0.5f)]);
        Assert.True(Ease.OutBack.At(0.7f) > 1);
    }

    [Fact]
    public void A_delayed_motion_starts_from_where_the_value_then_is_and_ends_on_time()
    {
        node.RotateTo(720, 1).Eased(Ease.Linear).Delayed(0.5f).OnComplete(Note("done"));
        Seconds(0.25f);
        node.Rotation = 120;
        Seconds(0.75f);
        Assert.Equal(420, node.Rotation, 0.1f);
        Seconds(0.5f);
        Assert.Equal(720, node.Rotation);
        Assert.Equal(["done"], calls);
    }

    [Fact]
    public void A_motion_without_length_applies_at_once_unless_it_is_due_later_and_still_completes()
    {
        node.MoveXTo(5, 0).OnComplete(Note("done"));
        Assert.Equal(5, node.X);
        node.X = 6;
        Tween.Sequence().Wait(0.5f).Append(node.MoveYTo(3, 0));
        Frames();
        Assert.Equal(new Vector2(6, 0), node.Position);
        Assert.Equal(["done"], calls);
        Seconds(0.5f);
        Assert.Equal(3, node.Y);
    }

    [Fact]
    public void Whole_steps_arrive_exactly()
    {
        var counts = new List<int>();
        var move = Tween.Count(0, 1_999_999_999, 0.5f, counts.Add);
        Frames(29);
        Assert.True(move.IsAlive);
        Frames();
        Assert.False(move.IsAlive);
        Assert.Equal(counts.Order(), counts);
        Assert.Equal(1_999_999_999, counts[^1]);
    }

    [Theory]
    [InlineData(LoopType.Restart, 2.5f, 10)]
    [InlineData(LoopType.Yoyo, 7.5f, 0)]
    [InlineData(LoopType.Incremental, 12.5f, 20)]
    public void Motions_and_sequences_loop_alike(LoopType type, float inSecondLap, float atEnd)
    {
        node.MoveXTo(10, 1).Eased(Ease.Linear).Looped(2, type);
        node.MoveYTo(5, 0.5f).Eased(Ease.Linear).Then(node.MoveYTo(10, 0.5f).Eased(Ease.Linear))
            .Looped(2, type == LoopType.Incremental ? LoopType.Restart : type);
        Seconds(1.25f);
        Assert.Equal(inSecondLap, node.X, 0.01f);
        Assert.Equal(inSecondLap % 10, node.Y, 0.01f);
        Seconds(2);
        Assert.Equal(new Vector2(atEnd, Math.Min(atEnd, 10)), node.Position);
    }

    [Fact]
    public void A_sequence_calls_in_order_once_a_lap_however_long_the_frame()
    {
        Tween.Sequence()
            .Call(Note("start"))
            .Append(node.MoveXTo(1, 0.02f).OnComplete(Note("moved")))
            .Join(node.ScaleTo(2, 0.04f))
            .Wait(0.03f)
            .Call(Note("end"))
            .Insert(0.03f, Tween.After(0, Note("inserted")))
            .Looped(2).OnComplete(Note("done"));
        Game.Step(0.25f);
        Assert.Equal(["start", "moved", "inserted", "end", "start", "moved", "inserted", "end", "done"], calls);
    }

    [Fact]
    public void Killing_drops_the_completion_and_completing_runs_it_for_that_target_only()
    {
        var (other, third) = (Stage.Add(new Node()), Stage.Add(new Node()));
        node.MoveXTo(1, 1).Then(node.FadeTo(0, 1)).OnComplete(Note("killed"));
        other.MoveXTo(1, 1).Delayed(5).OnComplete(Note("completed"));
        node.MoveYTo(1, 1).With(third.MoveYTo(1, 1)).OnComplete(Note("shared"));
        node.KillTweens();
        other.CompleteTweens();
        Assert.Equal(1, other.X);
        Seconds(7);
        Assert.Equal((Vector2.Zero, 1), (node.Position, third.Y));
        Assert.Equal(["completed", "shared"], calls);
    }

    [Fact]
    public void A_destroyed_target_ends_its_motions_silently_and_releases_whoever_waits()
    {
        var endless = node.MoveXTo(1, 1).Then(node.MoveXTo(0, 1)).Looped();
        node.ScaleTo(0, 1).OnComplete(Note("done"));
        WaitFor(endless).Forget();
        node.Destroy();
        Seconds(2);
        Assert.Equal(["released"], calls);

        async Task WaitFor(Tween tween)
        {
            await tween;
            calls.Add("released");
        }
    }

    [Fact]
    public void Repeated_punches_do_not_drift_and_a_failure_stops_only_its_own_motion()
    {
        Tween.Value(0, 1, 1, _ => throw new InvalidOperationException());
        for (var i = 0; i < 3; i++)
        {
            node.RewindTweens();
            node.PunchScale(0.2f, 0.3f);
            Frames(3);
            Assert.InRange(node.Scale.X, 1.1f, 1.2001f);
        }

        Seconds(0.3f);
        Assert.Equal(Vector2.One, node.Scale);
        Assert.Single(TakeErrors());
    }

    private Action Note(string call) => () => calls.Add(call);
}
