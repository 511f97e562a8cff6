namespace Roriv.Game.Battle;

/// <summary>The page after the result: what the battle earned, and the ways to another one or to the lobby.</summary>
public sealed class GameAchievementManager : Page
{
    public const string PageName = "GameAchievement";

    private BaseGameAchievement? currentGameAchievement;

    public GameAchievementManager() => pageName = PageName;

    /// <summary>The panel sits on the page's own node, because a party's answers come before the page is shown.</summary>
    public void Init(BattleSummary summary)
    {
        currentGameAchievement = summary.IsTournament
            ? new TournamentGameAchievement(summary)
            : new NormalGameAchievement(summary);
        Node.Attach(currentGameAchievement).Init(this);
    }

    /// <summary>Without a result view it only comes back from a cancelled search.</summary>
    public override void ShowPage(object? data)
    {
        if (data is BaseResult result)
            currentGameAchievement?.Show(result);
    }

    public override void Back() => currentGameAchievement?.Back();

    protected override Node BuildView() => Group();
}
