/*
 * Opens the closing gift's pop-up and, after a pause, lets the guide speak beside it. The claim
 * runs apart from that. The pop-up calls Confirm once the server has answered, which achieves the
 * tutorial and calls in the lobby's waiting buttons.
 */
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Lessons;

/// <summary>The guide's parting gift, after which the lobby gets its last buttons.</summary>
public sealed class TutorialReward() : GuidedTutorial(tutorial_TutorialReward)
{
    public const string tutorial_TutorialReward = "TutorialReward";

    public override bool HoldsScreen => Hint.Top<TutorialRewardPopUp>() is not null;

    public override async Task ShowTutorial(object? data)
    {
        var callBacks = new CallBacks { confirmCallback = Confirm };
        PageManager.Instance.ShowPageByName(nameof(TutorialRewardPopUp), data: callBacks).Forget();
        await Pause(1);
        await ShowStep(0);
        await Say("Black&White_TutorialReward");
        await Step.Hide(fast: false);
    }

    protected override void BuildSteps() => AddStep("Gift", Bubbles.Aside("Gift", Anchor.Top));

    private static void Confirm()
    {
        // This comes first, as buttons waiting on this tutorial ignore the event while it is
        // undone.
        Manager.Achieve(tutorial_TutorialReward);
        EventManager.Instance.SendGlobalEvent("ShowMenuButtons");
    }
}
