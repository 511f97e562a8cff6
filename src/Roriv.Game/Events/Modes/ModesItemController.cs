/*
 * Handles what a mode card does: choosing its mode, opening its quests or description, and playing
 * the unlock. OnCreated sets the grey, padlock, hand and timer from the group, the turn and the
 * player's unlocked events. Choosing saves "ActiveMode" and leaves the page. The saved hint flag
 * ties the steps after an unlock together: it keeps the padlock there to be broken, shows the
 * hand, and is cleared by a choice.
 */
using Roriv.Game.Cosmetics.Choosing;
using Roriv.Game.Events.Calendar;
using Roriv.Game.Lobby;
using Roriv.Game.Progression.Pass;

namespace Roriv.Game.Events.Modes;

/// <summary>The card of one mode.</summary>
/// <param name="isActive">It is the turn of this mode in its group.</param>
/// <param name="expireTime">When that turn ends, or else when it begins.</param>
public sealed partial class ModesItemController(
    GameModeType gameModeType, ModeGroup group, bool isActive, DateTime expireTime) : Component
{
    public const string HintKey = "selectModeTutorialShow";

    public GameMode myGameMode => gameModeType.type;

    private static UnlockedEvents Unlocked => Data.Instance.SPlayerData.PlayerData.UnlockedEvents;

    /// <summary>
    /// Waiting cards are never usable. The first switchable card also needs mode switching
    /// unlocked, while stable and event cards need only their turn.
    /// </summary>
    private bool IsUsable => isActive && (group != ModeGroup.SwitchableMode || Unlocked.ModeSwitching);

    public void OnModeBtnClick()
    {
        if (group == ModeGroup.EventMode)
        {
            PageManager.Instance.ShowPageByName(CalenderEventsManager.PageName, saveLast: true);
        }
        else if (IsUsable)
        {
            Choose();
        }
        else
        {
            // An active card gets here only if it is switchable and still locked, so the trophy
            // text fits it; waiting cards get the other one.
            Utility.Instance.SetWarningDescription(
                "ErrorTable",
                isActive ? "You don’t have enough trophy for open this reward" : "This mode is unavailable for now");
        }
    }

    public void OnQuestBtnClick()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var target = new QuestPanelTarget { pageName = "Quest", id = (int)myGameMode, type = QuestDataType.Mode };
        BattlePassManager.Existing?.ShowQuestPanelByTarget("Quest", target, saveLast: true);
    }

    public void OnInfoBoxBtnClick()
    {
        dialogBox.Play();
        // The page answers by laying a full-size button over itself, whose click sends
        // "CloseInfoBox" and so resets this box.
        EventManager.Instance.SendGlobalEvent("ActiveInfoBox", dialogBox);
    }

    public void PlayUnlockAnimation(float delay)
    {
        tutorialHandObject.SetActive(false);
        // The mode is already unlocked by now, so the card is put back into its locked look for
        // the delay before its padlock opens.
        face.Grey = 1;
        After(delay, () => animator.Play("UnLock"));
    }

    protected override void OnCreated()
    {
        this.Listen("CloseInfoBox", dialogBox.Reset);
        this.Listen(RewardSources.Changed, ShowQuestMark);
        var isHinted = group == ModeGroup.SwitchableMode && SaveManager.Load<bool>(HintKey);
        face.Grey = IsUsable ? 0 : 0.8f;
        // While the hint is pending the padlock shows although switching is unlocked, so that the
        // unlock clip has something to break. Hunt never shows one.
        lockObject.SetActive(
            myGameMode != GameMode.Hunt && group == ModeGroup.SwitchableMode && (!Unlocked.ModeSwitching || isHinted));
        tutorialHandObject.SetActive(isActive && isHinted);
        ShowQuestMark();
        // Only the active card reports the end of its time, upon which the page asks for new
        // player data; a waiting card just counts down.
        if (group != ModeGroup.StableMode)
            topTitleTimer.Show(
                expireTime, TimerType.Auto, isActive ? () => EventManager.Instance.SendGlobalEvent("EndOfModeTimer") : null);
    }

    private void ShowQuestMark() => questObject.SetActive(
        IsUsable && Unlocked.Quests && BattlePassManager.Existing?.questManager.GetModeQuestState(myGameMode) == true);

    private void Choose()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // Choosing the stable mode keeps the hint, as the player has not yet tried the rotation.
        if (group != ModeGroup.StableMode)
            SaveManager.Save(HintKey, false);

        SaveManager.Save("ActiveMode", myGameMode);

        // Right after the unlock the trophy road lies under this page, but the mode was chosen for playing it.
        var pages = PageManager.Instance;
        // With the lobby below the trophy road on the stack, the road is popped and the step back
        // reaches the lobby. The count check keeps the last entry from being popped.
        if (animator.IsIn("UnLock") && pages.pageStack is { Count: > 1 } stack && stack.Peek().pageName != nameof(UIManager))
            stack.Pop();

        pages.BackToLastPage();
    }

    private void BreakLock()
    {
        AudioManager.Sfx("SFX_BreakLock");
        // Every padlock breaks, but only the usable card regains its colour; the waiting ones stay
        // grey.
        if (!IsUsable)
            return;

        face.Grey = 0;
        sparkles.Play();
    }

    private void OnEndOfAnimation() => tutorialHandObject.SetActive(isActive && SaveManager.Load<bool>(HintKey));
}
