using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Prompts;

/// <summary>Asks a winning player for a favour outside the game. The settings' button for that favour shows it too.</summary>
public abstract class PromptTutorial(string name, string popUp) : GuidedTutorial(name)
{
    /// <summary>The settings open the link themselves, when the tutorial is done.</summary>
    private bool isFromSettings;

    public override bool HoldsScreen => Hint.Top<Page>()?.pageName == popUp;

    /// <summary>None before the lobby has loaded the player's profile.</summary>
    protected static int Wins =>
        Stage.ActiveScene == "MainMenu" ? Stores.SPlayerProfile.player.profile.profileData?.ModesStat.Sum(WinsIn) ?? 0 : 0;

    public override Task<bool> Done(object? data)
    {
        Finished();
        return Task.FromResult(true);
    }

    protected static void MoveOn()
    {
        Manager.HideTutorial();
        Manager.ShowTutorial();
    }

    protected void Ask(object? data)
    {
        isFromSettings = data is not null;
        ShowStep(0).Forget();
        PageManager.Instance.ShowPageByName(popUp, data: new CallBacks { confirmCallback = Confirm, cancelCallback = Finished });
    }

    /// <summary>Saves how far it has been offered, and moves on.</summary>
    protected abstract void Finished();

    protected abstract void Accept();

    /// <summary>Does nothing when the build has no such link.</summary>
    protected abstract void OpenLink();

    protected override void BuildSteps() => AddStep("Prompt",
        Bubbles.Dialogue(Guide.Portrait(300).At(-640, -170)));

    private static int WinsIn(ProfileModelModesResult mode) => mode.modeResult.Win;

    private void Confirm()
    {
        MarkDone();
        Accept();
        Manager.DoneTutorial(Name);
        if (!isFromSettings)
            OpenLink();
    }
}
