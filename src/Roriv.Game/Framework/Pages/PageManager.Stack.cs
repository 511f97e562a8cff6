namespace Roriv.Game.Framework.Pages;

public sealed partial class PageManager
{
    /// <summary>One step back. From the last full page it sends "ExitGameStateEvent" instead.</summary>
    public void BackToLastPage(object? data = null)
    {
        if (HasLastPage)
            return;
        if (activePopUp is { } popUp)
            BackFromPopUp(popUp, data);
        else if (activePage is { } page)
            BackFromFullPage(page, data);
        DestroyForgottenPages();
    }

    /// <summary>Clears the way for a match.</summary>
    public void CloseAllCLosablePopUps()
    {
        if (HasLastPage)
            return;
        if (activePopUp is { backState: true } popUp)
        {
            activePopUp = null;
            popUp.SetPageActive(false);
        }

        while (pageStack.TryPeek(out var top) && top is { pageType: PageType.PopUp, backState: true, isActivated: true })
            pageStack.Pop();
        DestroyForgottenPages();
    }

    private static bool IsSame(Page? a, Page? b) => a?.pageName == b?.pageName;

    /// <summary>The full page that the top of the stack is, or lies on.</summary>
    private Page? TopFullPage() => pageStack.FirstOrDefault(page => page.pageType == PageType.FullPage);

    private void PushWhatIsShown()
    {
        if (activePopUp is not null && activePage is not null && !IsSame(TopFullPage(), activePage))
            pageStack.Push(activePage);
        if ((activePopUp ?? activePage) is { } shown && !IsSame(pageStack.FirstOrDefault(), shown))
            pageStack.Push(shown);
    }

    private void BackFromPopUp(Page closed, object? data)
    {
        if (IsSame(pageStack.FirstOrDefault(), closed))
            pageStack.Pop();
        activePopUp = null;
        closed.SetPageActive(false, data);

        var entry = PopLiving();
        if (entry is not null && (activePage is null || (entry.pageType == PageType.PopUp && IsSame(TopFullPage(), activePage))))
        {
            Activate(entry, data);
            return;
        }

        // Another full page, or a pop-up that lay on one, is a step further back than the page that this pop-up lay on.
        if (entry is not null && !IsSame(entry, activePage))
            pageStack.Push(entry);
        activePage?.FocusOnPage(closed);
    }

    private void BackFromFullPage(Page left, object? data)
    {
        switch (PopLiving())
        {
            case null:
                EventManager.Instance.SendGlobalEvent("ExitGameStateEvent");
                break;
            case { pageType: PageType.FullPage } entry when IsSame(entry, left):
                activePage = entry;
                entry.FocusOnPage(null);
                break;
            case { pageType: PageType.FullPage } entry:
                left.SetPageActive(false, data);
                Activate(entry, data);
                break;
            case { pageType: PageType.PopUp } entry:
                if (TopFullPage() is { } beneath)
                {
                    left.SetPageActive(false, data);
                    Activate(beneath, data);
                }

                Activate(entry, data);
                break;
        }
    }

    private Page? PopLiving()
    {
        while (pageStack.TryPop(out var entry))
        {
            if (entry is { Exists: true, IsSpent: false })
                return entry;

            // A question may have left it in sight.
            if (entry is { Exists: true, IsDismissed: false })
                entry.SetPageActive(false);
        }

        return null;
    }

    /// <summary>A template-made page that was kept for the stack goes when its entry has gone.</summary>
    private void DestroyForgottenPages()
    {
        foreach (var page in pageList.FindAll(page => page.IsParked && !page.isActivated && !pageStack.Contains(page)))
        {
            RemovePage(page);
            page.Node.Destroy();
        }
    }
}
