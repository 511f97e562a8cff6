/*
 * Closes a battle by one of three routes: an ordinary result, the end of a tutorial or try-out, or
 * a pop-up after a kick or failed loading. OnGetResultComplete stores the result, hides the field
 * and releases its assets without loading another scene itself. The second tutorial, the try-out
 * and the pop-up's button go on to another scene through Leave. The flag kickedBattle, shared with
 * the class's other handlers, silences the announcements once the pop-up is up.
 */
using Roriv.Game.StartUp;
using Roriv.Game.Tutorials;
using Roriv.Game.Tutorials.Battles;

namespace Roriv.Game.Battle;

// The ways in which a battle ends: with a result, as a tutorial or a try-out, or by the server's kick.
public sealed partial class BattleManager
{
    private const string tutorial_BattleOne = "BattleOne";
    private const string tutorial_BattleTwo = "BattleTwo";

    private bool callTutorial;
    private bool hasTutorialEnded;

    /// <summary>The first tutorial battle, while it is the one being played.</summary>
    internal static BattleOneTutorial? FirstTutorial =>
        TutorialManager.Existing?.GetCurrentTutorial()?.tutorial as BattleOneTutorial;

    /// <summary>Hands the session back to the event connection and takes the field off the screen.</summary>
    public void DisableMap()
    {
        Data.Instance.SetSocketState(SocketTypes.WebSocket, true);
        CallLater(HideMap, 0.01f);
    }

    /// <summary>
    /// The result page calls it. The third and fourth tutorial battles end like any other, and are reported then.
    /// </summary>
    public void DoneBattleTutorialTask()
    {
        // The mode comes from the stored result, so OnGetResultComplete must have run first.
        var mode = Data.Instance.SGameResult.gameResult.mode;
        if (mode is not (GameMode.Tutorial3 or GameMode.Tutorial4))
            return;
        var name = mode == GameMode.Tutorial3 ? "BattleThree" : "BattleFour";
        ReportTutorial(name, () => TutorialManager.Instance.DoneLastTutorial(name));
    }

    /// <summary>
    /// Releases the battle bodies and the theme, but not the menu heroes, which resultCharacters
    /// still holds for the result pages. The list is worked out anew from the store, so the join
    /// data must still be there.
    /// </summary>
    public void ReleaseData()
    {
        foreach (var body in BattleBodies())
            AddressableManager.Instance.Release(body);
        AddressableManager.Instance.Release(VisualDataBattle.Instance.ThemeData.selectedTheme);
    }

    private static void Leave(string scene)
    {
        PreviousSceneTracker.Instance.SetPreviousScene(PreviousSceneState.Battle);
        Stage.LoadAsync(scene);
    }

    private void HideMap()
    {
        mapParent.SetActive(false);
        EnvironmentWall.SetActive(false);
    }

    /// <summary>
    /// Runs with each snapshot until the camera's opening move is over and the status holds points;
    /// callTutorial then keeps the step from being shown again.
    /// </summary>
    private void ShowFirstTutorialStep()
    {
        if (callTutorial || !camera_Battle.cameraTransitionDoneState || Store.battleStatus.points is not { Count: > 0 })
            return;
        callTutorial = true;
        TutorialManager.Existing?.ShowNextStep(tutorial_BattleOne, data: this);
        TutorialManager.Existing?.ShowNextStep(tutorial_BattleTwo, data: this);
    }

    private void OnGetResultComplete(GameResult gameResult)
    {
        SaveManager.Save("ComeFromTry", false);
        Data.Instance.SGameResult.gameResult = gameResult;
        screenEffects.SetGrey(false);
        // After a kick the result is still stored and the field hidden, but no listener hears of
        // it.
        if (!kickedBattle)
            Announce(GetResultCompleteEvent);
        DisableMap();
        ReleaseData();

        var (mode, seconds) = ($"Mode{(int)Store.matchMake.mode}", MathF.Ceiling(Store.battleStatus.gameTime));
        AnalyticsManager.Instance.SendAnalyticEvent(["Battle", mode, "EndTime"], seconds);
        // With a modeTime of 120 and an overTime of 30, a battle that stops at 146.9 rounds up to
        // 147, and 149 < 150 gives GameEnd; one at 147.2 rounds to 148 and counts as TimeEnd.
        AnalyticsManager.Design(
            "Battle", mode, seconds + 2 < Store.initialData.modeTime + Store.initialData.overTime ? "GameEnd" : "TimeEnd");
    }

    private void OnEndTutorialBattle(bool isWin)
    {
        // Listeners hear every call, even a repeated one; only the steps below are limited to the
        // first.
        Log.Guard(EndTutorialBattleEvent, isWin);
        if (hasTutorialEnded)
            return;
        hasTutorialEnded = true;
        switch (map.gameMode)
        {
            case GameMode.Tutorial1:
                FirstTutorial?.FinishBattle();
                break;
            // This guarded case must stand before the plain one. A lost second tutorial goes back
            // to Splash unreported, so it is not marked done here.
            case GameMode.Tutorial2 when isWin:
                AnalyticsManager.Design("Tutorial", "Done");
                CallLater(() => ReportTutorial(tutorial_BattleTwo, FinishSecondTutorial), 2);
                break;
            case GameMode.Tutorial2:
                ReleaseData();
                Leave("Splash");
                break;
            case GameMode.Try:
                SaveManager.Save("ComeFromTry", true);
                ReleaseData();
                SplashScreen.Instance.Show();
                Leave("MainMenu");
                break;
        }
    }

    private void FinishSecondTutorial()
    {
        TutorialManager.Instance.DoneTutorial(tutorial_BattleTwo);
        ReleaseData();
        Leave("Splash");
    }

    private void ReportTutorial(string name, Action whenConfirmed) => TaskReport.Send(this, name, _ =>
    {
        // The answer may come after the battle has gone, and then neither the callback nor
        // MarkDone may run.
        if (!Exists)
            return;
        whenConfirmed();
        TutorialManager.Instance.MarkDone(name);
    });

    private void OnRestartComplete(RestartReason restartReason)
    {
        if (!Enum.IsDefined(restartReason))
            return;
        // Dropped only for a known reason, so an undefined value leaves the handler in place while
        // a repeated kick opens no second pop-up.
        UDPClient.Instance.RestartComplete = null;
        EndWithPopUp($"You been kicked from the match duo to {restartReason}");
        MainPlayer?.playerView.PlayAliveEffect();
    }

    /// <summary>Nothing is announced any more, and the only way on is a new login.</summary>
    private void EndWithPopUp(string message)
    {
        // From here on snapshots still update the store but no longer reach the bodies.
        kickedBattle = true;
        joinRequest.Stop();
        var popUp = new DefaultPopUpModel
        {
            headerValue = Strings.Get("Kicked", "Connection Lost"),
            descriptionValue = Strings.Get("Kicked", message),
            buttonValue = Strings.Get("Kicked", "Retry Login"),
            confirmCallback = () => Leave("Splash"),
        };
        PageManager.Instance.ShowLastPage(nameof(DefaultPopUp), popUp);
    }
}
