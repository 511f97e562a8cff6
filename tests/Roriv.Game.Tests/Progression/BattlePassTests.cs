/*
 * Plays the battle pass: claiming rewards, skipping a tier, buying the pass and reading the
 * season's story. OnPass prepares the account, then opens the page. The tests click cards by line
 * and tier, such as "Premium 3", and read their states through Items and IndexesIn. The road is
 * one list with two items to a tier, the paid one before the free one, so tier 3 has the indexes 6
 * and 7. Several tests lose an answer or break the connection to show that a claim or a purchase
 * counts once.
 */
using Roriv.Game.Progression.Pass;
using Roriv.Game.Progression.Roads;
using Roriv.Game.Tests.Rewards;
using Roriv.Game.Tests.Shop;
using Roriv.Server.Pass;

namespace Roriv.Game.Tests.Progression;

public sealed class BattlePassTests
{
    /// <summary>
    /// Builds a new list at each call, so states are those of the moment. It needs the pass to have
    /// been opened: Existing is used without a check for null.
    /// </summary>
    private static List<BattlePassItem> Items =>
        [.. BattlePassManager.Existing!.currentBattlePassManager.battlePassItems.Cast<BattlePassItem>()];

    /// <summary>
    /// At tier 5 a reward of tier 6 is refused for its tier, even if the pass is missing too. The
    /// pass is named only for tiers already reached, and a Premium holder gets the general text for
    /// a PremiumPlus reward.
    /// </summary>
    [Theory]
    [InlineData(Subscription.Free, "Free 6", "not unlocked this reward yet")]
    [InlineData(Subscription.Free, "Premium 6", "not unlocked this reward yet")]
    [InlineData(Subscription.Free, "Premium 4", "need the premium pass")]
    [InlineData(Subscription.Free, "PremiumPlus 5", "need the premium plus pass")]
    [InlineData(Subscription.Premium, "PremiumPlus 5", "not unlocked this reward yet")]
    public void A_locked_reward_says_why(Subscription held, string item, string warning)
    {
        using var game = OnPass(player => (player.Pass.Subscription, player.Pass.Tier) = (held, 5));

        game.Click(item).WaitForText(warning);

        Assert.Empty(game.Wires.Sent("ClaimBattlePassReward"));
    }

    [Fact]
    public void The_claim_label_takes_a_click_where_it_hangs_over_its_card()
    {
        using var game = OnPass(player => player.Pass.Tier = 0);

        // The click goes to the label's own centre rather than to the card, since the label
        // reaches beyond the card's edge.
        game.ClickAt(game.Find("Free 0/ClaimLabel").ScreenRect().Center).WaitForPage("Reward");
    }

    [Fact]
    public void A_waiting_reward_just_beyond_the_edge_has_its_arrow()
    {
        using var game = OnPass(player => player.Pass.Tier = 8);
        var road = game.Find<RoadScroll>("Road");

        // Moves the road just far enough for a waiting reward to leave the view on the left.
        road.Offset = 250;
        Assert.True(game.Frames().IsVisible("LeftTarget"));

        game.Click("LeftTarget").Wait(1);
        Assert.Equal((0, false), (road.Offset, game.IsVisible("LeftTarget")));
    }

    [Fact]
    public void Any_open_reward_can_be_claimed_and_the_first_of_each_line_is_pointed_out()
    {
        using var game = OnPass(player => (player.Pass.Subscription, player.Pass.Tier) = (Subscription.Premium, 3));

        // Tier 3 is claimed while tiers 0 to 2 still wait: rewards needn't be taken in order.
        game.Click("Free 3").TapThrough();
        game.Wait(0.5f).Click("Premium 3").Wait(0.5f).Click("Barez").Click("Confirm").Wait(0.5f).TapThrough();

        // Indexes 0 and 1 are the paid and the free reward of tier 0, the first still waiting in
        // each line. Later ones can be claimed as well but have the state Open.
        Assert.Equal([0, 1], IndexesIn(TrophyState.Receivable));
        Assert.Equal([6, 7], IndexesIn(TrophyState.Received));
        // The account's hero 1 is the first in the client's list, which counts from 0.
        Assert.Equal(game.Account.Heroes[1].Cards, Data.Instance.SPlayerProfile.player.heroes[0].cards);
    }

    [Fact]
    public void No_second_choice_opens_while_the_first_ones_claim_is_unanswered()
    {
        using var game = OnPass(player => (player.Pass.Subscription, player.Pass.Tier) = (Subscription.Premium, 3));
        game.Wires.Lose("ClaimBattlePassRewardComplete");
        game.Click("Premium 3").Click("Choice 1").Confirm("ConfirmChoosablePopUp").Wait(0.5f).Click("Choice 1").Wait(0.5f);
        // The second click on the choice must not bring up the question again.
        Assert.Equal("Reward", game.TopPage);

        game.Press(Key.Escape).WaitForPage("BattlePass").Wait(0.5f).Click("Free 2").WaitForText("still waiting");
        Assert.Equal("BattlePass", game.TopPage);
    }

    [Fact]
    public void A_reward_that_the_page_is_opened_for_is_scrolled_to_on_the_free_line_too()
    {
        using var game = Playtest.InLobby();
        // The last tier with an avatar on the free line is taken, so that the road has to scroll
        // to reach it.
        var far = Data.Instance.SBattlePass.BattlePass.CurrentBattlePass.Tiers.Last(tier => tier.FreeReward is AvatarRewardModel);

        Assert.True(game.Open("BattlePass", far.FreeReward).Wait(3).IsVisible($"Free {far.Tier}"));
    }

    [Fact]
    public void Two_chests_of_the_last_tier_claimed_as_fast_as_can_be_are_both_paid()
    {
        using var game = OnPass(player => (player.Pass.Tier, player.Pass.LastTierRewards) = (30, 2));
        // Tier 30 is the last, so there is nothing left to skip to.
        Assert.False(game.IsVisible("SkipTier"));

        game.Click("LastTier").WaitForPage("Reward");
        Assert.Equal(1, game.Account.Pass.LastTierRewards);
        // The page is opened again over the first chest's reward, which makes the second claim as
        // early as the game allows.
        game.Open("BattlePass", saveLast: false).Click("LastTier").TapThrough();

        Assert.Equal(0, game.Account.Pass.LastTierRewards);
        Assert.Equal(TrophyState.Lock, Items[^1].state);
        game.AssertALoginAgrees();
    }

    [Fact]
    public void A_last_tier_chest_whose_answer_is_lost_with_the_connection_is_claimed_once_and_its_contents_are_known()
    {
        using var game = OnPass(player => (player.Pass.Tier, player.Pass.LastTierRewards) = (30, 2));
        game.Wires.Lose("ClaimBattlePassRewardComplete", times: 1);

        game.Click("LastTier").Wait(3).Wires.HangUp();
        game.Wait(8);

        // One of two chests is left: the claim took effect before its answer was lost, and the
        // reconnection must not take the second.
        Assert.Equal(1, game.Account.Pass.LastTierRewards);
        game.AssertALoginAgrees();
    }

    /// <summary>
    /// A skip costs 30 gems. With 29 the question leads to the shop instead, and neither gems nor
    /// tier change.
    /// </summary>
    [Theory]
    [InlineData(30, "ConfirmSkipBattlePassPopUp", 0, 1)]
    [InlineData(29, "RequireGemPopUp", 29, 0)]
    public void A_skip_is_charged_once_or_leads_to_the_gems(int gems, string question, int left, int tier)
    {
        using var game = OnPass(player => player.Gems = gems);
        game.Wires.Lose("SkipBattlePassTierComplete", times: 1);

        game.Click("SkipTier").WaitForPage(question).Click("Confirm").Wait(0.5f).Wires.HangUp();
        game.Wait(4);

        Assert.Equal((left, tier), (game.Account.Gems, game.Account.Pass.Tier));
        Assert.Equal(tier == 1 ? "BattlePass" : "Shop", game.TopPage);
        Assert.Equal($"{left}", game.TextOf("GemValue"));
        // Index 3 is the free reward of tier 1. After the skip it is Open and not Receivable,
        // because the one of tier 0 still comes first.
        Assert.Equal(tier == 1 ? TrophyState.Open : TrophyState.Lock, Items[3].state);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bought_pass_opens_its_locks_in_turn_and_gives_the_back_key_back(bool isCutShort)
    {
        using var game = OnPass(player =>
        {
            player.UnlockEverything();
            (player.Gems, player.Pass.Tier) = (500, 3);
        }).Click("Quest");
        game.Wires.RequestCopies = 2;

        SocketIOController.Instance.PurchaseBattlePass(isDeluxe: false, marketplace: 0);
        game.WaitForText("Unlocked!").Press(Key.Escape);
        // While the unlocking is celebrated, the back key must not leave the page.
        Assert.Equal("BattlePass", game.TopPage);
        if (isCutShort)
        {
            // Leaves in the middle of the celebration and comes back; the locks must then be right
            // without having been opened one by one.
            game.Open("UIManager").Open("BattlePass").Wait(0.5f);
        }
        else
        {
            // The lock of tier 0 goes first, while index 8, the paid reward of tier 4, still has
            // its own.
            game.WaitUntil(() => !Items[0].ShowsLock);
            Assert.True(Items[8].ShowsLock);
            game.Wait(6);
        }

        Assert.All(Items, item => Assert.Equal(item.priceType == BasePriceType.PremiumPlus, item.ShowsLock));
        Assert.Equal(SubscriptionType.Premium, Data.Instance.SPlayerProfile.player.GetBattlePassSubscriptionType());
        Assert.Equal("UIManager", game.Press(Key.Escape).TopPage);
    }

    [Fact]
    public void The_pass_is_bought_in_the_shop_and_celebrated_on_its_road_which_still_leads_back_to_the_lobby()
    {
        using var game = OnPass(player => player.Gems = 500);

        game.Click("UnlockPass").WaitForPage("Shop").Wait(1.5f).Click("Premium/Price").Confirm("ConfirmPurchaseBattlePassPopUp");
        game.WaitForText("Unlocked!").Wait(6);

        Assert.False(Items[0].ShowsLock);
        // The pass has cost 169 of the 500 gems.
        Assert.Equal("331", game.TextOf("GemValue"));
        Assert.Equal("UIManager", game.Press(Key.Escape).TopPage);
    }

    [Fact]
    public void At_tier_12_the_story_is_partly_open_and_the_book_turns_both_ways()
    {
        using var game = OnPass(player => player.Pass.Tier = 12);
        Assert.Contains("New", game.TextOf("Story"));

        game.Click("Story").Wait(1).Click("Season 30").WaitForText("On the longest");
        // The text is written out bit by bit, so its end must not be there yet when its beginning
        // is.
        Assert.False(game.Shows("in the garden."));
        game.WaitForText("in the garden.");
        // Tier 12 lies before the next part at 15 and the second picture at 20, so both name the
        // tier they wait for.
        Assert.Equal("Story 2 Opens at tier 15", game.TextOf("Part 2"));
        game.Click("Popup 2").WaitForText("This picture opens at tier 20").Click("Popup 1").WaitForText("violet smoke");

        // The book opens at season 4, so three steps back reach the first, where the button for
        // going back disappears.
        game.Press(Key.Escape).Wait(0.5f).Click("Previous").Click("Previous").Click("Previous").WaitForText("Season 1");
        Assert.False(game.IsVisible("Previous"));
        // A drag of 100 is too short to turn the page; the one of 500 below turns it forward.
        game.Drag(new Vector2(1000, 560), new Vector2(900, 560)).Wait(1);
        Assert.Equal("Season 1", game.TextOf("SeasonNumber"));
        game.Drag(new Vector2(1000, 560), new Vector2(500, 560)).WaitForText("Season 2");
        game.Click("Next").Click("Next").WaitForText("Season 4");

        game.Press(Key.Escape).Press(Key.Escape).Wait(1);
        // Reading the story has removed the mark that was checked at the start.
        Assert.DoesNotContain("New", game.TextOf("Story"));
        Assert.Equal("UIManager", game.Press(Key.Escape).TopPage);
    }

    [Fact]
    public void A_new_season_brings_a_new_road_and_a_new_paper()
    {
        using var game = OnPass(player => player.Pass.Tier = 12).Click("Story").Wait(1).Press(Key.Escape).Wait(1)
            .Press(Key.Escape);

        // 19 days lead past the end of the season, so the road has to be built anew.
        game.Skip(TimeSpan.FromDays(19)).Wait(4).Open("BattlePass").Wait(1);

        Assert.Equal("Season 5", game.TextOf("SeasonNumber"));
        // Tier 12 is gone with the old season: only the free reward of tier 0, at index 1, is
        // waiting.
        Assert.Equal([1], IndexesIn(TrophyState.Receivable));
        game.Click("Story").Wait(1).Click("Season 31").WaitForPage("BattlePassStoryPage").WaitForText("The still sea");
    }

    private static IEnumerable<int> IndexesIn(TrophyState state) =>
        Items.Index().Where(entry => entry.Item.state == state).Select(entry => entry.Index);

    /// <summary>
    /// The account is arranged before the lobby is reached, so the client's first data already has
    /// it. The wait lets the page finish opening before a test clicks.
    /// </summary>
    internal static Playtest OnPass(Action<Server.Accounts.Player> arrange) =>
        Playtest.InLobby(arrange).Click("BattlePassButton").Wait(2.2f);
}
