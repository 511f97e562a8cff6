/*
 * Builds the view with empty texts and keeps its controls in fields, so that ShowPage can fill
 * them and hide the help and exit buttons a message doesn't use.
 */
namespace Roriv.Game.Framework.Pages;

public sealed partial class DefaultPopUp
{
    /// <summary>
    /// Null until BuildView has run.
    /// </summary>
    private KitButton nextButton = null!;
    private KitButton helpButton = null!;
    private KitButton exitButton = null!;
    private Label description = null!;
    private Label header = null!;

    protected override Node BuildView() =>
        Kit.PopUp(header = Kit.Title("", 42), exitButton = Kit.CloseButton(OnExit),
            Kit.Emblem("info"),
            description = Kit.Paragraph("", 36).Wide(760),
            Space(4),
            Row(gap: 32,
                helpButton = Kit.PlainButton("", OnHelp).Wide(Kit.AnswerWidth).Named("Help"),
                nextButton = Kit.Answer("", OnNext).Named("Confirm")));
}
