/*
 * Checks that requests which spend or pay out do so once, at the right price, and not at all when
 * the player has no right to them. Payments and Cheats are run against the player that Prosperous
 * sets up, so their rows depend on his balances, trophies, tier and chest. The tests compare
 * snapshots of the stored player before and after a request to catch changes in any field the
 * snapshot holds. Road and Tier build the payloads for the trophy road and the battle pass.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Pass;
using Roriv.Server.Tests.Support;

namespace Roriv.Server.Tests.Progress;

public sealed class PaymentTests : IDisposable
{
    private readonly TestServer server = new();

    /// <summary>A request, and the gold and gems it changes; null where a chest decides.</summary>
    public static TheoryData<string, object, int?, int?> Payments => new()
    {
        { "UpgradeHero", new { HeroId = 1, Level = 2, UseGem = true }, -20, 0 },
        { "UpgradeHeroItem", new { HeroId = 1, ItemId = "UltimateWeapon", Level = 2, UseGem = false }, -40, 0 },
        { "ClaimTrophyRoadReward", Road(10), 50, 0 },
        { "ClaimTrophyRoadReward", Road(30), null, null },
        { "ClaimTrophyRoadReward", Road(110, hero: 1), 0, 0 },
        { "ClaimBattleRewardsChest", new { ChestId = "chest-1", UseGem = true }, null, null },
        { "ClaimBattlePassReward", Tier("Free", 1), 40, 0 },
        { "ClaimBattlePassReward", Tier("Free", "LastTier"), null, null },
        { "PurchaseBattlePass", new { IsDeluxe = true, MarketPlace = 0 }, 0, -249 },
        { "SkipBattlePassTier", new { NextTier = 4 }, 0, -30 },
    };

    /// <summary>
    /// Each row breaks a rule for the player from Prosperous. Some reach too far: level 3 from
    /// level 1, milestone 130 with 120 trophies, tier 4 with tier 3 reached, or a skip to tier 5.
    /// Others name something that he lacks or that does not exist, such as hero 2, chest-2, the
    /// milestone 11 or the Premium line. The claim of chest-1 without gems comes before the chest
    /// has been opened.
    /// </summary>
    public static TheoryData<string, object> Cheats => new()
    {
        { "UpgradeHero", new { HeroId = 1, Level = 3, UseGem = true } },
        { "UpgradeHero", new { HeroId = 2, Level = 2, UseGem = true } },
        { "UpgradeHeroItem", new { HeroId = 1, ItemId = "MainWeapon", Level = 2, UseGem = true } },
        { "UpgradeHeroItem", new { HeroId = 1, ItemId = "4", Level = 2, UseGem = true } },
        { "ClaimTrophyRoadReward", Road(130) },
        { "ClaimTrophyRoadReward", Road(11) },
        { "ClaimTrophyRoadReward", Road(110, hero: 2) },
        { "ClaimBattleRewardsChest", new { ChestId = "chest-1", UseGem = false } },
        { "ClaimBattleRewardsChest", new { ChestId = "chest-2", UseGem = true } },
        { "PutInQueueBattleRewardChest", new { ChestId = "chest-1" } },
        { "ClaimBattlePassReward", Tier("Free", 4) },
        { "ClaimBattlePassReward", Tier("Free", -1) },
        { "ClaimBattlePassReward", Tier("Premium", 1) },
        { "UpgradeBattlePass", new { MarketPlace = 0 } },
        { "PurchaseBattlePass", new { IsDeluxe = false, MarketPlace = 100 } },
        { "SkipBattlePassTier", new { NextTier = 5 } },
        { "SetAvatar", new { AvatarId = 9 } },
        { "ChangeEmojiAndSprayDeck", new { DeckType = "Emoji", DeckIndex = 4, Id = 1 } },
    };

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_full_purse_stays_full()
    {
        var client = server.NewPlayer(player =>
        {
            // Prosperous sets the gold to 1000, so the higher amount has to be assigned after it.
            Prosperous(player);
            player.Gold = 999_999_980;
        });

        // The milestone pays 50 gold, which would make 1,000,000,030. The balance stops at
        // 999,999,999 and the claim still succeeds. The tuple is filled from left to right, so the
        // gold is read after the claim.
        Assert.Equal(("ok", 999_999_999), (client.Status("ClaimTrophyRoadReward", Road(10)), client.Stored.Gold));
    }

    [Theory]
    [MemberData(nameof(Payments), DisableDiscoveryEnumeration = true)]
    public void Sent_three_times_pays_once(string request, object payload, int? gold, int? gems)
    {
        var client = server.NewPlayer(Prosperous);
        string before = client.Snapshot();

        var first = client.Ask(request, payload);
        string paid = client.Snapshot();

        Assert.Equal("ok", (string?)first["Status"]);
        Assert.NotEqual(before, paid);
        // The balances in the answer are totals after the payment, not the amounts paid.
        Assert.Equal((client.Stored.Gold, client.Stored.Gems), ((int)first["Gold"]!, (int)first["Gem"]!));
        // Rows with null have a random outcome, so for them the checks on the snapshot and the
        // answer have to do.
        if (gold != null)
            Assert.Equal((1000 + gold, 1000 + gems), (client.Stored.Gold, client.Stored.Gems));

        // A repeat must be answered like the first request in everything but the status, so that a
        // client which lost the first answer still learns the outcome. Changing the status here
        // allows the whole answers to be compared as text.
        first["Status"] = "already";
        for (int repeat = 0; repeat < 2; repeat++)
        {
            // The repeats come one and two seconds after the first request. EndTime is left out of
            // the comparison because the clock has moved.
            server.Pass(1);
            Assert.Equal(Without("EndTime", first), Without("EndTime", client.Ask(request, payload)));
            Assert.Equal(paid, client.Snapshot());
        }
    }

    [Theory]
    [MemberData(nameof(Cheats), DisableDiscoveryEnumeration = true)]
    public void What_is_not_earned_is_refused_and_changes_nothing(string request, object payload)
    {
        var client = server.NewPlayer(Prosperous);
        string before = client.Snapshot();

        // "already" is ruled out too, since it would mean that the server took the request for one
        // it had granted before.
        Assert.DoesNotContain(client.Status(request, payload), new[] { "ok", "already" });
        Assert.Equal(before, client.Snapshot());
    }

    /// <summary>
    /// The upgrade costs 80 gold and 35 cards, and a gem stands in for 20 gold, rounded up. With 19
    /// gold the missing 61 cost 4 gems, so 9 become 5; with 20 gold the missing 60 cost 3, so 6 are
    /// left. A null means refusal: 3 gems are too few for 80 gold, and in the last row gems may not
    /// be used.
    /// </summary>
    [Theory]
    [InlineData(0, 4, true, 0)]
    [InlineData(19, 9, true, 5)]
    [InlineData(20, 9, true, 6)]
    [InlineData(0, 3, true, null)]
    [InlineData(79, 9, false, null)]
    public void Gems_cover_the_shortfall_of_eighty_gold(int gold, int gems, bool useGems, int? gemsLeft)
    {
        var client = server.NewPlayer(player => (player.Gold, player.Gems, player.AddHero(1, level: 3).Cards) = (gold, gems, 40));

        var answer = client.Ask("UpgradeHero", new { HeroId = 1, Level = 4, UseGem = useGems });

        Assert.Equal(gemsLeft, (int?)answer["Gem"]);
        // A refusal leaves both gold and cards alone; there is no partial payment.
        Assert.Equal(gemsLeft == null ? (gold, 40) : (0, 5), (client.Stored.Gold, client.Stored.Heroes[1].Cards));
        // Reaching level 4 also brings the item with the key "4", which the answer must contain
        // just when the upgrade went through.
        Assert.Equal(gemsLeft != null, answer["Items"]?["4"] != null);
    }

    [Fact]
    public void Every_reward_of_the_road_and_the_pass_can_be_claimed()
    {
        // Trophies, tier, subscription and hero level are set high enough that no reward is
        // refused for being out of reach.
        var client = server.NewPlayer(player =>
        {
            (player.Trophies, player.Pass.Tier, player.Pass.Subscription) = (9999, 30, Subscription.PremiumPlus);
            player.AddHero(1, level: 11);
        });

        foreach (var stop in client.Ask("GetTrophyRoad", new { SendTrophyRoad = true })["TrophyRoad"]!.AsArray())
            Claim(client, "ClaimTrophyRoadReward", item => Road((int)stop!["Milestone"]!, hero: 1, item));
        var progress = client.Ask("GetBattlePass", new { SendPass = false })["Current"]!;
        // The names of the enum serve as the names of the reward lines. A new Subscription value
        // therefore needs a matching "...Rewards" object in the answer, or this loop fails on
        // null.
        foreach (string line in Enum.GetNames<Subscription>())
        {
            foreach (var (tier, _) in progress[line + "Rewards"]!.AsObject())
                Claim(client, "ClaimBattlePassReward", item => Tier(line, int.Parse(tier), item));
        }

        var stored = client.Stored;
        // The totals guard against a loop that passes because the answers listed too little. They
        // have to be adjusted when stops or tiers are added.
        Assert.Equal((31, 31, 10), (stored.Pass.FreeClaimed.Count, stored.Pass.PaidClaimed.Count, stored.Unlocked.Count));
    }

    [Fact]
    public void What_the_player_has_no_use_for_is_exchanged()
    {
        // Hero 1 at level 12 has no use for more power points, while hero 4 is new and does.
        var client = server.NewPlayer(player =>
        {
            player.Trophies = 120;
            player.AddHero(1, level: 12);
            player.AddHero(4);
        });

        // Here no hero is chosen, so the points can go to hero 4 and stay points. In the next
        // request the player picks hero 1, and gold takes their place.
        Assert.Equal("HeroPowerPoint", (string?)client.Ask("ClaimTrophyRoadReward", Road(60))["Rewards"]![0]!["Type"]);
        Assert.Equal("Gold", (string?)client.Ask("ClaimTrophyRoadReward", Road(110, hero: 1))["Rewards"]![0]!["Type"]);
    }

    /// <summary>Claims with the first item of the hero that the reward allows.</summary>
    private static void Claim(TestClient client, string request, Func<string, object> payload) =>
        Assert.Contains(["MainWeapon", "UltimateWeapon", "11"], item => client.Status(request, payload(item)) == "ok");

    [Fact]
    public void The_last_tiers_next_chest_can_be_claimed_though_the_computers_clock_is_set_back()
    {
        // Two chests of the last tier are waiting. A repeat within two seconds counts as the same
        // claim, as Sent_three_times_pays_once shows, but a clock that is an hour behind must not
        // make the second claim look like such a repeat.
        var client = server.NewPlayer(Prosperous);
        client.Ask("ClaimBattlePassReward", Tier("Free", "LastTier"));
        server.SetClockBack(TimeSpan.FromHours(1));
        client.Ask("ClaimBattlePassReward", Tier("Free", "LastTier"));

        Assert.Equal(0, client.Stored.Pass.LastTierRewards);
    }

    /// <summary>
    /// Many expected values hang on these numbers: the balances of 1000, the 120 trophies between
    /// milestones 110 and 130, tier 3 and the single chest, chest-1. Change them together with the
    /// rows of Payments and Cheats.
    /// </summary>
    private static void Prosperous(Player player)
    {
        (player.Gold, player.Gems, player.Trophies) = (1000, 1000, 120);
        (player.Pass.Tier, player.Pass.LastTierRewards) = (3, 2);
        (player.Heroes[1].Cards, player.Heroes[1].Items["UltimateWeapon"].Cards) = (100, 100);
        player.Chests.Add(ChestType.BigBox);
    }

    /// <summary>
    /// A hero of -1 and an empty item stand for no selection.
    /// </summary>
    private static object Road(int milestone, int hero = -1, string item = "") =>
        new { Milestone = milestone, SelectedHeroId = hero, SelectedItemId = item };

    /// <summary>
    /// The tier is an object because the request takes either a number or the text "LastTier".
    /// </summary>
    private static object Tier(string line, object tier, string item = "") =>
        new { IsPrevious = false, RewardLine = line, Tier = tier, SelectedHeroId = 1, SelectedItemId = item };

    private static string Without(string key, System.Text.Json.Nodes.JsonNode answer)
    {
        // Removes the key from the node that was passed in, not from a copy. Calling it again on
        // the same answer does no harm, as removing a missing key is allowed.
        answer.AsObject().Remove(key);
        return answer.ToJsonString();
    }
}
