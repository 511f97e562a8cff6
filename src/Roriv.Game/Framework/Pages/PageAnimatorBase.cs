/*
 * Each play stores its callback, picks a tween by animation type and passes it to Finish, which
 * runs the callback when the tween completes, or at once when there is none. A page can therefore
 * leave its own destruction to the callback even if nothing moves. Both directions share one
 * callback field, so a later play replaces the callback of an earlier one.
 */
namespace Roriv.Game.Framework.Pages;

public enum PageAnimationType { None, PopUp, Slide, Fade }

/// <summary>
/// Plays a page's way in and out. A fade concerns the first child of its node; the others move <see cref="rect"/>.
/// </summary>
public sealed class PageAnimatorBase : Component
{
    private const float FadedOut = 0.2f;

    /// <summary>Without one, nothing is played.</summary>
    public Node? rect;

    public PageAnimationType InAnimationType = PageAnimationType.PopUp;
    /// <summary>
    /// With None the way out completes within the call itself.
    /// </summary>
    public PageAnimationType OutAnimationType = PageAnimationType.None;
    public float duration = 0.2f;
    public Ease easeType = Ease.OutBack;
    public float startScaleFactor;
    public float targetScaleFactor = 1;
    public Vector2 startPositon;
    public Vector2 targetPosition;

    private Action? onAnimationEnd;

    private Node Faded => Node.Children[0];

    public void PlayInAnimation(Action? onAnimationComplete = null)
    {
        onAnimationEnd = onAnimationComplete;
        // This rules out a fade as well, and the type stays None even if a node is set later.
        if (rect is null)
            InAnimationType = PageAnimationType.None;
        // The start state is applied before the tween begins; by default a pop-up grows from scale
        // 0 to 1.
        Finish(InAnimationType switch
        {
            PageAnimationType.PopUp => rect!.Scaled(startScaleFactor).ScaleTo(targetScaleFactor, duration),
            PageAnimationType.Slide => rect!.At(startPositon.X, startPositon.Y).MoveTo(targetPosition, duration),
            PageAnimationType.Fade => Faded.Faded(0).FadeTo(1, duration),
            _ => null,
        });
    }

    public void PlayOutAnimation(Action? onAnimationComplete = null)
    {
        onAnimationEnd = onAnimationComplete;
        if (rect is null)
            OutAnimationType = PageAnimationType.None;
        // The way out starts from wherever the node stands. A fade ends at 0.2, not at 0, just
        // before the callback runs.
        Finish(OutAnimationType switch
        {
            PageAnimationType.PopUp => rect!.ScaleTo(0, duration),
            PageAnimationType.Slide => rect!.MoveTo(startPositon, duration),
            PageAnimationType.Fade => Faded.FadeTo(FadedOut, duration),
            _ => null,
        });
    }

    private void Finish(Tween? motion)
    {
        if (motion is null)
            OnAnimationCompleted();
        else
            motion.Eased(easeType).OnComplete(OnAnimationCompleted);
    }

    private void OnAnimationCompleted() => onAnimationEnd?.Invoke();
}
