/*
 * Keeps one lobby slot in step with its chest: the state is worked out from the chest's flags and
 * the clock, shown, and compared with the state saved for that chest to choose an animation. Init,
 * enabling and the removal of another chest lead into SetChestState, which ends in ActiveState. A
 * press either claims a finished chest or opens a pop-up, and both end in ConfirmCallBack, which
 * starts the matching account change. The slot empties when the removal event names its chest.
 */
using Roriv.Game.Tutorials;
using static Roriv.Game.Lobby.Chests.ChestControllerInMenuUI;

namespace Roriv.Game.Lobby.Chests;

/// <summary>One chest slot. It derives its state from its chest, and animates only what changed since the last visit.</summary>
public sealed partial class ChestInMenuUI(ChestControllerInMenuUI row, int index) : Component
{
    private Action? timerEndCallBack;
    /// <summary>
    /// True while a new chest's clip is held back until the "ShowMenuButtons" event; a later state
    /// change clears it.
    /// </summary>
    private bool waitForMenuToShowAnimation;
    private bool menuButtonShowedBefore;

    public TimeBasedChestInMenu? menuChest { get; private set; }

    public ChestState currentState { get; private set; }

    /// <summary>The gems that open it now.</summary>
    public int priceValue => menuChest is null ? 0 : PriceOf(menuChest);

    private static bool HasPremiumPlus =>
        Data.Instance.SPlayerProfile.player.GetBattlePassSubscriptionType() == SubscriptionType.PremiumPlus;

    public static int PriceOf(TimeBasedChestInMenu chest) =>
        Utility.Instance.GetExChangeGemValue(ExchangeType.ChestTime, SecondsLeft(chest));

    public void Init(TimeBasedChestInMenu chestData, Action finishTimerCallBack)
    {
        (menuChest, timerEndCallBack) = (chestData, finishTimerCallBack);
        SetChestState();
    }

    protected override void OnCreated()
    {
        this.Listen("ShowMenuButtons", ShowMenuButtons);
        this.Listen("RemoveBattleRewardsChest", RemoveChest);
    }

    /// <summary>A timer may have run out while the lobby was hidden.</summary>
    protected override void OnEnabled() => SetChestState();

    /// <summary>
    /// For an opening chest, remaining is the moment it ends; otherwise the full duration counts.
    /// Rounding up makes 0.2 seconds left count as 1, and a past end gives 0.
    /// </summary>
    private static int SecondsLeft(TimeBasedChestInMenu chest) =>
        chest.opening ? (int)Math.Max(0, Math.Ceiling((chest.remaining - Clock.Now).TotalSeconds)) : chest.remaningSeconds;

    /// <summary>A queued chest has started when the one before it ended, which may be long ago.</summary>
    private static void StartNextInQueue()
    {
        // With no chest marked opening there is no end to count from, so a queued one stays
        // queued.
        while (!IsAnyChestOpening && Store.FindAll(other => other.opening) is [_, ..] ended
            && Store.Find(other => other.isInQueue) is { } chest)
        {
            // Counts from the latest end, not from now: after an end at 10:00, a chest of 3600
            // seconds ends at 11:00, even if this runs at 10:30.
            var start = ended.Max(other => other.remaining);
            (chest.isInQueue, chest.opening, chest.remaining) = (false, true, start.AddSeconds(chest.remaningSeconds));
        }
    }

    private void SetChestState()
    {
        if (menuChest is { } chest)
        {
            // Must precede the switch, since it can turn this very chest from queued to opening.
            StartNextInQueue();
            currentState = chest switch
            {
                { opening: true } => Clock.Now < chest.remaining ? ChestState.Opening : ChestState.Finished,
                { isInQueue: true } => ChestState.IsInQueue,
                _ when IsAnyChestOpening => HasPremiumPlus ? ChestState.AvailableForQueue : ChestState.Lock,
                _ => ChestState.Avaialbe,
            };
        }

        if (currentState == ChestState.Finished)
            AdvanceTutorial();
        ActiveState();
    }

    private static void AdvanceTutorial()
    {
        var tutorials = TutorialManager.Instance;
        if (tutorials.GetCurrentTutorial() is not { tutorialName: tutorial_BattleReward } lesson)
            return;
        tutorials.SetTutorialStep(1);
        lesson.tutorial.SetStep(1);
        tutorials.ShowNextStep(tutorial_BattleReward);
    }

    private void ActiveState()
    {
        // Remember also stores the current state, so a second pass without a change plays nothing.
        // A chest never shown before yields null, which differs from every state and so counts as
        // a change.
        var lastState = menuChest is null ? ChestState.NoChest : SavedChests.Remember(menuChest.id, index, currentState);
        ShowState();
        if (lastState == currentState)
            return;

        // A chest that goes from Lock to Avaialbe was already in the slot, so it gets the ordinary
        // clip of its state.
        var isNew = currentState == ChestState.Avaialbe && lastState != ChestState.Lock;
        waitForMenuToShowAnimation = isNew && !menuButtonShowedBefore;
        if (!waitForMenuToShowAnimation)
            PlayAnimationState(isNew ? NewChestClip : ClipOf(currentState));
    }

    private void ShowMenuButtons()
    {
        if (waitForMenuToShowAnimation)
            PlayAnimationState(NewChestClip);
        (waitForMenuToShowAnimation, menuButtonShowedBefore) = (false, true);
    }

    private void OnClick()
    {
        if (menuChest is null)
        {
            Utility.Instance.SetWarningDescription("UI", "NoChestMessage");
            return;
        }

        if (Utility.Instance.GetUIManager()?.IsTeamUpReady() == true)
            return;
        if (currentState == ChestState.Finished)
        {
            ConfirmCallBack(menuChest.id, useGem: false, currentState);
        }
        else
        {
            var model = new BattleRewardsModel
            {
                battleRewards = menuChest,
                value = priceValue,
                state = currentState,
                callback = ConfirmCallBack,
            };
            PageManager.Instance.ShowPageByName(BattleRewardsPopUpController.PageName, saveLast: true, model);
        }

        AudioManager.Sfx("SFX_Correct_Button");
    }

    /// <summary>
    /// The state is the one passed in when the question was asked, not the slot's present one.
    /// </summary>
    private void ConfirmCallBack(string id, bool useGem, ChestState state)
    {
        // The question may have stayed open while the chest's claim was answered, and a repeat would bring its contents again.
        if (menuChest?.id != id)
            return;
        var socket = SocketIOController.Instance;
        AccountChange change = state switch
        {
            ChestState.Avaialbe => new(this, "OpenBattleRewardsChest", () => socket.OpenBattleRewardsChest(id)),
            ChestState.AvailableForQueue =>
                new(this, "PutInQueueBattleRewardChest", () => socket.PutInQueueBattleRewardChest(id)),
            _ => row.ClaimOf(id, useGem),
        };
        var itemId = state == ChestState.Lock ? "BattleChestOpen" : "BattleChestSkipTime";
        // The gems are reported only if the change really started.
        if (change.Start() && useGem)
            AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Sink, "Gem", priceValue, itemId, "Consume");
    }

    private void RemoveChest(object? id)
    {
        if (menuChest is null)
            return;
        if (menuChest.id.Equals(id))
        {
            (menuChest, currentState) = (null, ChestState.NoChest);
            // Shown and animated directly, because ActiveState takes an empty slot's last state as
            // NoChest and would play nothing.
            ShowState();
            PlayAnimationState(ClipOf(currentState));
        }
        else if (currentState == ChestState.Lock)
        {
            // The removed chest may have been the one that kept this slot locked.
            SetChestState();
        }
    }
}
