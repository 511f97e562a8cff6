/*
 * Shows a line each for mail and phone, with a check mark if linked and a button if not. Build
 * gives an empty panel, and Refresh fills it from the stored player. The mail link is given
 * Refresh as its callback, so that the lines can be built anew.
 */
using Roriv.Game.Account;

namespace Roriv.Game.Progression.Profile;

/// <summary>The mail address and the phone number that the account is linked to, or the ways to link them.</summary>
public sealed class ContactBlock : Component
{
    private MailLink mailLink = null!;

    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void Refresh()
    {
        // Without a view there is nothing to fill, and mailLink, which Build assigns, may still be
        // null.
        if (!Exists)
            return;
        // The old lines go first, or the new ones would be added below them.
        Node.DestroyChildren();
        Node.Holding(
            Line("inbox", Player.gmail, "NoMail", mailLink.GoogleAccount),
            Line("phone", Player.phoneNumber, "NoPhone", LinkPhone));
    }

    protected override Node Build() => Column(gap: 4).Padded(22, 10).With(Kit.PanelGround()).With(mailLink = new(Refresh));

    private static void LinkPhone() =>
        PageManager.Instance.ShowPageByName(MobileNumberSignInPopup.PageName, saveLast: true, new CallBacks());

    private static Node Line(string icon, string value, string missingKey, Action link)
    {
        // An empty string means not linked, and decides both the text and what stands at the
        // line's end.
        var isLinked = value != "";
        return Row(gap: 18,
            Kit.Icon(icon, 42),
            isLinked
                ? Kit.Text(value, 26).Verbatim().WideBetween(0, 460)
                : Kit.Caption(Strings.Entry("PlayerProfile", missingKey)),
            Spacer(),
            isLinked
                ? Kit.Icon("check", 40)
                : Kit.SecondaryButton(Strings.Entry("PlayerProfile", "Link"), Link, 54).Named("Link"))
            .Tall(58).FillWidth().Named(missingKey);

        void Link()
        {
            AudioManager.Sfx("SFX_Correct_Button");
            link();
        }
    }
}
