namespace Roriv.Game.Tutorials;

/// <summary>A bubble whose pictures dissolve in and out, with its texts fading after and before them.</summary>
public sealed class TutorialDialogue(Node view) : Component
{
    public readonly List<Node> imageList = [];
    public readonly List<Label> textList = [];

    /// <summary>Switched on with the bubble, and switched off first when it hides.</summary>
    public readonly List<Node> showLastHideFirst = [];

    public float dissolveTime = 0.5f;

    /// <summary>How long a step waits for this bubble.</summary>
    public float animationTime = 1;

    /// <summary>The pause between the pictures and the texts.</summary>
    public float delay = 0.3f;

    /// <summary>The pause before it shows.</summary>
    public float delayTwo = 0.1f;

    private bool inHiding;

    /// <summary>Counts the shows and hides, of which only the latest runs to its end.</summary>
    private int turn;

    public bool isEnable { get; private set; }

    public async Task Show()
    {
        if (isEnable && !inHiding)
            return;
        (isEnable, inHiding) = (true, false);
        var mine = ++turn;
        SetShown(false);
        FadeTexts(0, 0);
        DissolveImages(1, 0);
        if (!await Outlasts(delayTwo, mine))
            return;
        SetShown(true);
        DissolveImages(0, dissolveTime);
        if (await Outlasts(delay, mine))
            FadeTexts(1, dissolveTime);
    }

    public async Task Hide(bool showFirstHideFirstState, bool fast)
    {
        if (!isEnable || (inHiding && !fast))
            return;
        inHiding = true;
        var (mine, seconds) = (++turn, fast ? 0 : dissolveTime);
        if (showFirstHideFirstState)
            showLastHideFirst.ForEach(node => node.SetActive(false));
        FadeTexts(0, seconds);
        if (!await Outlasts(fast ? 0 : delay, mine))
            return;
        DissolveImages(1, seconds);
        if (!await Outlasts(seconds, mine))
            return;
        Node.SetActive(false);
        (isEnable, inHiding) = (false, false);
    }

    protected override Node Build() => view.Hidden();

    private async Task<bool> Outlasts(float seconds, int mine)
    {
        await Clock.Delay(seconds);
        return mine == turn && Exists;
    }

    private void SetShown(bool shown)
    {
        Node.SetActive(shown);
        showLastHideFirst.ForEach(node => node.SetActive(shown));
    }

    private void FadeTexts(float alpha, float seconds) =>
        textList.ForEach(text => Drive(text, () => text.Alpha, value => text.Alpha = value, alpha, seconds));

    private void DissolveImages(float amount, float seconds) =>
        imageList.ForEach(image => Drive(image, () => image.Dissolve, value => image.Dissolve = value, amount, seconds));

    private static void Drive(object owner, Func<float> read, Action<float> write, float to, float seconds)
    {
        Tween.KillAll(owner);
        if (seconds > 0)
            Tween.Value(read, write, to, seconds).For(owner);
        else
            write(to);
    }
}
