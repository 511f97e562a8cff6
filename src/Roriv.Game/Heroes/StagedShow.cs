namespace Roriv.Game.Heroes;

/// <summary>One step of a show: a wait, its action, and a wait after it.</summary>
/// <param name="Act">Told whether it must jump to its end. A skip runs it once more after it has begun.</param>
public sealed record ShowStage(float LeadIn, Action<bool> Act, float Hold, bool CanSkip = true);

/// <summary>
/// Runs a level-up stage by stage with the back key off. However it ends, even by its page going away, every stage has
/// acted, the finish has run and the key is back.
/// </summary>
public sealed class StagedShow : Component
{
    private readonly Queue<ShowStage> stages = new();
    private Action? finish;

    public bool IsRunning => finish is not null;

    public static KitButton SkipButton(Action onClick) =>
        Kit.PlainButton(Strings.Entry("Upgrade", "Skip"), onClick, height: 72)
            .Pin(Anchor.BottomLeft, Kit.Margin, Kit.Margin).Named("Skip");

    public void Play(Action onFinish, params ShowStage[] steps)
    {
        RunToEnd();
        finish = onFinish;
        Array.ForEach(steps, stages.Enqueue);
        PhysicalBack.Hold(this);
        if (Node.ActiveInTree)
            StartRoutine(Run());
        else
            RunToEnd();
    }

    public void Skip()
    {
        if (!stages.TryPeek(out var stage) || !stage.CanSkip)
            return;
        StopAllRoutines();
        stages.Dequeue().Act(true);
        StartRoutine(Run());
    }

    protected override void OnDisabled() => RunToEnd();

    private IEnumerator<Wait> Run()
    {
        while (stages.TryPeek(out var stage))
        {
            yield return Wait.Seconds(stage.LeadIn);
            stage.Act(false);
            yield return Wait.Seconds(stage.Hold);
            stages.Dequeue();
        }

        RunToEnd();
    }

    private void RunToEnd()
    {
        if (finish is not { } onFinish)
            return;
        finish = null;
        PhysicalBack.Release(this);

        // With its scene gone there is nothing left to show; the data was stored when the answer came.
        while (stages.TryDequeue(out var stage) && Exists)
            stage.Act(true);
        if (Exists)
            onFinish();
    }
}
