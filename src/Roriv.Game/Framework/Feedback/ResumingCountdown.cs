namespace Roriv.Game.Framework.Feedback;

/// <summary>The time left. It goes on whenever it is shown again, and never ends inside the call that starts it.</summary>
public abstract class ResumingCountdown(Label label) : Component
{
    protected readonly TimerManager timer = new(label);

    private DateTime end;
    private Action? finished;

    public void Resume()
    {
        if (finished is not null && Node.ActiveInTree)
            timer.Show(end, TimerType.Auto, () => CallLater(Finish, 0));
    }

    protected void CountTo(DateTime endTime, Action whenFinished)
    {
        (end, finished) = (endTime, whenFinished);
        Resume();
    }

    protected override void OnEnabled() => Resume();

    /// <summary>A page that opens for something else is enabled first, and given its new time after that.</summary>
    private void Finish()
    {
        if (end <= Clock.Now)
            finished?.Invoke();
    }
}
