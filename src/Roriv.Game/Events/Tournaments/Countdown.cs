namespace Roriv.Game.Events.Tournaments;

/// <summary>A caption and the time that is left. It takes up its count again whenever it comes back on screen.</summary>
internal sealed class Countdown(float size = 28) : Component
{
    private readonly Label caption = Kit.Caption("", Math.Max(20, size * 0.88f));
    private readonly TimerManager timer = new(Kit.Title("", size));
    private DateTime end;
    private Action? finished;

    public string TimeLeft => timer.timer.Text.Trim();

    public Countdown Show(Phrase text, DateTime endTime, Action whenFinished)
    {
        (caption.Phrase, end, finished) = (text, endTime, whenFinished);
        if (Node.ActiveInTree)
            OnEnabled();
        return this;
    }

    /// <summary>In a capsule, after a clock.</summary>
    public Node InPill(float height) => Kit.Pill(height, Kit.Icon("clock", height * 0.6f), this);

    protected override Node Build() => Row(gap: 10, caption, timer);

    protected override void OnEnabled()
    {
        if (finished is not null)
            timer.Show(end, TimerType.Auto, () => CallLater(Finish, 0));
    }

    /// <summary>A page that opens for another tournament is enabled first, and given its new time after that.</summary>
    private void Finish()
    {
        if (end <= Clock.Now)
            finished?.Invoke();
    }
}
