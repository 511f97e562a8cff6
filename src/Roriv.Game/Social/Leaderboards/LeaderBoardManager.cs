namespace Roriv.Game.Social.Leaderboards;

/// <summary>The page "LeaderBoard". It may be opened with the name of a tab; each tab's board looks after itself.</summary>
public sealed class LeaderBoardManager : TabbedPage
{
    public const string PageName = "LeaderBoard";

    private readonly OrderedDictionary<string, Board> boards = new()
    {
        ["TrophyLeaderBoard"] = new TrophyLeaderBoardManager(),
        ["WeeklyLeaderBoard"] = new WeeklyLeaderBoardManager(),
        ["ClanLeaderBoard"] = new ClanLeaderBoardManager(),
    };

    private string? shownTab;

    public override void ShowPage(object? data)
    {
        var tab = data is null ? SelectTab() : SelectTab(data as string ?? "");
        boards[tab].ShowPage();
        if (tab != (shownTab ?? boards.GetAt(0).Key))
            AnalyticsManager.Design("LeaderBoard", "Tab", tab);
        shownTab = tab;
    }

    public override void HidePage(object? data)
    {
        foreach (var board in boards.Values)
            board.SetActive(false);
    }

    protected override Node BuildView() => TabbedView(
        Strings.Entry("UI", "LobbyRanking"),
        [.. boards.Select(tab => new ButtonState(tab.Key, Strings.Entry("LeaderBoard", tab.Key), tab.Value.Node))]);
}
