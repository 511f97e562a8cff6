using Roriv.Game.Events.Tournaments.Listing;
using Roriv.Game.Lobby;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>The page of a tournament that the player has joined. After one of its battles the lobby opens on it.</summary>
public sealed class TournamentDetailManager : TabbedPage
{
    public const string PageName = "TournamentDetail";
    public const string TimerFinished = "TournamentDetailTimerFinishedEvent";

    private const string StoryTab = "Story", RulesTab = "Role", RewardsTab = "Reward", ShopTab = "Shop";
    private const string ComeFromTournament = "ComeFromTournament";

    private readonly TournamentDetailPanelController tournamentDetailPanelController = new();
    private readonly TournamentStoryTabController tournamentStoryTab = new();
    private readonly TournamentRolesTabController tournamentRolesTab = new();
    private readonly TournamentRewardsTabController tournamentRewardsTab = new();
    private readonly TournamentShopTabController tournamentShopTab = new();
    private readonly Label tournamentName = Kit.Title("", 58).WideBetween(0, 340).Named("Title");
    private readonly Countdown tournamentTimer = new();
    private readonly Node prizes = Group().Wide(PrizeBoard.Width).FillHeight();
    private readonly Node totalScore = Row(gap: 0);
    private TournamentSlot? tournamentSlot;
    private bool comeFromTournament;

    public TournamentDetailManager() => pageName = PageName;

    /// <summary>This tournament's detail, once it has come.</summary>
    private TournamentDetail? Detail =>
        TournamentFacts.Store.tournamentDetail is var last && last.tournamentId == tournamentSlot?.tournamentId ? last : null;

    public static void Open(TournamentSlot slot) =>
        PageManager.Instance.ShowPageByName(
            PageName, data: new TournamentDetailPageData { panelName = PageName, tournamentSlot = slot });

    public override void SetPageEvents()
    {
        base.SetPageEvents();
        this.Listen(TimerFinished, TournamentDetailTimerFinishedEvent);
        tournamentDetailPanelController.Refreshed += ShowDetail;
        this.Listen("ResetShopTabsData", ShowCatalogue);
    }

    public override void ShowPage(object? data)
    {
        var (isNew, collectState) = (data is not null || comeFromTournament, comeFromTournament);
        var opening = data as TournamentDetailPageData;
        if (data is not null)
            tournamentSlot = opening?.tournamentSlot;
        else if (comeFromTournament)
            tournamentSlot = TournamentFacts.Listed(SaveManager.Load<string>("ComeFromTournamentId") ?? "");
        comeFromTournament = false;
        if (tournamentSlot is not { } slot)
        {
            Back();
            return;
        }

        CurrenciesManager.Instance.Show();
        if (isNew)
            ShowTournament(slot);
        ShowDetail();
        ShowSubPage(isNew ? SelectTab(opening?.panelName ?? PageName) : SelectTab(),
            new() { slot = slot, loadTournamentFromTab = !isNew, collectState = collectState });
    }

    public override void HidePage(object? data)
    {
        tournamentDetailPanelController.HidePage();
        CurrenciesManager.Instance.Hide();
    }

    public override void Back()
    {
        AudioManager.Sfx("SFX_Back_Menu");
        PageManager.Instance.ShowPageByName(TournamentsManager.PageName);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!SaveManager.Load<bool>(ComeFromTournament))
            return;

        isActivated = comeFromTournament = TournamentFacts.Store.tournamentsSlot.receiveData;
        After(0.1f, () =>
        {
            // The lobby reads the mark too, while it sets itself up, and takes the currency bar with it as it steps back.
            SaveManager.Save(ComeFromTournament, false);
            CurrenciesManager.Instance.Show();
        });
        if (comeFromTournament)
            Utility.Instance.GetUIManager()?.PushUIMangerInPageStack();
    }

    protected override Node BuildView()
    {
        uiButton = new PageButtonUI(pageName,
            new(PageName, TournamentText("Ranking"), tournamentDetailPanelController.Fill().Node),
            new(StoryTab, TournamentText("Story"), tournamentStoryTab.Fill().Node),
            new(RulesTab, TournamentText("Rules"), tournamentRolesTab.Fill().Node),
            new(RewardsTab, TournamentText("Rewards"), tournamentRewardsTab.Fill().Node),
            new(ShopTab, TournamentText("Shop"), tournamentShopTab.Fill().Node));
        var tabs = Column(gap: 14,
            Row(gap: 0, uiButton, Spacer(), totalScore).Tall(72).FillWidth(),
            Group(uiButton.buttonAnimator.Select(tab => tab.panel)).Fill());
        return Kit.FullPage("", Back, Row(gap: 24, prizes, tabs.Fill()),
            Row(gap: 24, tournamentName, tournamentTimer.InPill(52)).Unmirrored().At(-32, 0));
    }

    private void ShowTournament(TournamentSlot slot)
    {
        tournamentName.Text = slot.name.Text;
        tournamentTimer.Show(
            TournamentText("EndTournament"), slot.endDate, () => EventManager.Instance.SendGlobalEvent(TimerFinished));
        prizes.DestroyChildren();
        prizes.Add(new PrizeBoard(slot, () => uiButton.TabOnButton(RewardsTab))).Fill();
        tournamentDetailPanelController.Forget();
    }

    /// <summary>The total, and the two tabs that not every tournament has.</summary>
    private void ShowDetail()
    {
        var (slot, detail) = (tournamentSlot!, Detail);
        totalScore.DestroyChildren();
        totalScore.Add(TotalPoints(slot.pointIconURL, detail?.totalScores ?? slot.totalScores));
        SetButtonState(StoryTab, detail?.story.Text is { Length: > 0 });
        SetButtonState(ShopTab, TournamentShopTabController.OffersOf(slot, detail).Exists(offer => offer is not null));
    }

    /// <summary>The shop's catalogue may come after the detail. While it is fetched anew, the tab stays as it is.</summary>
    private void ShowCatalogue()
    {
        if (!isActivated || tournamentSlot is null || !Data.Instance.SShop.receiveData)
            return;
        if (uiButton.activeButtonName == ShopTab)
            ShowPage(null);
        else
            ShowDetail();
    }

    private void SetButtonState(string name, bool state)
    {
        uiButton.SetButtonStateByName(name, state);
        uiButton.GetButton(name)!.SetActive(state);
    }

    private void ShowSubPage(string tab, TournamentDetailPanelShowData shown)
    {
        if (tab != PageName)
            tournamentDetailPanelController.HidePage();
        switch (tab)
        {
            case PageName:
                tournamentDetailPanelController.ShowPage(shown);
                break;
            case StoryTab:
                tournamentStoryTab.ShowTab(shown.slot.name, Detail!.story);
                break;
            case RulesTab:
                tournamentRolesTab.ShowPage();
                break;
            case RewardsTab:
                tournamentRewardsTab.ShowPage(shown.slot);
                break;
            case ShopTab:
                tournamentShopTab.ShowTab(TournamentShopTabController.OffersOf(shown.slot, Detail), shown.slot.endDate);
                break;
        }
    }

    /// <summary>A question that is open closes first, or the way back would lead to the page that it lay on.</summary>
    private void TournamentDetailTimerFinishedEvent()
    {
        if (!isActivated)
            return;
        if (PageManager.Instance.activePopUp is not null)
            PageManager.Instance.BackToLastPage();
        Back();
    }
}
