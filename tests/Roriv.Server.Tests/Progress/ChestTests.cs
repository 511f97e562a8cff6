/*
 * Checks how chests are opened, skipped with gems and queued. Each test starts with 100 gems and
 * three chests, whose ids chest-1 to chest-3 follow the order in which they were added. The BigBox
 * takes 900 seconds and a SmallBox 60, and the expected numbers rest on these times. Open sends
 * the opening request and Remaining reads the seconds left, in slot order.
 */
using Roriv.Server.Pass;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Progress;

public sealed class ChestTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestClient client;

    public ChestTests() => client = server.NewPlayer(player =>
    {
        player.Gems = 100;
        player.Chests.Add(ChestType.BigBox);
        player.Chests.Add(ChestType.SmallBox);
        player.Chests.Add(ChestType.SmallBox);
    });

    public void Dispose() => server.Dispose();

    [Fact]
    public void One_chest_opens_at_a_time()
    {
        Assert.Equal(["ok", "already", "another chest is opening"], [Open(1), Open(1), Open(2)]);

        server.Pass(899.5);
        // Half a second is left and is shown as 1: the remainder is rounded up, so a chest does
        // not show 0 before it can be claimed.
        Assert.Equal([1, 60, 60], Remaining());
        Assert.Equal("not ready", client.Status("ClaimBattleRewardsChest", new { ChestId = "chest-1", UseGem = false }));

        server.Pass(0.5);
        // Chest 1 is ready but not yet claimed. A finished chest no longer blocks the next one.
        Assert.Equal("ok", Open(2));
        Assert.Equal("ok", client.Status("ClaimBattleRewardsChest", new { ChestId = "chest-1", UseGem = false }));
    }

    [Fact]
    public void Skipping_costs_the_live_remainder_at_the_announced_rate()
    {
        // The price is worked out from the rate that the client is told, so the test holds when
        // the rate changes but fails if the two sides disagree.
        float rate = (float)client.Ask("GetConfig")["ExchangeTable"]!["ChestTime"]!["1"]!;
        Open(1);
        server.Pass(500);

        var answer = client.Ask("ClaimBattleRewardsChest", new { ChestId = "chest-1", UseGem = true });

        // The chest may itself contain gems. They are in the balance of the same answer, so they
        // have to be counted before the price can be checked.
        int found = answer["Items"]![0]!["Details"]!.AsArray()
            .Where(inside => (string?)inside!["Type"] == "Gem").Sum(inside => (int)inside!["Value"]!["Count"]!);
        // Of 900 seconds 500 have passed, so 400 are paid for, rounded up to whole gems.
        Assert.Equal(100 - (int)MathF.Ceiling(rate * 400) + found, (int)answer["Gem"]!);
    }

    /// <summary>
    /// Chest 3 is queued before chest 2. After 930 seconds chest 1 is done at 900 and chest 3 has
    /// run for 30. After 970 chest 3 is done at 960 and chest 2 has run for 10, leaving 50. When
    /// chest 1 is skipped it leaves the list and chest 3 starts at that moment, so 10 seconds later
    /// 60 and 50 remain.
    /// </summary>
    [Theory]
    [InlineData(false, 930, new[] { 0, 60, 30 })]
    [InlineData(false, 970, new[] { 0, 50, 0 })]
    [InlineData(true, 10, new[] { 60, 50 })]
    public void Queued_chests_follow_one_by_one_while_the_player_is_away(bool skipFirst, int away, int[] remaining)
    {
        client.Edit(player => player.Pass.Subscription = Subscription.PremiumPlus);
        Open(1);
        client.Ask("PutInQueueBattleRewardChest", new { ChestId = "chest-3" });
        server.Pass(1);
        client.Ask("PutInQueueBattleRewardChest", new { ChestId = "chest-2" });
        if (skipFirst)
            client.Ask("ClaimBattleRewardsChest", new { ChestId = "chest-1", UseGem = true });

        // One second has already gone by between the two queue requests. It counts towards the
        // time away, except when chest 1 was skipped, since chest 3 then starts from the claim.
        server.Pass(skipFirst ? away : away - 1);

        Assert.Equal(remaining, Remaining());
    }

    private string Open(int chest) => client.Status("OpenBattleRewardsChest", new { ChestId = $"chest-{chest}" });

    private int[] Remaining() =>
        [.. client.Ask("GetBattleRewards")["ChestSlots"]!.AsArray().Select(slot => (int)slot!["Remaining"]!)];
}
