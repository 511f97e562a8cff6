using Roriv.Game.Tutorials;

namespace Roriv.Game.Tests.Tutorials;

public sealed class TutorialManagerTests : IDisposable
{
    private readonly Playtest game = Playtest.Empty();
    private readonly List<string> happened = [];

    private static TutorialManager Manager => TutorialManager.Instance;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_the_first_undone_link_of_the_chain_and_those_outside_it_are_due()
    {
        Teach(("First", 0), ("Second", 1), ("Aside", -1));

        // False means due. Second is undone but waits behind First, so it reads true, as an
        // unknown name does. Order -1 puts Aside outside the chain.
        Assert.Equal([false, true, false, true], new[] { "First", "Second", "Aside", "Unknown" }.Select(Manager.TutorialState));
        Manager.ShowTutorial("Second", () => happened.Add("refused"));
        Manager.ShowTutorial();
        Manager.ShowTutorial();

        Assert.Equal(["refused", "Aside shown", "First shown"], happened);
    }

    [Fact]
    public void Steps_stop_at_the_step_count()
    {
        Teach(("First", 0));
        Manager.ShowTutorial();

        Manager.ShowNextStep("First", () => happened.Add("callback"));
        Manager.ShowNextStep("First", () => happened.Add("too far"));

        Assert.Equal(["First shown", "First stepped", "callback"], happened);
        // The step now stands one past the count of 2, and the refused call ran neither NextStep
        // nor its callback.
        Assert.Equal(3, Manager.GetTutorialStep());
    }

    [Fact]
    public void The_tutorial_that_a_completion_shows_stays_current()
    {
        Teach(("First", 0), ("Second", 1));
        Manager.ShowTutorial("First", () => happened.Add("callback"));

        Manager.DoneTutorial("First");

        // Done shows Second before First's callback runs, so finishing First must not clear the
        // new current tutorial.
        Assert.Equal(["First shown", "Second shown", "callback"], happened);
        Assert.Equal("Second", Manager.GetCurrentTutorial()?.tutorialName);
    }

    [Fact]
    public void A_tutorial_that_asks_for_the_next_while_it_is_shown_does_not_get_itself()
    {
        Teach(("Passing", 0));

        Manager.ShowTutorial();

        Assert.Equal(["Passing shown"], happened);
    }

    private void Teach(params (string Name, int Order)[] tutorials)
    {
        // The catalogue entry holds order and completion, the registration holds the behaviour,
        // and the name ties them together.
        foreach (var (name, order) in tutorials)
        {
            Data.Instance.TutorialsData.Tutorials.Add(new() { Name = name, Order = order });
            Manager.Register(new(name, new Lesson(name, happened) { stepCount = 2 }));
        }
    }

    private sealed class Lesson(string name, List<string> happened) : BaseTutorial
    {
        public override Task ShowTutorial(object? data)
        {
            happened.Add($"{name} shown");
            if (name == "Passing")
                Manager.ShowTutorial();
            return Task.CompletedTask;
        }

        public override Task HideTutorial() => Task.CompletedTask;

        public override Task NextStep(object? data)
        {
            happened.Add($"{name} stepped");
            return Task.CompletedTask;
        }

        /// <summary>
        /// The flag must be set before ShowTutorial, or this lesson would still block the next
        /// link.
        /// </summary>
        public override Task<bool> Done(object? data)
        {
            Manager.HideTutorial();
            Data.Instance.TutorialsData.Tutorials.Find(entry => entry.Name == name)!.Done = true;
            Manager.ShowTutorial();
            return Task.FromResult(true);
        }
    }
}
