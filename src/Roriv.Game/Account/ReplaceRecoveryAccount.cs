/*
 * Offer packs the current player's name and the found player's name, id and code into a
 * RecoveryEmail and opens the given page with it. ShowPage keeps that data and puts both names
 * into the text of descriptionKey. Confirm saves the found account and loads Splash, while Back
 * saves nothing.
 */
namespace Roriv.Game.Account;

/// <summary>What was to be linked belongs to another player: asks whether to go on as that player.</summary>
public sealed class ReplaceRecoveryAccount(string descriptionKey) : PopUpPage
{
    public const string PageName = "ReplaceRecoveryAccountPopUp";
    public const string UnlinkedPageName = "ReplaceUnLinkRecoveryAccountPopUp";

    private Label recoveryDescription = null!;
    private RecoveryEmail? account;

    public static void Offer(string pageName, RecoveryAccount found) =>
        PageManager.Instance.ShowPageByName(pageName, saveLast: true, new RecoveryEmail
        {
            currentEmail = Data.Instance.SPlayerProfile.player.name,
            recoveryEmail = found.Name,
            Id = found.Id,
            AuthCode = found.AuthCode,
        });

    public override void ShowPage(object? data)
    {
        account = data as RecoveryEmail;
        recoveryDescription.Phrase = Strings.Entry("Account", descriptionKey)
            .With("{recoveryEmail}", account?.recoveryEmail ?? "")
            .With("{currentEmail}", account?.currentEmail ?? "");
    }

    public void Confirm()
    {
        // Goes past the override below, so that BackWithSound does not run along with the confirm
        // sound.
        base.Back();
        AudioManager.Sfx("SFX_Correct_Button");
        if (account is null)
            return;
        // Must come before Splash is loaded, as it decides which player the start-up logs in as.
        SavedAccount.Set(account.Id, account.AuthCode);
        Stage.Load("Splash");
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("Account", "SwitchTitle"), onClose: Back,
            Kit.Emblem("swap"),
            recoveryDescription = Kit.Paragraph("", 36).Verbatim().Wide(800),
            Kit.Answers(Strings.Entry("UI", "Cancel"), Back, Strings.Entry("Account", "Switch"), Confirm));
}
