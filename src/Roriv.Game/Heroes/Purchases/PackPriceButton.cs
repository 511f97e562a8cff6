using Roriv.Game.Inbox;
using Roriv.Game.Shop;
using static Roriv.Game.Shop.ItemPriceLabel;

namespace Roriv.Game.Heroes.Purchases;

/// <summary>
/// The price of a hero or a skin as a button. It follows the shop's pack that sells nothing else, and leads to the inbox when the
/// page's <see cref="InboxWatch"/> has found the goods there.
/// </summary>
public abstract class PackPriceButton(string name, float height) : Component
{
    private readonly ItemPriceLabel priceLabel = new(height);
    private (PurchasePrice Price, bool IsInInbox)? shown;

    protected BundlePacks? bundlePacks { get; private set; }

    protected PurchasePrice purchasePrice => bundlePacks?.Price ?? PriceWithoutPack;

    protected abstract PurchasePrice PriceWithoutPack { get; }

    public abstract void Select();

    protected abstract bool IsGoods(BaseRewardModel reward);

    protected override Node Build() => priceLabel.Named(name);

    protected override void OnCreated()
    {
        this.Listen("ResetShopTabsData", SetPriceValue);
        this.Listen(InboxWatch.LookedEvent, SetPriceValue);
    }

    protected override void OnEnabled() => SetPriceValue();

    /// <summary>The server charges the full price as soon as the pack has ended, whatever the button says.</summary>
    protected override void OnFrame()
    {
        if (Clock.Now >= bundlePacks?.ExpireDate)
        {
            SetPriceValue();
            ShopManager.Existing?.ResetShop();
        }
    }

    private void SetPriceValue()
    {
        bundlePacks = PriceFacts.PackOf(IsGoods);
        var isInInbox = InboxWatch.Holds(IsGoods);
        if (shown == (purchasePrice, isInInbox))
            return;

        shown = (purchasePrice, isInInbox);
        if (isInInbox)
            priceLabel.Init(purchasePrice, null, InboxWatch.OpenInbox, PriceLabelMode.Inbox);
        else
            priceLabel.Init(purchasePrice, bundlePacks?.Worthiness, Select);
    }
}
