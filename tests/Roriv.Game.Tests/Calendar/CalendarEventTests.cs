using Roriv.Game.Events.Calendar;
using Roriv.Game.Events.Calendar.Seasons;
using Roriv.Game.Lobby;
using Roriv.Game.Tests.Rewards;
using Roriv.Game.Tests.Shop;
using Roriv.Server;
using ServerAccount = Roriv.Server.Accounts.Player;

namespace Roriv.Game.Tests.Calendar;

public sealed class CalendarEventTests
{
    private static CalendarEventData Event => Data.Instance.CalendarEventData.EventData!;

    private static CalendarEventPageController Content => CalenderEventsManager.Existing!.eventPageController!;

    [Fact]
    public void A_victory_brings_a_box_that_opens_once_and_the_next_battle_is_an_ordinary_one()
    {
        using var game = InEvent();
        var rival = game.AddOtherPlayer("Sara");
        game.OpenEvent();
        rival.Search(calendarEvent: true);
        game.WinEventBattle();
        Assert.Equal(GameMode.Football, Data.Instance.SBattleData.matchMake.mode);
        Assert.Contains(Data.Instance.SBattleData.matchMake.teams.SelectMany(team => team.players),
            player => player.playerMetaData.Name == "Sara");

        game.Click("Exit").WaitForLobby().WaitForEvent();
        Assert.Equal(("2 x", "2 X"), (game.TextOf("BoxCount"), game.TextOf("FreeSlots")));
        Assert.Empty(game.Account.Chests.Waiting);

        (game.Wires.RequestCopies, game.Wires.Delay) = (2, 0.3f);
        Assert.Contains(RewardsType.HeroPowerPoint, game.Click("OpenBox").TapThrough());
        var record = game.WaitForEvent().Account.Calendar;
        Assert.Equal(["1", $"{record.ResourceA}", $"{record.ResourceB}"], Counters(game));
        Assert.Equal((1, 1), (record.Run!.Keys, record.Run.Boxes));

        game.Wires.RequestCopies = 1;
        game.Press(Key.Escape).WaitForPage("UIManager").Wait(3).Click("BattleButton").Wait(1);
        Assert.False(game.Wires.Sent("FindMatch")[^1].Payload.GetProperty("IsCalendarEventMatch").GetBoolean());
        game.Click("CancelSearch").WaitForPage("UIManager").AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Without_a_slot_a_victory_gives_a_chest_and_keys_and_slots_come_back_on_the_open_page()
    {
        using var game = InEvent();
        game.Server.Edit(game.PlayerId, player => player.Calendar.Run!.FreeSlots = 0);
        game.OpenEvent().WinEventBattle().Click("Exit").WaitForLobby().WaitForEvent();
        Assert.Single(game.Account.Chests.Waiting);
        Assert.Equal("1 x", game.TextOf("BoxCount"));
        Assert.False(game.IsVisible("FreeSlots"));

        game.Skip(TimeSpan.FromMinutes(5)).Wait(5);
        Assert.Equal(("3", "1 X"), (Counters(game)[0], game.TextOf("FreeSlots")));
    }

    [Fact]
    public void Two_small_packs_give_six_keys_and_the_big_pack_goes_after_the_first()
    {
        using var game = InEvent().OpenEvent().BuySmallKeyPack();
        Assert.Equal((true, false), (game.IsVisible("SmallKeyPack"), game.IsVisible("BigKeyPack")));

        game.BuySmallKeyPack();
        Assert.Equal(("8", 40), (Counters(game)[0], game.Account.Cash));
        Assert.False(game.IsVisible("SmallKeyPack"));
    }

    [Fact]
    public void The_hero_page_leads_to_the_skin_which_is_paid_once_at_the_tapped_price()
    {
        using var game = InEvent(player =>
        {
            player.AddHero(2, 1);
            (player.Calendar.ResourceA, player.Calendar.ResourceB) = (200, 60);
        });
        game.OpenSkin(2, 2).Click("InEvent").WaitForEvent().Click("Price2/Price").WaitForPage("BuySkinPopUp").Wait(0.5f);
        Assert.Equal("25", game.TextOf("BuySkinPopUp/Price"));

        game.Wires.Lose("PurchaseCalendarEventShopItemComplete", times: 1);
        game.Click("BuySkinPopUp/Price").Confirm("SureToBuyPopUp").TapThrough();
        Assert.Equal(["2", "200", "35"], Counters(game.WaitForEvent()));
        Assert.True(game.IsVisible("Good skin/Purchased"));
        Assert.Equal(35, game.Account.Calendar.ResourceB);
        Assert.True(game.Press(Key.Escape).Wait(1).CanClick("Select"));
    }

    [Fact]
    public void A_refused_item_can_be_bought_again_and_the_scroll_stays_where_it_was()
    {
        using var game = InEvent(player => player.Calendar.ResourceA = 30).OpenEvent().ScrollEventToEnd();
        var gold = game.Account.Gold;
        game.Server.Edit(game.PlayerId, player => player.Calendar.ResourceA = 0);
        game.Click("Good gold/Price").Confirm("SureToBuyPopUp").WaitForText("try again").Wait(1);

        game.Server.Edit(game.PlayerId, player => player.Calendar.ResourceA = 30);
        game.Click("Good gold/Price").Confirm("SureToBuyPopUp").TapThrough();
        Assert.Equal((gold + 200, "10"), (ShopPlay.Me.gold, Counters(game.WaitForEvent())[1]));
        game.Click("Good gold/Price").WaitForText("You don’t have enough");
    }

    [Fact]
    public void The_big_pack_and_every_kind_of_good_leave_him_with_what_a_fresh_login_has()
    {
        using var game = InEvent(player => (player.Calendar.ResourceA, player.Calendar.ResourceB, player.Gems) = (900, 90, 60));
        game.OpenEvent().Wires.RequestCopies = 2;
        game.Click("BigKeyPack/Price").Confirm("SureToBuyPopUp").Wait(3);
        Assert.Equal(("12", 0, false), (Counters(game)[0], game.Account.Gems, game.IsVisible("SmallKeyPack")));

        foreach (var good in (string[])["theme", "chest", "gems", "cards"])
            game.WaitForEvent().ScrollEventToEnd().Click($"Good {good}/Price").Confirm("SureToBuyPopUp").TapThrough();

        game.WaitForEvent().Press(Key.Escape).Wait(1).Click("ThemeButton").Wait(1).Wheel("LobbyThemeSelectPopup", -30).Wait(1);
        Assert.True(game.CanClick("Theme 8/Select"));
        game.Press(Key.Escape).AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Too_few_gems_for_the_big_pack_lead_to_the_gem_tab_and_back()
    {
        using var game = InEvent(player => player.Gems = 59).OpenEvent().Click("BigKeyPack/Price").Confirm("OpenShopPopUp");
        game.WaitUntil(() => game.CanClick("Pack gems-30")).Press(Key.Escape).WaitForEvent();
    }

    [Fact]
    public void The_theme_chooser_leads_to_its_theme_but_a_first_opening_does_not_scroll()
    {
        using var game = InEvent();
        float Visit() => game.Click("ThemeButton").Wait(1).Wheel("LobbyThemeSelectPopup", -30).Wait(1)
            .Click("Theme 8/Price").WaitForEvent().Find<CalendarEventPageController>().scroll.NormalizedPosition;

        Assert.Equal(0, Visit());
        game.Press(Key.Escape).Wait(1).Press(Key.Escape).WaitForPage("UIManager").Wait(1);
        Assert.Equal(CalenderEventsManager.GetScrollPosition(RewardsType.LobbyTheme), Visit(), 0.01f);
    }

    [Theory]
    [InlineData("Avatar", "avatar")]
    [InlineData("Banner", "banner")]
    public void A_profile_chooser_leads_to_its_good_and_offers_it_once_it_is_bought(string kind, string good)
    {
        using var game = InEvent(player => player.Calendar.ResourceA = 60).OpenProfile().Click($"Change{kind}").Wait(1);
        game.Wheel($"{kind} 1", -30).Wait(1).Click($"{kind} 13").WaitForEvent();
        game.Click($"Good {good}/Price").Confirm("SureToBuyPopUp").TapThrough();
        Assert.True(game.WaitForEvent().IsVisible($"Good {good}/Purchased"));

        game.Press(Key.Escape).Wait(1).Wheel($"{kind} 1", -30).Wait(1).Click($"{kind} 13").Wait(1);
        Assert.NotEqual("CalendarEvent", game.TopPage);
    }

    [Theory]
    [InlineData("lobby")]
    [InlineData("page")]
    [InlineData("question")]
    [InlineData("search")]
    public void The_event_ends_wherever_he_is_and_the_next_hour_brings_the_other_season(string place)
    {
        using var game = InEvent(player => (player.Calendar.ResourceA, player.Gems) = (70, 100)).OpenEvent();
        game.Server.Edit(game.PlayerId, player => player.Calendar.Run!.HasFought = true);
        var inbox = game.Find<UIManager>().inboxButtonUI;
        var post = inbox.inboxSystemNotificationCount;
        if (place == "lobby")
            game.Press(Key.Escape);
        else if (place == "question")
            game.Click("BigKeyPack/Price").WaitForPage("SureToBuyPopUp");
        else if (place == "search")
            game.Click("EventBattle");

        game.Wait(1).Skip(TimeSpan.FromMinutes(49)).Wait(5);
        Assert.Equal(("UIManager", true, false),
            (game.TopPage, game.CanClick("QuestButton"), game.IsVisible("CalendarEventButton")));
        Assert.Equal(post + 1, inbox.inboxSystemNotificationCount);

        game.Skip(TimeSpan.FromMinutes(10)).ReturnFromBattle(_ => { });
        Assert.Equal(["2", "70", "0"], Counters(game.Wait(1).OpenEvent()));
        Assert.True(game.Shows("Lantern Night") && game.Shows("Plum Zhina") && !game.IsVisible("QuestButton"));
    }

    [Fact]
    public void A_lobby_that_stands_open_through_the_pause_gets_the_next_event()
    {
        using var game = InEvent().Skip(TimeSpan.FromMinutes(50)).Wait(5);
        Assert.True(game.IsVisible("QuestButton"));

        game.Skip(TimeSpan.FromMinutes(10)).WaitUntil(() => game.CanClick("CalendarEventButton"), seconds: 61);
        Assert.False(game.IsVisible("QuestButton"));
        Assert.True(game.OpenEvent().Shows("Lantern Night"));
    }

    [Fact]
    public void An_event_battle_keeps_his_chosen_mode_and_a_late_answer_leaves_him_on_the_page_he_went_to()
    {
        using var game = InEvent(player => player.UnlockEverything());
        var mode = game.Wait(1).TextOf("ModeName");
        game.OpenEvent().WinEventBattle().Wires.Lose("GetCalendarEventComplete");
        game.Click("Exit").WaitForLobby().Wait(3);
        Assert.Equal(mode, game.TextOf("ModeName"));

        var page = game.Click("HeroesButton").Wait(1).TopPage;
        game.Wires.Lose("GetCalendarEventComplete", times: 0);
        Assert.Equal((page, false), (game.Wait(2).TopPage, Data.Instance.IsCalendarEventMatch));
        Assert.True(game.Press(Key.Escape).Wait(1).CanClick("CalendarEventButton"));
    }

    [Theory]
    [InlineData(0, GameMode.Football)]
    [InlineData(50, GameMode.Hunt)]
    public void A_new_battle_from_the_result_is_the_events_only_while_that_lasts(int minutes, GameMode mode)
    {
        using var game = InEvent().OpenEvent().WinEventBattle().Skip(TimeSpan.FromMinutes(minutes));
        game.Click("NewMatch").Wait(1.5f);
        Assert.Equal((true, mode), (game.CanClick("CancelSearch"), Data.Instance.SBattleData.matchMake.mode));
    }

    [Fact]
    public void A_box_outlasts_the_end_and_a_lobby_that_slept_through_the_pause_gets_the_other_season()
    {
        using var game = InEvent().OpenEvent().Click("OpenBox").WaitForPage("Reward");
        game.Skip(TimeSpan.FromMinutes(49)).Wait(2).TapThrough();
        Assert.Equal("UIManager", game.Wait(2).TopPage);

        game.Skip(TimeSpan.FromMinutes(11)).ReturnFromBattle(_ => { }).Wait(1).OpenEvent();
        game.Skip(TimeSpan.FromHours(1)).Wait(5).OpenEvent();
        Assert.True(game.Shows("Tulip Festival") && !game.Shows("Plum Zhina"));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void A_box_whose_answer_is_lost_until_the_next_event_is_paid_once_and_told_of_then()
    {
        using var game = InEvent().OpenEvent();
        game.Wires.Lose("OpenCalendarEventBoxComplete");
        game.Click("OpenBox").Wait(1).Skip(TimeSpan.FromHours(1)).Wait(3);

        game.Wires.Lose("OpenCalendarEventBoxComplete", times: 0);
        Assert.Equal((2, 1), (game.Wait(3).Account.Calendar.Run!.Keys, game.Account.Calendar.Run!.Boxes));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Keys_whose_answer_is_lost_in_a_sleep_are_paid_once_and_those_of_the_next_event_can_be_bought_at_once()
    {
        using var game = InEvent(player => player.Gems = 200).OpenEvent();
        game.Wires.Lose("PurchaseCalendarEventKeyPackComplete");
        game.Click("BigKeyPack/Price").Confirm("SureToBuyPopUp").Wires.HangUp();
        game.Skip(TimeSpan.FromHours(1)).Wires.Lose("PurchaseCalendarEventKeyPackComplete", times: 0);

        game.WaitUntil(() => ShopPlay.Me.gem == 140).OpenEvent().Click("BigKeyPack/Price").Confirm("SureToBuyPopUp").Wait(3);

        Assert.Equal((80, "12"), (game.Account.Gems, Counters(game)[0]));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void Keys_can_be_bought_in_two_events_though_the_second_purchase_follows_a_reconnection()
    {
        using var game = InEvent(player => player.Gems = 200).OpenEvent();
        game.Click("BigKeyPack/Price").Confirm("SureToBuyPopUp").Wait(3).Skip(TimeSpan.FromHours(1)).Wait(5);
        game.OpenEvent().Click("BigKeyPack/Price").WaitForPage("SureToBuyPopUp").Wires.HangUp();
        game.Wait(1.5f).Confirm("SureToBuyPopUp").Wait(5);

        Assert.Equal((80, "12"), (game.Account.Gems, Counters(game)[0]));
        game.AssertEqualsAFreshLogin();
    }

    [Fact]
    public void A_large_download_shows_its_progress_and_is_tried_again_on_opening()
    {
        using var game = Playtest.LoggingIn(setup: During(1));
        var backdrop = game.OfferLargeBackdrop();
        game.Wires.Files[EventPlay.BackdropPath] = [1, 2, 3];
        game.WaitForLobby().Wait(1);

        (game.Wires.Files[EventPlay.BackdropPath], game.Wires.Delay) = (backdrop, 1);
        Assert.EndsWith("0/2MB", game.Click("CalendarEventButton").Wait(0.5f).TextOf("DownloadProgress"));
        Assert.EndsWith("1/2MB", game.Wait(1).TextOf("DownloadProgress"));
        Assert.Equal("200 gold", game.WaitForEvent().ScrollEventToEnd().TextOf("Good gold")[..8]);
        Assert.False(game.IsVisible("DownloadProgress"));
        Assert.Equal(2, game.Wires.Fetched.Count(url => url.AbsolutePath == EventPlay.BackdropPath));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_season_shows_what_the_server_sells_before_its_backdrop_and_only_then_offers_its_skin(int id)
    {
        var (season, other) = (EventSeason.All[id - 1], EventSeason.All[2 - id]);
        using var game = Playtest.InLobby(player => player.AddHero(other.Skin.HeroId, 1), During(id)).OpenEvent();
        T Sold<T>() => Event.ShopItems.Select(item => item.reward).OfType<T>().Single();

        Assert.Equal(
            (season.Skin, season.AvatarId, season.BannerId, season.ThemeId),
            (Sold<SkinRewardModel>().Value, Sold<AvatarRewardModel>().Value.AvatarId, Sold<BannerRewardModel>().Value.BannerId,
                Sold<LobbyThemeRewardModel>().Value.Id));
        Assert.Equal(9, Content.Node.GetAllInChildren<KitButton>().Count());
        Assert.NotNull(Content.Node.GetInChildren<Image>()!.Picture);

        game.Press(Key.Escape).Wait(1).OpenSkin(other.Skin.HeroId, other.Skin.SkinId);
        Assert.Equal((true, false), (game.IsVisible("EventOnly"), game.IsVisible("BuySkin")));
    }

    [Fact]
    public void A_cancelled_search_returns_to_the_page_and_the_pass_still_leads_to_the_quests()
    {
        using var game = InEvent(player => player.UnlockEverything()).OpenEvent();
        game.Click("EventBattle").Wait(1.5f).Click("CancelSearch").WaitForEvent();
        Assert.False(Data.Instance.IsCalendarEventMatch);

        game.Press(Key.Escape).Wait(1).Click("BattlePassButton").WaitForPage("BattlePass").Wait(1).Click("BattlePass/Quest");
        game.WaitForText("Daily quests");
    }

    [Theory]
    [InlineData(500, 200, "200/500Bytes")]
    [InlineData(2048, 512, "0.5/2KB")]
    [InlineData(3_145_728, 1_048_576, "1/3MB")]
    public void Progress_is_told_in_the_unit_of_the_total(long total, long done, string text) =>
        Assert.Equal(text, CalenderEventsManager.Conv(total, done));

    private static Setup During(int season) => new() { Happenings = Happenings.CalendarEvent, Now = EventPlay.During(season) };

    private static Playtest InEvent(Action<ServerAccount>? arrange = null) => Playtest.InLobby(arrange ?? (_ => { }), During(1));

    private static string[] Counters(Playtest game) =>
        [.. ((string[])["Key", "ResourceA", "ResourceB"]).Select(kind => game.TextOf($"CalendarEvent{kind}Value"))];
}
