namespace Roriv.Game.Tutorials;

/// <summary>One entry of the registry.</summary>
/// <param name="tutorialPlace">The lobby page on which it may start; empty for anywhere.</param>
public sealed record TutorialModel(string tutorialName, BaseTutorial tutorial, string tutorialPlace = "");

/// <summary>Decides which tutorial runs, which step it is on and when it counts as done. Every refusal is silent.</summary>
public sealed class TutorialManager : MonoSingleton<TutorialManager>
{
    private const string tutorial_TutorialReward = "TutorialReward";

    private readonly List<TutorialModel> tutorials = [];

    /// <summary>The out-of-order tutorials already offered in this scene.</summary>
    private readonly List<TutorialData> visitedOutOrder = [];

    /// <summary>
    /// Tutorials inside their own showing or completion. They ask for the next one, which must not be themselves.
    /// </summary>
    private readonly List<string> busy = [];

    private Action? tutorialCallback;
    private TutorialModel? currentTutorial;
    private TutorialModel? lastTutorial;
    private Node? visitedScene;
    private int stepValue = 1;

    private static TutorialsData Progress => Data.Instance.TutorialsData;

    public void Register(TutorialModel entry)
    {
        tutorials.Add(entry);
        if (entry.tutorial.Node.Parent is null)
            Node.Add(entry.tutorial);
    }

    /// <summary>True when it is blocked: unknown, done, or behind an undone one of the chain. False when it is due now.</summary>
    public bool TutorialState(string name) =>
        Progress.DoneAllTutorials
        || Entry(name) is not { } entry
        || Progress.Tutorials.Exists(other =>
            other.Name == name ? other.Done : !other.Done && other.Order >= 0 && other.Order < entry.Order);

    /// <summary>The reward at the end of the tutorials is still to come.</summary>
    public bool TutorialState() => !IsTutorialDone(tutorial_TutorialReward) && !SaveManager.Load<bool>("SkipTutorial");

    /// <summary>It may run now: the plain word for a <see cref="TutorialState(string)"/> of false.</summary>
    public bool IsDue(string name) => !TutorialState(name);

    /// <summary>The plain word for the <see cref="TutorialState()"/> of no tutorial in particular.</summary>
    public bool IsNewcomer => TutorialState();

    public bool IsTutorialDone(string name) => Progress.IsDone(name);

    public TutorialModel? GetCurrentTutorial() => currentTutorial;

    public TutorialModel? GetTutorial(string name) => tutorials.Find(entry => entry.tutorialName == name);

    public int GetTutorialStep() => currentTutorial is null ? -1 : stepValue;

    public void SetTutorialStep(int value) => stepValue = currentTutorial is null ? stepValue : value;

    /// <summary>Offers each out-of-order tutorial once in a scene, and after them the first undone one of the chain.</summary>
    public void ShowTutorial()
    {
        if (Progress.DoneAllTutorials || currentTutorial is { tutorial.HoldsScreen: true })
            return;
        if (visitedScene != Stage.SceneRoot)
            visitedOutOrder.Clear();
        visitedScene = Stage.SceneRoot;

        var undone = Progress.Tutorials.FindAll(entry => !entry.Done && !busy.Contains(entry.Name));
        var outOfOrder = undone.Find(entry => entry.Order == -1 && !visitedOutOrder.Contains(entry));
        if (outOfOrder is not null)
            visitedOutOrder.Add(outOfOrder);
        if ((outOfOrder ?? undone.Find(entry => entry.Order >= 0)) is { } next)
            ShowTutorial(next.Name);
    }

    /// <summary>The callback runs when the tutorial is completed, or at once when it is not shown.</summary>
    public void ShowTutorial(string name, Action? callback = null, object? data = null)
    {
        if (Prepare(name, data) is not { } entry)
        {
            callback?.Invoke();
            return;
        }

        (currentTutorial, tutorialCallback) = (entry, callback);
        Log.Info($"Tutorial {name}");
        busy.Add(name);
        Log.Guard(entry.tutorial.Show, data);
        busy.Remove(name);
    }

    public void ShowNextStep(string name, Action? callback = null, object? data = null) =>
        MoveStep(name, +1, callback, data);

    public void ShowBackStep(string name, Action? callback = null, object? data = null) =>
        MoveStep(name, -1, callback, data);

    public Task SleepTutorial() => currentTutorial?.tutorial.Sleep(null) ?? Task.CompletedTask;

    public Task WakeUpTutorial(object? data = null) => currentTutorial?.tutorial.WakeUp(data) ?? Task.CompletedTask;

    public void HideTutorial()
    {
        currentTutorial?.tutorial.Hide().Forget();
        currentTutorial = null;
    }

    /// <summary>The current tutorial cannot be shown after all. It stays undone, and whoever waited for it goes on.</summary>
    public void PassOverTutorial()
    {
        HideTutorial();
        tutorialCallback?.Invoke();
    }

    public void KeepLastTutorial() => lastTutorial = currentTutorial;

    public void DoneLastTutorial(string name, object? data = null)
    {
        if (lastTutorial?.tutorialName != name)
            return;
        lastTutorial.tutorial.Done(data).Forget();
        lastTutorial = null;
    }

    /// <summary>Only the current tutorial can be completed.</summary>
    public void DoneTutorial(string name, object? data = null)
    {
        if (currentTutorial?.tutorialName == name)
            Complete(currentTutorial, data).Forget();
    }

    /// <summary>The player has done what it teaches, which counts also while it is not the current one.</summary>
    public void Achieve(string name, object? data = null)
    {
        if (currentTutorial?.tutorialName == name)
            DoneTutorial(name, data);
        else
            MarkDone(name);
    }

    public void MarkDone(string name) => Entry(name)?.Done = true;

    protected override void OnCreateSingleton()
    {
        foreach (var entry in TutorialsContent.Registry())
            Register(entry);
    }

    protected override Node Build() => new Canvas(SortingLayer.Overlay, order: 10);

    private static TutorialData? Entry(string name) => Progress.Tutorials.Find(entry => entry.Name == name);

    private static bool MayStartHere(TutorialModel entry, object? data) =>
        Stage.ActiveScene != "MainMenu" || data is not null || entry.tutorialPlace == ""
        || PageManager.Existing?.GetActivePage()?.pageName == entry.tutorialPlace;

    private TutorialModel? Prepare(string name, object? data)
    {
        if (!IsDue(name))
            return null;
        stepValue = 1;
        if (GetTutorial(name) is not { } entry)
            return null;
        ResetAllTutorials();
        return MayStartHere(entry, data) ? entry : null;
    }

    private void ResetAllTutorials() => tutorials.ForEach(entry => entry.tutorial.Hide().Forget());

    private void MoveStep(string name, int direction, Action? callback, object? data)
    {
        if (currentTutorial?.tutorialName == name && IsDue(name))
        {
            var tutorial = currentTutorial.tutorial;
            stepValue += direction;
            if (stepValue > tutorial.stepCount)
            {
                // The page of the last step is shown again, as after a look into the shop.
                tutorial.WakeUp(data).Forget();
                return;
            }

            (direction > 0 ? tutorial.NextStep(data) : tutorial.BackStep(data)).Forget();
        }

        callback?.Invoke();
    }

    private async Task Complete(TutorialModel entry, object? data)
    {
        // Its completion or its callback may show the next tutorial, which must stay current and keep its own callback.
        var callback = tutorialCallback;
        busy.Add(entry.tutorialName);
        try
        {
            var isDone = await entry.tutorial.Done(data);
            Progress.DoneAllTutorials = Progress.Tutorials.TrueForAll(tutorial => tutorial.Done);
            if (!isDone)
                return;
            callback?.Invoke();
            if (currentTutorial == entry)
                currentTutorial = null;
        }
        finally
        {
            busy.Remove(entry.tutorialName);
        }
    }
}
