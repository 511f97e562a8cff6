/*
 * Guides the player through the first chest in three steps: pick it, start its timer, open it.
 * ShowTutorial waits for the rewards and enters at the step that fits the chest's state, so the
 * lesson can be taken up again after the wait. While a chest is still being opened, the tutorial
 * keeps out of the way.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Chests;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>The first chest: choosing it, starting its timer, and opening it when that has run out.</summary>
public sealed class BattleRewardTutorial() : GuidedTutorial(ChestControllerInMenuUI.tutorial_BattleReward)
{
    private const int OpenStep = 2;

    private TutorialDialogue dialogue = null!;

    private static TimeBasedChestInMenu? FirstChest => Stores.SBattleRewards.battleRewards.FirstOrDefault();

    /// <summary>From the click on, or on a slow line the guide would ask for the chest that was just started.</summary>
    private static bool IsStillOpening => AccountChange.IsUnderWay("OpenBattleRewardsChest")
        || (FirstChest is { opening: true } chest && chest.remaining > Clock.Now);

    public override async Task ShowTutorial(object? data)
    {
        await WaitFor(() => Stores.SBattleRewards);
        // A running timer has been ruled out here, so a chest that is marked as opening has run
        // out and goes straight to step 2. An untouched chest starts at step 0 with the voice
        // line.
        if (FirstChest is null || IsStillOpening)
            Manager.HideTutorial();
        else
            await (FirstChest.opening ? ShowStep(OpenStep) : ShowWithDialogue(0));
    }

    public override Task NextStep(object? data) => ShowNext();

    /// <summary>
    /// Goes back one step but not below 0: from 2 to 1, from 0 to 0. While the chest is opening the
    /// step stays as it is.
    /// </summary>
    public override Task BackStep(object? data) =>
        IsStillOpening ? Task.CompletedTask : ShowWithDialogue(Math.Max(0, currentStep - 1));

    protected override void BuildSteps()
    {
        // The slot is looked up through a function, since it changes state as the lesson goes on.
        AddStep("Chest", Hint.At("ChestHint", () => SlotIn(ChestState.Avaialbe)));
        AddStep("Start", Hint.On<BattleRewardsPopUpController>("ChestStartHint", "Confirm"));
        AddStep("Open", Hint.At("ChestOpenHint", () => SlotIn(ChestState.Finished)));
        root.Add(dialogue = Bubbles.Aside("Chest", Anchor.Top));
    }

    /// <summary>
    /// Null when the lobby is not the top page or no slot is in that state.
    /// </summary>
    private static ChestInMenuUI? SlotIn(ChestState state) =>
        Hint.Top<UIManager>()?.chestControllerInMenu.chests.Find(slot => slot.currentState == state);

    private async Task ShowWithDialogue(int step)
    {
        await ShowStep(step);
        await Say("Black&White_BattleReward", dialogue);
    }
}
