namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    /// <summary>The way home has to unpack what was bought.</summary>
    private void BuyBundles() => random.Do(
        (3, () => InShop("Offer", "Price", "Confirm", "Select")),
        (2, () => ClickThrough("OfferButton", "Price", "Confirm", "Select")),
        (1, () => InShop("BattlePass", "Price", "Confirm")));
}
