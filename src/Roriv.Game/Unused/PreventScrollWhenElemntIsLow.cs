namespace Roriv.Game.Unused;

public enum PreventScrollerType { BasedOnCount, BasedOnContentSize }

/// <summary>Switches a scroll view off while its content is too short to need it, and can bring it back to the top.</summary>
public sealed class PreventScrollWhenElemntIsLow(ScrollView scrollRect) : Component
{
    private const int SettlingFrames = 6;

    public PreventScrollerType preventType;
    public int minCountForScroll = 1;
    public float minContentHeightSize = 1;
    public bool scrollToTopOnStart;
    public bool scrollToTopOnEnable;

    private bool HasFewChildren => scrollRect.Content.Children.Count <= minCountForScroll;

    /// <summary>Whether scrolling should be prevented.</summary>
    public bool ChangedScrollerContent() =>
        preventType == PreventScrollerType.BasedOnCount ? HasFewChildren : scrollRect.Content.Height <= minContentHeightSize;

    public void UpdateScrollEnabledState()
    {
        // Before its first layout any content is short, and a long list would start in its middle.
        scrollRect.Node.SettleLayout();
        scrollRect.Enabled = !ChangedScrollerContent();
        if (!scrollRect.Enabled)
            scrollRect.NormalizedPosition = 0.5f;
    }

    public IEnumerator<Wait> ScrollToTop()
    {
        if (HasFewChildren)
            yield break;
        for (var frame = 0; frame < SettlingFrames; frame++)
            yield return Wait.EndOfFrame;
        scrollRect.Offset = 0;
    }

    protected override Node Build() => scrollRect;

    protected override void OnCreated()
    {
        UpdateScrollEnabledState();
        if (scrollToTopOnStart)
            StartRoutine(ScrollToTop());
    }

    protected override void OnEnabled()
    {
        if (scrollToTopOnEnable)
            StartRoutine(ScrollToTop());
    }

    protected override void OnFrame()
    {
        if (scrollRect.Enabled == ChangedScrollerContent())
            UpdateScrollEnabledState();
    }
}
