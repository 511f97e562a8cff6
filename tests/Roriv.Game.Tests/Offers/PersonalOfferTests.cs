using Roriv.Game.Shop;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Tests.Shop;
using Roriv.Server.Catalogues;
using Roriv.Server.Offers;
using static Roriv.Game.Tests.Offers.OfferPlay;

namespace Roriv.Game.Tests.Offers;

public sealed class PersonalOfferTests
{
    [Fact]
    public void A_newcomer_buys_his_one_offer_unpacks_it_and_lands_in_the_lobby_without_it()
    {
        using var game = Start();
        game.Click($"{HeroOffer}/Price").WaitForPage(Sure).Press(Key.Escape).WaitForPage(HeroOffer).Wait(0.5f);
        game.Click($"{HeroOffer}/Price").Confirm(Sure).WaitForPage("BundleReward").Sounds.Clear();
        Assert.DoesNotContain("SFX_PopupPanel", game.Unpack(cards: 3).Sounds);

        // With his last gems gone a pack has started, but this visit has had its pop-up.
        Assert.Equal(("UIManager", 0, 40), (game.Wait(2).TopPage, game.Account.Gems, game.Account.Heroes[1].Cards));
        Assert.Equal(["lowGem_1", "lowGem_2", "lowGem_3"], Running);
        Assert.Empty(game.OpenOffers().FindAll("Offer newHero_1"));
        game.Dismiss().Click("OfferButton").WaitForPage(PackOffer).Dismiss().AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Three_defeats_bring_an_offer_once_in_a_run_which_survives_a_restart_and_ends_after_a_day()
    {
        using var game = Start().Dismiss();
        OffersManager.Instance.SetOfferState("newHero_1");
        game.LoseABattle().LoseABattle();
        Assert.Equal(("UIManager", false), (game.Wait(8).TopPage, game.IsVisible("OfferButton")));

        game.LoseABattle().WaitForPage(HeroOffer).WaitForText("Barez’s comeback").Wait(1).Dismiss();
        Assert.Equal("UIManager", game.ReturnFromBattle(_ => { }).Wait(4).TopPage);
        Assert.True(game.Restart().WaitForPage(HeroOffer).Wait(1).Dismiss().IsVisible("PlainOffer"));

        game.Skip(TimeSpan.FromHours(24)).WaitUntil(() => !game.IsVisible("OfferButton"), seconds: 3);
        for (var frame = 0; frame < 60; frame++)
            Assert.False(game.Frames().IsVisible("OfferButton"));
    }

    [Fact]
    public void Falling_below_ten_gems_brings_a_pack_in_which_a_bought_bundle_leaves_an_empty_slot()
    {
        using var game = Start().Dismiss();
        game.Server.OfferBundles(new Dictionary<string, BundleDeal> { ["ten"] = GoldFor(10), ["five"] = GoldFor(5) });
        ShopManager.Existing!.ResetShop();
        game.Wait(1).OpenOffers().ScrollTo("Bundle ten").Click("Bundle ten").Confirm(Sure).Unpack(cards: 1).Wait(3);
        Assert.Equal(["newHero_1"], Running);
        game.ScrollTo("Bundle five").Click("Bundle five").Confirm(Sure).Unpack(cards: 1).Dismiss();

        game.ReturnFromBattle(_ => { }).WaitForPage(PackOffer).Wait(2);
        game.Click("Offer lowGem_1/Price").Confirm("SureToBuyFromCashPopUp").Unpack(cards: 2);
        Assert.Equal((PackOffer, true, 80), (game.TopPage, game.IsVisible("EmptyOffer"), game.Account.Cash));

        game.Dismiss().OpenOffers().ScrollTo("OfferPack");
        Assert.All(["EmptyOffer", "Offer lowGem_2", "Offer lowGem_3"], card => Assert.True(game.IsVisible(card)));

        static BundleDeal GoldFor(int gems) =>
            new(new("Sack", "", ""), Formation.OneItem, Price.InGems(gems), [Server.Rewards.Reward.Gold(50)]);
    }

    [Theory]
    [InlineData(1, 7, false)]
    [InlineData(1, 9, true)]
    [InlineData(3, 9, false)]
    public void An_offer_after_defeats_ends_however_late_it_is_looked_at_and_comes_again_after_its_cycle(
        int hero, int days, bool comesAgain)
    {
        using var game = Start(player => player.AddHero(3)).Dismiss();
        Lose(times: 3, hero);
        game.Skip(TimeSpan.FromDays(days));
        OffersManager.Instance.ReSetOffersState(false);
        var record = (LoseByHeroOfferData)OffersManager.Instance.GetOfferData(OfferType.LoseByHero);
        Assert.DoesNotContain(record.loseHeroData, entry => entry.state);

        Lose(times: 3, hero);
        Assert.Equal(comesAgain, Running.Contains($"loseHero_{hero}"));
    }

    [Fact]
    public void A_battle_pack_runs_two_days_and_its_pop_up_closes_when_they_are_over()
    {
        using var game = Start().Dismiss();
        for (var battle = 0; battle < 15; battle++)
            OffersManager.Instance.SetOfferData(OfferType.PlayCount, null);

        game.Skip(TimeSpan.FromHours(30)).Wait(3).Click("OfferButton").WaitForPage(PackOffer).WaitForText("17h 59m");
        game.Skip(TimeSpan.FromHours(18)).WaitForPage("UIManager");
        Assert.Empty(Running);
    }

    [Fact]
    public void Cards_that_a_hero_has_no_room_for_neither_pop_up_nor_stay_on_the_button()
    {
        using var game = Start(player => player.AddHero(3).Cards = 100_000).Dismiss();
        OffersManager.Instance.SetOfferData(OfferType.GetNewHero, 3);

        Assert.Equal("UIManager", game.ReturnFromBattle(_ => { }).Wait(4).TopPage);
        Assert.Equal(["newHero_1"], Running);
        game.Click("OfferButton").WaitForText("Power up Barez");
    }

    [Fact]
    public void An_offer_that_starts_after_the_tab_was_filled_is_there_at_the_next_visit()
    {
        using var game = Start(player => player.Road.Highest = 500).Dismiss().OpenOffers().Dismiss();
        OffersManager.Instance.SetOfferData(OfferType.Arena, 1);

        Assert.NotEmpty(game.OpenOffers().FindAll("Bundle arenaBundle_1"));
    }

    [Fact]
    public void The_server_lists_exactly_the_personal_bundles_that_the_client_knows()
    {
        using var game = Start(player =>
        {
            player.Road.Highest = 100_000;
            foreach (var hero in Game.Figures.Cast.Playable)
                player.AddHero(hero.Id);
        });

        var personal = Data.Instance.SShop.Shop.BundlePacks.Where(bundle => bundle is { AutoDisplay: true, BackgroundURL: "" });
        Assert.Equal(OffersData.Settings.offerId.Order(), personal.Select(bundle => bundle.Id).Order());
        Assert.All(personal, bundle => Assert.True(bundle.Price.Cost > 0 && bundle.Worthiness.Claim() is not null, bundle.Id));
    }

    private static void Lose(int times, int hero = 1)
    {
        for (var i = 0; i < times; i++)
            OffersManager.Instance.SetOfferData(OfferType.LoseByHero, hero);
    }
}
