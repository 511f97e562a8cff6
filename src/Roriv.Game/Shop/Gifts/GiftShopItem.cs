using Roriv.Game.Inbox.Bundles;
using Roriv.Game.Shop.Items;

namespace Roriv.Game.Shop.Gifts;

/// <summary>The card that takes a gift code. If the player leaves before the answer, the gift waits in the inbox.</summary>
public sealed class GiftShopItem : BaseShopItem
{
    private readonly InputField codeField = Kit.InputField(ShopLook.ShopText("GiftCodeField"), characterLimit: 32, height: 88);

    public void Select()
    {
        var code = codeField.Text.Trim();
        var change = new AccountChange(this, "ClaimGiftCode", () => SocketIOController.Instance.ClaimGiftCode(code))
        {
            RepeatEvery = Data.Instance.socketRequestInterval,
            WhenBusy = WhenBusy.Replace,
        };
        change.On(socket => ref socket.ClaimGiftCodeComplete, bundle => change.Take(show: () => ClaimGiftCodeComplete(bundle)));
        change.Start();
    }

    protected override Node BuildView()
    {
        codeField.Submitted += _ => Select();
        var gift = Kit.Icon("gift", 270).At(0, -16).Turned(-4);
        gift.RotateTo(4, 1.4f).Eased(Ease.InOutSine).Looped(type: LoopType.Yoyo);
        var stand = Group(Kit.Rays(Color.White.WithAlpha(0.4f), 700), Sparkle.Twinkles(140, 190, rate: 3, size: 44), gift)
            .With(new Box(new Gradient(Palette.Turquoise.Dark, Palette.Turquoise.Base), radius: 24))
            .Tall(420).FillWidth().Clipped(24);
        return Column(gap: 26,
                stand,
                Column(gap: 0, Kit.Paragraph(ShopLook.ShopText("GiftCodeHint"), 28).FillWidth()).Padded(24, 0).Fill(),
                codeField.Wide(354).Named("GiftCode"),
                Kit.SecondaryButton(Strings.Entry("UI", "Confirm"), Select).Wide(354).Named("ClaimCode"))
            .Padded(4, 4, 4, 18).Sized(410, ShopLook.TallCard.Y).With(ShopLook.Ground(Palette.Turquoise))
            .Holding(Kit.Ribbon(ShopLook.ShopText("GiftCodeTitle"), Palette.Turquoise).Pin(Anchor.Top, 0, -24));
    }

    private void ClaimGiftCodeComplete(BundleInboxModel? bundle)
    {
        if (bundle is null)
        {
            Utility.Instance.SetWarningDescription("ErrorTable", "This gift code is not valid");
            return;
        }

        codeField.Text = "";
        BundleRewardManager.Open(bundle);
    }
}
