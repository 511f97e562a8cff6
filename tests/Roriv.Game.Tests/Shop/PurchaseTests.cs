/*
 * Plays purchases with gems, credits and reward tokens from the first click to the account, on
 * good and bad connections. The main rule is that one confirmed purchase is charged and applied
 * once, however often its request is repeated, while a second confirmed purchase is always a new
 * one. Wires delays, loses or cuts the traffic, Account shows the server's side and ShopPlay.Me
 * the client's. Most tests end by comparing the client with a fresh login.
 */
using Roriv.Game.Lobby.Stand;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Shop;

public sealed class PurchaseTests
{
    private const string Wallet = "SureToBuyFromCashPopUp";

    /// <summary>
    /// Buy turns these into delays, lost answers and cut lines. PageLeft has the same delay as
    /// Late, but the player also leaves the shop before the answer.
    /// </summary>
    public enum Trouble { Late, CutOff, LateAndCutOff, PageLeft }

    [Fact]
    public void Too_few_gems_lead_to_the_gem_tab_whose_first_pack_is_doubled()
    {
        using var game = Playtest.InLobby(player => player.Gems = 44);
        // 74 hours are three full days and two hours, which the analytics call below reports as
        // Day4.
        game.Skip(TimeSpan.FromHours(74)).Restart().WaitForLobby().OpenShop("Chest");
        game.Click("Pack chest-big").Confirm("OpenShopPopUp").WaitForText("You do not have enough resources");
        game.Click("Pack gems-30").Confirm(Wallet).WaitForText("+60").WaitUntil(() => game.IsVisible("Popular"));
        // 44 gems and the doubled pack of 30 make 104. The mark for the first purchase has to
        // vanish with it, because the doubling is granted once.
        Assert.Equal((104, 95, false), (ShopPlay.Me.gem, ShopPlay.Me.GetCash(), game.IsVisible("FirstBuy")));
        Assert.Contains("Day4", Assert.Single(game.Analytics, call => call.Contains("FirstPurchase")));

        Assert.Contains(RewardsType.OpenChest, game.Tab("Chest").Click("Pack chest-big").Confirm("BoxPopUp").TapThrough());
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Reward_tokens_buy_a_chest_and_too_few_lead_to_where_they_are_sold()
    {
        using var game = Playtest.InLobby(player => player.RewardTokens = 150).OpenShop("Chest");
        Assert.Contains(RewardsType.OpenChest, game.Click("Pack chest-big-tokens").Confirm("BoxPopUp").TapThrough());
        // The chest takes 120 of the 150 tokens, and client and server must agree on the 30 left.
        // Those are too few for the second chest, which leads to the token packs.
        Assert.Equal((30, 30), (ShopPlay.Me.rewardToken, game.Account.RewardTokens));

        game.Click("Pack chest-big-tokens").Confirm("OpenShopPopUp").WaitUntil(() => game.CanClick("Pack tokens-50"));
        game.AssertEqualsAFreshLogin();
    }

    [Theory]
    [InlineData(Trouble.Late)]
    [InlineData(Trouble.CutOff)]
    [InlineData(Trouble.LateAndCutOff)]
    [InlineData(Trouble.PageLeft)]
    public void A_troubled_purchase_is_charged_and_applied_once_for_gems_and_for_credits(Trouble trouble)
    {
        using var game = Playtest.InLobby(player => player.Gems = 90).OpenShop("Chest");
        Buy("Pack chest-big", "BoxPopUp");
        // With the page left there is no reward to tap through, so the test waits for the answer
        // and opens the shop again.
        if (trouble == Trouble.PageLeft)
            game.Wait(5).OpenShop("Chest");
        else
            Assert.Single(game.TapThrough(), RewardsType.OpenChest);

        // The gems are read after the chest is settled, so that the next check measures the gem
        // pack alone.
        var gems = game.Wait(5).Tab("Gem").Wait(2).Account.Gems;
        Buy("Pack gems-30", Wallet);
        // The doubled pack adds 60 once and costs 30 of 100 credits once. A repeat applied twice
        // would show in the gems, the credits or the number of opened chests.
        Assert.Equal((gems + 60, 70, 1), (game.Wait(8).Account.Gems, game.Account.Cash, game.Account.Chests.Opened));
        // One success for each of the two purchases, however many requests were sent for them.
        Assert.Equal(2, game.Analytics.Count(call => call.Contains("Successful")));
        game.AssertEqualsAFreshLogin();

        void Buy(string card, string question)
        {
            game.Wires.Delay = trouble switch { Trouble.CutOff => 0, Trouble.LateAndCutOff => 0.6f, _ => 1 };
            // With CutOff the request gets through but each answer is lost, so the server has
            // charged while the client does not know.
            game.Wires.Lose("PurchaseShopItemComplete", trouble == Trouble.CutOff ? int.MaxValue : 0);
            // 0.9 seconds is longer than one delay of 0.6 and shorter than two, so the line is cut
            // in the middle of the exchange.
            game.Click(card).Confirm(question).Wait(trouble == Trouble.LateAndCutOff ? 0.9f : 0.3f);
            // Answers have to pass again before the line is cut, or the repeat after the
            // reconnection would stay unanswered too.
            game.Wires.Lose("PurchaseShopItemComplete", times: 0);
            if (trouble is Trouble.CutOff or Trouble.LateAndCutOff)
                game.Wires.HangUp();
            else if (trouble == Trouble.PageLeft)
                game.Press(Key.Escape).WaitForPage("UIManager");
        }
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.6f)]
    public void A_line_that_stalls_between_two_repeats_charges_once(float stallsAfter)
    {
        using var game = Playtest.InLobby(player => player.Gems = 100).OpenShop("Coin");
        // The delay is set only once the question is open, so it affects the purchase and not the
        // way to it.
        game.Click("Pack gold-400").WaitForPage("SureToBuyPopUp").Wires.Delay = 0.6f;
        // The delay jumps to 4 seconds and then drops to 0, so messages sent before, during and
        // after the stall meet very different delays. The two rows place the stall before and
        // about at the end of the first delay.
        game.Confirm("SureToBuyPopUp").Wait(stallsAfter).Wires.Delay = 4;
        game.Wait(1).Wires.Delay = 0;

        // One pack costs 20 gems and adds 400 gold to the 100 already there. Two charges would
        // give 60 and 900.
        Assert.Equal((80, 500), (game.Wait(8).Account.Gems, game.Account.Gold));
        game.AssertEqualsAFreshLogin();
    }

    [Theory]
    [InlineData(1f, false)]
    [InlineData(2.2f, true)]
    public void A_slow_line_that_breaks_under_a_purchase_comes_back_or_ends_the_session_and_charges_once(float delay, bool isLost)
    {
        using var game = Playtest.InLobby(player => player.Gems = 100).OpenShop("Coin");
        game.Wires.Delay = delay;

        // A new connection takes a second and six trips to bring its first pong, and the keep-alive allows about eight seconds.
        game.Wait(6).Click("Pack gold-400").Confirm("SureToBuyPopUp").Wait(delay + 0.7f).Wires.HangUp();
        // With a delay of 1 the new connection needs 1 + 6 = 7 seconds and stays within the eight
        // allowed. With 2.2 it needs 1 + 13.2 = 14.2 seconds, so the session ends.
        Assert.Equal(isLost, game.Wait(12).Shows("Connection Lost"));

        game.Wires.Delay = 0;
        // A lost session is left through its message and a new login. The purchase made before the
        // break must still be in the account, charged once.
        if (isLost)
            game.Click("DefaultPopUp/Confirm").WaitForScene("Splash").WaitForLobby();
        Assert.Equal((80, 500), (game.Account.Gems, game.Account.Gold));
        game.AssertEqualsAFreshLogin();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_same_pack_bought_twice_is_paid_twice_also_right_after_a_reconnection(bool reconnects)
    {
        using var game = Playtest.InLobby(player => player.Gems = 100).OpenShop("Coin");
        game.Click("Pack gold-400").Confirm("SureToBuyPopUp").Wait(reconnects ? 5 : 0.2f).Click("Pack gold-400");
        // The line breaks while the second question is open, so the second purchase is confirmed
        // during the reconnection, when an unfinished one would be repeated.
        if (reconnects)
            game.Wires.HangUp();
        game.Confirm("SureToBuyPopUp").Wait(8);

        // Two charges of 20 and two packs of 400 gold. Taking the second purchase for a repeat of
        // the first would leave 80 and 500.
        Assert.Equal((60, 900), (game.Account.Gems, game.Account.Gold));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void The_same_pack_can_be_bought_again_though_the_computers_clock_is_set_back()
    {
        using var game = Playtest.InLobby(player => player.Gems = 100).OpenShop("Coin");
        // After this the second purchase carries an earlier time than the first, which must not
        // make it look old or already done.
        game.Click("Pack gold-400").Confirm("SureToBuyPopUp").Wait(5).SetClock(TimeSpan.FromHours(-1));
        game.Click("Pack gold-400").Confirm("SureToBuyPopUp").Wait(8);

        Assert.Equal((60, 900), (game.Account.Gems, game.Account.Gold));
    }

    [Fact]
    public void A_purchase_is_charged_once_though_the_computers_clock_is_set_forward_before_its_repeat()
    {
        using var game = Playtest.InLobby(player => player.Gems = 100).OpenShop("Coin");
        game.Wires.Lose("PurchaseShopItemComplete", times: 1);
        // The first answer is lost and the clock jumps an hour before the request is repeated. The
        // repeat must still be known as the same purchase, so its age by the computer's clock
        // cannot decide.
        game.Click("Pack gold-400").Confirm("SureToBuyPopUp").Wait(0.2f).SetClock(TimeSpan.FromHours(1)).Wait(8);

        Assert.Equal((80, 500), (game.Account.Gems, game.Account.Gold));
    }

    [Fact]
    public void On_a_good_line_no_pause_makes_a_further_purchase_pass_for_a_repeat()
    {
        float[] pauses = [0, 1.5f, 2, 2.3f, 2.6f, 3, 3.4f, 4.5f];
        using var game = Playtest.InLobby(player => player.Gems = 200).OpenShop("Coin");
        // The added pause of 1 makes nine purchases, each pause counted from the end of the
        // purchase before it.
        foreach (var pause in pauses.Prepend(1))
        {
            game.Wait(pause).Click("Pack gold-400").Confirm("SureToBuyPopUp");
            // The next purchase may start only when this one is answered, since a second one would
            // be refused while the first is open.
            game.WaitUntil(() => !AccountChange.IsUnderWay("PurchaseShopItem"));
        }

        // Nine purchases at 20 gems use 180 of the 200. Nine requests also mean that none was
        // repeated on the good line.
        Assert.Equal((9, 20), (game.Wires.Sent("PurchaseShopItem").Count, game.Account.Gems));
    }

    [Fact]
    public void Cards_from_the_card_tab_reach_the_chosen_item_and_the_choice_can_be_left()
    {
        using var game = Playtest.InLobby(player => player.AddHero(2)).OpenShop("CardOffer");
        Assert.Contains("unlock epic items", game.Wait(1).TextOf("EpicItemCards"));
        // The choice of an item is left once here, and the question after it is cancelled once
        // below. Neither may cost gems or hand out cards.
        game.Click("Pack common-cards-1").WaitForPage("Reward").Press(Key.Escape).WaitForPage("Shop");

        game.Click("Pack common-cards-1").Click("Choice 2 MainWeapon").Click("SureToBuyPopUp/Cancel").Wait(0.5f);
        game.Click("Choice 2 MainWeapon").Confirm("SureToBuyPopUp").Wait(0.5f);
        Assert.Equal([RewardsType.ItemPowerPoint], game.TapThrough());
        // The ten cards belong to the chosen weapon of hero 2, and the player is back in the shop
        // where he started.
        Assert.Equal(("Shop", 10, 10), (game.TopPage, game.Account.Heroes[2].Items["MainWeapon"].Cards, game.Account.Gems));
        game.AssertEqualsAFreshLogin();
    }

    [Theory]
    [InlineData("Upgrade", "UpgradePopUp", "Pack hero-cards-1")]
    [InlineData("Item MainWeapon", "UpgradeItemPopUp", "Pack common-cards-1")]
    public void Cards_bought_from_an_upgrade_bring_it_back_ready(string button, string popUp, string pack)
    {
        using var game = Playtest.InLobby().Open("CharacterSelect", true).Click("Hero 1").Click(button).Click("BuyCards");
        game.Click(pack).Confirm("SureToBuyPopUp").TapThrough();

        var hero = game.Confirm(popUp).Wait(1).Account.Heroes[1];
        // Hero and weapon both start at level 1, so the sum is 3 whichever of them was upgraded,
        // and one check serves both rows.
        Assert.Equal(3, hero.Level + hero.Items["MainWeapon"].Level);
    }

    [Fact]
    public void A_hero_and_then_his_skin_are_bought_stand_in_the_lobby_and_fight()
    {
        // The amounts are exactly the prices of the hero and his skin, so both end at 0 below.
        using var game = Playtest.InLobby(player => (player.Cash, player.Gems) = (350, 49)).Open("CharacterSelect", true);
        game.Click("Hero 10/Price").Confirm(Wallet).TapThrough();
        game.WaitForPage("CharacterDetail").Click("NextSkin").Click("BuySkin").Click("BuySkinPopUp/Buy");
        Assert.Equal([RewardsType.Skin], game.Confirm("SureToBuyPopUp").TapThrough());

        game.WaitForPage("CharacterDetail").Wait(1).Press(Key.Escape).WaitForPage("CharacterSelect").Wait(1).Press(Key.Escape);
        game.WaitForPage("UIManager").Wait(1);
        Assert.NotNull(MenuCharacterController.Instance.GetActiveHero());
        // The figure standing in the lobby has to be the selected hero himself, not one left from
        // before the purchase.
        Assert.Same(MenuCharacterController.Instance.GetSelectedHero(), MenuCharacterController.Instance.GetActiveHero());
        Assert.Equal((10, 1), (ShopPlay.Me.selectedHero, OwnedHeroes.Find(10)!.selectedSkin));
        Assert.Equal((0, 0), (ShopPlay.Me.gem, ShopPlay.Me.GetCash()));

        game.Click("BattleButton").WaitForBattle();
        // Seats are searched by the player's id, and a seat may have no key, hence the null check.
        // The battle must get the bought hero and skin from the server's account.
        var seat = game.Server.Battles.Running.Single().Setup.Seats.Single(seat => seat.Key?.PlayerId == game.PlayerId);
        Assert.Equal((10, 1), (seat.HeroId, seat.SkinId));
    }

    [Theory]
    [InlineData("CharacterDetail", "NextSkin", "BuySkin", "BuySkinPopUp/Buy")]
    [InlineData("UpgradePopUp", "Upgrade", "BuyCards", "Pack hero-cards-3")]
    public void Too_few_gems_on_a_heros_page_lead_to_the_gem_tab_and_back(string comesBack, params string[] clicks)
    {
        using var game = Playtest.InLobby(player => player.AddHero(3)).Open("CharacterSelect", true).Click("Hero 3");
        // The last click asks for something the gems do not cover, which brings up the way to the
        // shop. The pause before each click lets the page settle.
        Array.ForEach(clicks, name => game.Wait(1).Click(name));
        game.Confirm("OpenShopPopUp").WaitUntil(() => game.CanClick("Pack gems-30"));

        // Going back ends at the page the player came from. The purchase that failed must not be
        // left open on top of it.
        Assert.Equal(comesBack, game.Press(Key.Escape).Wait(1).TopPage);
        Assert.False(game.IsVisible("BuySkinPopUp/Buy") || game.IsVisible("Pack hero-cards-3"));
    }

    [Fact]
    public void One_credit_short_gives_the_toast_and_sends_nothing()
    {
        // The hero costs 350, so 349 is the highest amount that must be refused. The client
        // refuses it without asking the server.
        using var game = Playtest.InLobby(player => player.Cash = 349).Open("CharacterSelect", true);
        game.Click("Hero 10/Price").WaitForText("Not enough credits").Wait(1);
        Assert.Equal(("CharacterSelect", 0), (game.TopPage, game.Wires.Sent("PurchaseHero").Count));
    }

    [Theory]
    [InlineData(99, false)]
    [InlineData(100, false)]
    [InlineData(100, true)]
    public void The_bank_sells_from_its_minimum_on_also_when_closed_before_the_answer(int saved, bool isClosed)
    {
        using var game = Playtest.InLobby(player =>
        {
            player.Unlocked.Add(EventType.PiggyBank);
            player.Piggy.Gems = saved;
        });
        game.Click("PiggyBankButton").Click("PiggyBankPopUp/Buy");
        if (saved < 100)
        {
            // At 99 the button still answers, but with a message, and no request goes out.
            Assert.Empty(game.WaitForText("isn’t full enough").Wires.Sent("PurchasePiggyBankReward"));
            return;
        }

        game.Wires.Delay = 1;
        // Half a second is less than the delay of 1, so in the closed case the player leaves the
        // bank before its answer comes.
        game.Confirm(Wallet).Wait(0.5f);
        if (!isClosed)
            Assert.Equal([RewardsType.Gem], game.TapThrough());
        game.WaitForPage("PiggyBankPopUp").Press(Key.Escape).WaitForPage("UIManager").Wait(5);

        // The saved 100 gems come on top of 20, for 80 of 100 credits. Closing the bank early must
        // not change either sum.
        Assert.Equal((120, 20), (game.Account.Gems, game.Account.Cash));
        Assert.Contains("59m", game.TextOf("PiggyBankButton"));
        game.AssertEqualsAFreshLogin();
    }
}
