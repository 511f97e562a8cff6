using Roriv.Game.Events.Tournaments.History;
using Roriv.Game.Lobby;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Listing;

/// <summary>The page "Tournaments": the list, the history and the rules. It also keeps the lobby's summary fresh.</summary>
public sealed class TournamentsManager : TabbedPage
{
    public const string PageName = "Tournaments";

    /// <summary>A global event, for the lobby's button.</summary>
    public const string SummaryChanged = "TournamentSummaryChanged";

    private const string ListTab = "Tournament", HistoryTab = "History", RulesTab = "Role";

    private readonly RepeatedRequest summaryRequest = new();
    private readonly TournamentPanelController tournamentsPanelController = new();
    private readonly TournamentHistoryTabController tournamentHistoryTab = new();
    private readonly TournamentRolesTabController tournamentRolesTab = new();

    public TournamentsManager() => pageName = PageName;

    public static TournamentsManager? Existing => PageManager.Existing?.GetPageByName(PageName) as TournamentsManager;

    public override void SetPageEvents()
    {
        base.SetPageEvents();
        this.Listen(
            SocketIOController.Instance, socket => ref socket.GetAllTournamentsSummaryComplete, GetAllTournamentsSummaryComplete);
    }

    public override void SetPageProperty() => GetTournamentsSummeryData();

    public void GetTournamentsSummeryData() =>
        summaryRequest.Start(this, () => SocketIOController.Instance.GetAllTournamentsSummary());

    public override void ShowPage(object? data)
    {
        CurrenciesManager.Instance.Show();
        var tab = data is null ? SelectTab() : SelectTab(data as string ?? "");
        tournamentsPanelController.SortButton.SetActive(tab == ListTab);
        if (tab == ListTab)
        {
            tournamentsPanelController.ShowPage(loadTournamentFromTab: data is null);
            return;
        }

        tournamentsPanelController.HidePage();
        if (tab == HistoryTab)
            tournamentHistoryTab.ShowPage();
        else
            tournamentRolesTab.ShowPage();
    }

    public override void HidePage(object? data)
    {
        summaryRequest.Stop();
        tournamentsPanelController.HidePage();
        tournamentsPanelController.ResetContent();
        CurrenciesManager.Instance.Hide();
    }

    protected override Node BuildView()
    {
        uiButton = new PageButtonUI(pageName,
            new(ListTab, TournamentText("Cups"), tournamentsPanelController.Fill().Node),
            new(HistoryTab, TournamentText("History"), tournamentHistoryTab.Fill().Node),
            new(RulesTab, TournamentText("Rules"), tournamentRolesTab.Fill().Node));
        return Kit.FullPage(TournamentText("Tournaments"), Back, Column(gap: 12,
            Row(gap: 0, uiButton, Spacer(), tournamentsPanelController.SortButton).Padded(16, 0).Tall(72).FillWidth(),
            Group(uiButton.buttonAnimator.Select(tab => tab.panel)).Fill())).AtDusk();
    }

    /// <summary>What has ended is left out, unless its prize waits: the stored list may be older than the results.</summary>
    private void GetAllTournamentsSummaryComplete(List<TournamentSummaryModel> summaries)
    {
        summaryRequest.Stop();
        summaries.RemoveAll(entry => !entry.hasReward && TournamentFacts.Listed(entry.tournamentId) is { HasEnded: true });
        var store = TournamentFacts.Store.tournamentSummary;
        (store.tournamentSummary, store.receiveData) = (summaries, true);
        EventManager.Instance.SendGlobalEvent(SummaryChanged);
    }
}
