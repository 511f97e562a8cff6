namespace Roriv.Game.Logs;

/// <summary>The page "Log": the player's last battles and rewards.</summary>
public sealed class LogManager : TabbedPage
{
    public const string PageName = "Log";

    private const string BattleTab = "BattleLog";
    private const string RewardsTab = "RewardsLog";

    private readonly BattleLogManager battleLogManager = new();
    private readonly RewardsLogManager rewardsLogManager = new();

    public override void ShowPage(object? data)
    {
        if (SelectTab() == RewardsTab)
            rewardsLogManager.ShowPage();
        else
            battleLogManager.ShowPage();
    }

    /// <summary>No battle is fought while this page lives, but a reward may be claimed.</summary>
    public override void HidePage(object? data)
    {
        rewardsLogManager.Forget();
        rewardsLogManager.SetActive(false);
        battleLogManager.SetActive(false);
    }

    protected override Node BuildView() => TabbedView(
        Strings.Entry("Inbox", "History"),
        new(BattleTab, Strings.Entry("Inbox", "Battles"), battleLogManager.Node),
        new(RewardsTab, Strings.Entry("Inbox", "Rewards"), rewardsLogManager.Node));
}
