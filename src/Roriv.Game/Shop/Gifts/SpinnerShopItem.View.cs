namespace Roriv.Game.Shop.Gifts;

public sealed partial class SpinnerShopItem
{
    private const float FloorHeight = 132;

    private readonly PickerWheel pickerWheel = new();
    private readonly Node buttons = Row(gap: 24);

    private readonly DialogBox spinnerDialogBox =
        new(DialogBox.Words(ShopLook.ShopText("WheelHint"), 26).Wide(420)) { side = SideType.Up };

    protected override Node BuildView()
    {
        var sky = Group(
                Kit.Rays(Color.White.WithAlpha(0.3f), 1900).At(0, 40),
                Kit.Glow(Palette.Saffron.Light.WithAlpha(0.5f), 900).At(0, 40),
                Sparkle.Twinkles(340, 500, rate: 8, size: 52).At(0, 40),
                new Image(Picture.Load("menu/shop/skyline")).Sized(1060, 200).Pin(Anchor.Bottom, 0, FloorHeight),
                new Box(new Gradient(Color.Hex(0x4A1F6E), Palette.Dusk)).Tall(FloorHeight).FillWidth().Pin(Anchor.Bottom),
                Bunting().Pin(Anchor.TopLeft, 0, 6),
                Bunting().Pin(Anchor.TopRight, 0, 6),
                Kit.Image(Picture.Load("menu/heaps/gold-3"), 180).Pin(Anchor.BottomLeft, 36, FloorHeight - 22),
                Kit.Image(Picture.Load("menu/heaps/gems-3"), 170).Pin(Anchor.BottomRight, 36, FloorHeight - 22))
            .With(new Box(new Gradient(Color.Hex(0x6A2A8C), Color.Hex(0xF0527E)), radius: 26)).Fill(4).Clipped(24);
        var info = Kit.Pressable(Kit.Icon("info", 52), spinnerDialogBox.Play).Named("WheelInfo");
        return Group(
                sky,
                pickerWheel.Scaled(0.86f).At(0, 44),
                buttons.Tall(96).FillWidth(32).Pin(Anchor.Bottom, 0, 18),
                Kit.Ribbon(ShopLook.ShopText("WheelTitle"), Palette.Saffron).Pin(Anchor.Top, 0, -24),
                info.Pin(Anchor.TopLeft, 210, 110).Holding(spinnerDialogBox))
            .With(ShopLook.Ground(Palette.Saffron)).Sized(1046, ShopLook.TallCard.Y).Named("Wheel");
    }

    private static Image Bunting() => new Image(Picture.Load("menu/shop/bunting")).Sized(300, 80);

    private void ShowButtons()
    {
        var isFree = IsFortuneWheelFree();
        var price = Amount.Of(Wheel.price.Currency, 0, height: 60);
        price.Show(Wheel.price.Currency, Wheel.price.Cost ?? 0, Wheel.price.IsAffordable);
        var spin = Kit.Button(Palette.Saffron, Spin, height: 96,
            Kit.Title(ShopLook.ShopText(isFree ? "FreeSpin" : "Spin"), 44), isFree ? Space(0) : price).Wide(470).Named("Spin");
        spin.Interactable = !IsBusy;
        spin.Holding(new WaitMark(Request));

        buttons.DestroyChildren();
        if (isFree)
        {
            buttons.Add(spin.Holding(Kit.Dot().Pin(Anchor.TopRight, -6, -6)));
            return;
        }

        var timer = new TimerManager(Kit.Title("", 32));
        buttons.Holding(ShopLook.Countdown(ShopLook.ShopText("NextFreeSpin"), timer, height: 64), Spacer(), spin);
        timer.Show(Wheel.unlockFreeSpinTime, TimerType.Auto, SetFinishTimer);
    }
}
