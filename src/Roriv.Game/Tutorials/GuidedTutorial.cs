namespace Roriv.Game.Tutorials;

/// <summary>What the game's tutorials have in common: showing a step, saying a line, hiding and being done.</summary>
public abstract class GuidedTutorial(string tutorialName) : BaseTutorial
{
    private const float PollSeconds = 0.5f;

    private (string Line, TutorialDialogue? Bubble)? spoken;

    /// <summary>Its key on the server, in the manager and in analytics.</summary>
    public string Name { get; protected set; } = tutorialName;

    protected static TutorialManager Manager => TutorialManager.Instance;
    protected static Data Stores => Data.Instance;

    /// <summary>The lobby's hints go at once, lest they be seen over the next page.</summary>
    protected virtual bool HidesFast => true;

    protected TutorialStep Step => steps[currentStep];

    public override Task ShowTutorial(object? data) => ShowStep(0);

    public override Task HideTutorial()
    {
        currentStep = 0;
        return ResetSteps(HidesFast);
    }

    public override Task Sleep(object? data) => ResetSteps(HidesFast);

    public override Task ResetSteps(bool fast)
    {
        if (spoken is var (line, bubble))
        {
            AudioManager.Instance.Stop(AudioType.Dialogue, line);
            bubble?.Hide(showFirstHideFirstState: true, fast).Forget();
        }

        spoken = null;
        return base.ResetSteps(fast);
    }

    public override Task<bool> Done(object? data)
    {
        Manager.HideTutorial();
        MarkDone();
        return Task.FromResult(true);
    }

    protected void MarkDone()
    {
        Manager.MarkDone(Name);
        SendAnalyticsEvent(stepCount - 1, Name);
    }

    /// <summary>Its goal was reached before it came up.</summary>
    protected void SkipAhead()
    {
        Manager.DoneTutorial(Name);
        Manager.ShowTutorial();
    }

    /// <summary>Clears the screen and shows that step, if there is one.</summary>
    /// <param name="reportsLast">The step before it counts as finished.</param>
    protected async Task ShowStep(int step, bool reportsLast = false)
    {
        currentStep = step;
        await ResetSteps(HidesFast);
        if (step < 0 || step >= steps.Count)
            return;
        if (reportsLast)
            SendAnalyticsEvent(step - 1, Name);
        await Within(Step.Show());
    }

    protected Task ShowNext() => ShowStep(currentStep + 1, reportsLast: true);

    /// <summary>Plays a voice line to its end, with its bubble for just that long.</summary>
    protected async Task Say(string line, TutorialDialogue? bubble = null)
    {
        // The manager also passes steps on to a current tutorial that it has hidden.
        if (!root.ActiveSelf)
            return;
        spoken = (line, bubble);
        bubble?.Show().Forget();
        AudioManager.Instance.Play(AudioType.Dialogue, line);
        await Pause(GetDelay(line));
        if (bubble is not null)
            await Within(bubble.Hide(showFirstHideFirstState: true, fast: false));
    }

    /// <summary>Start-up replaces the stores, so the store is looked up each time.</summary>
    protected async Task WaitFor(Func<AnswerStore> store)
    {
        while (!store().receiveData)
            await Pause(PollSeconds);
    }
}
