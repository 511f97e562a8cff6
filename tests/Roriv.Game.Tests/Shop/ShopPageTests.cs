using Roriv.Game.Shop;
using Roriv.Game.Shop.Gifts;
using Roriv.Game.Tests.Offers;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Shop;

public sealed class ShopPageTests
{
    [Fact]
    public void A_newcomer_collects_all_that_is_free_and_the_next_day_brings_more()
    {
        using var game = Playtest.InLobby();
        Assert.Contains("Free", game.TextOf("ShopButton"));
        var streak = game.Find("GoldenEffect").Children[0];
        game.WaitUntil(() => streak.X < -50).WaitUntil(() => streak.X > 50);

        game.OpenShop("DailyOffer").Click("Daily 1").TapThrough();
        game.Tab("Chest").Click("Daily 9").TapThrough();
        game.Tab("Gem").Click("Daily 8").Tab("Coin").Click("Daily 7").Tab("Gift").Click("Spin").TapThrough();
        Assert.DoesNotContain("Free", game.Texts);
        Assert.DoesNotContain("Free", game.Press(Key.Escape).Wait(1).TextOf("ShopButton"));
        Assert.False(game.IsVisible("GoldenEffect"));
        Assert.Contains(game.Analytics, call => call.Contains("FreeShopChest"));

        game.AssertEqualsAFreshLogin();
        Assert.Equal((false, 100), (game.TextOf("ShopButton").Contains("Free"), ShopPlay.Me.GetCash()));

        game.Skip(TimeSpan.FromDays(1)).Restart().WaitForLobby().Restart().WaitForLobby();
        Assert.Equal((true, 125), (game.TextOf("ShopButton").Contains("Free"), ShopPlay.Me.GetCash()));
    }

    [Fact]
    public void Midnight_renews_the_tab_that_is_open_and_the_wheels_badge()
    {
        using var game = Playtest.InLobby().OpenShop("Gift");
        game.Click("Spin").TapThrough();
        var gold = game.Account.Gold;
        game.Tab("Coin").Click("Daily 7").Wait(2);
        Assert.False(game.CanClick("Daily 7/Price"));

        game.Skip(TimeSpan.FromHours(12)).Wait(2).Click("Daily 7").Wait(1);
        Assert.Equal(gold + 60, game.Account.Gold);
        Assert.Contains("Free", game.TextOf("Shop/Gift"));

        // A pack that was left where it lay is replaced by the next day's all the same, whoever notices midnight first.
        var gems = game.Tab("Gem").Wait(1).Account.Gems;
        game.Skip(Data.Instance.SShop.Shop.DailyOfferPacks.ExpireTime - Clock.Now - TimeSpan.FromSeconds(1.5));
        game.Wait(3).Click("Daily 8").Wait(1);
        Assert.True(game.Account.Gems > gems);
    }

    [Fact]
    public void A_free_pack_is_gone_also_when_a_new_catalogue_comes_before_its_answer()
    {
        using var game = Playtest.InLobby().OpenShop("Gem").Wait(3);
        game.Wires.Delay = 0.1f;
        ShopManager.Existing!.ResetShop();
        game.Wait(0.05f).Click("Daily 8").Wait(2);
        Assert.Equal((22, false), (game.Account.Gems, game.CanClick("Daily 8")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.15f)]
    public void A_question_about_a_daily_offer_ends_with_it(float delay)
    {
        using var game = Playtest.InLobby(player =>
        {
            player.UnlockEverything();
            (player.Gems, player.Gold) = (9000, 9000);
        });
        game.Wires.Delay = delay;
        game.Restart().WaitForLobby().OpenShop("DailyOffer");
        var today = Data.Instance.SShop.Shop.DailyOfferPacks;
        var offer = today.DailySlots.FindIndex(slot => !slot.Price.IsFree && slot.Reward is not GoldRewardModel) + 1;
        game.Click($"Daily {offer}").Wait(0.5f);
        Assert.True(game.CanClick("Confirm"));

        game.Skip(today.ExpireTime - Clock.Now - TimeSpan.FromSeconds(2));
        Assert.True(game.CanClick("Confirm"));
        game.WaitForText("This offer is over", seconds: 2).WaitUntil(() => game.CanClick($"Daily {offer}"));
        Assert.Equal(("Shop", 0), (game.TopPage, game.Wires.Sent("PurchaseShopItem").Count));
    }

    [Theory]
    [InlineData("GetBattlePassComplete")]
    [InlineData("GetShopComplete")]
    public void The_tab_is_chosen_whichever_answer_comes_last_and_whatever_cuts_in(string late)
    {
        using var game = Playtest.LoggingIn();
        game.Wires.Lose(late);
        game.WaitForLobby().Click("GoldCounter").Wait(1);
        EventManager.Instance.SendGlobalEvent("OpenNewHero");
        Assert.True(game.Wait(1).IsVisible("Busy"));

        game.Wires.Lose(late, times: 0);
        game.WaitUntil(() => game.CanClick("Pack gold-400"));
    }

    [Theory]
    [InlineData("ShopButton", "Shop")]
    [InlineData("HeroesButton", "CharacterSelect")]
    public void The_lobbys_buttons_work_while_the_catalogue_is_fetched_anew(string button, string page)
    {
        using var game = Playtest.InLobby();
        game.Wires.Lose("GetShopComplete");
        ShopManager.Existing!.ResetShop();
        game.Wait(0.5f).Click(button).WaitForPage(page, seconds: 1);

        game.Wires.Lose("GetShopComplete", times: 0);
        game.Wait(2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_locked_slot_names_its_trophies_and_breaks_its_chains_in_sight_once_the_road_gives_it(bool isKnown)
    {
        using var game = Playtest.InLobby(player =>
        {
            (player.Gems, player.Trophies) = (30, 220);
            player.Road.Claimed.UnionWith(Enumerable.Range(0, 220));
        });
        if (isKnown)
        {
            game.OpenShop("DailyOffer").Click("Daily 4").Wait(0.5f);
            Assert.Equal(("Shop", 2), (game.TopPage, game.Texts.Count(text => text == "Reach 220")));
            game.Press(Key.Escape).WaitForPage("UIManager");
        }

        game.Click("TrophyButton").Wait(1).Click("Milestone 220").WaitForPage("Shop");
        game.WaitUntil(() => game.Sounds.Contains("SFX_BreakLock"));
        Assert.True(game.IsVisible("Daily 4/Lock") && game.CanClick("Daily 4"));

        game.Wait(2);
        Assert.Equal((1, 2), (game.Sounds.Count(sound => sound == "SFX_BreakLock"), game.FindAll("Shop/Lock").Count));
        Assert.Contains(RewardsType.OpenChest, game.Click("Daily 4").Confirm("BoxPopUp").TapThrough());
    }

    [Fact]
    public void A_wheel_that_is_left_and_reopened_while_its_spin_is_unanswered_waits_for_it()
    {
        using var game = Playtest.InLobby().OpenShop("Gift");
        game.Wires.Lose("PurchaseFortuneWheelComplete");
        game.Click("Spin").Wait(1).Press(Key.Escape).WaitForPage("UIManager").OpenShop("Gift").Wait(1);
        Assert.False(game.CanClick("Spin"));

        game.Wires.Lose("PurchaseFortuneWheelComplete", times: 0);
        game.TapThrough();
        Assert.True(game.WaitForPage("Shop").Wait(1).CanClick("Spin"));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Two_spins_each_stop_on_the_servers_prize_and_give_the_back_key_back()
    {
        using var game = Playtest.InLobby().OpenShop("Gift");
        game.Wires.RequestCopies = 2;
        var wheel = game.Find<PickerWheel>();
        for (var spin = 1; spin <= 2; spin++)
        {
            game.Click("Spin").WaitUntil(() => wheel.IsSpinning).Press(Key.Escape).WaitUntil(() => !wheel.IsSpinning);
            Assert.Equal((spin, wheel.PieceUnderPointer), (game.Account.Shop.LastSpin!.Id, game.Account.Shop.LastSpin!.Order));
            game.TapThrough();
        }

        game.WaitForPage("Shop").Press(Key.Escape).WaitForPage("UIManager").AssertEqualsAFreshLogin();
    }

    [Theory]
    [InlineData("""{"Status":"invalid"}""")]
    [InlineData("""
        {"Status":"ok","Order":8,"Rewards":[{"Type":"Gold","Value":{"Count":1}}],"SpinId":2,"UnlockFreeSpinTime":"0-01:00:00",
         "Price":{"Currency":1,"Value":"10"},"Gem":20,"Gold":100,"RewardToken":0}
        """)]
    [InlineData("""
        {"Status":"ok","Order":1,"SpinId":2,"UnlockFreeSpinTime":"0-01:00:00",
         "Price":{"Currency":1,"Value":"10"},"Gem":20,"Gold":100,"RewardToken":0}
        """)]
    public void A_spin_that_cannot_be_played_leaves_a_working_wheel(string answer)
    {
        using var game = Playtest.InLobby().OpenShop("Gift");
        game.Wires.Answer("PurchaseFortuneWheel", answer);
        game.Click("Spin").WaitForText("The wheel didn’t turn");
        Assert.True(PhysicalBack.physicalBackState);

        game.Wires.Answer("PurchaseFortuneWheel", null);
        game.Wait(1).Click("Spin").WaitForPage("Reward");
        Assert.Equal(2, game.Account.Shop.LastSpin!.Id);
    }

    [Fact]
    public void A_gift_code_opens_its_bundle_and_a_wrong_or_spent_one_only_warns()
    {
        using var game = Playtest.InLobby().OpenShop("Gift");
        game.Fill("GiftCode", "please").Click("ClaimCode").WaitForText("not valid");

        game.Fill("GiftCode", " YALDA ").Press(Key.Enter).WaitForPage("BundleReward");
        Assert.Equal(["yalda"], game.Account.Shop.GiftCodes.Keys);

        game.Unpack(game.Wait(2).Clickable.Count(node => node.Name == "Select")).WaitUntil(() => !game.Shows("not valid"));
        game.Fill("GiftCode", "yalda").Press(Key.Enter).WaitForText("not valid");
    }

    [Theory]
    [InlineData("80", "20%", "100 80 20% Off")]
    [InlineData("75", "30%", "108 75 30% Off")]
    [InlineData("50", "2X", "100 50 2X Value")]
    [InlineData("50", "100%", "50")]
    [InlineData("0", "2X", "Free 2X Value")]
    public void A_price_label_shows_its_claim_and_the_price_before(string gems, string claim, string expected)
    {
        using var game = Playtest.Empty();
        var label = new ItemPriceLabel().Named("Label");
        game.Show(label.Init(new(CurrencyType.Gem, gems), [new() { WorthinessValue = claim }], onClick: null));
        Assert.Equal(expected, game.TextOf("Label"));
    }
}
