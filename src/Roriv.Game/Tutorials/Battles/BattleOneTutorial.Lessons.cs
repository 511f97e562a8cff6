/*
 * Runs the lessons during the battle. Attach subscribes to the driver, and each status event
 * brings OnGetPlayerStatus, which sets the controls, shows pop-ups that are due and, at a new
 * server stage, moves to the matching step through MoveOnTo and the manager. Stick use comes in
 * through TabOnJoyStick, and FinishBattle closes the lessons. currentStep, lastStatusStep and the
 * viewed flags tie these together, so the order in which they change decides which controls work.
 */
using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Battles;

// The server leads through the stages. This follows it with words, and lets only the controls work that are being taught.
public sealed partial class BattleOneTutorial
{
    private const float KillLessonDelay = 5;

    private BattleManager? BattleManager;
    private LessonStage? lastStatusStep;
    private bool fireViewed;
    private bool rageViewed;
    private bool tapOnMoveJS;

    /// <summary>A driver that went with its scene counts as none.</summary>
    private BattleManager? Battle => BattleManager is { Exists: true } ? BattleManager : null;

    /// <summary>
    /// Only the first entry counts. An empty list gives null, which OnGetPlayerStatus treats as no
    /// new stage.
    /// </summary>
    private static LessonStage? ServerStage =>
        Stores.SBattleData.battleStatus.points is [var first, ..] ? (LessonStage)first.point : null;

    /// <summary>The player used a stick: "Move", "AimShoot", "AutoAimShoot" or "Rage".</summary>
    public void TabOnJoyStick(string name)
    {
        if (Battle is null)
            return;
        switch (name)
        {
            case "Move":
                TabOnMoveJS();
                break;
            case "AimShoot":
                aimShootPopUpBox.PutOff();
                break;
            case "AutoAimShoot":
                autoShootPopUpBox.PutOff();
                break;
            case "Rage":
                TabOnRageJS();
                break;
        }
    }

    /// <summary>The battle is over. Unless that was after the last lesson, the restart brings it again.</summary>
    public void FinishBattle()
    {
        CancelCall(ShowKillLesson);
        // Cancels the waits already begun, so no lesson goes on after the battle. Those in
        // Celebrate begin later and are not affected.
        EndWaits();
        rageFinger.Hide(showFirstHideFirstState: true, fast: true).Forget();
        Battle?.GetPlayerStatusEvent -= OnGetPlayerStatus;
        // From the kill step on, the lessons count as finished. Before it, the tutorial is hidden
        // and start-up runs again two seconds later.
        if (currentStep >= killState)
        {
            Celebrate().Forget();
            return;
        }

        Manager.HideTutorial();
        CallLater(() => Stage.Load("Splash"), 2);
    }

    private static void OnIncreaseFuse() => AudioManager.Sfx("SFX_CollectGem");

    private async Task Celebrate()
    {
        (finishBattle, currentStep) = (true, finishBattleState);
        await Pause(0.3f);
        await NextStep(null);
        await SayStep("Black&White_5");
        await Manager.SleepTutorial();
        // Saved before the scene changes, so the start-up that follows can find it.
        SaveManager.Save("EndTutorialBattleOne", true);
        Stage.Load("Splash");
    }

    private void Attach(BattleManager battle)
    {
        (BattleManager, fireViewed, rageViewed) = (battle, false, false);
        battle.GetPlayerStatusEvent += OnGetPlayerStatus;
        battle.FireTapEvent += RemindToAim;
        Offer(battle, move: false, shoot: null, rage: null);
        battle.InGameUI.activeParentCg.Vanish(0);
        // One less than the stage, just as MoveOnTo stands one step back before it asks for the
        // next. Without a stage from the server, Move is assumed.
        currentStep = (int)(ServerStage ?? LessonStage.Move) - 1;
    }

    private void OnGetPlayerStatus()
    {
        if (Battle is not { } battle || battle.Store.battleStatus.gameEndState)
            return;
        // Anything short of exactly 1 counts as not charged.
        var isCharged = battle.GetPlayerStatus(battle.Store.myPid).rage == 1;
        SetControls(battle, isCharged);
        movePopUp.ShowIfDue(lastStatusStep);
        aimShootPopUpBox.ShowIfDue(lastStatusStep);
        autoShootPopUpBox.ShowIfDue(lastStatusStep);
        if (ServerStage is not { } stage || stage == lastStatusStep)
            return;

        lastStatusStep = stage;
        // Move only sets the step: it calls for no next step and plays no sound.
        if (stage == LessonStage.Move)
        {
            currentStep = learnMoveState;
            return;
        }

        if (stage == LessonStage.Aim)
            MoveOnTo(learnFireState, after: 0).Forget();
        else if (stage == LessonStage.Tap)
            MoveOnTo(learnAutoFireState, after: 2).Forget();
        else if (isCharged && !rageViewed)
            MoveOnTo(learnRageState, after: 0.5f).Forget();
        // Heard at a change to any stage but Move, even when no step follows.
        OnIncreaseFuse();
    }

    private async Task MoveOnTo(int step, float after)
    {
        // A step already reached or passed is not shown again.
        if (currentStep >= step)
            return;
        await Manager.SleepTutorial();
        // This wait begins after the sleep, which would have ended an earlier one. If it is
        // cancelled, currentStep keeps its value.
        await Pause(after);
        currentStep = step - 1;
        Manager.ShowNextStep(Name);
    }

    private async Task FireDialogue()
    {
        await SayStep("Black&White_3");
        Manager.ShowNextStep(Name);
        // The aiming stick is offered only once this is set, so it stays off until the line has
        // been spoken.
        fireViewed = true;
    }

    private async Task RageDialogue()
    {
        // The line is started but not yet awaited, so two seconds into it the rage stick can be
        // released and the finger shown. The rest of it is heard out before the tutorial sleeps.
        var line = SayStep("Black&White_4");
        await Pause(2);
        rageViewed = true;
        rageFinger.Show().Forget();
        await line;
        await Manager.SleepTutorial();
    }

    private void KillDialogue()
    {
        rageFinger.Hide(showFirstHideFirstState: true, fast: false).Forget();
        // SetControls comes here with each snapshot while its case matches. The check keeps one
        // call pending, so the five seconds count from the first.
        if (!IsCalling(ShowKillLesson))
            CallLater(ShowKillLesson, KillLessonDelay);
    }

    private void ShowKillLesson()
    {
        // Five seconds have passed, so the battle may be gone or the lesson already behind.
        if (Battle is null || currentStep > killState)
            return;
        Manager.ShowNextStep(Name);
        // The event looks this index up in steps, so a step must exist after killState.
        SendAnalyticsEvent(killState + 1, Name);
    }

    private void TabOnMoveJS()
    {
        movePopUp.PutOff();
        // The step is shown at the first move only, while the pop-up is put off at each one.
        if (!tapOnMoveJS)
            moveStep.Show().Forget();
        tapOnMoveJS = true;
    }

    private void TabOnRageJS()
    {
        if (Battle is not null)
            SendAnalyticsEvent(learnRageState, Name);
    }

    /// <summary>A tap fires nothing while aiming is taught, and must not seem to have been lost.</summary>
    private void RemindToAim()
    {
        // During a drag the player is already aiming, so no reminder is due.
        if (lastStatusStep == LessonStage.Aim && Battle is { shootJs.dragState: false })
            aimShootPopUpBox.Bubble.Show().Forget();
    }
}
