namespace Roriv.Game.Framework.Feedback;

/// <summary>
/// Makes a label count down, count up, or tell how long ago something was. Each <c>Show</c> replaces the one before. The count
/// ends silently when it finds the label hidden, so a page shows its timers again whenever it opens.
/// </summary>
public sealed class TimerManager(Label timer) : Component
{
    /// <summary>Without it, the first number of "2d 5h" would join a Persian prefix and part from its unit.</summary>
    private const string LeftToRightMark = "\u200E";

    public TimerType timerType;
    public DateTime endTime;
    public DateTime startTime;
    public Action? finishCallback;

    /// <summary>Written before the duration.</summary>
    public string textuality = "";

    private Action? write;

    public Label timer { get; } = timer;

    /// <summary>The text of a duration. Every unit but the seconds is followed by a blank.</summary>
    public static string Format(TimerType type, int d, int h, int m, int s) => type switch
    {
        TimerType.Auto when d >= 1 => h >= 1 ? $"{d}d {h}h " : $"{d}d ",
        TimerType.Auto when h >= 1 => m >= 1 ? $"{h}h {m}m " : $"{h}h ",
        TimerType.Auto when m >= 1 => s >= 1 ? $"{m}m {s}s" : $"{m}m ",
        TimerType.Auto when s >= 0 => $"{s}s",
        TimerType.DHMS => $"{d}d {h}h {m}m {s}s",
        TimerType.HMS => $"{24 * d + h}h {m}m {s}s",
        TimerType.MS => $"{1440L * d + 60 * h + m}m {s}s",
        TimerType.S => $"{86400L * d + 3600 * h + 60 * m + s}s",
        TimerType.DHM => $"{d}d {h}h {m}m ",
        TimerType.DH => $"{d}d {h}h ",
        TimerType.D => $"{d}d ",
        _ => "",
    };

    /// <summary>An age in its largest whole unit, in the player's language.</summary>
    public static Phrase Age(TimeSpan age) => age switch
    {
        { Days: >= 1 } => Strings.Entry("UI", "AgeDays").With("{count}", age.Days),
        { Hours: >= 1 } => Strings.Entry("UI", "AgeHours").With("{count}", age.Hours),
        { Minutes: >= 1 } => Strings.Entry("UI", "AgeMinutes").With("{count}", age.Minutes),
        _ => Strings.Entry("UI", "AgeSeconds").With("{count}", Math.Max(0, age.Seconds)),
    };

    /// <inheritdoc cref="Show(DateTime, TimerType, Action?, string?, bool)"/>
    public void Show(
        int seconds, TimerType timerType, Action? finishCallback = null, string? prefix = "", bool timerStarted = true)
    {
        if (timerStarted)
            Show(Clock.Now.AddSeconds(seconds), timerType, finishCallback, prefix);
        else
            ShowStanding(TimeSpan.FromSeconds(seconds));
    }

    /// <summary>
    /// Counts down. One that has not started is written once, in the format and with the prefix that the label has.
    /// </summary>
    public void Show(DateTime endTime, TimerType timerType, Action? finishCallback, string? prefix = "", bool timerStarted = true)
    {
        if (!timerStarted)
        {
            ShowStanding(endTime - Clock.Now);
            return;
        }

        (this.endTime, this.timerType, this.finishCallback, textuality) = (endTime, timerType, finishCallback, prefix ?? "");
        Run(WriteCountdown, period: 1);
    }

    /// <summary>Counts up from a moment.</summary>
    public void Show(DateTime startTime, TimerType timerType)
    {
        (this.startTime, this.timerType, finishCallback) = (startTime, timerType, null);
        Run(() => SetTimer(Clock.Now - this.startTime), period: 1);
    }

    /// <summary>Tells how long ago a moment was: in minutes, in hours, or from a day on by its date.</summary>
    public void Show(DateTime moment)
    {
        (startTime, finishCallback) = (moment, null);
        Run(WriteHowLongAgo, period: 60);
    }

    public void Hide() => Node.SetActive(false);

    public void SetTimer(int days, int hours, int minutes, int seconds)
    {
        var mark = Script.IsRightToLeft(textuality) == true ? LeftToRightMark : "";
        var duration = Format(timerType, days, hours, minutes, seconds);
        timer.Text = textuality == "" ? duration : $"{textuality} {mark}{duration}";
    }

    protected override Node Build() => timer;

    /// <summary>The units are Latin letters, and Persian digits would read oddly between them.</summary>
    protected override void OnCreated() => timer.KeepsLatinDigits = true;

    private void SetTimer(TimeSpan span) => SetTimer(span.Days, span.Hours, span.Minutes, span.Seconds);

    private void ShowStanding(TimeSpan left)
    {
        if (left < TimeSpan.Zero)
            return;
        CancelCall(Tick);
        SetTimer(left);
    }

    private void Run(Action writeNow, float period)
    {
        write = writeNow;
        Repeat(Tick, period, period);
        writeNow();
    }

    private void Tick()
    {
        if (Node.ActiveInTree)
            write?.Invoke();
        else
            CancelCall(Tick);
    }

    private void WriteCountdown()
    {
        var left = endTime - Clock.Now;
        SetTimer(left < TimeSpan.Zero ? TimeSpan.Zero : left);
        if (left >= TimeSpan.Zero)
            return;
        CancelCall(Tick);
        finishCallback?.Invoke();
    }

    private void WriteHowLongAgo()
    {
        var ago = TimeSpan.FromMinutes(Math.Max(1, (Clock.Now - startTime).TotalMinutes));
        timer.KeepsLatinDigits = false;
        timer.Text = ago.Days >= 1 ? Utility.Instance.GetLocalizeDate(startTime) : $"{Age(ago)} ";
    }
}
