/*
 * Plays shop purchases through the interface and compares what the player sees, what the account
 * holds and what the rewards log lists. Each test prepares an account in InLobby, clicks through
 * the questions and rewards, and then reads the Playtest. AssertEqualsAFreshLogin closes the first
 * two, so that the running client cannot drift from the account unnoticed.
 */
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Shop;

public sealed class GoodsTests
{
    [Fact]
    public void A_pack_of_doublers_checks_the_gems_after_its_question_and_counts_what_he_has()
    {
        using var game = Playtest.InLobby(player => (player.Gems, player.TokenMeter.Doubler) = (50, 7)).OpenShop("Coin");
        game.Click("Pack doublers-300").Confirm("TokenDoublerPopUp").TapThrough();
        // The meter must add the 7 doublers already owned to the 300 bought. The first pack took
        // 40 of the 50 gems, so the 10 left cannot pay for the next one.
        game.WaitForText("You have 307").Click("Pack doublers-100").Confirm("TokenDoublerPopUp");
        game.WaitForText("not have enough resources").WaitUntil(() => game.CanClick("Pack gems-30"));

        // The count of 1 shows that the refused pack was stopped in the client and never sent.
        Assert.Equal((1, 10), (game.Wires.Sent("PurchaseShopItem").Count, game.Account.Gems));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void A_mystery_box_with_nothing_left_to_give_shows_its_gold_and_so_does_the_log()
    {
        using var game = Playtest.InLobby(player =>
        {
            player.Gems = 40;
            var profile = player.Profile;
            // Owning ids 1 to 12 of all four kinds leaves the box nothing new to give, so it falls
            // back to 600 gold.
            foreach (var kind in new[] { profile.Emojis, profile.Sprays, profile.Avatars, profile.Banners })
                Enumerable.Range(1, 12).ToList().ForEach(id => kind.Owned.Add(id));
        });
        game.OpenShop("Chest").Click("Pack mystery").Confirm("MysteryBoxPopup").WaitForPage("Reward").Wait(1);
        game.ClickAt(Screen.Size / 2).WaitForText("+600").TapThrough();

        game.WaitForPage("Shop").Press(Key.Escape).WaitForPage("UIManager").OpenLog().Click("RewardsLog").Wait(1);
        Assert.Contains("+600", game.TextOf("LoggedReward"));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Each_purchase_is_logged_once_with_its_place_and_price()
    {
        using var game = Playtest.InLobby(player =>
        {
            (player.Cash, player.Gems, player.Piggy.Gems) = (460, 49, 100);
            player.Unlocked.Add(EventType.PiggyBank);
        });
        // Each request arrives twice, so a purchase that is not recognised as a repeat would show
        // up twice in the log.
        game.Wires.RequestCopies = 2;
        game.Click("PiggyBankButton").Click("PiggyBankPopUp/Buy").Confirm("SureToBuyFromCashPopUp").TapThrough();
        game.WaitForPage("PiggyBankPopUp").Press(Key.Escape).WaitForPage("UIManager").Wait(1);
        game.Open("CharacterDetail", new CharacterDetailPageData(10, 0, false)).Wait(1);
        game.Click("CharacterDetail/Price").Confirm("SureToBuyFromCashPopUp").TapThrough();
        game.Wait(1).Click("NextSkin").Click("BuySkin").Click("BuySkinPopUp/Buy").Confirm("SureToBuyPopUp").TapThrough();
        game.Wait(1).Open("Shop").Tab("Gem").Click("Daily 8").Wait(2).Click("Pack gems-30").Confirm("SureToBuyFromCashPopUp");
        game.Wait(4).Tab("Gift").Click("Spin").TapThrough();
        game.Restart().WaitForLobby().OpenLog().Click("RewardsLog").Wait(1);

        // The newest entry comes first: the wheel, the gem pack, the daily gift, the skin, the
        // hero and the bank. The credits of 460 cover exactly 80 + 350 + 30.
        Assert.Equal(
            ["Free", "30", "Free", "49", "350", "80"],
            game.FindAll("LoggedReward/Price").Select(price => price.GetInChildren<Label>()!.Text));
        // The six entries split by place into one from the wheel, two from the shop, two from the
        // hero's page and one from the bank.
        Assert.Equal(
            [1, 2, 2, 1],
            ((string[])["FortuneWheelMarker", "ShopMarker", "CharacterSelectMarker", "PiggyBankMarker"])
                .Select(name => game.FindAll(name).Count));
    }
}
