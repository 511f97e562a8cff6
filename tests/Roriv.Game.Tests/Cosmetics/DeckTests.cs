using Roriv.Game.Cosmetics.Decks;

namespace Roriv.Game.Tests.Cosmetics;

public sealed class DeckTests
{
    [Theory]
    [InlineData("Emoji")]
    [InlineData("Spray")]
    public void A_locked_item_is_bought_into_the_chosen_slot_once_the_gems_suffice(string type)
    {
        var deck = type == "Emoji" ? Deck.Emojis : Deck.Sprays;
        using (var poor = OnPage(gems: 449))
            poor.Click($"{type}Slot 2").Click($"{type} 9").WaitForPage("OpenShopPopUp");

        using var game = OnPage(gems: 450);
        game.Wires.RequestCopies = 2;
        game.Click($"{type}Slot 2").Click($"{type} 9").Click("Confirm").WaitForPage("Reward");
        Assert.Equal([1, 2, 9, 4], deck.Chosen);
        Assert.Equal((0, 0), (game.Account.Gems, Data.Instance.SPlayerProfile.player.gem));

        game.Restart().WaitForLobby().Click("EmojiButton").Click($"{type}Slot 0").Click($"{type} 9").Wait(1);
        Assert.Equal([9, 2, 1, 4], deck.Chosen);
    }

    [Fact]
    public void A_refusal_without_a_deck_warns_and_keeps_the_stored_one()
    {
        using var game = OnPage(gems: 450);
        game.Wires.Answer("BuyEmojiAndSpray",
            """{"Status":"not enough","DeckType":"Spray","DeckIndex":0,"Gem":3,"Gold":0,"RewardToken":0}""");

        game.Click("Spray 9").Click("Confirm").WaitForText(Strings.Get("ErrorTable", "You do not have enough resources"));

        Assert.Equal([1, 2, 3, 4], Deck.Sprays.Chosen);
        Assert.Equal(3, Data.Instance.SPlayerProfile.player.gem);
    }

    private static Playtest OnPage(int gems) => Playtest.InLobby(player =>
    {
        player.UnlockEverything();
        player.Gems = gems;
    }).Click("EmojiButton");
}
