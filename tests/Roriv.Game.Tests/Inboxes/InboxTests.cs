/*
 * Tests claiming presents from the inbox and from bundles, above all when answers are late, lost,
 * doubled or refused. WithGift replaces the inbox by a single gift, while other tests use what the
 * account starts with or what a gift code brings. Unpack goes through an open bundle card by card
 * and leaves rewards with a choice to Choose; TapThrough then gets past the reward page. Many
 * tests end by comparing the client with a login, which shows what was counted twice or not at
 * all.
 */
using Roriv.Game.Inbox.Bundles;
using Roriv.Game.Lobby;
using Roriv.Game.Rewards;
using Roriv.Game.Rewards.Choosing;
using Roriv.Game.Tests.Rewards;
using Roriv.Game.Tests.Shop;
using Roriv.Server;
using Roriv.Server.Rewards;

namespace Roriv.Game.Tests.Inboxes;

public sealed class InboxTests
{
    private static int Gems => Data.Instance.SPlayerProfile.player.gem;

    [Fact]
    public void The_presents_are_paid_once_despite_a_double_tap_and_a_lost_answer_and_the_badge_clears()
    {
        using var game = Playtest.InLobby();
        // Both are taken before the first claim: the gems as a base for the 20 to come, the badge
        // to see its count fall from 4 to 0 on the same object.
        var (gems, badge) = (Gems, Utility.Instance.GetUIManager()!.inboxButtonUI);
        Assert.Equal(4, badge.inboxSystemNotificationCount);

        Assert.Equal([RewardsType.Gem], game.OpenInbox().Click("GiftItem/Select").TapThrough());
        Assert.Equal((gems + 20, "Inbox", false), (Gems, game.TopPage, game.IsVisible("GiftItem")));

        game.Wires.Delay = 0.4f;
        // The second tap falls into the delay of the first claim. One chest of three may go, so
        // the card must read 2/3.
        game.Click("GiftBundleItem/Select").Wait(1).Click("ChestCard/Select").Click("ChestCard/Select").TapThrough();
        Assert.Equal("2/3", game.TextOf("ChestCard/Count"));
        // A bundle with unclaimed cards cannot be left by the back key.
        Assert.Equal("BundleReward", game.Press(Key.Escape).Wait(0.3f).TopPage);

        (game.Wires.Delay, game.Wires.RequestCopies) = (0, 2);
        // Two copies of a request bring two answers, so losing two leaves the next claim with none
        // at first, and it has to come through in another way.
        game.Wires.Lose("ClaimInboxRewardComplete", times: 2);
        Unpack(game).Click("Exit").WaitForPage("Inbox").Wait(0.3f);
        Assert.False(game.IsVisible("GiftBundleItem"));

        game.Press(Key.Escape).WaitForLobby();
        Assert.Equal(0, badge.inboxSystemNotificationCount);
        // A claim processed twice would raise these counts, even if the gold itself came out
        // right.
        Assert.Equal((1, 3), (GoldReports("Bundle"), GoldReports("BundleChest")));
        game.AssertALoginAgrees();

        int GoldReports(string itemId) =>
            game.AnalyticsCalls.Count(call => call.Name == $"Source:Coin:Purchase:{itemId}");
    }

    [Fact]
    public void The_veteran_s_bundle_is_unpacked_kind_by_kind_and_what_a_crash_leaves_waits_in_the_inbox()
    {
        using var game = Playtest.InLobby(new Setup { StartAs = StartAs.Veteran });
        var posted = game.Account.Inbox.Bundles.SelectMany(bundle => bundle.Rewards).Select(reward => reward.Type);
        // Keeps the veteran's inbox complete: a reward type that the inbox can hold but that is
        // not posted there fails here, before the unpacking could miss it.
        Assert.Equal(Enum.GetValues<RewardType>().Where(Server.Inboxes.Inbox.CanHold), posted.Distinct().Order());

        Unpack(OpenHoard(game), claims: 7).Restart(crash: true).WaitForLobby();
        // Seven claims before the crash must give seven ticks after it, so each claim has to be
        // stored as it is made, not when the bundle is done.
        Assert.Equal(7, OpenHoard(game).FindAll("BundleReward/Tick").Count(tick => tick.ActiveSelf));
        Unpack(game).Wait(1.2f).Press(Key.Escape).WaitForPage("Inbox").Wait(0.3f);

        Assert.Single(game.FindAll("GiftBundleItem"));
        Assert.Equal(2, game.Account.Inbox.Bundles.Count);
        Assert.True(Game.Cosmetics.Themes.OwnedThemes.Has(1) && game.Account.Profile.LobbyThemes.Owned.Contains(1));
        game.AssertALoginAgrees();

        // The last bundle in the list is the large one, hence the index from the end.
        static Playtest OpenHoard(Playtest game) =>
            game.Click(game.OpenInbox().FindAll("GiftBundleItem/Select")[^1]).WaitForPage("BundleReward").Wait(1);
    }

    [Fact]
    public void A_lone_choosable_gift_opens_the_choice_and_lone_boxes_the_bundle_page()
    {
        using var game = WithGift(new(RewardType.ChoosablePowerPoint) { Count = 7 });
        game.Click("GiftItem/Select").WaitForPage("Reward").Press(Key.Escape).WaitForPage("Inbox");
        // Looking at the choice and going back must not use up the gift, so no claim may have been
        // sent yet.
        Assert.Empty(game.Wires.Sent("ClaimInboxReward"));

        Choose(game.Click("GiftItem/Select").WaitForPage("Reward")).TapThrough();
        Assert.True(game.WaitForPage("Inbox").Wait(0.3f).Shows("All caught up"));

        game.Server.Edit(game.PlayerId, player => Give(player, new(RewardType.MysteryBox)));
        game.Press(Key.Escape).WaitForLobby().OpenInbox().Click("GiftItem/Select").WaitForPage("BundleReward");
        game.AssertALoginAgrees();
    }

    [Fact]
    public void A_gift_whose_answer_comes_after_the_inbox_was_left_still_counts()
    {
        using var game = WithGift(new(RewardType.HeroPowerPoint) { HeroId = 1, Count = 7 });
        game.Wires.Delay = 1;

        // Leaves the inbox while the claim is under way; its answer finds the page gone and must
        // still be booked, as the comparison with a login shows.
        game.Click("GiftItem/Select").Press(Key.Escape).Wait(3);

        Assert.Equal("UIManager", game.TopPage);
        Assert.Empty(game.Account.Inbox.Bundles);
        game.AssertALoginAgrees();
    }

    [Fact]
    public void Another_feature_s_bundle_leads_back_to_its_page_and_is_logged_under_its_own_place()
    {
        using var game = Playtest.InLobby().OpenShop("Gift");
        game.Fill("GiftCode", "yalda").Press(Key.Enter).WaitForPage("BundleReward").Wait(1);
        // Counted before unpacking, to be compared with the number of marked entries in the log:
        // one for each reward of the bundle.
        var items = game.Account.Inbox.Bundles[^1].Rewards.Count;
        Assert.False(game.IsVisible("GemCounter"));

        Unpack(game).Click("Exit").WaitForPage("Shop").Wait(0.5f).Press(Key.Escape).WaitForLobby();

        Assert.Equal(items, game.OpenLog().Click("RewardsLog").Wait(1).FindAll("GiftCodeMarker").Count);
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void A_card_shows_that_it_waits_and_its_answer_comes_again_after_the_connection_was_lost()
    {
        using var game = Playtest.InLobby().OpenInbox().Click("GiftBundleItem/Select").Wait(1);
        game.Wires.Lose("ClaimInboxRewardComplete", times: 1);
        Assert.True(game.Click("ChestCard/Select").Wait(1).IsVisible("ChestCard/WaitMark"));

        // The lost answer does not come again on the open line within the second waited above;
        // breaking the connection is what makes the client get it.
        game.Wires.HangUp();
        game.WaitForPage("Reward").TapThrough();

        Assert.Equal(("2/3", false), (game.Wait(0.1f).TextOf("ChestCard/Count"), game.IsVisible("WaitMark")));
        game.AssertALoginAgrees();
    }

    [Fact]
    public void A_refused_claim_leaves_the_card_free_to_try_again_now_or_later()
    {
        using var game = Playtest.InLobby().OpenInbox().Click("GiftBundleItem/Select");
        game.Wires.Answer("ClaimInboxReward", """{"Status":"invalid"}""");
        game.Click("GoldCard/Select").Wait(1);
        // Null takes the fixed answer away, so the next claim reaches the server's own handling
        // again.
        game.Wires.Answer("ClaimInboxReward", null);

        Assert.Equal([RewardsType.Gold], game.Click("GoldCard/Select").TapThrough());
        // After the refusal the page has an exit although cards remain. Opened afresh, the same
        // bundle has none and holds the back key again.
        game.Click("BundleReward/Exit").WaitForPage("Inbox").Click("GiftBundleItem/Select").WaitForPage("BundleReward");
        Assert.Equal(("BundleReward", false), (game.Press(Key.Escape).Wait(0.3f).TopPage, game.IsVisible("Exit")));
    }

    [Fact]
    public void A_refused_choice_does_not_keep_the_player_on_the_reward_page()
    {
        using var game = WithGift(new(RewardType.ChoosableItemPowerPointEpic) { Count = 5 });
        // The refusal stays in force to the end, so the reward page has to close without a reward,
        // and the gift must still be there to claim.
        game.Wires.Answer("ClaimInboxReward", """{"Status":"invalid"}""");

        Choose(game.Click("GiftItem/Select").WaitForPage("Reward")).WaitForPage("Inbox").Wait(0.3f);

        Assert.True(game.CanClick("GiftItem/Select"));
    }

    [Fact]
    public void A_bundle_with_nothing_left_has_its_exit_and_a_page_that_dies_gives_the_back_key_back()
    {
        using var game = Playtest.InLobby();
        var item = new BundleRewardModel { Claimed = true, Reward = new GoldRewardModel(RewardsType.Gold, new(5)) };
        var bundle = new BundleInboxModel { Id = "b", Place = Place.Tournament, Items = [item] };
        game.Open("BundleReward", bundle).Click("Exit").WaitForPage("UIManager");

        // The same bundle now has an open card, so the page takes the back key and shows no exit.
        // Destroying its node skips the usual way out, and the key must be given back all the
        // same.
        item.Claimed = false;
        game.Open("BundleReward", bundle).Wait(0.3f);
        Assert.False(PhysicalBack.physicalBackState || game.IsVisible("Exit"));
        game.Find<BundleRewardManager>().Node.Destroy();
        game.WaitForPage("UIManager");
        Assert.True(PhysicalBack.physicalBackState);
    }

    private static Playtest WithGift(Reward reward)
    {
        var game = Playtest.InLobby();
        game.Server.Edit(game.PlayerId, player => Give(player, reward));
        return game.OpenInbox();
    }

    /// <summary>
    /// Empties messages and bundles first, so that the gift is the sole entry and GiftItem cannot
    /// mean another one.
    /// </summary>
    private static void Give(Server.Accounts.Player player, Reward reward)
    {
        player.Inbox.Messages.Clear();
        player.Inbox.Bundles.Clear();
        player.Inbox.PostGift(new("", "", ""), new("", "", ""), player.JoinedAt, reward);
    }

    /// <summary>Claims the open bundle's cards from the first on.</summary>
    private static Playtest Unpack(Playtest game, int claims = 99)
    {
        // The buttons are looked up anew in each round, as a claim changes the cards; a chest card
        // with three chests takes three rounds. The limit on claims also ends the loop if a card
        // never goes away.
        while (claims-- > 0 && game.FindAll("BundleReward/Select").FirstOrDefault(button => button.ActiveSelf) is { } next)
            Choose(game.Click(next).WaitForPage("Reward").Wait(0.2f)).TapThrough();
        return game;
    }

    /// <summary>
    /// Passes through at once when the reward offers no choice, so callers need not know its kind.
    /// Otherwise it confirms the first clickable card whose name starts with Choice and returns
    /// when the choice has left the screen, whether it was granted or refused.
    /// </summary>
    private static Playtest Choose(Playtest game)
    {
        if (RewardManager.Instance.CurrentView is not ChoosableReward)
            return game;
        game.Wait(0.3f);
        if (game.Clickable.FirstOrDefault(node => node.Name.StartsWith("Choice", StringComparison.Ordinal)) is { } card)
            game.Click(card).Click("Confirm");
        return game.WaitUntil(() => RewardManager.Instance.CurrentView is not ChoosableReward);
    }
}
