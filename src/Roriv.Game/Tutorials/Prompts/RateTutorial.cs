using Roriv.Game.Settings;

namespace Roriv.Game.Tutorials.Prompts;

/// <summary>Asks for a rating: once in each of three bands of wins, until the player agrees.</summary>
public sealed class RateTutorial() : PromptTutorial("Rate", RateManager.PageName)
{
    private const string SaveKey = "DoneRateTutorial";
    private const int victoriesCountShowFirst = 5, victoriesCountShowSecond = 20, victoriesCountShowThird = 50;

    private RateTutorialVisit rateTutorial = new();

    public override Task ShowTutorial(object? data)
    {
        rateTutorial = SaveManager.Load<RateTutorialVisit>(SaveKey) ?? new();
        if (rateTutorial.DoneRateTutorial && data is null)
            Manager.DoneTutorial(Name);
        else if (data is not null || EnterBand())
            Ask(data);
        else
            MoveOn();
        return Task.CompletedTask;
    }

    protected override void Accept() => rateTutorial.DoneRateTutorial = true;

    protected override void OpenLink() => MarketplaceManager.Instance.GetCurrentMarketplace().Rate();

    protected override void Finished()
    {
        if (rateTutorial.DoneRateTutorial)
            TaskReport.Send(this, Name);
        SaveManager.Save(SaveKey, rateTutorial);
        MoveOn();
    }

    private static bool IsNew(ref bool wasOffered) => !wasOffered && (wasOffered = true);

    /// <summary>True when the player's wins lie in a band in which he has not been asked yet.</summary>
    private bool EnterBand() => Wins switch
    {
        < victoriesCountShowFirst => false,
        < victoriesCountShowSecond => IsNew(ref rateTutorial.DoneRateInFirstStep),
        < victoriesCountShowThird => IsNew(ref rateTutorial.DoneRateInSecondStep),
        _ => rateTutorial.DoneRateTutorial = IsNew(ref rateTutorial.DoneRateInThirdStep),
    };
}
