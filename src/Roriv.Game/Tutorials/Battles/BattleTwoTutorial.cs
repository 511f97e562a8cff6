/*
 * Runs the tutorial around the second battle in two steps. ShowTutorial plays the mode's
 * presentation, whose button starts a scripted search; when a match is found, the tutorial is put
 * to sleep and the battle scene is loaded. NextStep then receives the battle's driver, subscribes
 * to its status event and shows the goal for a few seconds. From there on each status event
 * decides whether the reload hint is shown or hidden, until the player has reloaded by the button.
 * HideTutorial ends the subscription.
 */
using Roriv.Game.Battle;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Battles;

/// <summary>The second battle: its presentation during start-up, and in it the goal and the lesson of reloading.</summary>
public sealed class BattleTwoTutorial() : GuidedTutorial(tutorial_BattleTwo)
{
    public const string tutorial_BattleTwo = "BattleTwo";

    private const float dissolveMaterialDuration = 2;
    private const float GoalSeconds = 6;
    private const float ShotsBeforeHint = 3;

    private ModePresentation presentation = null!;
    private ScriptedSearch search = null!;
    private TutorialDialogue dialogue = null!;
    private TutorialDialogue goal = null!;
    private TutorialDialogue reloadDialogue = null!;
    private BattleManager? BattleManager;
    private bool learnedReload;

    /// <summary>
    /// Worked out at each read, so the text takes its point count from the mode's rules and not
    /// from a copy.
    /// </summary>
    private static Phrase Goal => Bubbles.Words("DuelGoal").With("{count}", ModeRules.Of(GameMode.Tutorial2).RequirePoint);

    public override async Task ShowTutorial(object? data)
    {
        // The button stays locked until the step is fully shown, so that the search cannot start
        // during the entrance.
        presentation.Button.Interactable = false;
        // Not awaited yet: the presentation has to play while the step is coming in.
        var shown = ShowStep(0);
        var look = VisualDataMenu.Instance.GameModesData.gameModeTypes.Find(mode => mode.type == GameMode.Tutorial2)!;
        presentation.Play(look, Bubbles.Words("DuelName"), Goal, dissolveMaterialDuration);
        await shown;
        presentation.Button.Interactable = true;
        await Say("Black&White_7", dialogue);
    }

    /// <param name="data">The battle's driver.</param>
    public override async Task NextStep(object? data)
    {
        // Subscribes once per battle: with a driver already held, later data is ignored. Null data
        // passes through and still moves the tutorial on, while an object of another type stops it
        // here.
        if (data is not null && BattleManager is null)
        {
            if (data is not BattleManager battle)
                return;
            (BattleManager = battle).GetPlayerStatusEvent += OnGetPlayerStatus;
        }

        await ShowNext();

        // The guide would stand in the way of the whole fight.
        await Pause(GoalSeconds);
        await goal.Hide(showFirstHideFirstState: true, fast: false);
    }

    public override Task HideTutorial()
    {
        // Unsubscribing has to come before the field is cleared, or the old battle would keep
        // calling this tutorial. The cleared field lets NextStep attach to a new driver.
        BattleManager?.GetPlayerStatusEvent -= OnGetPlayerStatus;
        BattleManager = null;
        return base.HideTutorial();
    }

    protected override void BuildSteps()
    {
        search = Node.Add(new ScriptedSearch(TutorialMatchComplete));
        AddStep("Presentation")
            .Holding(presentation = new(MatchBattle, drop: 130), dialogue = Bubbles.Speech("Duel"));

        goal = Bubbles.Speech(Bubbles.Words("GoalTitle"), Bubbles.Ink(Goal)).Pin(Anchor.TopLeft, 56, 110).Scaled(0.8f)
            .With(new SeeThrough());
        var call = Bubbles.Note(Bubbles.Words("ReloadReminder"), 38).Pin(Anchor.Bottom, 0, 290);
        reloadDialogue = ControlLesson.Reload().Holding(call);
        AddStep("Fight", goal).Holding(reloadDialogue);
        this.Listen("OnClickReloadEvent", OnClickReloadEvent);
    }

    private void MatchBattle()
    {
        AudioManager.Sfx("SFX_StartGame");
        // Locks the button again, so that a second press does not repeat the sound.
        presentation.Button.Interactable = false;
        search.TutorialMatch();
    }

    private void TutorialMatchComplete()
    {
        // The steps are cleared before the splash screen comes up. The one frame lets that cover
        // be drawn before the new scene takes over.
        Manager.SleepTutorial().Forget();
        search.LoadBattle(frames: 1);
    }

    private void OnGetPlayerStatus()
    {
        if (BattleManager is not { } battle)
            return;
        var status = battle.GetPlayerStatus(battle.Store.myPid);
        var magazine = battle.GetPlayerInitialData(battle.Store.myPid).battleHeroStatus.maxAmmo;
        // Hiding is tested first, so the end of the game, a learned reload or a reload in progress
        // outweighs an empty magazine. Otherwise the hint needs a living player with three shots
        // gone: of 8 rounds, 6 left shows nothing and 5 left shows it.
        if (battle.Store.battleStatus.gameEndState || learnedReload || status.isReloading)
            HideReloadHint();
        else if (status.state == PlayerStatusType.Alive && magazine - status.remainingAmmo >= ShotsBeforeHint)
            reloadDialogue.Show().Forget();
    }

    private void OnClickReloadEvent()
    {
        // Nothing in this class sets this back, so one press of the button ends the hint for as
        // long as this instance lives.
        learnedReload = true;
        HideReloadHint();
    }

    private void HideReloadHint() => reloadDialogue.Hide(showFirstHideFirstState: true, fast: false).Forget();
}
