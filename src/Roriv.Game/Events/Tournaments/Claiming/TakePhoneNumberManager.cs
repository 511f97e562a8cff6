/*
 * Collects a phone number for a physical prize and hands it to the confirming pop-up; nothing is
 * sent from here. ShowPage stores the tournament, empties the field and draws the prize. Every
 * change of the field runs CheckNumberCount, which enables the button by the same rule that
 * Confirm applies.
 */
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Claiming;

/// <summary>Asks the winner of a physical prize for his number. It is opened with the finished tournament.</summary>
public sealed class TakePhoneNumberManager : Page
{
    public const string PageName = "TakePhoneNumber";

    private const int NumberLength = 11;

    private readonly InputField inputNumber = Kit.InputField("09xxxxxxxxx", NumberLength, height: 96).Wide(560).Named("Number");
    private readonly Node prize = Group().Sized(520);
    private KitButton confirmButton = null!;
    private TournamentHistorySlot tournament = new();

    /// <summary>
    /// Persian digits are converted before the comparison, so "۰۹" passes as "09". A text of 4
    /// digits fails by length, and 11 digits starting with "08" fail by prefix.
    /// </summary>
    public static bool CheckNumberValue(string text) =>
        Utility.Instance.PersianToEnglishDigit(text.Trim()) is { Length: >= NumberLength } and ['0', '9', ..];

    public override void ShowPage(object? data)
    {
        // Any other data leaves the page as it was, with the number still in its field.
        if (data is not TournamentHistorySlot won)
            return;

        (tournament, inputNumber.Text) = (won, "");
        // The page is reused, so the prize of the previous showing has to go first.
        prize.DestroyChildren();
        prize.Holding(
            Kit.Rays(Palette.Saffron.Base.WithAlpha(0.5f), 760),
            Kit.Glow(Palette.Saffron.Base.WithAlpha(0.6f), 520),
            PrizeIcon(won.PrizeOf(won.OwnWin), 340, Axes.Y));
        // Sets the button for the emptied field without relying on the change event.
        CheckNumberCount();
        inputNumber.Focus();
    }

    public override void Back() => BackWithSound();

    public void Confirm()
    {
        // Submitting from the field calls this without the button, so a disabled button alone
        // would not stop a short number.
        if (!CheckNumberValue(inputNumber.Text))
            return;

        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(nameof(ConfirmPhoneNumberPopUp),
            data: new TournamentConfirmNumberPanel { tournament = tournament, phoneNumber = inputNumber.Text });
    }

    protected override Node BuildView()
    {
        // char.IsDigit also accepts the digits of other scripts, which is why the check converts
        // them.
        inputNumber.Accepts = char.IsDigit;
        inputNumber.Changed += _ => CheckNumberCount();
        inputNumber.Submitted += _ => Confirm();
        return Kit.FullPage(TournamentText("PhoneTitle"), Back, Row(gap: 140,
            prize,
            Kit.Panel(
                Kit.Title(TournamentText("PhysicalReward"), 48).Tinted(Palette.Saffron.Light),
                Kit.Paragraph(TournamentText("PhoneText")).Wide(760),
                inputNumber,
                confirmButton = Kit.Answer(Strings.Entry("UI", "Confirm"), Confirm).Named("Confirm"),
                Kit.Paragraph(TournamentText("MakeBelieve"), 26).Tinted(Palette.Lilac).Wide(760)))).AtDusk();
    }

    private void CheckNumberCount() => confirmButton.Interactable = CheckNumberValue(inputNumber.Text);
}
