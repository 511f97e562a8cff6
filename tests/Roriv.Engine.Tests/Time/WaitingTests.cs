namespace Roriv.Engine.Tests.Time;

public sealed class WaitingTests : EngineTest
{
    private readonly Owner owner;

    public WaitingTests() => owner = Stage.Add(new Owner());

    [Fact]
    public void A_routine_runs_up_to_its_first_real_wait_inside_the_starting_call()
    {
        var frames = new List<long>();
        owner.StartRoutine(Steps());
        Assert.Equal([0, 0], frames);

        Seconds(1);
        Assert.Equal([0, 0, 30, 31, 31, 40], frames);

        IEnumerator<Wait> Steps()
        {
            Wait[] waits =
                [Wait.Seconds(0), Wait.Seconds(0.5f), Wait.For(OneFrame()), Wait.EndOfFrame, Wait.Until(() => Clock.Frame == 40)];
            frames.Add(Clock.Frame);
            foreach (var wait in waits)
            {
                yield return wait;
                frames.Add(Clock.Frame);
            }
        }

        static IEnumerator<Wait> OneFrame()
        {
            yield return Wait.NextFrame;
        }
    }

    [Theory]
    [InlineData(false, "repeat delay")]
    [InlineData(true, "delay")]
    public void Routines_end_with_activity_repeats_with_the_object_and_delays_never(bool destroy, string survivors)
    {
        var happened = new List<string>();
        owner.After(0.5f, () => happened.Add("routine"));
        owner.Repeat(() => happened.Add("repeat"), firstDelay: 0.5f, period: 10);
        Delayed().Forget();

        owner.SetActive(false);
        if (destroy)
            owner.Node.Destroy();
        Frames();
        owner.SetActive(true);
        Seconds(1);

        Assert.Equal(survivors, string.Join(' ', happened));

        async Task Delayed()
        {
            await Clock.Delay(0.5f);
            happened.Add("delay");
        }
    }

    [Fact]
    public void Starting_a_repeat_again_replaces_it()
    {
        owner.Repeat(owner.Count, firstDelay: 0, period: 0.1f);
        owner.Repeat(owner.Count, firstDelay: 0, period: 0.5f);
        Seconds(1.2f);
        owner.CancelCall(owner.Count);
        Seconds(1);

        Assert.Equal(3, owner.Calls);
    }

    private sealed class Owner : Component
    {
        public int Calls { get; private set; }

        public void Count() => Calls++;
    }
}
