namespace Roriv.Game.Social.Referrals;

public sealed partial class ReferralfriendsManager
{
    private const float SideWidth = 560;

    private readonly Label txtTotalIncome = Kit.Title("", 48).Tinted(Palette.Saffron.Light).Named("TotalIncome");
    private readonly Node invitesPanel = Column(gap: 12).Padded(0, 2);
    private readonly TimerManager invitationExpireTime = new(Kit.Title("", 26));
    private readonly Node emptyNote = Kit.EmptyNote("team-up", "NoReferrals").Hidden();
    private readonly Node termsPanel = Column(gap: 8).Tall(310).FillWidth();
    private readonly Label giftHint = Kit.Text("", 26);
    private Node invitationPanel = null!;

    protected override Node BuildView() => Kit.FullPage(Strings.Entry("UI", "LobbyReferralFriends"), Back, Row(gap: 24,
        InvitePanel(),
        Column(gap: 16,
            invitationPanel = InviterPanel().Hidden(),
            Row(gap: 16,
                Kit.Heading(Text("Invited")),
                Kit.Pill(72, Kit.Caption(Text("TotalIncome"), 28), Kit.Icon("cash", 56), txtTotalIncome))
                .Padded(8, 0).FillWidth(),
            Group(Kit.Scroll(invitesPanel), emptyNote).Fill()).Fill())).AtDusk();

    private static Phrase Text(string key) => Strings.Entry("Referral", key);

    private Node InvitePanel() => Column(gap: 14,
            Group(Kit.Rays(Palette.Saffron.Light.WithAlpha(0.3f), 380), Kit.Image(Picture.Load("menu/heaps/gems-3"), 220))
                .Sized(220, 190),
            termsPanel,
            Kit.Pressable(
                Kit.Pill(68,
                    Kit.Caption(Text("YourCode"), 28),
                    Kit.Title(Data.Instance.SPlayerProfile.player.PublicId, 38).Verbatim()
                        .Set(code => code.KeepsLatinDigits = true)),
                Copy.CopyIdToClipboard).Named("Code"),
            Kit.PrimaryButton(Text("Share"), ShareInvite).Wide(400).Named("Share"))
        .Padded(28).With(Kit.PanelGround()).Clipped(28).Wide(SideWidth).FillHeight();

    private void ShowTerms(ReferralTerms terms)
    {
        giftHint.Phrase = Text("WereYouInvitedHint").With("{gems}", terms.Gems);
        termsPanel.Holding(
            Kit.Paragraph(Text("Pitch").With("{gems}", terms.Gems), 30).Sized(SideWidth - 64, 100),
            Earning("trophy", "ForTrophies", terms.TrophiesPerCredit),
            Earning("phone", "ForPhone", terms.PhoneIncome),
            Earning("shop", "ForPurchases", terms.CommissionPercent));
    }

    private static Node Earning(string icon, string key, int count) =>
        Row(gap: 14, Kit.Icon(icon, 44), Kit.Text(Text(key).With("{count}", count), 26).WideBetween(0, SideWidth - 150))
            .Padded(16, 0).Justified(Align.Start).Tall(62).FillWidth().With(Kit.Well());

    private Node InviterPanel() => Row(gap: 20,
            Kit.Icon("gift", 96),
            Column(gap: 0, Kit.Title(Text("WereYouInvited"), 36), giftHint).Aligned(Align.Start),
            Spacer(),
            Kit.Pill(52, Kit.Icon("clock", 34), invitationExpireTime),
            Kit.PrimaryButton(Text("EnterCode"), SetInviterButton_Click, 72).Named("SetInviter"))
        .Padded(24, 0).Tall(132).FillWidth().Named("InviterPanel")
        .With(new Box(new Gradient(Palette.Turquoise.Base, Palette.Turquoise.Dark), 22) { Edge = Palette.Night, EdgeWidth = 4 });
}
