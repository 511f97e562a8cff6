/*
 * Holds back or delays the answer to a purchase, moves the player to another page and then lets
 * the answer in. Losing PurchaseShopItemComplete leaves the purchase open, and setting the losses
 * to 0 lets it finish.
 */
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Shop;

/// <summary>The player goes elsewhere while his purchase is unanswered.</summary>
public sealed class LateAnswerTests
{
    private const string Answer = "PurchaseShopItemComplete";

    [Fact]
    public void A_second_purchase_says_why_it_is_not_made()
    {
        using var game = Playtest.InLobby(player => player.Gems = 100).OpenShop("Coin");
        game.Wires.Lose(Answer);
        game.Click("Pack gold-400").Confirm("SureToBuyPopUp").Wait(1).Press(Key.Escape).Wait(1).Click("GoldCounter");
        // Only one shop purchase can be open at a time, so this one is refused with a reason
        // instead of being queued.
        game.Click("Pack tokens-50").Confirm("SureToBuyPopUp").WaitForText("still waiting");

        game.Wires.Lose(Answer, times: 0);
        // 80 is 100 less the 20 for the gold, so the refused tokens cost nothing.
        Assert.Equal(80, game.Wait(2).Account.Gems);
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Cards_for_one_hero_open_no_upgrade_over_anothers_page()
    {
        using var game = Playtest.InLobby(player => player.AddHero(3)).Open("CharacterSelect", true);
        game.Wires.Lose(Answer);
        game.Click("Hero 1").Click("Upgrade").Click("BuyCards").Click("Pack hero-cards-1").Confirm("SureToBuyPopUp");
        // Three steps back lead from the shop to the list of heroes while the answer is still
        // missing.
        for (var page = 0; page < 3; page++)
            game.Wait(0.5f).Press(Key.Escape);
        game.WaitForPage("CharacterSelect").Click("Hero 3").Wait(1);

        game.Wires.Lose(Answer, times: 0);
        game.TapThrough();
        // The cards were for hero 1 and the open page is hero 3's, so the upgrade window must not
        // return on top of it.
        Assert.Equal("CharacterDetail", game.Wait(1).TopPage);
    }

    [Fact]
    public void The_list_stops_selling_a_hero_who_was_bought_on_his_own_page()
    {
        using var game = Playtest.InLobby(player => player.Cash = 350).Open("CharacterSelect", true);
        game.Open("CharacterDetail", new CharacterDetailPageData(10, 0, false)).Wait(1);
        game.Wires.Delay = 1;
        // Escape comes 0.3 seconds after the purchase and the delay is a full second, so the list
        // is already showing when the hero arrives and must drop his price by itself.
        game.Click("CharacterDetail/Price").Confirm("SureToBuyFromCashPopUp").Wait(0.3f).Press(Key.Escape).Wait(5);

        Assert.Equal(("CharacterSelect", 0), (game.TopPage, game.FindAll("Hero 10/Price").Count));
        game.AssertEqualsAFreshLogin();
    }
}
