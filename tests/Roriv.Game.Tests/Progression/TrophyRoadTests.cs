using Roriv.Game.Progression.Roads;
using Roriv.Game.Progression.Trophies;
using Roriv.Game.Progression.Trophies.Arenas;
using Roriv.Game.Tests.Rewards;

namespace Roriv.Game.Tests.Progression;

public sealed class TrophyRoadTests
{
    private static Player Believed => Data.Instance.SPlayerProfile.player;

    [Theory]
    [InlineData(40, 1)]
    [InlineData(60, 1.5f)]
    [InlineData(90, 2.5f)]
    [InlineData(110, 3.5f)]
    [InlineData(300, 7)] // Both a milestone and its arena's start.
    [InlineData(301, 7 + 320f / 520)]
    public void A_trophy_count_lies_between_the_slots_around_it(int trophies, float slot)
    {
        List<ArenaTrophyData> arenas = [.. new[] { (0, 99), (100, 299), (300, 999) }
            .Select(range => new ArenaTrophyData { startArenaTrophy = range.Item1, endArenaTrophy = range.Item2 })];
        List<BaseTrophyModel> road =
            [.. new[] { 40, 80, 120, 200, 300 }.Select(at => new BaseTrophyModel { TrophyMilestone = at })];
        var layout = new RoadLayout(new() { roadStepLenght = 520 }, arenas, road);

        Assert.Equal([1, 2, 4, 5, 7], layout.Stops().Select(stop => (stop.X - 200) / 520));
        Assert.Equal(200 + 520 * slot, layout.PlaceOf(trophies), 0.01f);
    }

    [Fact]
    public void Every_reward_of_both_roads_has_an_item()
    {
        using var game = Playtest.InLobby();
        var pass = Data.Instance.SBattlePass.BattlePass.CurrentBattlePass;

        Assert.Equal((69, 63), (Data.Instance.STrophyRoad.Road.Count, pass.AllRewards.Count));
        Assert.All(Data.Instance.STrophyRoad.Road.Select(stop => stop.Reward).Concat(pass.AllRewards),
            reward => Assert.NotNull(RoadRewardLook.Of(reward)?.Picture(100)));
    }

    [Fact]
    public void The_road_comes_although_the_connection_broke_before_it_and_the_standing_came_first()
    {
        using var game = Playtest.LoggingIn();
        game.Wires.Delay = 0.3f;
        game.WaitUntil(() => game.Wires.Sent("GetTrophyRoad").Count > 0).Wires.HangUp();
        game.Wires.Delay = 0;

        game.WaitForLobby().Wait(5);

        Assert.Equal(69, Data.Instance.STrophyRoad.Road.Count);
    }

    [Fact]
    public void A_road_without_milestones_is_asked_for_once()
    {
        using var game = Playtest.LoggingIn();
        game.Wires.Answer("GetTrophyRoad", """
            {"Trophy":0, "HighestTrophy":0, "HighestSeasonTrophy":0, "Arena":0, "HighestArena":0,
            "TrophyRoadExpireTime":3600, "TrophyRoadRewards":{}, "TrophyRoad":[]}
            """);
        game.WaitForLobby().Wait(5);

        Assert.Single(game.Wires.Sent("GetTrophyRoad"));
    }

    [Fact]
    public void Rewards_are_claimed_in_order_and_the_second_opens_the_quests()
    {
        using var game = Playtest.InLobby().ReturnFromBattle(player => player.Trophies = 20).WaitForLobby();
        var gold = Believed.gold;

        game.Click("TrophyButton").Wait(1).Click("Milestone 30");
        game.WaitForText(Strings.Get("ErrorTable", "You don’t have enough trophy for open this reward")).Wait(1);
        game.Click("Milestone 20").WaitForText("You should open the rewards from the beginning");
        Assert.Empty(game.Wires.Sent("ClaimTrophyRoadReward"));

        Assert.Equal([RewardsType.Gold], game.Click("Milestone 10").TapThrough());
        game.Wait(1).Click("Milestone 20").WaitForText("Daily quests").Press(Key.Escape);

        Assert.Equal(("UIManager", gold + 50), (game.TopPage, Believed.gold));
        Assert.Empty(PageManager.Instance.pageStack);
    }

    [Theory]
    [InlineData(20, EventType.Quests)]
    [InlineData(45, EventType.ModeSwitching)]
    [InlineData(80, EventType.EmojiSpray)]
    [InlineData(130, EventType.PiggyBank)]
    [InlineData(160, EventType.TeamUp)]
    [InlineData(220, EventType.ShopDailyOffer4)]
    [InlineData(350, EventType.Clan)]
    [InlineData(470, EventType.ShopDailyOffer5)]
    [InlineData(590, EventType.Tournament)]
    [InlineData(810, EventType.ShopDailyOffer6)]
    public void A_claimed_feature_is_open_at_once_and_the_lobby_is_one_step_away(int milestone, EventType feature)
    {
        using var game = AtMilestone(
            milestone, player => player.Unlocked.UnionWith(Enum.GetValues<EventType>().Except([feature])));

        game.Click($"Milestone {milestone}").Wait(3);
        if (game.TopPage != "UIManager")
            game.Press(Key.Escape).Wait(1);

        Assert.Equal("UIManager", game.TopPage);
        var flags = Data.Instance.SPlayerData.PlayerData.UnlockedEvents;
        Assert.Equal(true, typeof(UnlockedEvents).GetField($"{feature}")!.GetValue(flags));
        Assert.DoesNotContain(
            game.Find("UIManager").GetAllInChildren<Image>(), image => image.Picture == Kit.IconPicture("lock"));
        Assert.Equal(feature == EventType.ModeSwitching, SaveManager.Load<bool>("selectModeTutorialShow"));
    }

    [Theory]
    [InlineData(80, EventType.EmojiSpray, false)]
    [InlineData(220, EventType.ShopDailyOffer4, false)]
    [InlineData(160, EventType.TeamUp, true)]
    [InlineData(220, EventType.ShopDailyOffer4, true)]
    [InlineData(350, EventType.Clan, true)]
    public void A_feature_that_is_answered_late_opens_without_upsetting_the_lobby_or_a_search(
        int milestone, EventType feature, bool searches)
    {
        using var game = AtMilestone(
            milestone, player => player.Unlocked.UnionWith(Enum.GetValues<EventType>().Except([feature])));
        game.Wires.Delay = 1;
        game.Wires.Lose("FindMatch");

        game.Click($"Milestone {milestone}").Press(Key.Escape).Wait(0.5f);
        if (searches)
            game.Click("BattleButton");
        game.Wait(4);
        Assert.Equal(searches, game.TopPage is null);
        if (searches)
            game.Click("CancelSearch");
        else if (game.TopPage == "Shop")
            game.Press(Key.Escape);

        game.WaitForPage("UIManager").Wait(1);
        Assert.DoesNotContain(
            game.Find("UIManager").GetAllInChildren<Image>(), image => image.Picture == Kit.IconPicture("lock"));
    }

    [Theory]
    [InlineData(30, null)]
    [InlineData(30, "ClaimTrophyRoadRewardComplete")]
    [InlineData(110, null)]
    [InlineData(110, "ClaimTrophyRoadRewardComplete")]
    public void A_claim_that_is_tapped_twice_or_lost_with_the_connection_pays_once(int milestone, string? lost)
    {
        using var game = AtMilestone(milestone);
        var before = RewardPlay.Possessions();
        if (lost is null)
            game.Wires.Delay = 2;
        else
            game.Wires.Lose(lost, times: 1);

        for (var taps = 0; taps < 2; taps++)
        {
            if (game.TopPage == "TrophyRoad")
                game.Click($"Milestone {milestone}").Wait(0.4f);
            if (game.TopPage == "Reward")
                game.Click("Choice 1").Wait(0.4f);
            if (game.TopPage == "ConfirmChoosablePopUp")
                game.Click("Confirm").Wait(0.4f);
        }

        if (lost is not null)
            game.Wait(0.5f).Wires.HangUp();
        game.Wait(5).TapThrough();

        game.Wires.Delay = 0;
        var believed = RewardPlay.Possessions();
        game.Wait(5).Restart().WaitForLobby();
        Assert.NotEqual(before, believed);
        Assert.Equal(RewardPlay.Possessions(), believed);
    }

    [Fact]
    public void A_new_arena_is_celebrated_once_and_its_heroes_unlock_in_turn()
    {
        using var game = Playtest.InLobby(player => player.Trophies = 95);
        game.ReturnFromBattle(player => player.Trophies = 105).WaitForPage("TrophyRoad");
        Assert.True(game.IsVisible("NewArenaCover"));

        game.WaitUntil(() => !game.IsVisible("NewArenaCover"));
        var heroes = game.Find("TrophyRoad").GetAllInChildren<ArenaHeroController>().Where(hero => hero.contentIsActive).ToList();
        Assert.Equal("Orchard", game.TextOf("ArenaName"));
        Assert.Equal([false, false], heroes.Select(hero => hero.IsShownUnlocked));
        SocketIOController.Instance.GetTrophyRoad(sendTrophyRoad: false);
        game.WaitUntil(() => heroes[0].IsShownUnlocked);
        Assert.False(heroes[1].IsShownUnlocked);
        game.WaitUntil(() => heroes[1].IsShownUnlocked);

        game.Press(Key.Escape).ReturnFromBattle(player => player.Trophies = 115).Wait(5);
        Assert.Equal("UIManager", game.TopPage);
    }

    [Fact]
    public void A_road_that_was_opened_before_the_answer_follows_it_and_its_arrows_go_from_arena_to_arena()
    {
        using var game = Playtest.InLobby(player => player.Trophies = 5);
        game.Wires.Delay = 1;
        game.ReturnFromBattle(player => player.Trophies = 9).Open("TrophyRoad").Wait(0.3f);
        Assert.Equal("5", game.TextOf("TrophyCount"));

        game.Wait(4);
        Assert.Equal("9", game.TextOf("TrophyCount"));
        Assert.Equal("Orchard", game.Click("NextArena").Wait(1).TextOf("ArenaName"));
        Assert.Equal("Cypress Garden", game.Click("LeftTarget").Wait(1).TextOf("ArenaName"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_tokens_of_a_reset_arrive_once_however_the_panel_is_left(bool isRoadOpen)
    {
        var endOfSeason = new DateTimeOffset(2026, 3, 21, 0, 0, 0, TimeSpan.Zero);
        using var game = Playtest.LoggingIn(
            player =>
            {
                foreach (var id in (int[])[1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 16, 17])
                    player.Trophies += player.AddHero(id).Trophies = 320;
                player.Road.SeasonEndsAt = isRoadOpen ? endOfSeason : endOfSeason.AddDays(-28);
            },
            new() { Now = endOfSeason.AddSeconds(-20) });
        if (isRoadOpen)
            game.WaitForLobby().Open("TrophyRoad");
        game.WaitForText("The season is over", seconds: 40);
        var grid = game.Find<ScrollView>("ResetGrid");

        if (isRoadOpen)
        {
            game.Wait(2).Press(Key.Escape);
        }
        else
        {
            game.WaitUntil(() => game.TextOf("ResetHero 9").Contains("300 10"));
            Assert.Equal(0, grid.Offset);
            game.WaitUntil(() => grid.Offset > 250).WaitUntil(() => game.CanClick("Collect"));
            Assert.Equal("120", game.TextOf("Total"));
            game.Click("Collect");
        }

        game.Wait(5);
        Assert.Equal(("UIManager", 120, 120), (game.TopPage, Believed.rewardToken, game.Account.RewardTokens));
        Assert.Equal("120", game.TextOf("RewardTokenValue"));
    }

    [Fact]
    public void Tokens_that_are_spent_while_a_reset_waits_to_be_collected_stay_spent()
    {
        using var game = Playtest.InLobby(player =>
        {
            player.Trophies = player.Heroes[1].Trophies = 320;
            player.RewardTokens = 100;
        });
        game.Skip(TimeSpan.FromDays(19)).Open("TrophyRoad").WaitForText("The season is over");

        // As the answer to a purchase does, whose total has the reset's 10 tokens in it.
        Believed.SetBalances(rewardToken: 30);
        game.Press(Key.Escape).Wait(5);

        Assert.Equal(30, Believed.rewardToken);
    }

    [Fact]
    public void A_resets_tokens_that_land_after_a_newer_balance_leave_the_counter_alone()
    {
        using var game = Playtest.InLobby(player => player.Trophies = player.Heroes[1].Trophies = 320);
        game.Skip(TimeSpan.FromDays(19)).Open("TrophyRoad").WaitForText("The season is over").Press(Key.Escape).Wait(1);

        Believed.SetBalances(rewardToken: 500);
        game.WaitUntil(() => game.Sounds.Contains("SFX_CollectRewardToken"));

        Assert.Equal("500", game.Frames(2).TextOf("RewardTokenValue"));
    }

    [Theory]
    [InlineData("TrophyButton", "Milestone 10")]
    [InlineData("BattlePassButton", "Free 0")]
    public void The_item_that_a_lesson_points_at_outlives_the_repeated_answers_of_a_slow_line(string button, string item)
    {
        using var game = Playtest.LoggingIn();
        game.WaitForScene("MainMenu").Wires.Delay = 2;
        game.WaitUntil(() => Data.Instance is { STrophyRoad.receiveData: true, SBattlePass.receiveData: true }).Wait(0.7f);

        var first = game.Click(button).Wait(0.3f).Find(item);

        Assert.Same(first, game.Wait(5).Find(item));
    }

    private static Playtest AtMilestone(int milestone, Action<Server.Accounts.Player>? arrange = null) =>
        Playtest.InLobby(player =>
        {
            player.Trophies = milestone;
            player.Road.Claimed.UnionWith(Enumerable.Range(0, milestone));
            arrange?.Invoke(player);
        }).Click("TrophyButton").Wait(1);
}
