namespace Roriv.Game.Messages;

// The ways in which a session ends: reset, reload, block, ban and silence. All of them lead back to start-up.
public sealed partial class SocketIOController
{
    /// <summary>Forgets the account and everything else on this device, and starts again.</summary>
    public void ResetAllData()
    {
        SaveManager.DeleteAll();
        Restart();
    }

    private void ListenToPushes()
    {
        On("ResetComplete", _ =>
        {
            Utility.Instance.SetWarningDescription("ErrorTable", "Account Not Found");
            ResetAllData();
        });
        On("Reload", _ =>
        {
            if (socketIOFullEnable)
                Restart();
        });
        On("GetInterruptReasonComplete", push => Block("SignInErrorPopUp", push, reason => (SignInErrorReason)reason.Int));
        On("GetBanReasonComplete", push => Block("BanPopUp", push, ReasonByName));
    }

    private void Block(string page, Json push, Func<Json, SignInErrorReason> readReason)
    {
        if (interrupt)
            return;

        // No request goes out from here on, so the player must get the page even when the push can't be read.
        interrupt = true;
        PageManager.Existing?.ShowLastPage(page, new SignInError
        {
            Reason = push.Leniently(json => readReason(json["Reason"])),
            Time = push.Leniently<DateTime?>(json => json["Time"].FromNow()) ?? push.ReceivedAt,
        });
    }

    private static SignInErrorReason ReasonByName(Json name) =>
        Enum.GetValues<SignInErrorReason>().FirstOrDefault(reason => reason.ToString() == name.Text);

    private static void ShowConnectionLost() =>
        PageManager.Existing?.ShowLastPage(nameof(DefaultPopUp), DefaultPopUpModel.ConnectionLost(Restart));

    private static void Restart() => Stage.Load("Splash");
}
