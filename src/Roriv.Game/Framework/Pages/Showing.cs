namespace Roriv.Game.Framework.Pages;

public static class Showing
{
    /// <summary>It lives and is switched on. A page's own node always is, so a page must also be the one shown.</summary>
    public static bool IsOnScreen(this Component component) =>
        component is { Exists: true, Node.ActiveInTree: true } and not Page { isActivated: false };
}
