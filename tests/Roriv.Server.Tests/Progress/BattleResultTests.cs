/*
 * Plays battles on a test server and checks what they do to trophies, pass tokens, chests, quests,
 * the piggy bank and the season. Fight returns the result that the client would see, while
 * client.Stored shows what was saved, and several tests require the two to agree. Time moves when
 * a test calls server.Pass, so refills, expiry and season ends are reached without waiting. Each
 * test case has its own server.
 */
using Roriv.Server.Pass;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Progress;

public sealed class BattleResultTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The player starts with 1000 trophies, so 1005 means a gain of 5 and 998 a loss of 2. Third
    /// place in Hunt still earns the full 20 tokens and a chest, fourth place 10 tokens and no
    /// chest. In the last row desertion outweighs first place: 6 trophies are lost and nothing is
    /// earned.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Hunt, 3, false, false, 1005, 20, true)]
    [InlineData(GameMode.Hunt, 4, false, false, 998, 10, false)]
    [InlineData(GameMode.KillPoint, 1, true, false, 1012, 20, true)]
    [InlineData(GameMode.KillPoint, 0, false, false, 1002, 10, false)]
    [InlineData(GameMode.KillPoint, 2, true, false, 996, 10, false)]
    [InlineData(GameMode.KillPoint, 1, true, true, 994, 0, false)]
    public void Result_agrees_with_what_is_stored(
        GameMode mode, int place, bool mvp, bool deserted, int trophies, int tokens, bool chest)
    {
        var client = server.NewPlayer(player => (player.Trophies, player.Chests.Won) = (1000, 1));

        var result = server.Fight(client, mode, place, mvp, deserted);

        var stored = client.Stored;
        // Chest holds a negative number when no chest was won, so zero counts as a chest.
        Assert.Equal((trophies, tokens, chest), ((int)result.TrophyNew, (int)result.PassTokens, result.Chest >= 0));
        Assert.Equal((trophies, tokens, chest), (stored.Trophies, stored.Pass.Tokens, stored.Chests.Waiting.Count == 1));
        // The arena is worked out for two different answers, and both must come to the same one
        // after the trophies change.
        Assert.Equal((int)result.ArenaNew, (int)client.Ask("GetTrophyRoad", new { SendTrophyRoad = false })["Arena"]!);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Even_a_player_who_always_loses_gets_on(int seed)
    {
        // Chest contents depend on chance, so the promise is tried with several fixed seeds. A
        // failure can then be repeated with the same seed.
        using var unlucky = new TestServer(seed: seed);
        var client = unlucky.NewPlayer();

        for (int battle = 1; battle <= 10; battle++)
        {
            unlucky.Fight(client, GameMode.Hunt, place: 6);
            // Chests are opened at once with gems, so that their contents are in hand before the
            // next battle and do not hold up a slot.
            foreach (var chest in client.Stored.Chests.Waiting)
                client.Ask("ClaimBattleRewardsChest", new { ChestId = chest.Id, UseGem = true });
            // Three lost battles must yield enough for the first upgrade without help from gems.
            if (battle == 3)
                Assert.Equal("ok", client.Status("UpgradeHero", new { HeroId = 1, Level = 2, UseGem = false }));
        }

        Assert.True(client.Stored.Heroes.Count >= 2);
    }

    [Fact]
    public void Slots_and_token_meter_fill_up_and_the_meter_comes_back()
    {
        var client = server.NewPlayer(player => player.TokenMeter.Doubler = 30);
        uint Tokens() => server.Fight(client, GameMode.Hunt, place: 1).PassTokens;

        // A win is worth 20 tokens and the doubler adds up to 20 more while its 30 last: 20 + 20,
        // then 20 + 10, then plain 20. The seventh battle finds the meter empty and pays 0. Select
        // is lazy, so the battles are fought while this assertion reads the sequence, and the
        // stored state must be read after it.
        Assert.Equal([40, 30, 20, 20, 20, 20, 0], Enumerable.Range(0, 7).Select(_ => (int)Tokens()));
        // The battles paid 170 tokens, which make three tiers with 30 left over. Seven wins leave
        // four chests, because the slots are then full.
        Assert.Equal((3, 30, 4), (client.Stored.Pass.Tier, client.Stored.Pass.Tokens, client.Stored.Chests.Waiting.Count));

        server.Pass(TimeSpan.FromMinutes(25));
        // One battle comes back every 20 minutes: after 25 minutes one has returned, and the next
        // is due 15 minutes later, at minute 40.
        var meter = client.Ask("GetBattlePass", new { SendPass = false })["PassTokenFiller"]!;
        Assert.Equal((1, "00:15:00"), ((int)meter["Available"]!, (string?)meter["TimeSpan"]));
    }

    [Fact]
    public void Battles_used_when_more_paid_tokens_leave_no_debt()
    {
        var refill = server.GetUtcNow().AddMinutes(5);
        // Ten used battles are more than the six that now pay tokens. A plain subtraction would
        // give -4, and the first refill would then still leave the player below zero.
        var client = server.NewPlayer(player => (player.TokenMeter.Used, player.TokenMeter.NextRefillAt) = (10, refill));
        int Available() => (int)client.Ask("GetBattlePass", new { SendPass = false })["PassTokenFiller"]!["Available"]!;

        Assert.Equal(0, Available());
        server.Pass(TimeSpan.FromMinutes(5));
        // One refill must give one paid battle at once, whatever was used above the limit.
        Assert.Equal(1, Available());
    }

    [Fact]
    public void Quest_counts_only_its_own_battles_and_pays_once()
    {
        var kills = new Quest(QuestGoalType.Kill, Goal: 5, PassToken: 7) { EndsAt = DateTimeOffset.MaxValue };
        // The copies differ from the first quest in one condition each: another mode, another
        // hero, or a premium pass that the player lacks. None of them may move in these battles.
        var client = server.NewPlayer(player => player.Quests.AddRange(
            kills, kills with { Mode = GameMode.KillPoint }, kills with { HeroId = 4 }, kills with { IsPremium = true }));
        (int, int)[] Moved() =>
            [.. server.Fight(client, GameMode.Hunt, 6).Quests.Select(quest => (quest.PreviousValue, quest.Value))];

        // Each battle brings 3 kills. The second stops at the goal of 5 instead of 6, and the
        // third reports nothing because the quest is finished.
        Assert.Equal([[(0, 3)], [(3, 5)], []], new[] { Moved(), Moved(), Moved() });
        // Three lost battles at 10 tokens and one quest reward of 7 make 37. The first tier takes
        // 30 and leaves 7; a second quest paying out would show here.
        Assert.Equal((1, 7), (client.Stored.Pass.Tier, client.Stored.Pass.Tokens));
    }

    [Fact]
    public void Piggy_bank_fills_then_expires_and_rests()
    {
        var client = server.NewPlayer(player => player.Piggy.Gems = 95);
        client.Edit(player => player.UnlockEverything());
        // Starting from 95 gems, one win is enough to fill the bank, and that starts the two days
        // checked below.
        server.Fight(client, GameMode.Hunt, place: 1);
        Assert.Equal("2-00:00:00", (string?)client.Ask("GetPiggyBank")["ExpireTime"]);

        server.Pass(TimeSpan.FromDays(2));
        // This battle comes after the expiry, so it must neither refill the bank nor keep it open.
        server.Fight(client, GameMode.Hunt, place: 1);

        var piggy = client.Ask("GetPiggyBank");
        Assert.Equal((true, 0), ((bool)piggy["Locked"]!, (int)piggy["Value"]!));
    }

    [Fact]
    public void New_season_resets_the_pass_and_pays_once_for_the_trophies_it_takes()
    {
        var client = server.NewPlayer(player =>
        {
            (player.Trophies, player.Heroes[1].Trophies) = (400, 400);
            (player.Pass.Tier, player.Pass.Subscription) = (5, Subscription.Premium);
            player.UnlockEverything();
        });
        // The ids are noted before the season ends, because the last assertion needs them to prove
        // that all nine quests were replaced.
        string[] quests = [.. client.Stored.Quests.Select(quest => quest.Id)];

        // TrophyRoadExpireTime is in seconds, as is the number that Pass takes, so the clock lands
        // exactly on the end of the season.
        server.Pass((int)client.Ask("GetTrophyRoad", new { SendTrophyRoad = false })["TrophyRoadExpireTime"]!);

        Assert.True((bool)client.Ask("GetTrophyRoad", new { SendTrophyRoad = false })["IsReset"]!);
        // The answer has to stay at 50 for all three claims; a repeat that paid again would raise
        // it.
        for (int i = 0; i < 3; i++)
            Assert.Equal(50, (int)client.Ask("ClaimResetTrophyRoadRewards")["RewardToken"]!);
        var stored = client.Stored;
        // The season takes 100 of the 400 trophies, but the highest mark of the road keeps the old
        // value.
        Assert.Equal((300, 400), (stored.Trophies, stored.Road.Highest));
        Assert.Equal((0, Subscription.Free), (stored.Pass.Tier, stored.Pass.Subscription));
        Assert.Equal((9, 9), (stored.Quests.Count, stored.Quests.Count(quest => !quests.Contains(quest.Id))));
    }
}
