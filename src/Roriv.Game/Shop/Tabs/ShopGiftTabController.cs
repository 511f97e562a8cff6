using Roriv.Game.Shop.Gifts;

namespace Roriv.Game.Shop.Tabs;

/// <summary>The prize wheel, and the field for a gift code.</summary>
public sealed class ShopGiftTabController : TabControllerBase
{
    private SpinnerShopItem spinnerItem = null!;

    public override void ShowTab()
    {
        base.ShowTab();
        spinnerItem.Init();
    }

    public override NotificationValueType GetTabNotificaion() => FreeIf(SpinnerShopItem.IsFortuneWheelFree());

    /// <summary>Neither card comes from the catalogue.</summary>
    protected override void Init() { }

    protected override Node BuildView()
    {
        shopTabItems.AddRange([spinnerItem = new SpinnerShopItem(), new GiftShopItem()]);
        return Row(ShopLook.Gap, shopTabItems).Aligned(Align.Start);
    }
}
