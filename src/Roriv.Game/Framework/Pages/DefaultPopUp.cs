/*
 * ShowPage keeps the model and copies its texts into the view, and the button handlers later take
 * their callbacks from that same model.
 */
namespace Roriv.Game.Framework.Pages;

/// <summary>A message with one button, filled from a <see cref="DefaultPopUpModel"/>.</summary>
public sealed partial class DefaultPopUp : PopUpPage
{
    private DefaultPopUpModel? message;

    public override void ShowPage(object? data)
    {
        // Other data leaves the previous message in place.
        if (data is not DefaultPopUpModel model)
            return;
        message = model;
        AudioManager.Sfx("SFX_PopupPanel");
        header.Text = model.headerValue;
        description.Text = model.descriptionValue;
        nextButton.Label.Text = model.buttonValue;
        helpButton.Label.Text = model.help?.Text ?? "";
        helpButton.SetActive(model.help is not null);
        exitButton.SetActive(model.exitState);
    }

    public void Confirm()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        // The override below would play the back sound on top of this one.
        base.Back();
    }

    public override void Back() => BackWithSound();

    private void OnNext()
    {
        // Closing comes first, or going back could close a pop-up that the callback opens.
        Confirm();
        Stage.Unlocked(message?.confirmCallback);
    }

    private void OnHelp()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        message?.help?.Callback();
    }

    private void OnExit()
    {
        Back();
        Stage.Unlocked(message?.exitCallback);
    }
}
