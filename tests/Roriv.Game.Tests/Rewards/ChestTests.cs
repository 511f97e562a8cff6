using Roriv.Game.Lobby.Chests;

namespace Roriv.Game.Tests.Rewards;

public sealed class ChestTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chest_started_skipped_and_opened_leaves_the_client_as_a_fresh_login_would(bool skipAll)
    {
        using var game = WithChests(player =>
        {
            player.Gems = 500;
            Array.ForEach([2, 3, 4], id => player.AddHero(id, 1));
        }, ChestType.MegaBox);
        var before = RewardPlay.Possessions();

        game.Click("Chest 0").Click("Confirm").Wait(2).Click("Chest 0").Click("Confirm")
            .Click("SureToBuyPopUp/Confirm").WaitForPage("Reward");
        if (skipAll)
            game.Click("SkipAll");
        game.TapThrough();

        Assert.Equal(("UIManager", ChestState.NoChest), (game.TopPage, States(game)[0]));
        Assert.NotEqual(before, RewardPlay.Possessions());
        game.AssertALoginAgrees();
    }

    [Fact]
    public void An_opening_chest_locks_the_others_until_it_ends_and_all_keep_their_slots()
    {
        using var game = WithChests(_ => { }, ChestType.BigBox, ChestType.SmallBox, ChestType.BigBox);

        game.Click("Chest 1").Click("Confirm").Wait(1);
        Assert.Equal([ChestState.Lock, ChestState.Opening, ChestState.Lock, ChestState.NoChest], States(game));

        game.Wait(62);
        Assert.Equal([ChestState.Avaialbe, ChestState.Finished, ChestState.Avaialbe, ChestState.NoChest], States(game));

        game.Wires.RequestCopies = 2;
        game.Click("Chest 1").TapThrough();
        game.AssertALoginAgrees();
        Assert.Equal([ChestState.Avaialbe, ChestState.NoChest, ChestState.Avaialbe, ChestState.NoChest], States(game));
    }

    [Fact]
    public void A_timer_that_ends_behind_another_page_unlocks_the_others_too()
    {
        using var game = WithChests(_ => { }, ChestType.BigBox, ChestType.SmallBox);

        game.Click("Chest 1").Click("Confirm").Wait(1).Open("Setting").Wait(62).Press(Key.Escape).Wait(1);

        Assert.Equal([ChestState.Avaialbe, ChestState.Finished], States(game).Take(2));
    }

    [Theory]
    [InlineData(62, ChestState.Opening, ChestState.IsInQueue)]
    [InlineData(24 * 3600, ChestState.Finished, ChestState.Finished)]
    public void Each_queued_chest_starts_when_the_one_before_it_ends(int seconds, ChestState second, ChestState third)
    {
        using var game = WithChests(
            player => player.Pass.Subscription = Server.Pass.Subscription.PremiumPlus,
            ChestType.SmallBox, ChestType.BigBox, ChestType.BigBox);
        game.Click("Chest 0").Click("Confirm").Wait(1).Click("Chest 1").Wait(0.5f);
        Assert.Equal("Put in the queue", game.TextOf("Confirm"));
        game.Click("Confirm").Wait(1).Click("Chest 2").Click("Confirm").Wait(1);

        // The slots derive their states by themselves when the lobby is shown again.
        game.Open("Setting").Wait(1).Skip(TimeSpan.FromSeconds(seconds)).Press(Key.Escape).Frames(2);

        Assert.Equal([ChestState.Finished, second, third, ChestState.NoChest], States(game));
    }

    [Fact]
    public void The_skip_price_falls_with_the_time_and_a_cancelled_question_shows_the_chest_again()
    {
        using var game = WithChests(player => player.Gems = 12, ChestType.BigBox);
        game.Click("Chest 0").Click("Confirm").Wait(1).Click("Chest 0").Click("Confirm").WaitForPage("RequireGemPopUp");
        game.Click("Cancel").WaitForPage("BattleRewardsPopUp").Press(Key.Escape).Wait(140);

        game.Click("Chest 0").Click("Confirm").Click("SureToBuyPopUp/Confirm").WaitForPage("Reward");

        Assert.Contains(
            game.AnalyticsCalls,
            call => call.Values.Values.Append(call.Name).Any(value => $"{value}".Contains("BattleChestSkipTime")));
    }

    private static Playtest WithChests(
        Action<Server.Accounts.Player> arrange, params ChestType[] chests) => Playtest.InLobby(player =>
    {
        arrange(player);
        Array.ForEach(chests, type => player.Chests.Add(type));
    });

    private static List<ChestState> States(Playtest game) =>
        game.Find<ChestControllerInMenuUI>().chests.ConvertAll(slot => slot.currentState);
}
