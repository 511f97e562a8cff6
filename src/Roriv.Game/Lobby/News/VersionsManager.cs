using Roriv.Engine.Device;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Lobby.News;

/// <summary>The news, a page at a time: a large card for the newest entry, and small ones for the rest.</summary>
public sealed class VersionsManager : PopUpPage
{
    private const int PageLimit = 4;
    private const int VersionsPerPage = 5;

    private readonly RepeatedRequest request = new();
    private readonly Node content = Column(gap: 20).Padded(14, 0).FillWidth();
    private readonly Image loadingObject = Kit.Spinner(80);
    private ScrollView scroll = null!;
    private KitButton moreButton = null!;
    private int pageNumber;
    private bool moreState = true;

    public override void SetPageEvents() =>
        this.Listen(SocketIOController.Instance, socket => ref socket.GetNewsComplete, GetNewsComplete);

    public override void ShowPage(object? data)
    {
        TutorialManager.Instance.HideTutorial();
        if (pageNumber > 0)
            return;

        if (Data.Instance.SNews.receiveData)
            GetNewsComplete(Data.Instance.SNews.News);
        else
            LoadMore();
    }

    public override void Back()
    {
        BackWithSound();
        TutorialManager.Instance.ShowTutorial();
    }

    public void LoadMore()
    {
        if (request.IsPending)
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        ShowLoading(true);
        request.Start(this, () => SocketIOController.Instance.GetNews(pageNumber));
    }

    protected override Node BuildView()
    {
        scroll = Kit.Scroll(content);
        scroll.Changed += _ => moreButton.SetActive(moreState && !request.IsPending && scroll.Offset >= scroll.MaxOffset - 1);
        moreButton = Kit.SecondaryButton(Strings.Entry("UI", "NewsMore"), LoadMore, 72).Named("MoreNews");
        return Kit.PopUp(Strings.Entry("UI", "LobbyNews"), Back,
            Group(scroll, moreButton.Pin(Anchor.Bottom, 0, -30).Hidden(), loadingObject.Pin(Anchor.Bottom, 0, -30).Hidden())
                .Sized(1280, 760));
    }

    /// <summary>Anything but a web address could start a program, and the link comes from outside.</summary>
    private static void Redirect(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link) || link.Scheme is not ("http" or "https"))
        {
            Utility.Instance.SetWarningDescription();
            return;
        }

        PageManager.Instance.BackToLastPage();
        AudioManager.Sfx("SFX_Correct_Button");
        Machine.OpenUrl(link.AbsoluteUri);
    }

    private void GetNewsComplete(NewsDataModel page)
    {
        // A slow server answers every repetition.
        if (page.page != pageNumber)
            return;

        request.Stop();
        ShowLoading(false);
        pageNumber++;
        moreState = pageNumber < PageLimit && page.news.Count >= VersionsPerPage;

        var isFirstPage = page.page == 0;
        var entries = page.news.OfType<VersionModel>();
        foreach (var entry in isFirstPage ? entries.OrderByDescending(entry => entry.Date) : entries)
            content.Add(new VersionItem(entry, isLarge: content.Children.Count == 0, Redirect));

        if (isFirstPage)
            NoteVisit(page);
    }

    private static void NoteVisit(NewsDataModel firstPage)
    {
        (Data.Instance.SNews.News, Data.Instance.SNews.receiveData) = (firstPage, true);
        if (SeenNews.VisitedVersion == firstPage.lastBuildVersion && SeenNews.UnseenOf(firstPage) is [])
            return;

        SeenNews.MarkSeen(firstPage);
        SeenNews.VisitedVersion = firstPage.lastBuildVersion;
        EventManager.Instance.SendGlobalEvent("VisitedNews");
    }

    private void ShowLoading(bool isLoading)
    {
        loadingObject.SetActive(isLoading);
        moreButton.SetActive(false);
        scroll.Node.Interactable = !isLoading;
    }
}
