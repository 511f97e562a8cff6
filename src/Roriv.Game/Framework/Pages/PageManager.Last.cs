namespace Roriv.Game.Framework.Pages;

public sealed partial class PageManager
{
    /// <summary>A last page is up, so no page opens, hides or goes back any more.</summary>
    public bool HasLastPage { get; private set; }

    /// <summary>
    /// Opens a page that ends the session, above everything. The first one stays: only what it runs through
    /// <see cref="Stage.Unlocked"/> leads away from it.
    /// </summary>
    public void ShowLastPage(string pageName, object data)
    {
        var popUp = activePopUp;

        // Always a new copy, because an open namesake has another message and may be on its way out.
        if (HasLastPage || Make(pageName, Node) is not { } page)
            return;
        pageStack.Clear();
        popUp?.SetPageActive(false, showEffect: false);
        Activate(page, data);
        canvas.Layer = SortingLayer.Exit;
        HasLastPage = true;
        LoaderManager.Existing?.Hide();
        PhysicalBack.Hold(this);
        Stage.Lock();
    }
}
