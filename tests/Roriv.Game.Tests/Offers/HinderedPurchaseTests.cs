using Roriv.Game.Lobby;
using Roriv.Game.Shop.Offers;
using Roriv.Game.Tests.Shop;
using static Roriv.Game.Tests.Offers.OfferPlay;

namespace Roriv.Game.Tests.Offers;

/// <summary>Purchases that meet a short balance, a refusal, the end of their offer or a player who leaves.</summary>
public sealed class HinderedPurchaseTests
{
    private const string Wallet = "SureToBuyFromCashPopUp";

    [Fact]
    public void An_offer_in_credits_can_be_bought_after_too_few_credits_and_after_a_refusal()
    {
        using var game = Start(player => (player.Cash, player.Road.Highest) = (49, 500)).Dismiss();
        OffersManager.Instance.SetOfferData(OfferType.Arena, 1);
        game.ReturnFromBattle(_ => { }).WaitForPage("XpOfferPopUp").Wait(1);
        game.Click("XpOfferPopUp/Price").WaitForText("credit");

        ShopPlay.Me.SetBalances(cash: 50);
        game.Wait(1).Click("XpOfferPopUp/Price").Confirm(Wallet).Wait(4).Server.Edit(game.PlayerId, player => player.Cash = 50);
        game.Click("XpOfferPopUp/Price").Confirm(Wallet).Unpack(cards: 3);
        Assert.Equal(("UIManager", 0), (game.TopPage, game.Account.Cash));
    }

    [Fact]
    public void A_pass_paid_from_the_wallet_leaves_no_token_on_the_next_purchase_in_gems()
    {
        using var game = Playtest.InLobby(player => (player.Gems, player.Cash) = (400, 100));
        Data.Instance.SBattlePass.BattlePass.BattlePassConfig.Normal = new(CurrencyType.SKU, "bundle_50");

        // The practice server prices its passes in gems, and so refuses the first.
        game.OpenShop("BattlePass").Wait(1).Click("Premium/Price").Confirm(Wallet).Wait(4);
        game.Click("PremiumPlus/Price").Confirm("ConfirmPurchaseBattlePassPopUp").WaitForPage("BattlePass");

        Assert.Equal([(100, true), (0, false)], game.Wires.Sent("PurchaseBattlePass")
            .Select(sent => (sent.Payload.GetProperty("MarketPlace").GetInt32(), sent.Payload.TryGetProperty("Token", out _))));
        Assert.Equal((151, 100), (game.Account.Gems, game.Account.Cash));
    }

    [Fact]
    public void A_pass_in_credits_is_repeated_with_one_token_which_its_answer_spends()
    {
        using var game = Playtest.InLobby(player => player.Cash = 100);
        var pass = Data.Instance.SBattlePass.BattlePass;
        pass.BattlePassConfig.Normal = pass.BattlePassConfig.Upgrade = new(CurrencyType.SKU, "bundle_50");

        // The answer of a server that sells its passes for credits.
        var answer = game.AddOtherPlayer(arrange: player => player.Gems = 169)
            .Ask("PurchaseBattlePass", new { IsDeluxe = false, MarketPlace = 0 });
        (answer["Gem"], answer["Cash"], answer["PaidPurchaseCount"]) = (20, 50, 1);
        game.Wires.Answer("PurchaseBattlePass", answer.ToJsonString());
        game.Wires.Lose("PurchaseBattlePassComplete", times: 1);
        game.OpenShop("BattlePass").Wait(1).Click("Premium/Price").Confirm(Wallet).WaitForPage("BattlePass").Wait(6);
        Assert.Equal((SubscriptionType.Premium, 20, 50), (pass.Current.SubscriptionType, ShopPlay.Me.gem, ShopPlay.Me.GetCash()));
        Assert.Single(game.Analytics, call => call.Contains("FirstPurchase"));

        game.Dismiss().OpenShop("BattlePass").Wait(1).Click("PremiumPlus/Price").Confirm(Wallet).Wait(1);
        var tokens = game.Wires.Sent("PurchaseBattlePass").Concat(game.Wires.Sent("UpgradeBattlePass"))
            .Select(sent => sent.Payload.GetProperty("Token").GetString());
        Assert.Equal([2, 1], tokens.CountBy(token => token!).Select(uses => uses.Value));
    }

    [Fact]
    public void Too_few_gems_for_a_skin_pack_lead_to_the_gem_tab_with_the_lobby_one_step_back()
    {
        using var game = Start(player => player.AddHero(3)).Dismiss().OpenOffers();
        game.Server.Edit(game.PlayerId, player => player.Gems = ShopPlay.Me.gem = 12);
        game.Click($"Bundle {Weekly("skin").Id}").WaitForPage("BuySkinPopUp").Wait(0.5f);
        game.Click("BuySkinPopUp/Price").Confirm("OpenShopPopUp").WaitForPage("Shop").Wait(2);

        Assert.True(game.IsVisible("Pack gems-30"));
        game.Dismiss();
    }

    [Fact]
    public void Too_few_gems_for_a_pack_lead_to_the_gem_tab_and_back_to_the_pack()
    {
        using var game = Start().Dismiss();
        for (var battle = 0; battle < 15; battle++)
            OffersManager.Instance.SetOfferData(OfferType.PlayCount, null);
        game.ReturnFromBattle(_ => { }).WaitForPage(PackOffer).Wait(2);
        game.Click("Offer play15_1/Price").Confirm("OpenShopPopUp").WaitForPage("Shop").Wait(2);

        Assert.True(game.CanClick("Pack gems-30"));
        game.Tab("BattlePass").Wait(1).Click("RewardInfo").WaitForPage("BattlePassrewardInfoPopup").Press(Key.Escape).Wait(1);
        Assert.Equal("Shop", game.TopPage);
        game.Press(Key.Escape).WaitForPage(PackOffer).Wait(1).Dismiss();
    }

    [Fact]
    public void An_offer_that_runs_out_while_its_payment_is_on_the_way_is_still_unpacked()
    {
        using var game = Start();
        game.Click($"{HeroOffer}/Price").WaitForPage(Sure).Skip(TimeSpan.FromHours(24)).Wait(3);
        game.Wires.Delay = 1;
        game.Confirm(Sure).WaitForPage("BundleReward");
        game.Wires.Delay = 0;

        Assert.Equal(("UIManager", 40), (game.Unpack(cards: 3).TopPage, game.Account.Heroes[1].Cards));
    }

    [Fact]
    public void A_late_check_asks_nothing_of_a_player_who_has_gone_to_another_tab()
    {
        using var game = Start(player => player.Gems = 300).Dismiss().OpenOffers();
        var card = $"Bundle {Weekly("caravan").Id}";
        game.ScrollTo(card).Wires.Delay = 1;

        Assert.Equal("Shop", game.Click(card).Tab("Coin").Wait(4).TopPage);
        game.Tab("Offer").Wait(1).Click(card).WaitForPage(Sure);
    }

    [Fact]
    public void An_offer_clicked_while_another_is_checked_turns_a_star_on_its_price_and_can_then_be_bought()
    {
        using var game = Start(player => player.Gems = 300).Dismiss().OpenOffers();
        game.Wires.Lose("CheckShopBundleComplete");
        game.Click($"Bundle {Weekly("hero").Id}").Wait(0.5f).Dismiss().Click("OfferButton").WaitForPage(HeroOffer).Wait(1);
        Assert.True(game.Click($"{HeroOffer}/Price").Wait(1).IsVisible($"{HeroOffer}/WaitMark"));

        game.Wires.Lose("CheckShopBundleComplete", times: 0);
        Assert.False(game.Wait(2).IsVisible("WaitMark"));
        game.Click($"{HeroOffer}/Price").WaitForPage(Sure);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bundle_whose_buyer_has_closed_the_offer_is_announced_by_the_inbox(bool opensItAgain)
    {
        using var game = Start();
        var inbox = Utility.Instance.GetUIManager()!.inboxButtonUI;
        var before = inbox.inboxSystemNotificationCount;
        game.Click($"{HeroOffer}/Price").WaitForPage(Sure).Wires.Delay = 1;
        game.Confirm(Sure).Wait(0.1f).Dismiss();
        if (opensItAgain)
            game.Click("OfferButton").WaitForPage(HeroOffer);
        game.Wait(8).Wires.Delay = 0;

        Assert.Equal(before + 1, inbox.inboxSystemNotificationCount);
        game.OpenInbox().WaitForText("Power up Barez");
    }
}
