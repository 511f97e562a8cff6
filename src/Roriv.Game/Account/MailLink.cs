/*
 * Signs the device out of its games account and in again, then asks the server to link the mail
 * address of the account that comes back. GoogleAccount starts the sign-in, ConnectedGPGS is
 * called at its end, and Link sends the request through an AccountChange. SetGMailComplete turns
 * the answer into the onLinked callback, an offer to switch players, or a pop-up.
 */
namespace Roriv.Game.Account;

/// <summary>Links the account to the mail address of the device's games account.</summary>
public sealed class MailLink(Action onLinked) : Component
{
    private static SocketIOController Socket => SocketIOController.Instance;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void GoogleAccount()
    {
        // The time spent in the sign-in screens must not restart the game.
        ReloadManager.Instance.SetReloadState(false);
        GoogleGameServices.Instance.SignOut();
        GoogleGameServices.Instance.SignUp(ConnectedGPGS);
    }

    private void ConnectedGPGS()
    {
        // Comes before the Exists check, so that the reload is switched back on even if this
        // component went away during the sign-in.
        ReloadManager.Instance.SetReloadState(true);
        if (!Exists)
            return;
        if (GoogleGameServices.Instance.Account is { Email.Length: > 0 } account)
            Link(account.Email, account.Id);
        else
            Utility.Instance.SetWarningDescription("Account", "Not Set Google Account In Google Play");
    }

    private void Link(string email, string id)
    {
        var change = new AccountChange(this, "SetGMail", () => Socket.SetGMail(email, id))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
        };
        // Only Success gives a store step, so with another status the profile keeps the address it
        // had.
        change.On(socket => ref socket.SetGMailComplete, account => change.Take(
            store: account.Status == AccountStatus.Success ? () => Player.gmail = email : null,
            show: () => SetGMailComplete(account))).Start();
    }

    private void SetGMailComplete(RecoveryAccount account)
    {
        switch (account.Status)
        {
            case AccountStatus.Success:
                onLinked();
                Utility.Instance.SetWarningDescription("Account", "Success Link Account", TextType.Confirm);
                break;
            case AccountStatus.Switchable:
                ReplaceRecoveryAccount.Offer(
                    Player.gmail == "" ? ReplaceRecoveryAccount.UnlinkedPageName : ReplaceRecoveryAccount.PageName, account);
                break;
            case AccountStatus.UnSuccess:
                PageManager.Instance.ShowPageByName(nameof(NoRecoveryAccountPopUp), saveLast: true);
                break;
        }
    }
}
