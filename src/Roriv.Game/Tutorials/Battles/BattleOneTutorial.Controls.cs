/*
 * Switches the sticks and the reload button on and off as the lessons advance. OnGetPlayerStatus
 * calls SetControls with each snapshot while the battle runs, and SetControls picks a case from
 * the last stage, the current step and the two viewed flags. Offer then sets all the controls
 * together. When no case matches, they stay as they were.
 */
using Roriv.Game.Battle;

namespace Roriv.Game.Tutorials.Battles;

// Which controls each lesson offers. They follow the stage one snapshot late, when its words have begun.
public sealed partial class BattleOneTutorial
{
    /// <summary>
    /// Off is expressed by null, not by 0, so a Firing value has at least one way set; Both is 1 |
    /// 2 = 3.
    /// </summary>
    [Flags]
    private enum Firing { Aimed = 1, Tapped = 2, Both = Aimed | Tapped }

    /// <summary>A weapon without a way of firing is off, and the reload button goes with the main one.</summary>
    private static void Offer(BattleManager battle, bool move, Firing? shoot, Firing? rage)
    {
        Switch(battle.moveJs, move);
        Arm(battle.shootJs, shoot);
        Arm(battle.rageJs, rage);
        Switch(battle.InGameUI.reloadCg, shoot is not null);
    }

    private static void Arm(Joystick stick, Firing? firing)
    {
        Switch(stick, firing is not null);
        if (firing is not { } ways)
            return;
        (stick.aimConeState, stick.autoAimState) = (ways.HasFlag(Firing.Aimed), ways.HasFlag(Firing.Tapped));
        // Tapped alone gives a range of 0, while Aimed or Both gives 1.
        stick.HandleRange = stick.aimConeState ? 1 : 0;
    }

    private static void Switch(Node control, bool isOn) => control.FadeWhen(isOn, showSeconds: 0.2f, hideSeconds: 0);

    private void SetControls(BattleManager battle, bool isCharged)
    {
        switch (lastStatusStep)
        {
            case LessonStage.Move:
                Offer(battle, move: true, shoot: null, rage: null);
                break;
            case LessonStage.Aim when fireViewed:
                Offer(battle, move: true, Firing.Aimed, rage: null);
                break;
            case LessonStage.Tap when currentStep == learnAutoFireState:
                Offer(battle, move: true, Firing.Tapped, rage: null);
                break;
            // With a full charge this case is tried before the next one. Until rageViewed is set
            // it turns everything off; after that only the rage stick works, and only by tapping.
            case LessonStage.Ultimate when isCharged && currentStep <= killState:
                Offer(battle, move: false, shoot: null, rageViewed ? Firing.Tapped : null);
                break;
            case LessonStage.Ultimate when currentStep == learnRageState && rageViewed:
                Offer(battle, move: true, Firing.Both, Firing.Both);
                KillDialogue();
                break;
        }
    }
}
