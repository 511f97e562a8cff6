/*
 * Gives the base button what it needs to sell one skin, and opens the purchase pop-up on a click.
 * The base uses IsGoods to look for a pack and for an inbox entry, and takes PriceWithoutPack when
 * no pack matches. Select is reached only while the skin is not waiting in the inbox.
 */
using Roriv.Game.Shop;

namespace Roriv.Game.Heroes.Purchases;

/// <summary>A skin's price as a button: that of the pack which sells it, or else the gems for its rarity.</summary>
public sealed class SkinBuyButton(int heroId, int skinId, float height) : PackPriceButton("BuySkin", height)
{
    protected override PurchasePrice PriceWithoutPack
    {
        get
        {
            // A hero or skin missing from the catalogue gives a null rarity instead of failing
            // here.
            var rarity = Data.Instance.SCaches.FindHero(heroId)?.skins.Find(skin => skin.skinId == skinId)?.rarity;
            var row = Data.Instance.ExChangeData.exChangeData.OfType<SkinExchangeModel>()
                .FirstOrDefault(row => row.rarity == rarity);
            return new(CurrencyType.Gem, $"{(int?)row?.goalValue}");
        }
    }

    public override void Select()
    {
        // Read once, so that the figure in the pop-up and the later payment check agree even if
        // the pack ends in between.
        var price = purchasePrice;
        AudioManager.Sfx("SFX_Correct_Button");
        PageManager.Instance.ShowPageByName(nameof(BuySkinPopUp), saveLast: true, new SkinPopUpData
        {
            heroId = heroId,
            skinId = skinId,
            currency = price.Currency,
            price = price.Cost ?? 0,
            bundlePacks = bundlePacks,
            currencyRequiredAction = () => Checkout.CanPay(price, beforeLeaving: () => PageManager.Instance.BackToLastPage()),
        });
    }

    protected override bool IsGoods(BaseRewardModel reward) =>
        reward is SkinRewardModel sold && sold.Value == new SkinValueModel(heroId, skinId);
}
