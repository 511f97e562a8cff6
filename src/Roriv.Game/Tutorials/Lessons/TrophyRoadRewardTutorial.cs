using Roriv.Game.Lobby;
using Roriv.Game.Progression.Trophies;
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>Claiming the first milestone of the trophy road.</summary>
public sealed class TrophyRoadRewardTutorial() : GuidedTutorial(TrophyRoadManager.tutorial_TrophyRoadReward)
{
    /// <summary>Kept by name, because a late answer makes the road build its items anew.</summary>
    private string itemName = "";

    private static int FirstMilestone => Stores.STrophyRoad.Road[0].TrophyMilestone;

    public override async Task ShowTutorial(object? data)
    {
        await WaitFor(() => Stores.STrophyRoad);
        var progress = Stores.STrophyRoad.TrophyRoadData;
        if (progress.Trophy < FirstMilestone)
            Manager.HideTutorial();
        else if (progress.TrophyRoadRewardQueue.Find(entry => entry.trophyMilestone == FirstMilestone) is not { claimed: false })
            SkipAhead();
        else
            await ShowStep(0);
    }

    /// <param name="data">The node of the road's first item.</param>
    public override Task NextStep(object? data)
    {
        itemName = (data as Node)?.Name ?? itemName;
        return ShowNext();
    }

    /// <param name="data">The milestone that was claimed.</param>
    public override Task<bool> Done(object? data) =>
        data is null || data.Equals(FirstMilestone) ? base.Done(data) : Task.FromResult(false);

    protected override void BuildSteps()
    {
        AddStep("Road", Hint.On<UIManager>("RoadHint", "TrophyButton"));
        AddStep("Claim", Hint.At("ClaimHint", () => Hint.Find<TrophyRoadManager>(itemName)));
    }
}
