namespace Roriv.Tools.Soak;

internal sealed partial class Outings
{
    private void GoShopping() => random.Do(
        (3, () => InShop(random.OneOf("DailyOffer", "Chest", "Gem", "Coin"), random.OneOf("Daily ", "Pack "), "Confirm")),
        (1, () => InShop("CardOffer", "Pack ", "Choice ", "Confirm")),
        (2, () => InShop("Gift", "Spin")),
        (1, () => ClickThrough("HeroesButton", "Price", "Confirm")),
        (2, BuySkin),
        (1, () => ClickThrough("PiggyBankButton", "Buy", "Confirm")));

    /// <summary>The first hero's skins are the pass's, so it takes the newest.</summary>
    private void BuySkin()
    {
        ClickThrough("HeroesButton", $"Hero {Data.Instance.SPlayerProfile.player.heroes.LastOrDefault()?.heroid}");
        game.Wait(0.7f);
        ClickThrough(random.OneOf("NextSkin", "BeforeSkin"));
        game.Wait(0.7f);
        Follow("Price", "Buy", "Confirm");
    }

    private void InShop(string tab, params string[] names)
    {
        ClickThrough("ShopButton");
        game.Wait(0.7f);
        player.Click([.. game.Clickable.Where(node => node.Name == tab)]);
        game.Wait(1);
        ClickThrough(names);
    }
}
