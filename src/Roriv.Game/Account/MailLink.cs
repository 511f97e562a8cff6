namespace Roriv.Game.Account;

/// <summary>Links the account to the mail address of the device's games account.</summary>
public sealed class MailLink(Action onLinked) : Component
{
    private readonly RepeatedRequest setGMail = new();

    private static SocketIOController Socket => SocketIOController.Instance;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void GoogleAccount()
    {
        // The time spent in the sign-in screens must not restart the game.
        ReloadManager.Instance.SetReloadState(false);
        GoogleGameServices.Instance.SignOut();
        GoogleGameServices.Instance.SignUp(ConnectedGPGS);
    }

    protected override void OnCreated() => this.Listen(Socket, socket => ref socket.SetGMailComplete, SetGMailComplete);

    private void ConnectedGPGS()
    {
        ReloadManager.Instance.SetReloadState(true);
        if (!Exists || setGMail.IsPending)
            return;
        if (GoogleGameServices.Instance.Account is { Email.Length: > 0 } account)
            setGMail.Start(this, () => Socket.SetGMail(account.Email, account.Id));
        else
            Utility.Instance.SetWarningDescription("Account", "Not Set Google Account In Google Play");
    }

    private void SetGMailComplete(RecoveryAccount account)
    {
        if (!setGMail.Stop())
            return;
        switch (account.Status)
        {
            case AccountStatus.Success:
                Player.gmail = GoogleGameServices.Instance.Account?.Email ?? "";
                onLinked();
                Utility.Instance.SetWarningDescription("Account", "Success Link Account", TextType.Confirm);
                break;
            case AccountStatus.Switchable:
                ReplaceRecoveryAccount.Offer(
                    Player.gmail == "" ? "ReplaceUnLinkRecoveryAccountPopUp" : "ReplaceRecoveryAccountPopUp", account);
                break;
            case AccountStatus.UnSuccess:
                PageManager.Instance.ShowPageByName(nameof(NoRecoveryAccountPopUp), saveLast: true);
                break;
        }
    }
}
