namespace Roriv.Game.Framework.Fitting;

/// <summary>A request to scroll to an item.</summary>
public sealed record ScrollerListClass(Node target, Action? onDoneScroll);

/// <summary>
/// Scrolls a list so that an item stands at its top. Of the requests made while it is hidden, the last is served.
/// </summary>
public sealed class ScrollComponentHelper(ScrollView scrollRect) : Component
{
    /// <summary>A list may still be filling itself when the request comes.</summary>
    private const int SettlingFrames = 10;

    public int spaceFromTop = 10;

    private ScrollerListClass? targetObject;
    private bool isQueued;

    public void ScrollToTarget(Node target, Action? onDoneScroll = null)
    {
        targetObject = new(target, onDoneScroll);
        isQueued = !Node.ActiveInTree;
        StartRoutine(ScrollToTargetObject());
    }

    protected override Node Build() => scrollRect;

    protected override void OnEnabled()
    {
        if (isQueued)
            StartRoutine(ScrollToTargetObject());
        isQueued = false;
    }

    private IEnumerator<Wait> ScrollToTargetObject()
    {
        // At once too, or a list that is ready would be seen to jump.
        Scroll();
        for (var frame = 0; frame < SettlingFrames; frame++)
            yield return Wait.EndOfFrame;
        Scroll();
        yield return Wait.EndOfFrame;
        targetObject?.onDoneScroll?.Invoke();
    }

    private void Scroll() => scrollRect.Offset = targetObject is { target: { Exists: true } target } ? OffsetOf(target) : 0;

    /// <summary>The scroll view stops at its end, so one of the last items comes to lie lower than the top.</summary>
    private float OffsetOf(Node target)
    {
        if (!scrollRect.IsVertical)
            return scrollRect.OffsetOf(target);
        var content = scrollRect.Content;
        content.SettleLayout();
        return content.Rect.Top - content.ToLocal(target.WorldRect.Max).Y + spaceFromTop;
    }
}
