namespace Roriv.Game.Framework.Pages;

/// <summary>A page whose view springs up in the middle of the screen, over a veil.</summary>
public abstract class PopUpPage : Page
{
    protected PopUpPage() => (pageType, hasIntroAnimation) = (PageType.PopUp, true);

    protected sealed override Node Build()
    {
        var (veil, window) = (Kit.Veil(), BuildView());
        pageAnimator = new PageAnimatorBase
        {
            rect = window,
            startScaleFactor = 0.6f,
            OutAnimationType = PageAnimationType.Fade,
            duration = 0.2f,
        };
        return AsPage(Group(veil, window)).With(pageAnimator);
    }
}
