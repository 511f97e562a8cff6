using Roriv.Game.Tests.Shop;
using Roriv.Server;
using Roriv.Server.Tutorials;

namespace Roriv.Game.Tests.Calendar;

public sealed class HolidayTests
{
    private static readonly Setup OnDayThree = new() { Happenings = Happenings.Holiday, Now = EventPlay.During(1) };

    [Fact]
    public void The_badge_counts_the_gifts_that_wait_and_a_later_day_tells_its_time()
    {
        using var game = Playtest.InLobby(OnDayThree);
        Assert.Equal("Holiday 3", game.TextOf("HolidayButton"));

        OpenGifts(game).Click("Day 4").WaitForText("This gift opens in");
        game.Click("Day 1").EmptyBundle().WaitForPage("HolidayDailyBundle").Wait(0.5f);
        Assert.True(game.IsVisible("Day 1/Taken"));
        Assert.Equal("Holiday 2", game.Press(Key.Escape).Wait(1).TextOf("HolidayButton"));
        Assert.Equal("Holiday 2", game.Restart().WaitForLobby().TextOf("HolidayButton"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3.5)]
    [InlineData(-8)]
    public void A_day_opens_at_the_servers_midnight_in_any_time_zone(double hoursFromUtc)
    {
        var zone = TimeZoneInfo.CreateCustomTimeZone("Elsewhere", TimeSpan.FromHours(hoursFromUtc), null, null);
        using var game = OpenGifts(Playtest.InLobby(OnDayThree with { Now = new(2026, 3, 1, 23, 59, 30, default), Zone = zone }));
        Assert.Matches(@"^\d\ds$", game.TextOf("Day 4/ComingSoon"));

        var card = game.Wait(32).Find("Day 4");
        Assert.True(game.CanClick("Day 4/Take") && game.IsVisible("Day 5/ComingSoon"));
        Assert.Same(card, game.Wait(10).Find("Day 4"));
    }

    [Fact]
    public void The_next_holiday_begins_in_the_open_lobby()
    {
        using var game = Playtest.InLobby(
            player => player.BundlesBought["holiday-day-1"] = new(new DateOnly(2026, 2, 27).DayNumber, 1),
            OnDayThree with { Now = new(2026, 3, 5, 23, 59, 40, default) });
        Assert.Equal("Holiday 6", game.TextOf("HolidayButton"));
        Assert.Equal("Holiday 1", game.Wait(25).TextOf("HolidayButton"));
    }

    [Fact]
    public void Five_taps_in_a_row_break_the_egg_for_good_and_its_offer_sells_once()
    {
        using var game = Playtest.InLobby(player => player.Gold = 1000, OnDayThree);
        game.Click("Egg").Wait(16).BreakEgg().Wait(1).Press(Key.Escape).Wait(1);
        Assert.True(game.Click("Egg").Wait(1).CanClick("HolidayBundlePopUp/Price"));

        game.Restart().WaitForLobby().Click("Egg").WaitForPage("HolidayBundlePopUp").Wait(0.5f);
        game.Click("HolidayBundlePopUp/Price").Confirm("SureToBuyPopUp").WaitForPage("BundleReward");
        Assert.Equal(700, game.Account.Gold);
        Assert.False(game.EmptyBundle().WaitForPage("UIManager").Wait(1).IsVisible("BrokenEgg"));
        Assert.False(game.Restart().WaitForLobby().CanClick("Egg"));
    }

    [Fact]
    public void A_newcomer_sees_no_event_holiday_or_egg_before_his_gift()
    {
        string[] festive = ["CalendarEventButton", "HolidayButton", "Egg"];
        using var game = Playtest.AtLesson(TutorialTask.TutorialReward,
            setup: OnDayThree with { Happenings = Happenings.Holiday | Happenings.CalendarEvent | Happenings.Tutorials });
        Assert.DoesNotContain(festive, game.Wait(2).IsVisible);
        Assert.False(Data.Instance.CalendarEventData.HasActiveEvent);

        new Pupil(game).LearnUntil(() => game.TopPage == "SetInviterPlayerPopUp").Press(Key.Escape).Wait(3);
        Assert.All(festive, name => Assert.True(game.CanClick(name), name));
        Assert.False(game.IsVisible("QuestButton"));
    }

    private static Playtest OpenGifts(Playtest game) => game.Click("HolidayButton").WaitForPage("HolidayDailyBundle").Wait(0.5f);
}
