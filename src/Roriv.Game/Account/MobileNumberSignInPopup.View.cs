/*
 * Builds the two steps of the phone link, one for the number and one for the code, inside a single
 * pop-up. Both columns exist from the start, and ShowStep leaves one of them active. Enter in a
 * field does the same as the button in its column.
 */
namespace Roriv.Game.Account;

public sealed partial class MobileNumberSignInPopup
{
    private Node objPhoneNumber = null!;
    private Node objCode = null!;
    private InputField inputPhoneNumber = null!;
    private InputField inputCode = null!;
    private Label txtTimer = null!;

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("Account", "PhoneTitle"), onClose: Back,
            Kit.Emblem("phone"),
            objPhoneNumber = Column(gap: 28,
                Kit.Paragraph(Strings.Entry("Account", "AskPhone")).Wide(720),
                inputPhoneNumber = Digits("09123456789", 11, SendPhoneNumber).Named("PhoneNumber"),
                Kit.Answer(Strings.Entry("Account", "SendCode"), SendPhoneNumber).Named("SendSms")),
            objCode = Column(gap: 28,
                Kit.Paragraph(Strings.Entry("Account", "AskCode")).Wide(720),
                inputCode = Digits("12345", CodeLength, SendCode).Named("Code"),
                Row(gap: 10, Kit.Icon("clock", 40), txtTimer = Kit.Caption("", 30)),
                Kit.Answer(Strings.Entry("UI", "Confirm"), SendCode).Named("SendCode")));

    private static InputField Digits(string example, int length, Action onEnter) =>
        Kit.InputField(example, length, height: 84).Set(field =>
        {
            // char.IsDigit also takes the digits of other scripts, such as Persian ones, which is
            // why SendPhoneNumber turns the number into Latin digits before checking it.
            field.Accepts = char.IsDigit;
            field.Submitted += _ => onEnter();
        });

    private void ShowStep(Node step, InputField field)
    {
        objPhoneNumber.SetActive(step == objPhoneNumber);
        objCode.SetActive(step == objCode);
        field.Focus();
    }
}
