/*
 * Checks which reminders are scheduled, when they fire and how they draw attention. The first test
 * fills the shared Data with due times and reads the pending list of NotificationCenter. The
 * others move the clock, by minimising the game or skipping a day, and count the attention
 * requests on the device.
 */
using Roriv.Game.Services.Notifications;

namespace Roriv.Game.Tests.Services;

public sealed class LocalNotificationTests : IDisposable
{
    private readonly Playtest game = Playtest.Empty();

    private static DateTime Now => Clock.Now;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Reminders_are_scheduled_by_priority_and_half_an_hour_apart()
    {
        var data = Data.Instance;
        data.SPlayerData.PlayerData.UnlockedEvents = new() { Tournament = true, ModeSwitching = true };
        data.STournament.tournamentsSlot = new() { receiveData = true };
        data.STournament.tournamentsSlot.tournamentSlots.AddRange(
            new() { tournamentId = "A", joined = true, attempt = 2, nextRechargeTime = In(1), endDate = In(24) },
            new() { tournamentId = "B", joined = true, attempt = 3, nextRechargeTime = In(2), endDate = In(24) },
            new() { tournamentId = "C", name = new() { EN = "Night Cup" }, startDate = In(19), endDate = In(200) });
        data.SBattleRewards.battleRewards = [new() { opening = true, remaining = Now.AddMinutes(-1) }, new()];
        data.SPlayerData.PlayerData.Modes.ExpireTimeSpan = Now.AddMinutes(90);
        // This is 20 minutes after the mode change at 90, so the daily offer gets no reminder. The
        // mode change itself is kept, being exactly 30 minutes after the recovery at 60.
        data.SShop.Shop.DailyOfferPacks.ExpireTime = Now.AddMinutes(110);
        data.SBattlePass.BattlePass.PassTokenFiller = new() { Max = 100, Available = 50, TimeSpan = Now.AddMinutes(12) };

        LocalNotification.Instance.ScheduleNotification();

        var center = NotificationCenter.Current;
        // The list keeps the order of scheduling, which is by priority and not by time: the chest
        // at 10 minutes comes fourth. The chest was ready a minute ago and is still announced 10
        // minutes ahead, not in the past.
        Assert.Equal(
            [
                ("RecoveryHealthA", 60), ("FinishedTournamentA", 24 * 60), ("StartedTournamentC", 19 * 60),
                ("CollectBattleRewardChest", 10), ("ModeChange", 90), ("FullPassToken", 300),
                ("Return48", 48 * 60), ("Return96", 96 * 60), ("Return144", 144 * 60),
                ("Return244", 244 * 60), ("Return720", 720 * 60),
            ],
            center.Pending.Select(each => (each.ChannelId, (int)(each.FireTime - Now).TotalMinutes)));
        Assert.Contains("Night Cup", center.Pending[2].Text);
        Assert.Equal((false, true), (center.Channels["StartedTournamentC"].Vibrates, center.Channels["ModeChange"].Vibrates));
    }

    [Theory]
    [InlineData(true, 23, 0)]
    [InlineData(true, 49, 2)]
    [InlineData(false, 49, 0)]
    public void What_falls_due_while_minimised_asks_for_attention_and_the_rest_is_cancelled(bool isOn, int hours, int requests)
    {
        LocalNotification.Instance.state = isOn;
        game.Minimise(TimeSpan.FromHours(hours));
        Assert.Equal(requests, game.Device.AttentionRequests.Count);
        // Coming back clears whatever has not fired yet, in each of the three cases.
        Assert.Empty(NotificationCenter.Current.Pending);
    }

    [Fact]
    public void A_reminder_before_eight_comes_quietly()
    {
        var morning = Clock.Now.Date.AddDays(1).AddHours(8);
        MobileNotification.Instance.CallNotification("Early", morning.AddMinutes(-1), ["Title", "Text"], "", "", "");
        MobileNotification.Instance.CallNotification("Late", morning, ["Title", "Text"], "", "", "");

        // One day ahead reaches eight tomorrow only because the test clock stands at eight or
        // later. The minute before eight is quiet, and eight itself is not.
        game.Skip(TimeSpan.FromDays(1));
        NotificationCenter.Current.ShowDue();

        Assert.Equal([true, false], game.Device.AttentionRequests.Select(request => request.IsQuiet));
    }

    private static DateTime In(int hours) => Now.AddHours(hours);
}
