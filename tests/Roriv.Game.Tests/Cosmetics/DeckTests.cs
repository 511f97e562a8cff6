using Roriv.Game.Battle;
using Roriv.Game.Cosmetics.Decks;
using Roriv.Game.Social.Chat;
using Roriv.Game.Tests.Rewards;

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
    public void What_was_bought_is_offered_in_the_chat_and_plays_from_its_slot_in_the_next_battle()
    {
        using var game = OnPage(gems: 900);
        foreach (var type in new[] { "Emoji", "Spray" })
        {
            game.Click($"{type}Slot 1").Click($"{type} 9").Click("Confirm").WaitForPage("Reward");
            game.TapThrough();
            game.WaitForPage("EmojiAndSpraySelect");
        }

        game.Press(Key.Escape).WaitForPage("UIManager");
        var picker = PageManager.Instance.Node.Add(new ChatEmojiPanel());
        picker.Show();
        game.Click("Emoji 9");

        game.Arrange(new Fight()).Click("BattleButton").WaitForBattle().WaitForOpening();
        game.Press(Key.T).Wait(0.3f).Click("Emoji 2").Wait(0.6f);
        Assert.Equal(EmojiAsset.All[8].Figure, game.Hero.HUD.emojiController.Node.GetInChildren<Rig>()?.Figure);

        game.Wait(10).Press(Key.T).Wait(0.3f).Click("Spray 2").Wait(0.6f);
        var spray = BattleManager.Instance.mapParent.GetInChildren<BattleSpray>()!;
        Assert.Contains(spray.Node.GetAllInChildren<Image>(), image => image.Picture == Art.Spray(9));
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
