/*
 * Offers the stops of the calendar event and the holiday, each as a function that drives a fresh
 * Playtest to one screen. Nearly all go through Lobby, which uses At to set the clock within a
 * season and turn both happenings on, and then click onwards. The download stop logs in by itself,
 * because it has to change the served files before the lobby appears. The remaining helpers take a
 * running game, bring it to a certain state and return it, so that calls can be chained.
 */
using Roriv.Game.Events.Holidays;
using Roriv.Game.Rewards;
using Roriv.Game.Rewards.Views;
using Roriv.Server;
using Account = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Tour.Stops;

/// <summary>Both seasons of the calendar event, and the holiday with its egg.</summary>
internal sealed class EventStops : IStops
{
    private const int Tulips = 1, Lanterns = 2;

    public IEnumerable<Stop> Stops =>
    [
        new("event-lobby", setup => Lobby(setup)),
        new("event-tulips", setup => Lobby(setup).OpenEvent()),
        new("event-lanterns", setup => Lobby(setup, Lanterns).OpenEvent().Click("EventInfo")),
        new("event-goods", setup => SellOutKeys(Lobby(setup, Lanterns).OpenEvent()).ScrollEventToEnd()),
        new("event-download", setup => Download(Playtest.LoggingIn(setup: At(setup, Tulips)))) { SettleSeconds = 0.5f },
        new("event-box", setup => Lobby(setup).OpenEvent().Click("OpenBox").WaitForPage("Reward")),
        new("event-box-contents", setup => TapUntilOpen(Lobby(setup).OpenEvent().Click("OpenBox").WaitForPage("Reward"))),
        new("event-skin", setup => Lobby(setup).OpenEvent().Click("Price1/Price")),
        new("event-mode-card", setup => Lobby(setup).Click("ModeButton")),
        new("event-hero", setup => Lobby(setup).OpenSkin(heroId: 2, skinId: 2)),
        new("event-hero-out-of-season", setup => Lobby(setup, Lanterns).OpenSkin(heroId: 2, skinId: 2)),
        new("event-result", setup => Lobby(setup).OpenEvent().WinEventBattle()) { SettleSeconds = 3 },
        new("event-theme-chooser", setup => Lobby(setup).Click("ThemeButton").Wait(1).Wheel("LobbyThemeSelectPopup", -30)),
        new("event-avatar-chooser", setup => Lobby(setup, Lanterns).OpenProfile().Click("ChangeAvatar")),
        new("event-theme-tulips", setup => Lobby(setup, arrange: player => player.UseTheme(8))),
        new("event-theme-lanterns", setup => Lobby(setup, Lanterns, player => player.UseTheme(9))),
        new("holiday-gifts", setup => TakeFirstGift(Gifts(setup))),
        new("holiday-gifts-untaken", Gifts),
        new("holiday-countdown", setup => NextYear(Lobby(setup))),
        new("holiday-egg-offer", setup => Lobby(setup).BreakEgg()),
        new("holiday-egg-broken", setup => Lobby(setup).BreakEgg().Wait(1).Press(Key.Escape)),
    ];

    /// <summary>
    /// Both happenings are switched on together, and the clock comes from the season number, so a
    /// stop changes season only by passing another number.
    /// </summary>
    private static Setup At(Setup setup, int season) =>
        setup with { Happenings = Happenings.CalendarEvent | Happenings.Holiday, Now = EventPlay.During(season) };

    /// <summary>
    /// The caller's arrange runs last, after the heroes and unlocks are in place, so it can build
    /// on them or override them. The theme stops use it to put on a theme.
    /// </summary>
    private static Playtest Lobby(Setup setup, int season = Tulips, Action<Account>? arrange = null) => Playtest.InLobby(player =>
    {
        (player.Calendar.ResourceA, player.Calendar.ResourceB, player.Gold) = (164, 18, 900);
        player.AddHero(2, 1);
        player.UnlockEverything();
        player.Profile.Avatars.Owned.Add(13);
        arrange?.Invoke(player);
    }, At(setup, season));

    private static Playtest SellOutKeys(Playtest game) => game.BuySmallKeyPack().BuySmallKeyPack();

    /// <summary>
    /// Catches the event page while its backdrop is still on the way. The file is taken away during
    /// login, so that it can't be fetched early, and is put back only once the lobby stands and the
    /// wires have been slowed. The click then meets a file that exists but comes late. Restoring it
    /// sooner, or setting the delay after the click, would lose the moment.
    /// </summary>
    private static Playtest Download(Playtest game)
    {
        var backdrop = game.OfferLargeBackdrop();
        game.Wires.Files.Remove(EventPlay.BackdropPath);
        game.WaitForLobby().Wait(1).Wires.Delay = 2;
        game.Wires.Files[EventPlay.BackdropPath] = backdrop;
        return game.Click("CalendarEventButton").Wait(2);
    }

    private static Playtest TapUntilOpen(Playtest game)
    {
        // Each round waits a second before it looks, so the view has time to change between taps.
        // The loop ends when the opened chest is shown, or when the reward page is no longer on
        // top.
        while (game.Wait(1) is { TopPage: "Reward" } && RewardManager.Instance.CurrentView is not OpenChestReward)
            game.ClickAt(Screen.Size / 2);
        return game;
    }

    private static Playtest Gifts(Setup setup) => Lobby(setup).Click("HolidayButton").WaitForPage("HolidayDailyBundle");

    /// <summary>
    /// Ends on the same page as Gifts does, but with the first day's bundle emptied, so the two
    /// gift stops differ only in that day.
    /// </summary>
    private static Playtest TakeFirstGift(Playtest game) =>
        game.Wait(0.5f).Click("Day 1").EmptyBundle().WaitForPage("HolidayDailyBundle");

    private static Playtest NextYear(Playtest game)
    {
        // This changes the holiday data that the client already holds, not the server's. The
        // button must then be told to check its state, or it would go on showing what it worked
        // out before.
        var holiday = HolidayData.Current.holiday;
        (holiday.startYear, holiday.startMonth, holiday.startDay, holiday.expireDay) = (1405, 1, 1, 13);
        game.Find<HolidayButtonUI>().CheckHolidayState();
        return game;
    }
}
