namespace Roriv.Game.Tests.Messages;

/// <summary>The little that records and stores work out for themselves.</summary>
public sealed class RecordTests : IDisposable
{
    private readonly Playtest game = Playtest.Empty();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_total_that_is_left_out_keeps_the_old_balance()
    {
        var player = new Player { gold = 1, gem = 2, rewardToken = 3 };
        Assert.Equal(-1, player.GetCash());

        player.SetBalances(cash: 4);
        player.SetBalances(gold: 0);

        Assert.Equal((0, 2, 3, 4), (player.gold, player.gem, player.rewardToken, player.GetCash()));
    }

    [Fact]
    public void A_card_reads_its_tags_and_shrugs_off_malformed_ones()
    {
        var card = new MetaDataModel
        {
            Tags = { ["BattlePass"] = 0d, ["Avatar"] = "7", ["Banner"] = "x", ["Medal-0"] = "a-b-2", ["ProfileHero"] = "4-1" },
        };
        Assert.Equal(
            (SubscriptionType.Premium, 7, 0),
            (card.GetBattlePassSubscriptionType(), card.GetAvatarId(), card.GetBannerId()));
        Assert.Equal(("", 0), card.GetMedal(0));
        Assert.Equal(new(1, 0, 1, 1, 1, 0, 0, 0), card.GetProfileHeroData());

        card.Tags["ProfileHero"] = "1-2-3-4-5-6-7-8";
        Assert.Equal(new(1, 2, 3, 4, 5, 6, 7, 8), card.GetProfileHeroData());
    }

    [Fact]
    public void Shop_and_inbox_group_a_bundle_alike_but_order_it_differently()
    {
        List<BaseRewardModel> rewards =
        [
            new HeroRewardModel(RewardsType.Hero, new(2)),
            Chest(ChestType.SmallBox),
            new MysteryBoxRewardModel(new([])),
            new GoldRewardModel(RewardsType.Gold, new(50)),
            Chest(ChestType.MegaBox),
            Chest(ChestType.SmallBox),
        ];

        Assert.Equal(
            ["Chest 1", "Chest 2", "Gold 50", "Hero 0", "MysteryBox 1"],
            new BundleModel { items = rewards }.MergeBundleRewards()
                .Select(group => $"{group.bundleRewardType} {group.GetValue()}"));
        var inbox = new BundleInboxModel
        {
            Items = [new(), .. rewards.Select(reward => new BundleRewardModel { Reward = reward })],
        };
        Notation.AssertLike(
            "[{bundleRewardType:'Gold'}, {bundleRewards:[{}, {}]}, {bundleRewards:[{}]}, {bundleRewardType:'Hero'}, {}]",
            inbox.MergeBundleRewards());

        static ChestRewardModel Chest(ChestType size) => new(RewardsType.Chest, new(size, []));
    }

    [Theory]
    [InlineData("30%", false, 30)]
    [InlineData("150%", false, 0)]
    [InlineData("x3", true, 3)]
    [InlineData("1", false, 1)]
    public void A_bundle_sorts_by_its_worth_in_this_store_or_else_in_the_game(string worth, bool isFactor, int value)
    {
        var bundle = new BundlePacks();
        bundle.Worthiness.Add(new() { MarketplaceType = MarketplaceType.InGame, WorthinessValue = worth });

        Assert.Equal(
            (isFactor, value),
            (bundle.IsWorthinessPercentage(MarketplaceType.MyKet), bundle.GetWorthinessValue(MarketplaceType.MyKet)));
    }

    [Theory]
    [InlineData(QuestGoalType.Win, GameMode.Hunt, 0, false, SubscriptionType.Free, 1)]
    [InlineData(QuestGoalType.Win, GameMode.None, 1, true, SubscriptionType.Premium, 2)]
    [InlineData(QuestGoalType.Win, GameMode.Fuse, 0, false, SubscriptionType.Free, 3)]
    [InlineData(QuestGoalType.Win, GameMode.None, 9, true, SubscriptionType.PremiumPlus, 4)]
    [InlineData(QuestGoalType.Rematch, GameMode.None, 9, true, SubscriptionType.Free, 5)]
    [InlineData(QuestGoalType.Win, GameMode.None, 9, true, SubscriptionType.Free, 6)]
    public void A_quest_ranks_by_whether_it_can_be_played_and_paid(
        QuestGoalType goal, GameMode mode, int heroId, bool isPremium, SubscriptionType line, int rank)
    {
        var data = Data.Instance;
        data.SPlayerData.PlayerData.UnlockedEvents.ModeSwitching = true;
        data.SPlayerData.PlayerData.Modes.AvailableModes = [GameMode.Hunt];
        data.SPlayerProfile.player.heroes = [new() { heroid = 1 }];
        data.SBattlePass.BattlePass.Current.SubscriptionType = line;

        Assert.Equal(
            rank,
            new QuestDataModel { GoalType = goal, Mode = mode, HeroId = heroId, IsPremium = isPremium }.IsAvailable());
    }

    [Fact]
    public void A_start_up_forgets_the_player_but_not_the_build()
    {
        var data = Data.Instance;
        var fresh = Notation.Describe(data.SShop)!.ToJsonString();
        data.SShop.receiveData = data.TutorialsData.receiveData = true;
        data.SShop.Shop.GemPacks.Add(new());
        data.SPlayerProfile.player.name = "Ali";
        data.SCostumeInput.JoystickCurrentConfig.Buttons.Add(new());
        data.TutorialsData.endTutorialRewards = [new(RewardsType.Gold, 5)];
        data.SCaches.maxCameraOrthographicSize = 2;

        data.ForgetAnswers();

        Assert.Equal(fresh, Notation.Describe(data.SShop)!.ToJsonString());
        Notation.AssertLike("{receiveData:false, endTutorialRewards:[{value:5}]}", data.TutorialsData);
        Assert.Equal(("", 2), (data.SPlayerProfile.player.name, data.SCaches.maxCameraOrthographicSize));
        Assert.Equal(
            (0, 8),
            (data.SCostumeInput.JoystickCurrentConfig.Buttons.Count, data.SCostumeInput.JoystickDefaultConfig.Buttons.Count));
    }

    [Fact]
    public void A_start_up_replaces_every_store_of_answers()
    {
        var stores = typeof(Data).GetProperties().Where(store => store.CanWrite).ToList();
        var before = stores.ConvertAll(store => store.GetValue(Data.Instance));

        Data.Instance.ForgetAnswers();

        Assert.All(stores.Zip(before), pair => Assert.NotSame(pair.Second, pair.First.GetValue(Data.Instance)));
    }
}
