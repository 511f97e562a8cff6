/*
 * Names the player that was found and runs one of the two callbacks that came with the offer,
 * confirm for recovering and cancel for closing or starting anew, while what either choice means
 * is left to the page's caller.
 */
namespace Roriv.Game.Account;

/// <summary>At sign-up: the games account already has a player, who can be taken over.</summary>
public sealed class RecoveryAccountPopUp : PopUpPage
{
    private Label recoveryDescription = null!;
    private RecoveryAccountCallbackModel? offer;

    public override void ShowPage(object? data)
    {
        if (data is not RecoveryAccountCallbackModel model)
            return;
        offer = model;
        PhysicalBack.Hold(this);
        recoveryDescription.Phrase = Strings.Entry("Account", "Recovery Last Account").With("{recoveryEmail}", model.name);
    }

    public void Confirm()
    {
        AudioManager.Sfx("SFX_Correct_Button");
        offer?.confirm?.Invoke();
        // Back is not used here, because it would also run cancel, with which SignUpManager signs
        // up a new player.
        Node.Destroy();
    }

    public override void Back()
    {
        offer?.cancel?.Invoke();
        BackWithSound();
    }

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("Account", "FoundTitle"), onClose: Back,
            Kit.Emblem("person"),
            recoveryDescription = Kit.Paragraph("", 36).Verbatim().Wide(760),
            Kit.Answers(Strings.Entry("Account", "StartAnew"), Back, Strings.Entry("Account", "Recover"), Confirm));
}
