/*
 * Presents a game mode in one step that is reused with a new name and texts for each mode.
 * ShowTutorial looks the mode up, takes on its name and plays the presentation; its button runs
 * FinishTutorial, which asks the manager to finish the tutorial of that name.
 */
using Roriv.Game.Tutorials.Views;

namespace Roriv.Game.Tutorials.Battles;

/// <summary>Introduces a mode before the player's first search in it. One serves all modes.</summary>
public sealed class ModeTutorial() : GuidedTutorial("")
{
    private ModePresentation presentation = null!;

    public override bool HoldsScreen => presentation.IsOnScreen();

    public static string NameOf(GameMode mode) => $"Mode_{(int)mode}";

    /// <param name="data">The mode.</param>
    public override async Task ShowTutorial(object? data)
    {
        // Null, or data that is not a GameMode, equals no entry. It ends like a mode that is not
        // available to the player: the tutorial is passed over.
        var look = VisualDataMenu.Instance.GameModesData.gameModeTypes.Find(mode => mode.type.Equals(data));
        if (look is null || !Stores.SPlayerData.PlayerData.Modes.AvailableModes.Contains(look.type))
        {
            Manager.PassOverTutorial();
            return;
        }

        // Set before anything is shown, because FinishTutorial and Done report under this name and
        // it starts out empty.
        Name = NameOf(look.type);
        await ShowStep(0);
        PhysicalBack.Hold(presentation);
        presentation.Play(look, ModeTexts.NameOf(look.type), ModeTexts.DescriptionOf(look.type), dissolveSeconds: 0.8f);
    }

    /// <summary>
    /// Unlike the inherited version, this marks the mode as done without sending an analytics
    /// event.
    /// </summary>
    public override Task<bool> Done(object? data)
    {
        Manager.HideTutorial();
        Manager.MarkDone(Name);
        return Task.FromResult(true);
    }

    protected override void BuildSteps() => AddStep("Mode").Holding(presentation = new(FinishTutorial));

    private void FinishTutorial()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Manager.DoneTutorial(Name);
    }
}
