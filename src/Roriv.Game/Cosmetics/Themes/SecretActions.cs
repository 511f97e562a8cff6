/*
 * Provides goals whose progress is kept by subclasses and judged by a shared base. Events such as
 * taps, answers or scores change the progress, but nothing is reported until Evaluate is called
 * and finds IsMet true. Completion then holds, even if the condition later fails, until Reset
 * clears both the flag and the progress. The battle streaks differ in that their progress lives in
 * a WinHeroData record, which is loaded on the first frame and saved when it is cleared.
 */
namespace Roriv.Game.Cosmetics.Themes;

/// <summary>Something hidden in a theme for its owner to do.</summary>
public abstract class SecretAction : Component
{
    public Action? OnDone;

    public bool IsCompleted { get; private set; }

    protected abstract bool IsMet { get; }

    public void Evaluate()
    {
        // The first test makes OnDone fire once per completion, however often this is called while
        // the condition holds.
        if (IsCompleted || !IsMet)
            return;

        OnDone?.Invoke();
        IsCompleted = true;
    }

    public void Reset()
    {
        IsCompleted = false;
        ClearProgress();
    }

    protected abstract void ClearProgress();
}

/// <summary>Reaching a score in a theme's little game.</summary>
public sealed class ScoreCalculator(int RequiredScore, int defaultScore = 0, int ScoreIncreaseAmount = 1) : SecretAction
{
    private int gained;

    public int RequiredScore { get; } = RequiredScore;

    /// <summary>
    /// With a default of 2 and an increase of 3, two calls of AddScore give 8, and ResetScore
    /// returns to 2 rather than to 0.
    /// </summary>
    public int CurrentScore => defaultScore + gained;

    protected override bool IsMet => CurrentScore >= RequiredScore;

    public void AddScore() => gained += ScoreIncreaseAmount;

    public void ResetScore() => gained = 0;

    protected override void ClearProgress() => ResetScore();
}

/// <summary>Giving the right answer, letter for letter.</summary>
public sealed class SecretQuiz(string correctAnswer) : SecretAction
{
    private string inputAnswer = "";

    /// <summary>
    /// The comparison is ordinal, so case and inner spaces matter. SpaceQuizPopup trims the outer
    /// spaces and converts digits before it sets the answer.
    /// </summary>
    protected override bool IsMet => inputAnswer != "" && inputAnswer == correctAnswer;

    public void SetAnswer(string content) => inputAnswer = content;

    protected override void ClearProgress() => inputAnswer = "";
}

/// <summary>A run of battles with one hero, which counts while that hero is selected. The result page keeps the record.</summary>
public abstract class StrikeAction(int heroId) : SecretAction
{
    /// <summary>
    /// A blank record stands here until OnFirstFrame loads the hero's own, so subclasses can read
    /// it at any time.
    /// </summary>
    protected WinHeroData data = new();

    /// <summary>
    /// The selection is read anew at each evaluation: a long enough streak stays unmet while
    /// another hero is selected, and is met once its own hero is chosen.
    /// </summary>
    protected sealed override bool IsMet => Data.Instance.SPlayerProfile.player.selectedHero == heroId && IsLongEnough;

    protected abstract bool IsLongEnough { get; }

    protected override void OnFirstFrame() => data = WinHeroData.Load(heroId);

    protected sealed override void ClearProgress()
    {
        // The streak must end before the save, or the old count would be stored and would meet the
        // goal again after the next load.
        EndStrike();
        data.Save();
    }

    protected abstract void EndStrike();
}

/// <summary>Winning several battles in a row.</summary>
public sealed class StrikeWinWithHeroAction(int heroId, int RequiredStrikeWinCount) : StrikeAction(heroId)
{
    protected override bool IsLongEnough => data.StrikeWinCount >= RequiredStrikeWinCount;

    protected override void EndStrike() => data.StrikeWinCount = 0;
}

/// <summary>Losing several battles in a row.</summary>
public sealed class StrikeLoseWithHeroAction(int heroId, int RequiredStrikeLoseCount) : StrikeAction(heroId)
{
    protected override bool IsLongEnough => data.StrikeLooseCount >= RequiredStrikeLoseCount;

    protected override void EndStrike() => data.StrikeLooseCount = 0;
}

/// <summary>Tapping its node several times, neither hastily nor with long pauses.</summary>
public sealed class TapSecrectObject(int requiredTaps = 5, float tapCoolDown = 1, float maxTapTimeDifference = 5) : SecretAction
{
    public Action? OnTap;
    public Action? OnValidTapDetected;
    public Action? OnInvalidTapDetected;

    private float lastTapTime;
    private int numberOfTaps;

    protected override bool IsMet => numberOfTaps >= requiredTaps;

    protected override void OnCreated() => Node.Attach(new Button(Tap));

    protected override void ClearProgress() => numberOfTaps = 0;

    private void Tap()
    {
        var gap = Clock.Time - lastTapTime;
        // The time is noted even for a tap that is then ignored, so hasty tapping keeps pushing
        // the cooldown on. With the default of 1 s, a tap every 0.8 s is ignored each time.
        lastTapTime = Clock.Time;
        if (gap <= tapCoolDown)
            return;

        OnTap?.Invoke();
        var isInTime = gap <= maxTapTimeDifference;
        (isInTime ? OnValidTapDetected : OnInvalidTapDetected)?.Invoke();
        // With the defaults, taps at 10, 13 and 15 s continue one series, while the next at 21 s
        // comes 6 s later and becomes the first of a new one.
        numberOfTaps = isInTime ? numberOfTaps + 1 : 1;
    }
}
