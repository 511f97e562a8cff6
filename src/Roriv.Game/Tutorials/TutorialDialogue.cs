namespace Roriv.Game.Tutorials;

/// <summary>A bubble whose pictures dissolve in and out, with its texts fading after and before them.</summary>
public sealed class TutorialDialogue(Node view) : Component
{
    public readonly List<Graphic> imageList = [];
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

    private bool inShowing;
    private bool inHiding;

    public bool isEnable { get; private set; }

    public async Task Show()
    {
        if (inHiding || isEnable)
            return;
        (isEnable, inShowing) = (true, true);
        SetShown(false);
        FadeTexts(0, 0);
        DissolveImages(1, 0);
        await Clock.Delay(delayTwo);
        SetShown(true);
        DissolveImages(0, dissolveTime);
        await Clock.Delay(delay);
        FadeTexts(1, dissolveTime);
        inShowing = false;
    }

    /// <summary>A bubble that is still appearing is not hidden.</summary>
    public async Task Hide(bool showFirstHideFirstState, bool fast)
    {
        if (inShowing)
            return;
        inHiding = true;
        var seconds = fast ? 0 : dissolveTime;
        if (showFirstHideFirstState)
            showLastHideFirst.ForEach(node => node.SetActive(false));
        FadeTexts(0, seconds);
        await Clock.Delay(fast ? 0 : delay);
        DissolveImages(1, seconds);
        isEnable = false;
        await Clock.Delay(seconds);
        Node.SetActive(false);
        inHiding = false;
    }

    protected override Node Build() => view;

    private void SetShown(bool shown)
    {
        Node.SetActive(shown);
        showLastHideFirst.ForEach(node => node.SetActive(shown));
    }

    private void FadeTexts(float alpha, float seconds) => textList.ForEach(text => text.FadeTo(alpha, seconds));

    private void DissolveImages(float amount, float seconds) => imageList.ForEach(image =>
        Tween.Value(() => image.Node.Dissolve, value => image.Node.Dissolve = value, amount, seconds).For(image.Node));
}
