namespace Roriv.Game.Tutorials;

/// <summary>One step of a tutorial. Some tutorials move its node onto the thing that it points at.</summary>
public sealed record StepTutorial(StepTutorialType type, TutorialStep tutorialStep)
{
    public Node step => tutorialStep.Node;
}

/// <summary>A guided lesson, driven by the <see cref="TutorialManager"/>.</summary>
public abstract class BaseTutorial : Component
{
    private const float UnknownVoiceLength = 4;

    public readonly List<StepTutorial> steps = [];

    /// <summary>The manager does not go on past this many steps.</summary>
    public int stepCount;

    /// <summary>The index of the step on screen.</summary>
    public int currentStep;

    /// <summary>The parent of all that it shows.</summary>
    public Node root { get; } = Group().Fill().Hidden();

    /// <summary>While true, a restart keeps the manager, and this tutorial goes on afterwards.</summary>
    public virtual bool SurvivesRestart => false;

    /// <summary>How long a voice line lasts.</summary>
    public static float GetDelay(string audioName) =>
        AudioManager.Instance.GetAudioClip(audioName)?.GetClip()?.Length ?? UnknownVoiceLength;

    public void Show(object? data)
    {
        root.SetActive(true);
        ShowTutorial(data).Forget();
    }

    public void SendAnalyticsEvent(int step, string tutorialName)
    {
        if (step < 0)
            return;
        var finished = steps[step].tutorialStep;
        AnalyticsManager.Instance.SendProgressionEvent(
            ProgressionStatus.Complete, ["Tutorial", $"{finished.stepValue}_{tutorialName}_{finished.stepName}"], 0);
    }

    public abstract Task ShowTutorial(object? data);

    public virtual async Task Hide()
    {
        await HideTutorial();
        root.SetActive(false);
    }

    /// <summary>Puts every step back under the root and hides it, one after the other.</summary>
    public virtual async Task ResetSteps(bool fast)
    {
        foreach (var entry in steps)
        {
            entry.step.SetParent(root, keepWorldPosition: true);
            entry.step.Scale = Vector2.One;
            await entry.tutorialStep.Hide(fast);
        }
    }

    public abstract Task HideTutorial();

    public virtual void SetStep(int step) => currentStep = step;

    public virtual Task NextStep(object? data) => Task.CompletedTask;

    public virtual Task BackStep(object? data) => Task.CompletedTask;

    public virtual Task Sleep(object? data) => Task.CompletedTask;

    public virtual Task WakeUp(object? data) => Task.CompletedTask;

    /// <summary>Marks its entry of the player's tutorials as done. False leaves it current.</summary>
    public virtual Task<bool> Done(object? data) => Task.FromResult(true);

    protected override Node Build() => Group(root.Holding(steps.Select(entry => entry.step))).Fill();
}
