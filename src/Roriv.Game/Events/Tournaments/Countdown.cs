namespace Roriv.Game.Events.Tournaments;

/// <summary>A caption and the time that is left.</summary>
internal sealed class Countdown(float size = 28) : ResumingCountdown(Kit.Title("", size))
{
    private readonly Label caption = Kit.Caption("", Math.Max(20, size * 0.88f));

    public string TimeLeft => timer.timer.Text.Trim();

    public Countdown Show(Phrase text, DateTime endTime, Action whenFinished)
    {
        caption.Phrase = text;
        CountTo(endTime, whenFinished);
        return this;
    }

    /// <summary>In a capsule, after a clock.</summary>
    public Node InPill(float height) => Kit.Pill(height, Kit.Icon("clock", height * 0.6f), this);

    protected override Node Build() => Row(gap: 10, caption, timer);
}
