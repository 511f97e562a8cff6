using Roriv.Game.Lobby.Buttons;

namespace Roriv.Game.Lobby.News;

/// <summary>Opens the news: on a press, or once by itself after an update or for an entry that must be read.</summary>
public sealed class NewsButtonUI : LobbyButton
{
    private readonly RepeatedRequest request = new();
    private bool setNewsState;

    /// <summary>1 while it says "New".</summary>
    public int newsNotificationCount { get; private set; }

    private static NewsDataModel FirstPage => Stores.SNews.News;

    /// <summary>It lies in the closed drawer, so its request and its listeners are the lobby's.</summary>
    public void Init(UIManager lobby)
    {
        lobby.Listen("VisitedNews", SetNewsNotifications);
        lobby.Listen(SocketIOController.Instance, socket => ref socket.GetNewsComplete, GetNewsComplete);
        if (Stores.SNews.receiveData)
            SetNewsNotifications();
        else
            request.Start(lobby, () => SocketIOController.Instance.GetNews(0));
    }

    /// <summary>True when it has opened the news.</summary>
    public bool SetVersionState()
    {
        if (setNewsState)
            return false;

        if (SeenNews.CurrentVersion == "")
        {
            SeenNews.CurrentVersion = SeenNews.AppVersion;
            SeenNews.MarkSeen(FirstPage);
        }

        var isUpdated = Utility.Instance.CompareMajorVersion(SeenNews.CurrentVersion) != 0;
        if (!isUpdated && !SeenNews.UnseenOf(FirstPage).Exists(entry => entry.IsForce))
            return false;

        SeenNews.CurrentVersion = SeenNews.AppVersion;
        OnNewsButtonClick();
        return true;
    }

    public void OnNewsButtonClick()
    {
        if (!MayOpen())
            return;

        if (!LobbyPage.utility.Play)
            LobbyPage.utility.PlayAnim();

        setNewsState = true;
        Open(nameof(VersionsManager), hidesLobby: false);
    }

    protected override Node Build() => DrawerRow("NewsButton", "news", "LobbyNews", OnNewsButtonClick);

    private void GetNewsComplete(NewsDataModel page)
    {
        if (page.page != 0 || !request.Stop())
            return;

        (Stores.SNews.News, Stores.SNews.receiveData) = (page, true);
        SetNewsNotifications();
        if (LobbyPage.IsInFront)
            SetVersionState();
    }

    private void SetNewsNotifications()
    {
        // To a new player nothing is news.
        if (SeenNews.VisitedVersion == "")
        {
            SeenNews.VisitedVersion = SeenNews.AppVersion;
            SeenNews.MarkSeen(FirstPage);
        }

        var isNew = FirstPage.news.Count > 0
            && (FirstPage.lastBuildVersion != SeenNews.VisitedVersion || SeenNews.UnseenOf(FirstPage).Count > 0);
        newsNotificationCount = isNew ? 1 : 0;
        if (isNew)
            badge.ShowNew();
        else
            badge.Hide();

        EventManager.Instance.SendGlobalEvent("UpdateUtilityNotifications");
    }
}
