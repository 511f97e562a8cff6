/*
 * Checks how the lobby replays what a battle earned: trophies, pass tokens and the piggy bank run
 * from the old numbers to the new ones. Most tests enter the lobby with the old state, change the
 * account through ReturnFromBattle, and read the counters while they run and after they stop.
 * Whatever interrupts the replay, the counters have to end on the server's numbers. The pass's
 * arithmetic is tested without a game, by giving PassProgress an old state and a new one.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Lobby.Progress;

namespace Roriv.Game.Tests.Lobby;

public sealed class ReplayTests : LobbyTest
{
    /// <summary>A player who has been further gets no celebration in place of the count.</summary>
    private const int BeyondBothArenas = 300;

    /// <summary>
    /// The rows are a gain within one arena, a gain into the next one, and a loss that falls back
    /// by an arena.
    /// </summary>
    [Theory]
    [InlineData(30, 60, "Cypress Garden")]
    [InlineData(90, 130, "Orchard")]
    [InlineData(110, 80, "Cypress Garden")]
    public void After_a_battle_the_trophies_run_from_the_old_number(int before, int after, string arena)
    {
        using var game = Playtest.InLobby(player => (player.Trophies, player.Road.Highest) = (before, BeyondBothArenas))
            .ReturnFromBattle(player => player.Trophies = after);
        if (after > before)
        {
            // Only a gain is announced, as "+30" for 30 to 60, and the counter must still stand at
            // the old number then.
            game.WaitForText($"+{after - before}");
            Assert.Equal($"{before}", game.TextOf("Trophies"));
        }

        // One reading per frame for 300 frames. Equal to its own sorted copy means the count never
        // turned back, and more than ten different values mean it ran and did not jump.
        var shown = new List<int>();
        while (shown.Count < 300)
            shown.Add(int.Parse(game.Frames(1).TextOf("Trophies")));

        Assert.Equal(after > before ? shown.Order() : shown.OrderDescending(), shown);
        Assert.True(shown.Distinct().Count() > 10);
        Assert.Equal((after, arena), (shown[^1], game.TextOf("ArenaName")));
        // The stored number has to be the new one as well, not only the text on the screen.
        Assert.Equal(after, SaveManager.Load<TrophyDataUI>("TrophyDataUI")!.Trophy);
    }

    /// <summary>
    /// The three moments cut the replay off at different points; answers take 0.6 seconds and
    /// requests arrive in two copies.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.5f)]
    [InlineData(4.2f)]
    public void Leaving_amid_the_replays_of_a_slow_server_still_ends_on_its_numbers(float leaveAfter)
    {
        using var game = Playtest.InLobby(
            player => (player.Trophies, player.Road.Highest, player.Pass.Tokens) = (90, BeyondBothArenas, 10));
        (game.Wires.Delay, game.Wires.RequestCopies) = (0.6f, 2);
        game.ReturnFromBattle(player => (player.Trophies, player.Pass.Tier, player.Pass.Tokens) = (130, 1, 7));

        game.Wait(leaveAfter).Click("ModeButton").Wait(1).Press(Key.Escape).Wait(8);

        // The screen counts tiers from one, so the server's tier 1 reads "2".
        Assert.Equal(["130", "Orchard", "2"], ((string[])["Trophies", "ArenaName", "PassTier"]).Select(game.TextOf));
        Assert.StartsWith("7/", game.TextOf("PassTokens"));
    }

    [Fact]
    public void Pass_tokens_and_the_piggy_bank_fly_in_turn_and_end_on_what_the_server_holds()
    {
        using var game = Playtest.InLobby(player =>
        {
            player.Unlocked.Add(EventType.PiggyBank);
            (player.Pass.Tokens, player.Piggy.Gems) = (10, 5);
        });
        game.ReturnFromBattle(player => (player.Pass.Tier, player.Pass.Tokens, player.Piggy.Gems) = (1, 7, 12));
        // Both counters must still show the old values here, as their flights have yet to land.
        Assert.StartsWith("10/", game.TextOf("PassTokens"));
        Assert.StartsWith("5/", game.TextOf("PiggyValue"));

        game.Wait(7);
        Assert.Equal("2", game.TextOf("PassTier"));
        Assert.StartsWith("7/", game.TextOf("PassTokens"));
        Assert.StartsWith("12/", game.TextOf("PiggyValue"));
        Assert.Contains(game.Analytics, name => name.Contains("Reach"));
    }

    /// <summary>
    /// Tokens gathered at tier 0 count towards step 1. In the second row step 1 fills from 20 to
    /// 100, step 2 needs nothing and is left out, and 5 remain in step 3. Each repeat of the last
    /// tier adds a full 0-500. With wasLast set, an old tier of 3 means step 4, and a remainder of
    /// 0 adds no step. A pass that has fallen back to tier 0 yields none.
    /// </summary>
    [Theory]
    [InlineData(1, 20, false, 0, 50, 0, "1:20-50")]
    [InlineData(1, 20, false, 2, 5, 0, "1:20-100 3:0-5")]
    [InlineData(3, 90, false, 3, 10, 1, "3:90-100 4:0-500 4:0-10")]
    [InlineData(3, 400, true, 3, 0, 2, "4:400-500 4:0-500")]
    [InlineData(3, 400, true, 0, 30, 0, "")]
    public void The_pass_is_counted_tier_by_tier(
        int oldTier, int oldTokens, bool wasLast, int tier, int tokens, int repeats, string expected)
    {
        // Tier 2 needs nothing, and the last one repeats.
        int[] needs = [0, 100, 0, 100, 500];
        var earned = Enumerable.Repeat(new BaseRewardModel(), repeats).ToList();
        // The index in needs is the tier's number, and index 4 alone is marked as the last.
        var pass = new BattlePass
        {
            CurrentBattlePass =
                new() { Tiers = [.. needs.Select((need, i) => new Tiers { Tier = i, Token = need, isLastTier = i == 4 })] },
            Current = new() { CurrentTier = tier, Token = tokens, LastTierRewards = earned },
        };

        var steps = new PassProgress(pass).StepsSince(new() { nextTier = oldTier, token = oldTokens, isLastTier = wasLast });

        Assert.Equal(expected, string.Join(' ', steps.Select(step => $"{step.Tier}:{step.From}-{step.To}")));
    }

    [Fact]
    public void The_tokens_of_a_season_reset_are_counted_once_and_stay_even_behind_a_flight_without_a_target()
    {
        using var game = Playtest.InLobby(player => player.AddHero(2, level: 1).Trophies = player.Trophies = 900);
        game.ReturnFromBattle(player => player.Road.SeasonEndsAt = new Setup().Now.AddDays(-1));
        // "Nowhere" names no target on the screen. Its flight must not stop the token count that
        // runs at the same time.
        game.Click("SkipReset").Click("Collect").Find<UIManager>().CollectParticleByName("Nowhere", new());
        Assert.Equal("0", game.TextOf("RewardTokenValue"));

        game.Wait(4).Find<UIManager>().CollectParticleByName("PiggyReward", new() { count = 77 });
        game.WaitForText("+77");
        // Another update after the count must not add the tokens a second time.
        CurrenciesManager.Instance.UpdateCurrencyData();
        Assert.NotEqual(0, game.Account.RewardTokens);
        Assert.Equal($"{game.Account.RewardTokens}", game.TextOf("RewardTokenValue"));
    }
}
