using Roriv.Game.Inbox;
using Roriv.Game.Shop;
using Roriv.Game.Tests.Rewards;
using Roriv.Game.Tests.Shop;
using Roriv.Server.Catalogues;
using Roriv.Server.Offers;
using static Roriv.Game.Tests.Offers.OfferPlay;

namespace Roriv.Game.Tests.Offers;

public sealed class BundleTests
{
    [Fact]
    public void A_bundle_is_bought_up_to_its_limit_and_charged_once_each_time_also_with_late_answers()
    {
        using var game = Playtest.InLobby(player => player.Gems = 100);
        game.Server.OfferBundles(new Dictionary<string, BundleDeal>
        {
            ["sack"] = new(new("Sack", "", ""), Formation.OneItem,
                Price.InGems(10), [Server.Rewards.Reward.Gold(500)])
            {
                Limit = 3,
            },
        });
        ShopManager.Existing!.ResetShop();
        game.Wait(1).OpenOffers();

        for (var left = 3; left > 0; left--)
        {
            game.WaitForText($"{left}/3 left").Wait(1).Click("Bundle sack").WaitForPage(Sure);
            game.Wires.Delay = left == 2 ? 1 : 0;
            game.Confirm(Sure).WaitForPage("BundleReward").Wait(3);
            game.Wires.Delay = 0;
            game.Unpack(cards: 1);
        }

        Assert.Equal((70, 1600, false), (game.Account.Gems, game.Account.Gold, game.IsVisible("Bundle sack")));
        game.Press(Key.Escape).WaitForLobby().OpenLog().Click("RewardsLog").Wait(1);
        Assert.Equal((3, "10"), (game.FindAll("Price/ShopBundle").Count, game.TextOf("LoggedReward/Price")));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void A_withdrawn_card_reloads_the_shop_and_its_refusal_is_not_taken_by_a_card_tapped_meanwhile()
    {
        using var game = Start(player => player.Gems = 500).Dismiss().OpenOffers();
        var (gone, other) = (Weekly("caravan").Id, Weekly("hero").Id);
        game.Server.Edit(game.PlayerId, player => player.BundlesBought[gone] = new(Round: 0, Count: 3));

        game.Wires.Delay = 0.4f;
        game.Click($"Bundle {gone}").Click($"Bundle {other}").Wait(5);

        Assert.Equal(("Shop", false, true), (game.TopPage, game.IsVisible($"Bundle {gone}"), game.IsVisible($"Bundle {other}")));
        Assert.DoesNotContain(game.Wires.Sent("CheckShopBundle"), check => $"{check.Payload}".Contains(other));
        Assert.Equal(500, game.Account.Gems);
    }

    [Fact]
    public void A_double_click_opens_the_question_without_a_warning()
    {
        using var game = Start(player => player.Gems = 100).Dismiss().OpenOffers();
        var card = $"Bundle {Weekly("caravan").Id}";
        game.ScrollTo(card).Wires.Delay = 0.1f;
        game.DoubleClick(card).WaitForPage(Sure);
        Assert.False(game.Shows("still waiting"));
    }

    [Fact]
    public void A_quiet_refetch_rebuilds_the_tab_on_screen_and_seen_cards_stop_being_new()
    {
        using var game = Start().Dismiss().OpenOffers();
        var gone = Weekly("caravan").Id;
        game.Server.Edit(game.PlayerId, player => player.BundlesBought[gone] = new(Round: 0, Count: 3));
        Assert.Equal(NotificationValueType.New, game.Find<Game.Shop.Offers.ShopOfferTabController>().GetTabNotificaion());

        ShopManager.Existing!.ResetShop();
        Assert.Equal((false, true), (game.Wait(1).IsVisible($"Bundle {gone}"), game.CanClick($"Bundle {Weekly("hero").Id}")));
        game.ScrollTo($"Bundle {Weekly("heroKit").Id}").ScrollTo("Offer newHero_1");
        Assert.Equal(NotificationValueType.None, game.Find<Game.Shop.Offers.ShopOfferTabController>().GetTabNotificaion());
    }

    [Fact]
    public void A_hero_on_a_bundles_card_turns_with_the_language()
    {
        using var game = Start().Dismiss().OpenOffers();
        var hero = game.Find<HeroFigure>($"Bundle {Weekly("hero").Id}").Node;
        var wasTurned = hero.Scale.X;

        Strings.Locale = Locale.Persian;
        Assert.Equal(-wasTurned, hero.Scale.X);
    }

    [Fact]
    public void An_offer_can_be_bought_after_a_failed_purchase_and_what_is_left_unpacked_waits_in_the_inbox()
    {
        using var game = Start();
        game.Click($"{HeroOffer}/Price").WaitForPage(Sure).Server.Edit(game.PlayerId, player => player.Gems = 0);
        game.Confirm(Sure).Wait(4).Server.Edit(game.PlayerId, player => player.Gems = 20);
        game.Click($"{HeroOffer}/Price").Confirm(Sure).ClaimOne().Restart(crash: true).Wait(6);

        Assert.Single(Assert.Single(game.Account.Inbox.Bundles, bundle => bundle.Title.EN == "Power up Barez").Claimed);
        if (game.TopPage != "UIManager")
            game.Dismiss();
        game.OpenInbox().WaitForText("Power up Barez");
    }

    [Fact]
    public void A_skin_pack_is_bought_from_its_card_and_a_packs_hero_from_his_page_at_its_price()
    {
        using var game = Start(player =>
        {
            (player.Gems, player.Cash) = (100, 1000);
            player.AddHero(3);
        }).Dismiss().OpenOffers();
        var (skin, pack) = (Weekly("skin"), Weekly("hero"));
        game.Click($"Bundle {skin.Id}").WaitForPage("BuySkinPopUp").Wait(0.5f);
        game.Click("BuySkinPopUp/Price").Confirm(Sure).Unpack(1);
        Assert.Equal(("Shop", 100 - skin.Price.Cost), (game.TopPage, game.Account.Gems));
        Assert.Single(game.Account.Skins[3]);

        var hero = ((HeroRewardModel)pack.Rewards[0]).Value.HeroId;
        game.Dismiss().Open("CharacterDetail", new CharacterDetailPageData(hero, 0, false)).Wait(1);
        game.Click("CharacterDetail/Price").Confirm("SureToBuyFromCashPopUp").TapThrough();
        Assert.Equal(1000 - pack.Price.Cost, game.Wait(1).Account.Cash);
        Assert.DoesNotContain(Data.Instance.SShop.Shop.BundlePacks, bundle => bundle.Id == pack.Id);
    }

    [Fact]
    public void A_pass_skins_page_leads_to_the_pass_tab_which_follows_a_new_season()
    {
        using var game = Playtest.InLobby().Open("CharacterDetail", new CharacterDetailPageData(1, 1, false)).Wait(1);
        var pass = Data.Instance.SBattlePass.BattlePass;
        var oldName = pass.CurrentBattlePass.DisplayInfo.Name.EN;
        Assert.True(game.Click("InPass").WaitForPage("Shop").Wait(1.5f).IsVisible("PremiumPlus") && game.Shows(oldName));

        game.Skip(pass.EndTime - Clock.Now).WaitUntil(() => pass.CurrentBattlePass.DisplayInfo.Name.EN != oldName).Wait(2);
        Assert.Equal((true, false), (game.Shows(pass.CurrentBattlePass.DisplayInfo.Name.EN), game.Shows(oldName)));
    }

    [Fact]
    public void Too_few_gems_lead_from_an_offer_to_the_gem_tab_and_from_there_to_the_lobby()
    {
        using var game = Start(player => player.Gems = 19);
        game.Click($"{HeroOffer}/Price").Confirm("OpenShopPopUp").WaitForPage("Shop").Wait(2);

        Assert.True(game.IsVisible("Pack gems-30"));
        Assert.False(game.Dismiss().IsVisible(HeroOffer));
    }

    [Fact]
    public void Premium_with_a_lost_answer_buys_no_upgrade_and_the_upgrade_ends_the_tab()
    {
        const string question = "ConfirmPurchaseBattlePassPopUp";
        using var game = Playtest.InLobby(player => player.Gems = 400).OpenShop("BattlePass").Wait(1);
        game.Wires.Lose("PurchaseBattlePassComplete", times: 1);
        game.Click("Premium/Price").Confirm(question).Wait(0.1f);
        Game.Progression.Pass.BattlePassManager.Existing!.GetBattlePassData();
        game.WaitForPage("BattlePass").Wait(6);
        Assert.Equal((231, 231, 0), (game.Account.Gems, ShopPlay.Me.gem, game.Wires.Sent("UpgradeBattlePass").Count));

        game.Open("Shop", new OpenShopData { fixOnTargetState = true, fixOnTargetType = "BattlePass" }).Wait(1.5f);
        Assert.True(game.IsVisible("Purchased") && game.Shows("99"));
        game.Click("PremiumPlus/Price").Confirm(question).WaitForPage("BattlePass").Wait(6);
        game.Open("Shop", new OpenShopData { fixOnFirstState = true }).Wait(1);
        Assert.Equal((132, false), (game.Account.Gems, game.IsVisible("Shop/BattlePass")));
    }
}
