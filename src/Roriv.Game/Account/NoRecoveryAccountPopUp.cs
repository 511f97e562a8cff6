namespace Roriv.Game.Account;

/// <summary>The games account could not be linked, and has no player.</summary>
public sealed class NoRecoveryAccountPopUp : PopUpPage
{
    public override void Back() => BackWithSound();

    protected override Node BuildView() =>
        Kit.PopUp(Strings.Entry("Account", "NotFoundTitle"), onClose: Back,
            Kit.Emblem("magnifier"),
            Kit.Paragraph(Strings.Entry("Account", "NotFound"), 36).Wide(720),
            Kit.Answer(Strings.Entry("UI", "Confirm"), Back).Named("Confirm"));
}
