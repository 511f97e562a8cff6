using Roriv.Game.Clans.Detail;
using Roriv.Game.Clans.Form;
using Roriv.Game.Clans.Search;
using Roriv.Game.Lobby;

namespace Roriv.Game.Clans;

/// <summary>
/// The page "Clan", which shows one of its sub-pages at a time. It follows the player's membership also while it is closed,
/// but has no view until it is opened, and makes each sub-page when that is first asked for.
/// </summary>
public sealed partial class ClanPage : Page
{
    public const string PageName = "Clan";

    private readonly Dictionary<Type, Page> subPages = [];
    private Page? shown;
    private (string Name, object? Data)? lastVisitedPage;

    /// <summary>The clan that the sub-pages were filled for; empty for none.</summary>
    private string clanId = "";

    public ClanPage() => pageName = PageName;

    private static string Home => ClanManager.HasClan() ? "Chat" : "Create";

    private static ClanNotificationManager notificationManager =>
        Utility.Instance.GetUIManager()!.clanButtonUI.notificationManager;

    public override void SetPageEvents()
    {
        var service = ClanManager.Instance;
        this.Listen(service, clans => ref clans.OnLeaveClan, OnLeaveClan);
        this.Listen(service, clans => ref clans.OnCreateNewClan, (ClanData _, Result _) => FollowMembership());
        this.Listen(service, clans => ref clans.OnClanChanaged, (Result _) => FollowMembership());
    }

    public override void ShowPage(object? data)
    {
        ForgetFormerClan();
        if (data is not ClanPageData && lastVisitedPage is var (name, subPageData))
            ShowSubPage(name, subPageData);
        else
            InitializePage(data as ClanPageData ?? new());
    }

    public override void HidePage(object? data) => HideSubPage();

    public override void Back()
    {
        Made<ClanChatTab>()?.ResetAnimator();
        AudioManager.Sfx("SFX_Back_Menu");
        PageManager.Instance.ShowPageByName(nameof(UIManager), flushStack: true);
    }

    public void InitializePage(ClanPageData pageData) =>
        ShowSubPage(pageData.SubPageName is "" ? Home : pageData.SubPageName, pageData.subPageData);

    /// <summary>A name that no sub-page has changes nothing.</summary>
    public void ShowSubPage(string name, object? data = null)
    {
        if (GetSubPage(name) is not { } page)
            return;

        HideSubPage();
        (shown, lastVisitedPage) = (page, (name, data));
        page.Root.SetActive(page.isActivated = true);
        page.ShowPage(data);
        ShowTabs(name);
    }

    /// <summary>Slides up to a sub-page that lies deeper.</summary>
    public void NextPage(string name, object? data = null) => Slide(name, data, ClanSubPagesAnimationController.NextPage);

    public void BackToPrevious(string name) => Slide(name, null, ClanSubPagesAnimationController.BackToPrevious);

    private void Slide(string name, object? data, Action<Page, Page> move)
    {
        var current = shown;
        ShowSubPage(name, data);
        if (current is not null && shown != current)
            move(current, shown!);
    }

    private Page? GetSubPage(string name) => name switch
    {
        "Chat" => SubPage(() => new ClanChatTab(this, notificationManager)),
        "Create" or "Edit" => SubPage(() => new CreateClanTab(this)),
        "ClanDetail" => SubPage(() => new MyClanDetailPage(this)),
        "Search" => SubPage(() => new SearchClanTab()),
        _ => null,
    };

    private TPage? Made<TPage>() where TPage : Page => (TPage?)subPages.GetValueOrDefault(typeof(TPage));

    private Page SubPage<TPage>(Func<TPage> make) where TPage : Page
    {
        if (Made<TPage>() is { } known)
            return known;

        var page = subPages[typeof(TPage)] = stage.Add(make().Set(made => made.pageType = PageType.Tab));
        PageManager.Instance.RemovePage(page);
        return page;
    }

    /// <summary>It also ends every slide, so that none can leave a sub-page off the screen.</summary>
    private void HideSubPage()
    {
        shown?.HidePage(null);
        shown = null;
        foreach (var page in subPages.Values)
        {
            page.Root.SetActive(page.isActivated = false);
            ClanSubPagesAnimationController.RestToShowPosition(page);
        }
    }

    /// <summary>It also comes at every load of the lobby for a player who never had a clan.</summary>
    private void OnLeaveClan(Result outcome)
    {
        if (outcome == Result.Fail)
            return;

        FollowMembership();
        notificationManager.ResetNotification();
        ClanManager.SetTag(null);
    }

    private void FollowMembership()
    {
        if (ForgetFormerClan() && Root.ActiveSelf)
            InitializePage(new());
    }

    /// <summary>True when the player has joined, founded or lost a clan since the sub-pages were filled.</summary>
    private bool ForgetFormerClan()
    {
        var (former, present) = (clanId, ClanManager.Clan?.ID ?? "");
        if (present == former)
            return false;

        HideSubPage();
        (clanId, lastVisitedPage) = (present, null);
        Made<CreateClanTab>()?.ResetPage();
        Made<ClanChatTab>()?.ResetChatData();
        Made<SearchClanTab>()?.ForgetSuggestions();
        if (former != "")
            notificationManager.ResetNotification();
        return true;
    }
}
