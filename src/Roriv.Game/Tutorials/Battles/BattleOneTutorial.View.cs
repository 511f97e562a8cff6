/*
 * Builds the screens of the first battle's tutorial: nine steps in a fixed order, the bubbles that
 * go with them, and three reminders about the controls. BuildSteps fills the fields, so it has to
 * run before anything reads them. A reminder lives on two calls: PutOff hides its bubble and sets
 * a new due time, and ShowIfDue brings the bubble back once that time has come.
 */
using Roriv.Game.Battle;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Battles;

public sealed partial class BattleOneTutorial
{
    private const float moveInterval = 5, aimInterval = 7, autoAimInterval = 7;

    private Node introPlace = null!;
    private Node darkBack = null!;
    private TutorialDialogue moveStep = null!;
    private TutorialDialogue rageFinger = null!;
    private Reminder movePopUp = null!;
    private Reminder aimShootPopUpBox = null!;
    private Reminder autoShootPopUpBox = null!;

    protected override void BuildSteps()
    {
        // The reminders come before the steps, because the steps hold their bubbles.
        movePopUp = new(Bubbles.Reminder("MoveReminder"), LessonStage.Move, moveInterval);
        aimShootPopUpBox = new(Bubbles.Reminder("AimReminder"), LessonStage.Aim, aimInterval);
        autoShootPopUpBox = new(Bubbles.Reminder("TapReminder"), LessonStage.Tap, autoAimInterval);
        moveStep = Bubbles.Dialogue(Bubbles.Note(Bubbles.Words("FirstMove")).Pin(Anchor.Top, 0, 290));

        var waiting = Kit.Pill(84, Kit.Spinner(56), Kit.Title(Bubbles.Words("Opening"), 36)).Pin(Anchor.Bottom, 0, 200);
        // The order fixes the indexes behind the state constants: Move is 1, FireDialogue 2,
        // AutoAim 4, Rage 5, Kill 6, SignUp 8. A step put in between would shift the cases in
        // NextStep.
        AddStep("Opening", Bubbles.Dialogue(waiting));
        AddStep("Move", Speech("Move"), ControlLesson.Move()).Holding(moveStep, movePopUp.Bubble);
        AddStep("FireDialogue", Speech("Fire"));
        AddStep("AimAndShoot", Speech("Aim"), ControlLesson.Aim()).Holding(aimShootPopUpBox.Bubble);
        AddStep("AutoAim", Speech("Tap"), ControlLesson.Tap()).Holding(autoShootPopUpBox.Bubble);
        AddStep("Rage", Speech("Rage"));
        AddStep("Kill", Speech("Kill"));
        AddStep("Finish", Bubbles.Speech("Won"));
        AddStep("SignUp", Bubbles.Aside("Name", Anchor.Top, margin: 16));
        root.Holding(rageFinger = ControlLesson.Ultimate(), introPlace = Group().Fill(),
            darkBack = new Box(Palette.Night).Fill().Blocking().Away());
    }

    private static TutorialDialogue Speech(string key) => Bubbles.Speech(key).With(new SeeThrough());

    /// <summary>A bubble that each use of a control sends away, and that comes back when the pupil leaves it alone.</summary>
    private sealed record Reminder(TutorialDialogue Bubble, LessonStage Stage, float Seconds)
    {
        /// <summary>
        /// Infinity keeps the bubble from falling due before the first PutOff.
        /// </summary>
        private float dueAt = float.PositiveInfinity;

        public void PutOff()
        {
            dueAt = Clock.Time + Seconds;
            Bubble.Hide(showFirstHideFirstState: true, fast: false).Forget();
        }

        /// <summary>
        /// After PutOff at time 10 with 5 seconds, this shows the bubble from time 15 on. A null
        /// stage matches no reminder.
        /// </summary>
        public void ShowIfDue(LessonStage? stage)
        {
            if (stage == Stage && Clock.Time >= dueAt)
                Bubble.Show().Forget();
        }
    }
}
