namespace Roriv.Game.Tutorials;

/// <summary>A guided lesson, driven by the <see cref="TutorialManager"/>.</summary>
public abstract class BaseTutorial : Component
{
    private const float UnknownVoiceLength = 4;

    /// <summary>The index of the step on screen.</summary>
    public int currentStep;

    private List<TutorialStep>? builtSteps;

    /// <summary>Counts the showings and resets. A wait that began before the latest one leads nowhere.</summary>
    private int turn;

    /// <summary>Built at their first use, because most players never see them.</summary>
    public List<TutorialStep> steps => builtSteps ?? MakeSteps();

    /// <summary>The manager does not go on past this many steps; by default all.</summary>
    public int stepCount { get => field > 0 ? field : steps.Count; init; }

    /// <summary>The parent of all that it shows.</summary>
    public Node root { get; } = Group().Fill().Hidden();

    /// <summary>While true, a restart keeps the manager, and this tutorial goes on afterwards.</summary>
    public virtual bool SurvivesRestart => false;

    /// <summary>It waits for the player's answer, and the next tutorial due must not take its place.</summary>
    public virtual bool HoldsScreen => false;

    /// <summary>How long a voice line lasts.</summary>
    public static float GetDelay(string audioName) =>
        AudioManager.Instance.GetAudioClip(audioName)?.GetClip()?.Length ?? UnknownVoiceLength;

    public void Show(object? data)
    {
        EndWaits();
        if (builtSteps is null)
            MakeSteps();
        root.SetActive(true);
        ShowTutorial(data).Forget();
    }

    public void SendAnalyticsEvent(int step, string tutorialName)
    {
        if (step < 0)
            return;
        var finished = steps[step];
        AnalyticsManager.Instance.SendProgressionEvent(
            ProgressionStatus.Complete, ["Tutorial", $"{finished.stepValue}_{tutorialName}_{finished.stepName}"], 0);
    }

    public abstract Task ShowTutorial(object? data);

    public virtual async Task Hide()
    {
        await HideTutorial();
        root.SetActive(false);
    }

    /// <summary>Ends all its waits, and hides every step, one after the other.</summary>
    public virtual async Task ResetSteps(bool fast)
    {
        EndWaits();
        foreach (var step in builtSteps ?? [])
            await Within(step.Hide(fast));
    }

    public abstract Task HideTutorial();

    public virtual void SetStep(int step) => currentStep = step;

    public virtual Task NextStep(object? data) => Task.CompletedTask;

    public virtual Task BackStep(object? data) => Task.CompletedTask;

    public virtual Task Sleep(object? data) => Task.CompletedTask;

    public virtual Task WakeUp(object? data) => Task.CompletedTask;

    /// <summary>Marks its entry of the player's tutorials as done. False leaves it current.</summary>
    public virtual Task<bool> Done(object? data) => Task.FromResult(true);

    protected override Node Build() => Group(root).Fill();

    /// <summary>Calls <see cref="AddStep"/> for each step, and puts whatever else it shows under the root.</summary>
    protected virtual void BuildSteps() { }

    protected TutorialStep AddStep(string name, params TutorialDialogue[] dialogues)
    {
        var step = root.Add(new TutorialStep($"{steps.Count + 1}", name, dialogues));
        steps.Add(step);
        return step;
    }

    /// <summary>Awaits something, and is cancelled if the tutorial has been reset, shown anew or destroyed by then.</summary>
    protected async Task Within(Task wait)
    {
        var began = turn;
        await wait;
        if (began != turn || !Exists)
            throw new OperationCanceledException();
    }

    protected Task Pause(float seconds) => Within(Clock.Delay(seconds));

    protected void EndWaits() => turn++;

    private List<TutorialStep> MakeSteps()
    {
        builtSteps = [];
        BuildSteps();
        return builtSteps;
    }
}
