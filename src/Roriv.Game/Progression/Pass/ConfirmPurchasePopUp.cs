/*
 * Shows a price in gems with a cancel and a confirm button, and runs the callback that belongs to
 * the answer.
 */
namespace Roriv.Game.Progression.Pass;

/// <summary>The last question before gems are paid for a tier or a pass. Its price is the value of its callbacks.</summary>
public sealed class ConfirmPurchasePopUp(string textKey, string icon) : PopUpPage
{
    public const string SkipPageName = "ConfirmSkipBattlePassPopUp";
    public const string BuyPageName = "ConfirmPurchaseBattlePassPopUp";

    private readonly Amount nextButtonText = Amount.Of(CurrencyType.Gem, 0, 58);
    private CallBacks callbacks = new();

    public override void ShowPage(object? data)
    {
        // Other data or none keeps the callbacks of the last showing; the field starts with an
        // empty set, so there is one to read from.
        callbacks = data as CallBacks ?? callbacks;
        nextButtonText.Show(CurrencyType.Gem, callbacks.value);
    }

    public override void Back() => Close(callbacks.cancelCallback);

    protected override Node BuildView() => Kit.PopUp(Strings.Entry("BattlePass", $"{textKey}Title"), onClose: Back,
        Kit.Emblem(icon),
        Kit.Paragraph(Strings.Entry("BattlePass", $"{textKey}Text"), 36).Wide(720),
        Row(gap: 28,
            Kit.PlainButton(Strings.Entry("UI", "Cancel"), Back).Wide(Kit.AnswerWidth).Named("Cancel"),
            Kit.Button(Palette.Saffron, () => Close(callbacks.confirmCallback), 96, nextButtonText)
                .Wide(Kit.AnswerWidth).Named("Confirm")));

    private static void Close(Action? then)
    {
        // The step back comes before the callback, so that a page opened by the callback is not
        // the one being closed.
        BackWithSound();
        then?.Invoke();
    }
}
