namespace Roriv.Game.Battle;

/// <summary>Plays what a battle earned as a chain of steps, each of which can be skipped.</summary>
public abstract class BaseRewardsStat(BattleSummary summary) : Component
{
    /// <summary>The global event that follows the last step.</summary>
    public const string FinishEvent = "FinishPlayerStatSequence";

    protected const float StartStepDelay = 1;
    protected const float FadeDuration = 0.2f;

    /// <summary>The panel at the side, to which a kind adds its groups.</summary>
    protected readonly Node panel = Kit.Panel().Padded(24, 28).Wide(380).Pin(Anchor.Right, Kit.Margin, 70).Faded(0);

    private readonly Queue<Step> steps = new();
    private (Step Step, Tween Motion)? running;
    private KitButton skipBtn = null!;

    protected BattleSummary Summary => summary;

    public void Show()
    {
        panel.Add(Kit.Title(Strings.Entry("FinishPanel", "Rewards"), 36));
        foreach (var step in ShowResultSteps())
            steps.Enqueue(step);
        steps.Enqueue(new Step(() => Tween.Sequence().Wait(FadeDuration), Finish));
        skipBtn.SetActive(true);
        PlayNextStep();
    }

    public void OnSkipStepBtnClick() => EndStep();

    /// <summary>Adds the kind's views, and gives the steps that reveal them.</summary>
    protected abstract IEnumerable<Step> ShowResultSteps();

    protected override Node Build() => Group(
        panel,
        skipBtn = Kit.PlainButton(Strings.Entry("FinishPanel", "Skip"), OnSkipStepBtnClick, height: 84)
            .Wide(260).Pin(Anchor.BottomRight, Kit.Margin, Kit.Margin).Hidden().Named("Skip")).Fill();

    protected Step PanelStep(float delay = 0) =>
        new(() => Tween.Sequence().Wait(delay).Append(panel.FadeTo(1, FadeDuration)).Wait(FadeDuration), () => panel.Alpha = 1);

    protected Step TokenStep() => CountStep(
        "Tokens", Kit.Icon("pass-token", 84), Strings.Entry("FinishPanel", "PassTokens"), (int)summary.Mine.passTokenGame);

    protected Step CountStep(string name, IElement icon, Phrase caption, int amount)
    {
        var counter = new StatUiItem().Named(name);
        var group = AddGroup(Row(gap: 16, icon, counter), Kit.Caption(caption).Sized(300, 36));
        return new Step(
            () => group.FadeTo(1, FadeDuration).Then(amount == 0 ? Tween.Sequence().Wait(0.2f) : counter.Init(0, amount)),
            () =>
            {
                counter.Init(amount);
                group.Alpha = 1;
            });
    }

    /// <summary>It takes its room in the panel from the start, so that nothing jumps when it fades in.</summary>
    protected Node AddGroup(params IElement[] parts) =>
        panel.Add(Column(gap: 4, parts).Padded(12, 16).FillWidth().With(Kit.Well()).Faded(0));

    private void PlayNextStep()
    {
        if (steps.TryDequeue(out var step))
            running = (step, step.Play().For(this).OnComplete(EndStep));
    }

    private void EndStep()
    {
        if (running is not var (step, motion))
            return;
        running = null;
        motion.Kill();
        step.End();
        PlayNextStep();
    }

    private void Finish()
    {
        skipBtn.SetActive(false);
        EventManager.Instance.SendGlobalEvent(FinishEvent);
    }

    /// <param name="End">Sets all that the motion would have, since a skip may come at any moment of it.</param>
    protected sealed record Step(Func<Tween> Play, Action End);
}
