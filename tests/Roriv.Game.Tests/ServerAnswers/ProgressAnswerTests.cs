/*
 * Checks trophy road, season reset, battle pass, battle chests and upgrades through the client's
 * own requests and parsers. Each test arranges a stored player while connecting, sends the
 * requests in the order a player would, and compares the answers with fixed numbers, with the
 * stored player or with a fresh read. The order matters, since each request changes the gems,
 * cards or claims that the next one meets.
 */
using Roriv.Server.Pass;

namespace Roriv.Game.Tests.ServerAnswers;

public sealed class ProgressAnswerTests : ConnectedClient
{
    [Fact]
    public void Trophy_road_unlocks_every_feature_once()
    {
        ConnectAs(player => player.Trophies = 900);
        var (data, road) = Ask<(TrophyRoadDataModel, List<BaseTrophyModel>)>(
            () => Wire.GetTrophyRoad(true), got => Wire.GetTrophyRoadComplete = (model, stops, _) => got((model, stops)));
        Assert.Equal((900, 4, 69), (data.Trophy, data.Arena, road.Count));
        // 900 trophies alone don't unlock the feature. It stays locked until its stop on the road
        // has been claimed.
        Assert.False(PlayerData().UnlockedEvents.TeamUp);

        // The query is lazy: no claim is sent until unlocked is enumerated in the assertion below.
        // The checks after that assertion rely on it, and enumerating the query again would send
        // the claims again.
        var unlocked = road.Where(stop => stop.Type == RewardsType.Event).Select(stop => Ask<int>(
            () => Wire.ClaimTrophyRoadReward(stop.TrophyMilestone),
            got => Wire.ClaimTrophyRoadRewardComplete = (_, _, paid, _, _, _) =>
                got(((EventRewardModel)paid[0]).Value.EventId)));

        // Sorting makes the order of the stops irrelevant, while the comparison still fails on a
        // missing or doubled event id.
        Assert.Equal(Enumerable.Range(1, 10), unlocked.Order());
        Assert.True(PlayerData().UnlockedEvents is { TeamUp: true, EmojiSpray: true, PiggyBank: true, Tournament: true });
        Assert.True(Ask<PiggyBankDataModel>(Wire.GetPiggyBank, got => Wire.GetPiggyBankComplete = got).state);
    }

    [Fact]
    public void Season_reset()
    {
        ConnectAs(player => (player.Trophies, player.Heroes[1].Trophies) = (340, 340));
        // An end in 1970 has passed whatever the clock says, so the season is over when the claim
        // is sent.
        Practice.Edit(Wire.playerId, player => player.Road.SeasonEndsAt = DateTimeOffset.UnixEpoch);

        var heroes = Ask<List<ResetTrophyHero>>(
            Wire.ClaimResetTrophyRoadRewards, got => Wire.ClaimResetTrophyRoadRewardComplete = (_, list, _, _, _) => got(list));

        // The hero falls from 340 to 300 trophies, and the first reward for it is worth 20.
        Assert.Equal([(340, 300, 20)], heroes.Select(hero => (hero.oldTrophy, hero.newTrophy, hero.rewards[0].GetValue())));
    }

    [Fact]
    public void Battle_pass_with_its_quests()
    {
        ConnectAs(player => player.UnlockEverything());

        var (pass, quests) = Ask<(Session.Models.BattlePass, QuestModel)>(
            () => Wire.GetBattlePass(true), got => Wire.GetBattlePassComplete = (road, list) => got((road, list)));

        var tiers = pass.CurrentBattlePass!.Tiers;
        Assert.True(tiers[^1].isLastTier);
        // The last tier is left out, as it is checked by its flag. Every other tier is numbered by
        // its index from 0, has a free reward, and has exactly one of the two premium rewards: the
        // comparison is true just when one is null and the other isn't.
        Assert.All(tiers.SkipLast(1), (tier, i) => Assert.Equal(
            (i, true, true),
            (tier.Tier, tier.FreeReward != null, tier.PremiumReward == null != (tier.PremiumPlusReward == null))));
        Assert.Equal((1, 0), (pass.Current!.FreeRewards.Count, pass.Current.PremiumRewards.Count));
        Assert.Equal(200, Practice.Get(new Uri(pass.CurrentBattlePass.DisplayInfo.BannerURL).AbsolutePath)!.Status);
        Assert.Equal([("Daily", 3), ("Events", 1), ("BattlePass", 7)],
            quests.Quests.Select(group => (group.QuestType, group.QuestData.Count)));
        Assert.All(quests.Quests.SelectMany(group => group.QuestData), quest => Assert.True(quest.ExpireTime > Clock.Now));
        // Despite its name, TimeSpan is compared with the clock: it holds a moment in time, not a
        // length.
        Assert.True(pass.EndTime > Clock.Now && pass.PassTokenFiller.TimeSpan > Clock.Now);
    }

    [Fact]
    public void Buying_skipping_and_claiming_the_pass()
    {
        ConnectAs(player => (player.Gems, player.Pass.LastTierRewards) = (300, 1));
        // Every claim asks for tier 0, so the line and the lastTier text decide what is paid.
        RewardsType Claim(SubscriptionType line, string lastTier) => Ask<RewardsType>(
            () => Wire.ClaimBattlePassReward(false, line, 0, -1, lastTier, ""),
            got => Wire.ClaimBattlePassRewardComplete = (_, _, paid, _, _, _, _, _, _, _) => got(paid[0].Type));

        // The elements run in order and each hands on the gems that are left. From 300, the
        // purchase takes 169 and leaves 131, the skip takes the configured 30 and leaves 101, and
        // the upgrade takes 99 and leaves 2.
        int[] gems =
        [
            Ask<int>(
                () => Wire.PurchaseBattlePass(false, 0), got => Wire.PurchaseBattlePassComplete = (_, _, gem, _, _) => got(gem)),
            Ask<int>(() => Wire.SkipBattlePassTier(1), got => Wire.SkipBattlePassTierComplete = (_, gem) => got(gem)),
            Ask<int>(() => Wire.UpgradeBattlePass(0), got => Wire.UpgradeBattlePassComplete = (_, _, gem, _, _) => got(gem)),
        ];

        Assert.Equal([131, 101, 2], gems);
        Assert.Equal(RewardsType.Skin, Claim(SubscriptionType.Premium, ""));
        // This is paid from the single last-tier reward that the player was given at the start.
        Assert.Equal(RewardsType.Chest, Claim(SubscriptionType.Free, "LastTier"));
        Assert.Equal(SubscriptionType.PremiumPlus, LogIn().Player.GetBattlePassSubscriptionType());
    }

    [Fact]
    public void Chest_holds_exactly_what_the_server_added()
    {
        // Gold starts at 0 and gems at 200, so whatever the chest adds can be worked out from the
        // stored player afterwards.
        ConnectAs(player =>
        {
            (player.Gold, player.Gems, player.Chests.Opened, player.Pass.Subscription) = (0, 200, 9, Subscription.PremiumPlus);
            player.Chests.Add(ChestType.MegaBox);
            player.Chests.Add(ChestType.SmallBox);
        });
        Ask<int>(
            () => Wire.OpenBattleRewardsChest("chest-1"), got => Wire.OpenBattleRewardsChestComplete = (_, left) => got(left));
        Ask<string>(() => Wire.PutInQueueBattleRewardChest("chest-2"), got => Wire.PutInQueueBattleRewardChestComplete = got);
        var slots = Ask<List<TimeBasedChestInMenu>>(Wire.GetBattleRewards, got => Wire.GetBattleRewardsComplete = got);
        // The first chest is opening with two hours to go, and the second waits in the queue with
        // its own 60 seconds.
        Assert.Equal(
            [(true, false, 7200), (false, true, 60)], slots.Select(slot => (slot.opening, slot.isInQueue, slot.remaningSeconds)));

        var chest = Ask<ChestRewardModel>(
            () => Wire.ClaimBattleRewardsChest("chest-1", true),
            got => Wire.ClaimBattleRewardsChestComplete = (paid, _, _, _) => got((ChestRewardModel)paid![0]));

        int Sum(RewardsType type) => chest.Value.Details.Where(inside => inside.Type == type).Sum(inside => inside.GetValue());
        var hero = Stored.Heroes[1];
        // Claiming the chest before its time costs 113 gems, so the player must hold the remaining
        // 87 plus the gems found inside.
        Assert.Equal((Stored.Gold, Stored.Gems), (Sum(RewardsType.Gold), 200 - 113 + Sum(RewardsType.Gem)));
        Assert.Equal((hero.Cards, 1), (Sum(RewardsType.HeroPowerPoint), Sum(RewardsType.Hero)));
        Assert.Equal(hero.Items.Values.Sum(item => item.Cards), Sum(RewardsType.ItemPowerPoint));
    }

    [Fact]
    public void Upgrades()
    {
        // The targets are evaluated from left to right, so hero 1 is added at level 3 before its
        // main weapon is looked up.
        ConnectAs(player => (player.AddHero(1, level: 3).Cards, player.Heroes[1].Items["MainWeapon"].Cards) = (40, 10));

        var hero = Ask<UpgradeHeroModel?>(() => Wire.UpgradeHero(1, 4, false), got => Wire.UpgradeHeroComplete = got)!;
        var item = Ask<UpgradeHeroItemModel?>(
            () => Wire.UpgradeHeroItem(1, "MainWeapon", 2, false), got => Wire.UpgradeHeroItemComplete = got)!;

        // Level 4 takes 35 of the 40 cards and brings a third item.
        Assert.Equal((4, 5, 3), (hero.HeroLevel, hero.Cards, hero.Items.Count));
        Assert.Equal((2, 0), (item.ItemLevel, item.Gold));
        // A refused upgrade is answered with null, which Ask still counts as its one answer.
        Assert.Null(Ask<UpgradeHeroModel?>(() => Wire.UpgradeHero(1, 5, true), got => Wire.UpgradeHeroComplete = got));
    }

    private PlayerDataModel PlayerData() => Ask<PlayerDataModel>(Wire.GetPlayerData, got => Wire.GetPlayerDataComplete = got);
}
