namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    /// <summary>The way home has to unpack what was bought.</summary>
    private void BuyBundles() => random.Do(
        (3, () => InShop("Offer", "Price", "Confirm", "Select")),
        (2, () => ClickThrough("OfferButton", "Price", "Confirm", "Select")),
        (1, () => InShop("BattlePass", "Price", "Confirm")));

    /// <summary>The lower one if he has none, and else the step up from it.</summary>
    private void BuyNextPass()
    {
        InShop("BattlePass");
        if (ClickExactly(game.Wait(1).CanClick("Premium/Price") ? "Premium/Price" : "PremiumPlus/Price"))
            Follow("Confirm");
    }
}
