/*
 * Offers two answers: leaving asks the runtime to quit, while staying, like the close button, goes
 * through Back and returns to what lay beneath.
 */
namespace Roriv.Game.Framework.Pages;

/// <summary>Asks before the game is left.</summary>
public sealed class ExitGamePopUp : PopUpPage
{
    public void Confirm()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        Runtime.RequestQuit();
    }

    /// <summary>
    /// The back key lands here too, so it counts as staying.
    /// </summary>
    public override void Back() => BackWithSound();

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("UI", "ExitTitle"), onClose: Back,
            Kit.Emblem("leave"),
            Kit.Paragraph(Strings.Entry("UI", "ExitText"), 36).Wide(640),
            Space(4),
            Row(gap: 28,
                Kit.PlainButton(Strings.Entry("UI", "ExitLeave"), Confirm).Wide(Kit.AnswerWidth).Named("Leave"),
                Kit.Answer(Strings.Entry("UI", "ExitStay"), Back).Named("Stay")));
}
