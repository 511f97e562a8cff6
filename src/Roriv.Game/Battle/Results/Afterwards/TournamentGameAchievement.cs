/*
 * Finishes the page of a tournament battle and guards the way into the next one. After the last
 * reward, FinishPlayerStatSequence adds the hearts and either starts the timer or refuses further
 * battles. Refuse keeps the reason in matchState, which ShowMatchMake reads when the player asks
 * for a new match.
 */
namespace Roriv.Game.Battle;

/// <summary>After a tournament battle: the attempts that are left, and the next one while the tournament lasts.</summary>
public sealed class TournamentGameAchievement(BattleSummary summary)
    : BaseGameAchievement(summary, new TournamentResultRewardsStat(summary))
{
    private readonly TimerManager tournamentTimer = new(Kit.Title("", 34));
    /// <summary>
    /// Only Refuse changes it, so a refusal holds for as long as this page exists.
    /// </summary>
    private MatchStateInResult matchState;

    private Models.TournamentResultData Tournament => Summary.Mine.tournamentResultData;

    protected override void FinishPlayerStatSequence()
    {
        newGameBtn.SetActive(!IsTutorial);
        // NormalGameAchievement writes false under the same key, so an ordinary battle clears the
        // mark.
        SaveManager.Save(ComeFromTournament, true);
        SaveManager.Save("ComeFromTournamentId", Tournament.tournamentId);
        var hasAttempts = Tournament.attempt > 0;
        page.Root.Add(Row(gap: 32,
            new TournamentHeartResultController(Tournament.attempt, hasWon: Summary.Mine.place == 1),
            hasAttempts
                ? Row(gap: 10, Kit.Icon("clock", 44), Kit.Caption(Strings.Entry("Tournament", "EndTournament"), 28), tournamentTimer)
                : null)
            .Padded(40, 0).Tall(ButtonHeight).With(Kit.PanelGround()).At(0, -250));
        if (hasAttempts)
            CountDown();
        else
            Refuse(MatchStateInResult.tournamentNeedAttempt);
    }

    protected override void ShowMatchMake()
    {
        // The button only looks locked; pressing it still leads here, to tell the player why he
        // cannot go on.
        if (matchState != MatchStateInResult.available)
        {
            var isOver = matchState == MatchStateInResult.tournamentFinished;
            Utility.Instance.SetWarningDescription("FinishPanel", isOver ? "TournamentFinished" : "TournamentNeedBuyAttempt");
            return;
        }
        // The search must know its tournament before the base method switches it on.
        MatchMake.Instance.SetTournamentData(Tournament.tournamentId, Summary.Result.mode);
        base.ShowMatchMake();
    }

    protected override void CancelMatchMake()
    {
        base.CancelMatchMake();
        // Needs no look at the attempts, since without any the search could not have been opened.
        CountDown();
    }

    private void CountDown() =>
        tournamentTimer.Show(Tournament.remainingTime, TimerType.Auto, () => Refuse(MatchStateInResult.tournamentFinished));

    private void Refuse(MatchStateInResult reason) => (matchState, newGameBtn.LooksLocked) = (reason, true);
}
