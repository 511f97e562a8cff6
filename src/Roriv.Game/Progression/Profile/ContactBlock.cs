namespace Roriv.Game.Progression.Profile;

/// <summary>The mail address and the phone number that the account is linked to, or the ways to link them.</summary>
public sealed class ContactBlock : Component
{
    private static Player Player => Data.Instance.SPlayerProfile.player;

    public void Refresh()
    {
        if (!Exists)
            return;
        Node.DestroyChildren();
        Node.Holding(
            Line("inbox", Player.gmail, "NoMail", "Setting"),
            Line("phone", Player.phoneNumber, "NoPhone", "MobileNumberSignInPopUp"));
    }

    protected override Node Build() => Column(gap: 4).Padded(22, 10).With(Kit.PanelGround());

    private static Node Line(string icon, string value, string missingKey, string linkPage)
    {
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
            PageManager.Instance.ShowPageByName(linkPage, saveLast: true, new CallBacks());
        }
    }
}
