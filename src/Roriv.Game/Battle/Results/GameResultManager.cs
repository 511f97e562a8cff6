namespace Roriv.Game.Battle;

/// <summary>The page that ends a battle: the outcome, and everybody who took part.</summary>
public sealed class GameResultManager : Page
{
    public const string PageName = "GameResult";

    /// <summary>The global event that the lineup makes way on.</summary>
    public const string NextEvent = "OnClickGameResultNextBtn";

    private readonly RepeatedRequest friendsRequest = new();
    private BaseResult? currentResult;

    public GameResultManager() => pageName = PageName;

    public override void SetPageEvents()
    {
        if (BattleManager.Existing is { } battle)
            this.Listen(battle, manager => ref manager.GetResultCompleteEvent, OnGetGameResult);
        this.Listen(SocketIOController.Instance, socket => ref socket.GetFriendsListComplete, (FriendsListAnswer)OnFriendsList);
    }

    /// <summary>Opens the page. A battle has one result, however often it arrives.</summary>
    public void Present(BattleSummary summary)
    {
        if (currentResult is not null)
            return;
        currentResult = summary.IsRanked ? new SingleModeResult(summary) : new TeamModeResult(summary);
        currentResult.nextButton.SetAction(OnClickNextBtn);
        (PageManager.Instance.GetPageByName(GameAchievementManager.PageName) as GameAchievementManager)?.Init(summary);
        ResultRecords.Keep(summary);
        PageManager.Instance.ShowPageByName(pageName);

        // A client that rejoined the battle has never had the list, and any may have missed a change to it.
        friendsRequest.Start(this, () => SocketIOController.Instance.GetFriendsList());
    }

    public override void ShowPage(object? data)
    {
        AudioManager.Instance.Stop(AudioType.SFX, "SFX_LowHealth");
        AudioManager.Instance.Stop(AudioType.SFX, "SFX_VerylowHealth");
        if (currentResult is { Node.Parent: null })
            Root.Add(currentResult).Show();
    }

    /// <summary>There is nothing to go back to, so the key leads on.</summary>
    public override void Back() => currentResult?.nextButton.Click();

    protected override Node BuildView() => Group().With(new GameResultChatManager());

    private void OnFriendsList(FriendsListModel friends, TeamUpModel myTeam, List<TeamUpModel> friendsTeams)
    {
        friendsRequest.Stop();
        Data.Instance.SFriends.Take(friends);
    }

    private void OnGetGameResult()
    {
        var (battle, data) = (BattleManager.Instance, Data.Instance);
        Present(new BattleSummary(
            data.SBattleData.matchMake, data.SGameResult.gameResult, battle.myGameResultData,
            battle.Mode, battle.resultCharacters));
    }

    private void OnClickNextBtn()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(GameAchievementManager.PageName, data: currentResult);
        EventManager.Instance.SendGlobalEvent(NextEvent);
    }
}
