namespace Roriv.Game.Battle;

/// <summary>After an ordinary battle: another search for a player who came alone, a rematch for a party.</summary>
public sealed class NormalGameAchievement(BattleSummary summary)
    : BaseGameAchievement(summary, new NormalResultRewardsStat(summary))
{
    private PartyRematch? rematch;

    public override void Init(Page host)
    {
        base.Init(host);
        if (!Summary.Match.hasTeam)
            return;
        rematch = Node.Attach(new PartyRematch(NewGame, ExitGame, ButtonHeight));
        buttons.Holding(rematch.counterText, rematch.playAgainBtn, rematch.exitRematchBtn);
    }

    public override void Back()
    {
        if (rematch is not null && buttons.ActiveSelf)
            rematch.exitRematchBtn.Click();
        else
            base.Back();
    }

    protected override void FinishPlayerStatSequence()
    {
        // A new arena is celebrated in the lobby, so the only way leads there.
        var mayGoOn = Summary.Mine.highestArenaPrevious >= Summary.Mine.arenaNew;
        newGameBtn.SetActive(rematch is null && mayGoOn && !IsTutorial);
        exitBtn.SetActive(rematch is null);
        rematch?.playAgainBtn.SetActive(mayGoOn);
        SaveManager.Save(ComeFromTournament, false);
    }

    protected override void CancelMatchMake()
    {
        base.CancelMatchMake();
        rematch?.CancelPlayAgain();
    }
}
