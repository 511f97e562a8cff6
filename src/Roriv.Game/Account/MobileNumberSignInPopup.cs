/*
 * Sends a phone number to the server without a code, and after CodeSended sends the same request
 * again with the code that the player types. phoneNumber and expireDate hold the state of the
 * link: SendPhoneNumber sets the first, the server's answer the second, and a return to the phone
 * step clears both. OnFrame counts down to the expiry and then goes back to the phone step. Back,
 * which a success also calls, runs the callback that ShowPage received.
 */
namespace Roriv.Game.Account;

/// <summary>
/// Links the account to a phone number with a code sent by text message, or finds the account that has the number.
/// </summary>
public sealed partial class MobileNumberSignInPopup : PopUpPage
{
    public const string PageName = "MobileNumberSignInPopUp";

    private const int CodeLength = 5;
    private const float PatienceSeconds = 20;
    private const string Request = "SetPhoneNumber";
    /// <summary>
    /// This and Expired are keys of ErrorTable, so a change of wording here looks up another entry.
    /// </summary>
    private const string WrongNumber = "The cell phone number entered is not correct";
    private const string Expired = "The code has been expired";

    private Action? confirmCallback;

    /// <summary>As the server wants it; empty outside a running link.</summary>
    private string phoneNumber = "";

    /// <summary>When the code ends; none in the phone step.</summary>
    private DateTime? expireDate;

    /// <summary>
    /// The whole seconds last shown, so that the label changes once a second and not on each frame.
    /// The initial -1 equals no count that OnFrame can reach, as those are 0 or more.
    /// </summary>
    private int shownSeconds = -1;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public override void ShowPage(object? data)
    {
        // Coming back from the pop-up above it hands over no data.
        if (data is CallBacks callbacks)
            confirmCallback = callbacks.confirmCallback;
        ShowInputPhoneNumber();
    }

    public override void Back()
    {
        confirmCallback?.Invoke();
        base.Back();
    }

    protected override void OnFrame()
    {
        if (expireDate is not { } end)
            return;
        var left = (end - Clock.Now).TotalSeconds;
        // Refuse clears expireDate, so the expiry is reported once. The cast cuts off fractions:
        // 59.9 seconds show as 59, and the last second as 0.
        if (left <= 0)
            Refuse(Expired);
        else if ((int)left != shownSeconds)
            txtTimer.Phrase = Strings.Entry("Account", "N seconds").With("{0}", shownSeconds = (int)left);
    }

    /// <summary>
    /// Takes the number with or without its leading 0: 09123456789 and 9123456789 both pass. Only
    /// start and length are checked here, as the field itself accepts nothing but digits.
    /// </summary>
    private static bool isValidPhoneNumber(string text) =>
        (text.StartsWith("09") && text.Length == 11) || (text.StartsWith('9') && text.Length == 10);

    private static void Toast(string table, string key) => Utility.Instance.SetWarningDescription(table, key);

    private void SendPhoneNumber()
    {
        var number = Script.WithLatinDigits(inputPhoneNumber.Text);
        if (!isValidPhoneNumber(number))
        {
            Toast("ErrorTable", WrongNumber);
            return;
        }

        // The last ten digits are the same in both accepted forms, so 09123456789 and 9123456789
        // both become +98-9123456789 and count as one number in the comparison below.
        number = $"+98-{number[^10..]}";
        if (number == phoneNumber && AccountChange.IsUnderWay(Request))
            return;

        phoneNumber = number;
        Send(code: "");
    }

    private void SendCode()
    {
        var code = inputCode.Text.Trim();
        if (phoneNumber == "")
            Refuse(WrongNumber);
        else if (code.Length == CodeLength)
            Send(code);
    }

    /// <summary>A number may be asked for while another's answer is on its way, which then shows nothing any more.</summary>
    private void Send(string code)
    {
        // A copy for the lambdas below, since phoneNumber may have changed by the time the answer
        // comes.
        var number = phoneNumber;
        var change = new AccountChange(this, Request, () => SocketIOController.Instance.SetPhoneNumber(number, code))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            GiveUpAfter = PatienceSeconds,
            WhenBusy = code == "" ? WhenBusy.Queue : WhenBusy.Refuse,
            Failed = () => Toast("ErrorTable", "something wrong, try again"),
        };
        change.On(socket => ref socket.SetPhoneNumberComplete, result => change.Take(
            store: result.Status == AccountStatus.Success ? () => Player.phoneNumber = number : null,
            show: () =>
            {
                // This check is in show and not in store, so a success for an earlier number is
                // still written to the profile with the number it was sent for.
                if (number == phoneNumber)
                    SetPhoneNumberComplete(result);
            })).Start();
    }

    private void SetPhoneNumberComplete(RecoveryAccount result)
    {
        switch (result.Status)
        {
            case AccountStatus.Success:
                Toast("Account", "Success Link Account");
                Back();
                break;
            case AccountStatus.Switchable:
                // Stops the countdown, which would otherwise run out behind the offer and throw
                // the player back to the phone step.
                expireDate = null;
                ReplaceRecoveryAccount.Offer(ReplaceRecoveryAccount.PageName, result);
                break;
            case AccountStatus.InvalidCode:
                // The step and its expiry stay as they are, so another code can be typed in the
                // time that is left.
                Toast("ErrorTable", "The code entered is incorrect");
                break;
            case AccountStatus.CodeSended:
                Toast("Account", "A verification code has been sent to you");
                ShowInputCode(result.CodeExpireTime);
                break;
            default:
                Refuse(result.Status switch
                {
                    AccountStatus.InvalidPhoneNumber => WrongNumber,
                    AccountStatus.Expired => Expired,
                    AccountStatus.NotFound => "No Recovery Account",
                    _ => "something wrong, try again",
                });
                break;
        }
    }

    private void Refuse(string errorKey)
    {
        Toast("ErrorTable", errorKey);
        ShowInputPhoneNumber();
    }

    private void ShowInputPhoneNumber()
    {
        (phoneNumber, expireDate) = ("", null);
        ShowStep(objPhoneNumber, inputPhoneNumber);
    }

    private void ShowInputCode(DateTime expiry)
    {
        (expireDate, inputCode.Text) = (expiry, "");
        ShowStep(objCode, inputCode);
    }
}
