/*
 * Leads the player from the lobby's battle pass button to the first free reward on the pass page.
 * ShowTutorial waits for the pass data and decides whether to hide, skip ahead or begin. NextStep
 * and WakeUp receive the road's items and keep the first free one in a field, which the claim hint
 * reads when it looks for its target.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Progression.Pass;
using Roriv.Game.Progression.Roads;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>Claiming the first free reward of the battle pass.</summary>
public sealed class BattlePassRewardTutorial() : GuidedTutorial(BattlePassManager.tutorial_BattlePassReward)
{
    private const float ScrollDelay = 0.1f;

    private TutorialDialogue dialogue = null!;
    private BaseTrophyRoad? item;

    public override async Task ShowTutorial(object? data)
    {
        await WaitFor(() => Stores.SBattlePass);
        var pass = Stores.SBattlePass.BattlePass;
        var firstTier = pass.CurrentBattlePass.Tiers[0].Tier;
        // Below the first tier, or without free rewards, there is nothing to claim yet, so the
        // tutorial hides without being marked as done. If that first reward is already claimed, it
        // counts as done and the next tutorial gets its turn.
        if (pass.Current.CurrentTier < firstTier || pass.Current.FreeRewards.Count == 0)
            Manager.HideTutorial();
        else if (pass.Current.FreeRewards.Exists(reward => reward.Tier == firstTier && reward.Claimed))
            SkipAhead();
        else
            await ShowStep(0);
    }

    /// <param name="data">The items of the pass's road.</param>
    public override async Task NextStep(object? data)
    {
        // Without an open pass page the step does not advance.
        if (BattlePassManager.Existing is not { } page)
            return;
        // Set before the step is shown, because the hint takes its target from this field.
        item = FirstFree(data);
        // Not awaited, so that the scroll can be reset to the start while the step is still coming
        // in.
        ShowNext().Forget();
        await Pause(ScrollDelay);
        page.currentBattlePassManager.battlePassScroll.Offset = 0;
        await Say("Black&White_BattlePass", dialogue);
    }

    /// <param name="data">The road's items, if they have been made anew.</param>
    public override Task WakeUp(object? data)
    {
        // Data without a free item leaves the earlier target in place.
        item = FirstFree(data) ?? item;
        return ShowStep(currentStep);
    }

    protected override void BuildSteps()
    {
        AddStep("Pass", Hint.On<UIManager>("PassHint", "BattlePassButton"));
        AddStep("Claim", Hint.At("ClaimHint", () => item));
        root.Add(dialogue = Bubbles.Aside("Pass", Anchor.Top, margin: 20));
    }

    /// <summary>
    /// Gives null for null, for data of another type and for a road with no free item.
    /// </summary>
    private static BaseTrophyRoad? FirstFree(object? items) => (items as IEnumerable<BaseTrophyRoad>)?
        .FirstOrDefault(each => each.claimModel is BattlePassClaimModel { priceType: BasePriceType.Free });
}
