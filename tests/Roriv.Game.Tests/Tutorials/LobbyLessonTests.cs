/*
 * Checks the lessons, introductions and prompts that appear in the lobby, and how they behave when
 * answers, invitations or other pages arrive at an awkward moment. Each test starts a game at a
 * chosen task, brings about the disturbance through game.Wires, a teammate or a direct request,
 * and then looks at the top page, the current lesson and the requests sent. For a mode's
 * introduction the path is the same throughout: BattleButton opens it over the lobby, and Fight
 * confirms it and lets the search begin.
 */
using Roriv.Game.Lobby;
using Roriv.Game.Tests.Rewards;
using Roriv.Game.Tutorials;
using Roriv.Server;
using Roriv.Server.Tutorials;
using static Roriv.Server.Tutorials.TutorialTask;

namespace Roriv.Game.Tests.Tutorials;

public sealed class LobbyLessonTests
{
    [Fact]
    public void A_modes_introduction_holds_the_screen_until_its_confirm_and_shows_once()
    {
        // Neither Escape nor another call to ShowTutorial may move the introduction on, and no
        // search may start before Fight is clicked.
        using var game = Playtest.AtLesson(BattleThree).WaitForLobby().Click("BattleButton").Wait(1).Press(Key.Escape);
        TutorialManager.Instance.ShowTutorial();
        Assert.Equal(("Mode_5 0", "UIManager"), (Pupil.Lesson, game.Wait(1).TopPage));
        Assert.Empty(game.Wires.Sent("FindMatch"));

        game.Click("Fight").WaitForBattle();
        game.Server.Battles.Running.Single().World.Referee.End(winner: 1);
        // Fight is not clicked this time. Reaching the battle from BattleButton alone proves that
        // the introduction is not repeated, even after a restart.
        game.Wait(1).Restart().WaitForLobby().Click("BattleButton").WaitForBattle();
    }

    [Fact]
    public void An_introduction_that_cannot_show_starts_the_search()
    {
        using var game = Playtest.AtLesson(Mode_1).WaitForLobby();
        // With no available modes the introduction has nothing to present, so the click must fall
        // through to the search instead of leaving the player stuck.
        Data.Instance.SPlayerData.PlayerData.Modes.AvailableModes.Clear();

        game.Click("BattleButton").WaitUntil(() => game.Wires.Sent("FindMatch").Count > 0, seconds: 3);

        Assert.Null(Pupil.Lesson);
    }

    [Fact]
    public void A_mode_whose_turn_comes_under_anothers_introduction_is_introduced_too()
    {
        using var game = Playtest.AtLesson(Mode_1, setup: new() { StartAs = StartAs.Veteran }).WaitForLobby();
        SaveManager.Save("ActiveMode", Data.Instance.SPlayerData.PlayerData.Modes.AvailableModes[1]);
        var first = game.Click("BattleButton").WaitUntil(() => Pupil.Lesson != null).Wait(2).TextOf("Presentation");

        // A whole rotation passes while the first introduction is open, so the mode has changed by
        // the time it is confirmed. The confirm must lead to the new mode's introduction and not
        // to a search.
        game.Skip(game.Server.Settings.RotationPeriod).Wait(4).Click("Fight").Wait(2);
        Assert.NotEqual(first, game.TextOf("Presentation"));
        Assert.Empty(game.Wires.Sent("FindMatch"));

        // The lesson reads as name and step, so "Mode_5 0" gives "Mode_5". The battle's mode is
        // turned into the same form from its number, which shows that the mode introduced last is
        // the one played.
        var introduced = Pupil.Lesson!.Split(' ')[0];
        game.Click("Fight").WaitForBattle();
        Assert.Equal(introduced, $"Mode_{(int)Data.Instance.SBattleData.matchMake.mode}");
    }

    [Fact]
    public void No_offer_opens_under_a_modes_introduction()
    {
        using var game = Playtest.AtLesson(Mode_1, setup: new() { Happenings = Happenings.Offers });
        // Losing the first answer delays the shop's data until the introduction is already open,
        // which is the moment when an offer could cover it.
        game.Wires.Lose("GetShopComplete", times: 1);

        game.WaitUntil(() => game.CanClick("BattleButton")).Click("BattleButton");
        game.WaitUntil(() => Data.Instance.SShop.receiveData);

        Assert.Equal(("Mode_5 0", "UIManager"), (Pupil.Lesson, game.Wait(2).TopPage));
    }

    [Fact]
    public void A_partys_search_introduces_its_mode_once_and_waits_for_the_confirm()
    {
        using var game = Playtest.AtLesson(Mode_1, setup: new() { StartAs = StartAs.Veteran }).WaitForLobby();
        game.TeamUpWithBots().Click("BattleButton").WaitUntil(() => Pupil.Lesson != null);
        var introduction = Enum.Parse<TutorialTask>(Pupil.Lesson!.Split(' ')[0]);

        // The answer to this request reaches the lobby during the introduction. It must neither
        // start the party's search nor show the introduction a second time, which the single log
        // line below confirms.
        SocketIOController.Instance.GetFriendsList();
        Assert.Empty(game.Wait(5).Server.Battles.Running);
        game.Click("Fight").WaitForBattle();

        Assert.Single(game.LogLines, line => line.Contains("Tutorial Mode_"));
        Assert.False(game.Account.Tutorials.IsPending(introduction));
    }

    [Theory]
    [InlineData("LeaveTeam")]
    [InlineData("CancelFindTeamMatch")]
    public void A_party_that_gives_up_under_its_modes_introduction_sends_nobody_into_a_search(string teammatesRequest)
    {
        using var game = Playtest.AtLesson(Mode_1, setup: new() { StartAs = StartAs.Veteran }).WaitForLobby();
        var sara = game.AddTeammate();
        sara.SetReady();
        game.Wait(1).Click("BattleButton").WaitUntil(() => Pupil.Lesson != null);

        sara.Ask(teammatesRequest);
        game.Wait(2).Click("Fight").WaitForText("Your team is no longer looking for a battle").Wait(2);

        // A solo search would be as wrong as a team search here, so both requests are checked. The
        // lobby must also be usable again.
        Assert.Empty(game.Wires.Sent("FindMatch").Concat(game.Wires.Sent("FindTeamMatch")));
        Assert.True(PageManager.IsFree && game.CanClick("BattleButton"));
    }

    [Fact]
    public void An_invitation_that_comes_under_a_modes_introduction_does_not_spoil_the_search()
    {
        using var game = Playtest.AtLesson(Mode_1, setup: new() { StartAs = StartAs.Veteran }).WaitForLobby();
        var sara = game.AddFriend();
        game.Click("BattleButton").WaitUntil(() => Pupil.Lesson != null);

        sara.InviteToParty(game.PlayerId);
        game.Wait(2).Click("Fight").WaitForBattle();

        // The invitation was not accepted, so the player still searches alone.
        Assert.Empty(game.Wires.Sent("FindTeamMatch"));
    }

    [Fact]
    public void An_answer_for_the_lobby_leaves_the_hint_on_another_page_alone()
    {
        using var game = Playtest.AtLesson(HeroLevelup);
        new Pupil(game).LearnUntil("HeroLevelup 2").Wait(1);

        // The answer refreshes the lobby, which now lies under the hero's page. The hint must stay
        // on that page's Upgrade button.
        SocketIOController.Instance.GetFriendsList();

        Assert.Equal(("CharacterDetail", "Upgrade"), (game.Wait(1).TopPage, Pupil.Hinted?.Name));
    }

    [Theory]
    [InlineData(BattleThree, false)]
    [InlineData(BattleFour, true)]
    public void Gains_fly_only_to_buttons_that_he_has_been_given(TutorialTask won, bool fly)
    {
        using var game = Playtest.AtLesson(won);
        var pupil = new Pupil(game) { WinsAtOnce = true };
        // The battle is awaited first, because the game may already be in the main menu and the
        // next condition would then hold at once.
        pupil.LearnUntil(() => game.Scene == "Battle");
        pupil.LearnUntil(() => game.Scene == "MainMenu");
        // Sounds heard up to now are skipped below, so those from the battle cannot pass for gains
        // flying in the lobby.
        var before = game.Sounds.Count();

        var heard = game.Wait(8).Sounds.Skip(before).ToList();

        Assert.Equal((fly, fly), (heard.Contains("SFX_CollectTrophy"), heard.Contains("SFX_CollectPassToken")));
    }

    [Theory]
    [InlineData(BattleThree, false)]
    [InlineData(BattleFour, true)]
    public void The_drawer_wears_a_badge_only_once_it_opens(TutorialTask lesson, bool opens)
    {
        using var game = Playtest.AtLesson(lesson).WaitForLobby().Wait(1);
        // Notifications are waiting in both cases, so an empty badge can only come from the drawer
        // being closed to this player.
        Assert.True(game.Find<UIManager>().inboxButtonUI.inboxSystemNotificationCount > 0);
        Assert.Equal(opens, game.TextOf("Drawer") != "");
    }

    [Fact]
    public void The_shops_lesson_ends_also_on_a_card_that_is_older_than_the_catalogue()
    {
        using var game = Playtest.AtLesson(ShopFreeReward);
        new Pupil(game).LearnUntil("ShopFreeReward 1").Wait(2);
        // This fetches the shop anew while the lesson points at a card built from the earlier
        // catalogue. Claiming that card must still complete the lesson.
        SocketIOController.Instance.GetShop();

        game.Wait(1).Click("Daily 1").TapThrough();

        Assert.False(TutorialManager.Instance.IsDue("ShopFreeReward"));
    }

    [Fact]
    public void The_gift_takes_only_its_own_answer_and_an_empty_one_leads_to_the_lobby()
    {
        using var game = Playtest.AtLesson(TutorialReward).WaitForPage("TutorialRewardPopUp");
        // This answer names another task, so the gift must stay open, and Escape may not close it
        // either. The next one names no task and is accepted without a second click on Claim.
        game.Wires.Answer("DoneTutorialTask", """{"Gold":1,"Gem":1,"TaskName":"HeroLevelup"}""");
        Assert.Equal("TutorialRewardPopUp", game.Click("Claim").Press(Key.Escape).Wait(1).TopPage);

        game.Wires.Answer("DoneTutorialTask", """{"Gold":1,"Gem":1}""");

        game.WaitForPage("SetInviterPlayerPopUp").Press(Key.Escape).WaitForPage("UIManager");
    }

    [Fact]
    public void The_gift_is_asked_for_again_after_an_answer_that_cannot_be_read()
    {
        using var game = Playtest.AtLesson(TutorialReward).WaitForPage("TutorialRewardPopUp").Allow("DoneTutorialTask");
        game.Wires.Answer("DoneTutorialTask", "{}");

        game.Click("Claim").Wait(1).Wires.Answer("DoneTutorialTask", null);

        // One request comes from the click and the other from the repeat after the unreadable
        // answer. With the canned answer gone, the reward can open.
        Assert.Equal(2, game.Wires.Sent("DoneTutorialTask").Count);
        game.WaitForPage("BundleReward");
    }

    [Fact]
    public void The_gold_for_following_waits_behind_an_introduction_and_a_page_over_that_frees_the_lobby()
    {
        using var game = Playtest.AtLesson(Instagram, player => player.Record.Wins = 10).WaitForPage("InstagramPopUp");

        game.Click("Confirm").Click("BattleButton").Wait(3);
        Assert.Equal(("UIManager", true), (game.TopPage, game.IsVisible("Presentation")));

        // The gold was held back while the introduction was up. Opening another page over it lets
        // the reward through, and closing that page must leave the lobby in front.
        Assert.Equal([RewardsType.Gold], game.Open("Setting").TapThrough());
        game.Wait(1).Press(Key.Escape).WaitForPage("UIManager");
        Assert.True(game.Find<UIManager>().IsInFront);
    }

    [Fact]
    public void The_social_buttons_come_in_one_after_another_at_every_later_entry()
    {
        using var game = Playtest.LoggingIn().WaitUntil(() => Stage.ActiveScene == "MainMenu");

        // This stops as soon as the friends button is fully shown. The chat button must still be
        // invisible then, which proves the order.
        game.WaitUntil(() => game.Find<UIManager>().friendsButtonUI.Node.Alpha == 1);

        Assert.Equal(0, game.Find<UIManager>().chatButtonUI.Node.Alpha);
        game.WaitUntil(() => game.CanClick("ChatButton"), seconds: 1);
    }

    [Fact]
    public void With_ten_wins_each_prompt_shows_once_and_following_pays_once_even_when_its_report_is_lost()
    {
        using var game = Playtest.AtLesson(Rate, player => player.Record.Wins = 10).WaitForPage("RatePopUp").Wait(0.5f);
        var gold = game.Account.Gold;
        GiveSocialLink();
        // The report of the follow is lost once and has to be sent again. Account and client must
        // both end at 100 more gold, not 200.
        game.Wires.Lose("DoneTutorialTask", times: 1);

        game.Click("Cancel").WaitForPage("InstagramPopUp").Wait(0.5f).Click("Confirm").TapThrough();

        Assert.Equal((gold + 100, gold + 100), (game.Account.Gold, Data.Instance.SPlayerProfile.player.gold));
        Assert.Single(game.Device.OpenedUrls);
        Assert.Equal("UIManager", game.Restart().WaitForLobby().Wait(2).TopPage);
        // The prompt that was cancelled at 10 wins returns at 20.
        game.ReturnFromBattle(player => player.Record.Wins = 20).WaitForPage("RatePopUp");
    }

    [Fact]
    public void From_the_settings_a_link_opens_once_and_a_missing_one_is_told()
    {
        using var game = Playtest.AtLesson(Rate).WaitForLobby().Open("Setting");
        GiveSocialLink();

        game.Click("Rate").WaitForPage("RatePopUp").Wait(0.5f).Click("Confirm").WaitForText("unavailable");
        game.Click("Social").WaitForPage("InstagramPopUp").Wait(0.5f).Click("Confirm").Wait(0.5f);

        // The one address opened is the social link. The rating had none, yet its task is no
        // longer pending.
        Assert.Single(game.Device.OpenedUrls);
        Assert.False(game.Account.Tutorials.IsPending(Rate));
    }

    /// <summary>The practice server's configuration names none.</summary>
    private static void GiveSocialLink() => Game.Services.BuildSettings.Current.Store.instagramURL = "https://social.test/";
}
