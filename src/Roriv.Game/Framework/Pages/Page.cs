namespace Roriv.Game.Framework.Pages;

public enum PageType { None, FullPage, PopUp, Tab }

/// <summary>
/// A screen or a pop-up. A static page is part of its scene and only hides its view; a page made from one of the
/// <see cref="PageTemplates"/> is destroyed once it is hidden and the back stack has no more use for it.
/// </summary>
public abstract class Page : Component
{
    private const float EventsDelay = 0.01f;
    private const float PropertyDelay = 0.03f;

    /// <summary>The name by which it is opened and found. By default the class's.</summary>
    public string pageName;

    /// <summary>The wait between a request to show or hide it and the effect.</summary>
    public float delayToActive;

    public PageType pageType = PageType.FullPage;
    public bool hasIntroAnimation;
    public PageAnimatorBase? pageAnimator;

    /// <summary>It is shown or about to be. Set it on a scene's first page.</summary>
    public bool isActivated;

    public bool isPrefab;

    /// <summary>A template-made page is on screen.</summary>
    public bool scaleState;

    /// <summary>It is closed with the other closable pop-ups when a search for a match starts.</summary>
    public bool backState = true;

    /// <summary>A static page that has no view until it is first shown, although it listens and asks from the start.</summary>
    public bool buildsOnDemand;

    private Routine? setUp;
    private bool hasEvents;
    private bool hasProperty;

    protected Page() => pageName = GetType().Name;

    /// <summary>
    /// The visible part, which is switched on and off. The page's own node stays active, and with it its routines.
    /// </summary>
    public Node Root => Node.Children[0];

    /// <summary>False while it shows something that a page which comes up by itself would cut short.</summary>
    public virtual bool MayBeInterrupted => true;

    /// <summary>Nothing is left of what it shows, so going back passes over it.</summary>
    public virtual bool IsSpent => false;

    protected bool IsViewBuilt { get; private set; }

    /// <summary>A template-made page that is hidden, and kept only for the back stack.</summary>
    internal bool IsParked { get; private set; }

    /// <summary>The latest request was to hide it. One that is left standing beneath another page is not dismissed.</summary>
    internal bool IsDismissed { get; private set; }

    /// <summary>What the back key and the page's back button do.</summary>
    public virtual void Back() => PageManager.Existing?.BackToLastPage();

    /// <summary>Closes a pop-up that may meanwhile have been closed or covered, and never another in its place.</summary>
    public void Dismiss()
    {
        if (!Exists)
            return;

        if (PageManager.Existing?.activePopUp == this)
            PageManager.Instance.BackToLastPage();
        else if (IsParked)
            Node.Destroy();
    }

    /// <summary>Fills and starts the page with what was handed to the request.</summary>
    public virtual void ShowPage(object? data) { }

    public virtual void HidePage(object? data) { }

    /// <summary>Subscribes to answers and events. It runs once, before the first showing.</summary>
    public virtual void SetPageEvents() { }

    /// <summary>Fills the fixed content. It runs once, after <see cref="SetPageEvents"/> and before the first showing.</summary>
    public virtual void SetPageProperty() { }

    /// <summary>This full page is on top again; <paramref name="data"/> is the pop-up that closed, if any.</summary>
    public virtual void FocusOnPage(object? data) { }

    /// <summary>A template-made page was destroyed while on screen.</summary>
    public virtual void DestroyPopUp() { }

    public void ChangePageState(bool active, object? data = null, bool showEffect = true) =>
        SetPageActive(active, data, showEffect);

    /// <summary>
    /// Returns at once and takes effect after <see cref="delayToActive"/>. Requests take effect in the order made.
    /// </summary>
    public void SetPageActive(bool active, object? data = null, bool showEffect = true)
    {
        if (PageManager.Existing is { HasLastPage: true })
            return;
        (isActivated, IsDismissed) = (active, !active);
        StartRoutine(ChangeState(active, data, showEffect));
    }

    /// <summary>What most pages make of <see cref="Back"/>.</summary>
    protected static void BackWithSound()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        PageManager.Existing?.BackToLastPage();
    }

    /// <summary>The look of the page. Its root is made to fill the page.</summary>
    protected abstract Node BuildView();

    protected override Node Build() => AsPage(buildsOnDemand ? Group() : BuildView());

    /// <summary>For a page that builds on demand, and is filled before its showing.</summary>
    protected void EnsureView()
    {
        if (IsViewBuilt)
            return;
        IsViewBuilt = true;
        Root.Add(BuildView().Fill());
    }

    private protected Node AsPage(Node view)
    {
        IsViewBuilt = !buildsOnDemand;
        view.Fill().SetActive(isActivated);
        return Group(view).Fill().Named(pageName);
    }

    /// <summary>A subclass that overrides this calls the base first.</summary>
    protected override void OnCreated()
    {
        if (!(isPrefab && pageType == PageType.Tab))
            PageManager.Existing?.pageList.Add(this);
        setUp = StartRoutine(SetUp());
    }

    /// <summary>A subclass that overrides this calls the base.</summary>
    protected override void OnDestroyed()
    {
        PageManager.Existing?.RemovePage(this);
        if (!isPrefab || !scaleState)
            return;
        scaleState = false;
        PageManager.Existing?.BackToLastPage();
        DestroyPopUp();
    }

    private IEnumerator<Wait> SetUp()
    {
        yield return Wait.Seconds(EventsDelay);
        if (PageManager.Existing is not { } manager)
            yield break;
        if (!isPrefab && pageType != PageType.Tab)
            manager.AddPage(this);
        Once(ref hasEvents, SetPageEvents);
        yield return Wait.Seconds(PropertyDelay);
        Once(ref hasProperty, SetPageProperty);
    }

    private IEnumerator<Wait> ChangeState(bool active, object? data, bool showEffect)
    {
        yield return Wait.Seconds(delayToActive);

        // No page is shown before it is set up. A new copy catches up at once, so that no empty frame comes between two
        // pages; the pages of a scene wait, because they rely on each other's subscriptions.
        if (isPrefab && PageManager.Existing is not null)
        {
            Once(ref hasEvents, SetPageEvents);
            Once(ref hasProperty, SetPageProperty);
        }
        else if (setUp is not null)
        {
            yield return Wait.For(setUp);
        }

        if (active)
        {
            Intro(showEffect);
            ShowPage(data);
        }
        else
        {
            // Its hook still finds it alive, with the requests that it may have to take back.
            var isOver = Outro(showEffect);
            HidePage(data);
            if (isOver)
                Node.Destroy();
        }

        Logger.Log($"{(active ? "Show" : "Hide")} Page : {pageName}");
    }

    private void Intro(bool showEffect)
    {
        IsParked = false;
        EnsureView();
        if (pageType == PageType.PopUp)
            Node.BringToFront();
        Root.SetActive(true);
        Log.Info($"Page {pageName}");
        if (!isPrefab || scaleState)
            return;

        scaleState = true;
        if (showEffect && hasIntroAnimation)
        {
            pageAnimator?.PlayInAnimation(null);
            AudioManager.Sfx("SFX_PopupPanel");
        }
        else
        {
            Root.Scale = Vector2.One;
        }
    }

    /// <summary>True when the page is to be destroyed at once.</summary>
    private bool Outro(bool showEffect)
    {
        var wasOnScreen = isPrefab && scaleState;
        scaleState = false;
        IsParked |= wasOnScreen && (isActivated || PageManager.Existing?.pageStack.Contains(this) == true);
        if (!wasOnScreen || IsParked)
        {
            Root.SetActive(false);
            return false;
        }

        // From here on it can be neither found nor clicked, although it may still be seen going.
        PageManager.Existing?.RemovePage(this);
        Node.IgnoresPointer = true;
        if (!showEffect || !hasIntroAnimation || pageAnimator is null)
            return true;

        pageAnimator.PlayOutAnimation(Node.Destroy);
        return false;
    }

    private static void Once(ref bool isDone, Action step)
    {
        if (isDone)
            return;
        isDone = true;
        Log.Guard(step);
    }
}
