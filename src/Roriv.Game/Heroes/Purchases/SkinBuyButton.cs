using Roriv.Game.Shop;

namespace Roriv.Game.Heroes.Purchases;

/// <summary>A skin's price as a button: that of the pack which sells it, or else the gems for its rarity.</summary>
public sealed class SkinBuyButton(int heroId, int skinId, float height) : Component
{
    private readonly BundlePacks? bundlePacks =
        PriceFacts.PackOf(reward => reward is SkinRewardModel sold && sold.Value == new SkinValueModel(heroId, skinId));

    private PurchasePrice Price
    {
        get
        {
            var rarity = Data.Instance.SCaches.FindHero(heroId)?.skins.Find(skin => skin.skinId == skinId)?.rarity;
            var row = Data.Instance.ExChangeData.exChangeData.OfType<SkinExchangeModel>()
                .FirstOrDefault(row => row.rarity == rarity);
            return bundlePacks?.Price ?? new(CurrencyType.Gem, $"{(int?)row?.goalValue}");
        }
    }

    public void Select()
    {
        var price = Price;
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

    protected override Node Build() => new ItemPriceLabel(height).Init(Price, bundlePacks?.Worthiness, Select).Named("BuySkin");
}
