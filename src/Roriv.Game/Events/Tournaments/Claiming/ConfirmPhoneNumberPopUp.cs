/*
 * Shows the entered phone number for a last check and sends the claim with it. ShowPage takes the
 * tournament and number from the previous page, Confirm passes them to TournamentClaims, and Leave
 * runs once the claim is answered. Until then the pop-up stays open.
 */
using Roriv.Game.Inbox.Bundles;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Claiming;

/// <summary>Shows the number once more, and claims the prize with it.</summary>
public sealed class ConfirmPhoneNumberPopUp : PopUpPage
{
    private readonly Label phoneNumber = Kit.Title("", 72).Verbatim().Tinted(Palette.Saffron.Light);
    private TournamentConfirmNumberPanel confirmData = new();

    public override void ShowPage(object? data)
    {
        // Without a number there is nothing to confirm, so the pop-up closes itself at once.
        if (data is TournamentConfirmNumberPanel asked)
            (confirmData, phoneNumber.Text) = (asked, asked.phoneNumber);
        else
            base.Back();
    }

    public override void Back() => BackWithSound();

    public void Confirm()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        TournamentClaims.Send(this, confirmData.tournament.tournamentId, confirmData.phoneNumber, Leave);
    }

    protected override Node BuildView() => Kit.PopUp(TournamentText("ConfirmPhoneTitle"), onClose: Back,
        Kit.Paragraph(TournamentText("ConfirmPhoneText"), 36).Wide(720),
        phoneNumber,
        Kit.Answers(TournamentText("EditNumber"), Back, Strings.Entry("UI", "Confirm"), Confirm));

    /// <summary>The page for the number goes too, so that the way back leads to the list.</summary>
    private static void Leave(BundleInboxModel? bundle)
    {
        // The first step back closes this pop-up. With no bundle a second one leaves the number
        // page; otherwise the reward page takes its place.
        var pages = PageManager.Instance;
        pages.BackToLastPage();
        if (bundle is null)
            pages.BackToLastPage();
        else
            pages.ShowPageByName(BundleRewardManager.PageName, data: bundle);
    }
}
