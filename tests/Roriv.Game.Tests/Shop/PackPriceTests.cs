/*
 * Checks the price on a hero's page while a weekly pack sells the same hero or skin.
 * OfferPlay.Weekly finds the pack, OpenHero shows the page and the wallet question tells the price
 * to be paid. The cases cover a pack that expires, goods already waiting in the inbox and a
 * catalogue that arrives after the page has opened.
 */
using Roriv.Game.Shop;
using Roriv.Game.Tests.Offers;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Shop;

/// <summary>A hero or a skin costs less on his own page while one of the week's packs sells it.</summary>
public sealed class PackPriceTests
{
    private const string Wallet = "SureToBuyFromCashPopUp";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_hero_costs_what_the_wallet_asked_also_when_his_pack_ends_before_his_eyes(bool whileAsking)
    {
        using var game = Start();
        var pack = OfferPlay.Weekly("hero");
        OpenHero(game, ((HeroRewardModel)pack.Rewards[0]).Value.HeroId, skinId: 0);
        Assert.Contains($" {pack.Price.Cost}", game.TextOf("CharacterDetail/Price"));

        if (whileAsking)
            game.Click("CharacterDetail/Price").WaitForPage(Wallet);
        // Five seconds past the end the pack is surely gone, either with the question open or with
        // only the page showing.
        game.Skip(pack.ExpireDate - Clock.Now + TimeSpan.FromSeconds(5)).Wait(2);
        if (whileAsking)
            game.Confirm(Wallet).Wait(1);
        else
            game.Click("CharacterDetail/Price");

        var asked = game.WaitForPage(Wallet).Wait(1).TextOf(Wallet);
        game.Confirm(Wallet).TapThrough();
        // The account started with 1000 credits, so the difference is what was really charged, and
        // it must be the amount in the question. It is also above the pack's price, which shows
        // that the lapsed price was not used.
        Assert.Contains($"use {1000 - game.Account.Cash} of", asked);
        Assert.True(1000 - game.Account.Cash > pack.Price.Cost);
    }

    [Theory]
    [InlineData("hero")]
    [InlineData("skin")]
    public void Goods_that_wait_in_the_inbox_are_fetched_from_there_and_show_no_price(string kind)
    {
        using var game = Start();
        var pack = OfferPlay.Weekly(kind);
        var (heroId, skinId) = pack.Rewards[0] is SkinRewardModel { Value: var skin }
            ? (skin.HeroId, skin.SkinId)
            : (((HeroRewardModel)pack.Rewards[0]).Value.HeroId, 0);
        // Show does nothing here, so the bought pack is not unpacked and its goods stay in the
        // inbox.
        BuyManager.Instance.Buy(pack, new Buyer(ShopManager.Existing!, Show: _ => { }));
        // Only a price in credits brings up the wallet question, so confirming it for gems would
        // wait for a page that does not come.
        if (pack.Price.IsInCredits)
            game.Confirm(Wallet);

        OpenHero(game.Wait(1), heroId, skinId);
        Assert.Equal("In the inbox", game.Wait(1).TextOf("CharacterDetail/Price"));
        // The price button now leads to the inbox, and after unpacking there the page must offer
        // the hero or skin for selection.
        game.Click("CharacterDetail/Price").WaitForPage("Inbox").Click("ShopBundleItem/Select").Unpack(1);
        game.WaitForPage("Inbox").Press(Key.Escape).WaitForPage("CharacterDetail").Wait(1);
        Assert.True(game.CanClick("CharacterDetail/Select"));
    }

    [Fact]
    public void A_skins_pack_is_bought_from_its_heros_page_even_if_that_opened_before_the_catalogue_came()
    {
        using var game = Start();
        var pack = OfferPlay.Weekly("skin");
        var skin = ((SkinRewardModel)pack.Rewards[0]).Value;
        // The page opens without any packs, as it would before the catalogue has come. ResetShop
        // then brings them back, and the open page has to pick up the pack's price.
        Data.Instance.SShop.Shop.BundlePacks.Clear();
        OpenHero(game, skin.HeroId, skin.SkinId);
        ShopManager.Existing!.ResetShop();
        Assert.Contains($" {pack.Price.Cost} ", game.Wait(1).TextOf("BuySkin"));

        game.Click("BuySkin").Click("BuySkinPopUp/Price").Confirm(OfferPlay.Sure).Unpack(1);
        Assert.Equal(("CharacterDetail", 100 - pack.Price.Cost), (game.TopPage, game.Account.Gems));
        Assert.True(game.Wait(1).CanClick("CharacterDetail/Select"));
    }

    /// <summary>
    /// The amounts are the basis of the sums above: 1000 credits and 100 gems before any purchase.
    /// </summary>
    private static Playtest Start() => OfferPlay.Start(player =>
    {
        (player.Gems, player.Cash) = (100, 1000);
        player.AddHero(3);
    }).Dismiss();

    private static void OpenHero(Playtest game, int heroId, int skinId) =>
        game.Open("CharacterDetail", new CharacterDetailPageData(heroId, skinId, false)).Wait(1);
}
