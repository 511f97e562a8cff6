using Roriv.Game.Social.Referrals;

namespace Roriv.Game.Tutorials.Prompts;

/// <summary>Asks once for the code of whoever invited the player. It is done whatever he answers.</summary>
public sealed class InviteFriendTutorial() : GuidedTutorial("InviteFriend")
{
    public override Task ShowTutorial(object? data)
    {
        PageManager.Instance.ShowPageByName(
            nameof(SetInviterPlayerPopUp), data: new CallBacks { confirmCallback = Confirm, cancelCallback = Confirm });
        Manager.DoneTutorial(Name);
        TaskReport.Send(this, Name);
        return Task.CompletedTask;
    }

    /// <summary>The pop-up is all that is seen of it.</summary>
    protected override void BuildSteps() => AddStep("Prompt");

    private static void Confirm()
    {
        Manager.HideTutorial();
        Manager.ShowTutorial();
    }
}
