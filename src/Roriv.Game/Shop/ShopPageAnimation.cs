namespace Roriv.Game.Shop;

/// <summary>Slides a page's tab buttons in from the side, one after another. They must lie in a row or column.</summary>
public sealed class ShopPageAnimation(params IReadOnlyList<Node> tabRects)
{
    public float tabsStartPosX = -300, tabsEndPosX, tabsMoveInterval = 0.05f, tabMoverDuration = 0.3f;
    public Ease ease = Ease.OutBack;

    /// <summary>A hidden button takes no turn, and is in its place should it appear later.</summary>
    public void PlayAnimation()
    {
        var counter = 0;
        foreach (var tab in tabRects)
        {
            tab.KillTweens();
            tab.X = tab.ActiveInTree ? tabsStartPosX : tabsEndPosX;
            if (tab.ActiveInTree)
                tab.MoveXTo(tabsEndPosX, tabMoverDuration).Eased(ease).Delayed(tabsMoveInterval * counter++);
        }
    }
}
