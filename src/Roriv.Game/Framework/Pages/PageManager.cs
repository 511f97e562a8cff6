namespace Roriv.Game.Framework.Pages;

/// <summary>
/// Opens a scene's pages by name and keeps the back stack. Its node is the canvas that holds the pages:
/// <c>new PageManager().Holding(new PhysicalBack(), new FirstPage { isActivated = true })</c>.
/// </summary>
public sealed partial class PageManager : Component
{
    private const float ShortestDeferral = 0.01f;

    public readonly List<Page> pageList = [];
    public readonly Stack<Page> pageStack = new();
    public readonly Canvas canvas = new(DefaultSortingLayer);

    /// <summary>Template-made pages that have a place of their own in the scene, by name.</summary>
    public readonly Dictionary<string, Node> pageParents = [];

    public Page? activePage;

    /// <summary>An opening is in progress, and further ones wait for it.</summary>
    public bool adjustingPage;

    /// <summary>The page of the latest opening.</summary>
    public Page? currentPage;

    private const SortingLayer DefaultSortingLayer = SortingLayer.Page;

    /// <summary>It takes the keyboard, or what is typed would go on into a field beneath it.</summary>
    public Page? activePopUp
    {
        get;
        set => Input.KeyboardOwner = (field = value)?.Node;
    }

    public static PageManager Instance => Existing ?? throw new InvalidOperationException("The scene has no page manager.");

    /// <summary>None while a scene is being torn down.</summary>
    public static PageManager? Existing => Runtime.Local<Current>().Manager is { Exists: true } manager ? manager : null;

    /// <summary>What comes up by itself waits for this: no question is open, no show runs, and no search is under way.</summary>
    public static bool IsFree =>
        Existing is { adjustingPage: false, activePopUp: null, activePage: { isActivated: true, MayBeInterrupted: true } }
        && PhysicalBack.physicalBackState;

    /// <summary>Opens a page and yields it, or none when there is no page of that name.</summary>
    /// <param name="saveLast">What is being left comes back when the player goes back.</param>
    /// <param name="parent">Where a page made from a template is put; by default the canvas.</param>
    /// <param name="changeBeforePageState">False leaves what is being left on screen.</param>
    /// <param name="flushStack">Empties the back stack, unless <paramref name="saveLast"/> is set.</param>
    /// <param name="showInCostumeLayer">Moves the canvas to <paramref name="sortingLayerName"/>, such as "Exit".</param>
    public Task<Page?> ShowPageByName(
        string pageName,
        bool saveLast = false,
        object? data = null,
        Node? parent = null,
        bool changeBeforePageState = true,
        bool flushStack = false,
        bool showInCostumeLayer = false,
        string sortingLayerName = "")
    {
        var layer = showInCostumeLayer && Enum.TryParse<SortingLayer>(sortingLayerName, out var named)
            ? named
            : DefaultSortingLayer;
        return Task.FromResult(Open(new Opening(pageName, saveLast, data, parent, changeBeforePageState, flushStack, layer)));
    }

    /// <summary>The pop-up on top, or else the full page.</summary>
    public Page? GetActivePage()
    {
        var (top, type) = activePopUp is not null ? (activePopUp, PageType.PopUp) : (activePage, PageType.FullPage);
        return top is null ? null : pageList.Find(page => page.isActivated && page.pageType == type && page.Exists);
    }

    public Page? GetPageByName(string pageName) => pageList.Find(page => page.pageName == pageName && page.Exists);

    /// <summary>Keeps one page for each name; a template-made page takes the place of its namesake.</summary>
    public void AddPage(Page page)
    {
        var namesake = GetPageByName(page.pageName);
        if (page.isPrefab || namesake is null)
        {
            if (namesake is not null)
                RemovePage(namesake);
            if (!pageList.Contains(page))
                pageList.Add(page);
        }

        // A page that was opened before it got here has been shown with its data already.
        if (!page.isActivated || page == activePage || page == activePopUp)
            return;
        activePage = page;
        GetPageByName(page.pageName)?.SetPageActive(true);
    }

    public void RemovePage(Page page)
    {
        if (pageList.Remove(page) && activePopUp == page)
            activePopUp = null;
    }

    protected override Node Build() => canvas.Named(nameof(PageManager));

    protected override void OnCreated() => Runtime.Local<Current>().Manager = this;

    private Page? Open(Opening opening)
    {
        if (HasLastPage)
            return null;
        if (adjustingPage)
        {
            After(Math.Max(activePage?.delayToActive ?? 0, ShortestDeferral), () => Open(opening));
            canvas.Layer = opening.Layer;
            return currentPage;
        }

        if (ShownPage(opening.PageName) is { } shown)
            return shown;

        (adjustingPage, currentPage) = (true, null);
        Log.Guard(() => currentPage = FindOrMake(opening));
        if (currentPage is not { } page)
        {
            adjustingPage = false;
            return null;
        }

        if (page is { pageType: PageType.FullPage or PageType.PopUp })
            Replace(page, opening);
        After(page.delayToActive, () => adjustingPage = false);

        if (opening.FlushStack && !opening.SaveLast)
            pageStack.Clear();
        DestroyForgottenPages();
        canvas.Layer = opening.Layer;
        return page;
    }

    private Page? ShownPage(string pageName) =>
        activePage is { isActivated: true } && activePage.pageName == pageName ? activePage
        : activePopUp is { isActivated: true } && activePopUp.pageName == pageName ? activePopUp
        : null;

    private Page? FindOrMake(Opening opening)
    {
        pageList.RemoveAll(page => !page.Exists);
        return GetPageByName(opening.PageName) ?? Make(opening.PageName, opening.Parent ?? Node);
    }

    private Page? Make(string pageName, Node parent)
    {
        var place = pageParents.GetValueOrDefault(pageName) ?? parent;
        var made = PageTemplates.Make(pageName, place, Data.Instance.GetAddressableState());
        if (made is null)
            Log.Warning($"There is no page \"{pageName}\".");
        else
            AddPage(made);
        return made;
    }

    private void Replace(Page page, Opening opening)
    {
        // Pushed before they are hidden, so that template-made pages know that they are still needed.
        var (popUp, fullPage) = (activePopUp, page.pageType == PageType.FullPage ? activePage : null);
        if (opening.SaveLast)
            PushWhatIsShown();
        Leave(popUp, opening);
        Leave(fullPage, opening);
        Activate(page, opening.Data);
    }

    private static void Leave(Page? page, Opening opening)
    {
        if (opening.HidesPrevious)
            page?.SetPageActive(false, opening.Data);
        else
            page?.isActivated = false;
    }

    private void Activate(Page page, object? data, bool showEffect = true)
    {
        if (page.pageType == PageType.FullPage)
            (activePage, activePopUp) = (page, null);
        else
            activePopUp = page;
        page.SetPageActive(true, data, showEffect);
    }

    private sealed record Opening(
        string PageName, bool SaveLast, object? Data, Node? Parent, bool HidesPrevious, bool FlushStack, SortingLayer Layer);

    private sealed class Current
    {
        public PageManager? Manager;
    }
}
