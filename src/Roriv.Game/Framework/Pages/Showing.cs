namespace Roriv.Game.Framework.Pages;

public static class Showing
{
    /// <summary>
    /// It lives and is switched on. A page's own node always is, so a page must also be the one shown. What lies in a page is
    /// off the screen from the moment that is told to hide, although it may still be seen going.
    /// </summary>
    public static bool IsOnScreen(this Component component) =>
        component is { Exists: true, Node.ActiveInTree: true } and not Page { isActivated: false }
        && !IsInDismissedPage(component.Node);

    private static bool IsInDismissedPage(Node? node) =>
        node?.GetInParent<Page>() is { } page && (page.IsDismissed || IsInDismissedPage(page.Node.Parent));
}
