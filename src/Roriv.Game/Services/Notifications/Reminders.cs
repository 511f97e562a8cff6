/*
 * Gathers reminders from tournaments, chests, renewals and fixed return calls into one list, all
 * measured against the same moment. LocalNotification walks that list in order and skips a
 * reminder too close to one it has already taken, so the order of the groups, and of the entries
 * within each, decides what survives. The return calls come last and therefore give way to the
 * rest.
 */
using static Roriv.Game.Services.Notifications.NotificationType;

namespace Roriv.Game.Services.Notifications;

/// <summary>Works out from the player's data what there is to remind of.</summary>
internal static class Reminders
{
    private const int TokensPerFill = 20;
    private static readonly TimeSpan FillInterval = TimeSpan.FromMinutes(144);
    /// <summary>
    /// For chests that can be acted on already: the notification center drops what is not in the
    /// future, so the reminder needs a time slightly ahead.
    /// </summary>
    private static readonly TimeSpan ChestNudge = TimeSpan.FromMinutes(10);

    /// <summary>
    /// The types must stay within the enum's range from Return24 to Return720, by which a reminder
    /// is recognised as a return call.
    /// </summary>
    private static readonly (NotificationType Type, int Hours)[] ReturnCalls =
        [(Return24, 24), (Return48, 48), (Return96, 96), (Return144, 144), (Return244, 244), (Return720, 720)];

    /// <summary>Of two that come too close together, the earlier in this order is kept.</summary>
    public static IEnumerable<Reminder> ByPriority(DateTime now) =>
    [
        .. Tournaments(Data.Instance, now),
        .. Chests(Data.Instance.SBattleRewards.battleRewards, now),
        .. Renewals(Data.Instance, now),
        .. ReturnCalls.Select(call => new Reminder(call.Type, now.AddHours(call.Hours))),
    ];

    private static IEnumerable<Reminder> Tournaments(Data data, DateTime now)
    {
        var known = data.STournament.tournamentsSlot;
        // While tournaments are locked or their data has not arrived, the empty list yields no
        // reminders.
        var slots = data.SPlayerData.PlayerData.UnlockedEvents.Tournament && known.receiveData ? known.tournamentSlots : [];
        return
        [
            .. Of(RecoveryHealth, IsRecovering, slot => slot.nextRechargeTime),
            .. Of(FinishedTournament, slot => slot.startDate <= now && now < slot.endDate, slot => slot.endDate),
            .. Of(StartedTournament, slot => slot.startDate > now, slot => slot.startDate),
        ];

        bool IsRecovering(TournamentSlot slot) => slot.joined && slot.endDate > now && slot.attempt < TournamentRules.FullHearts;

        // Sorted by time, so that among slots of one type the earliest wins a conflict.
        IEnumerable<Reminder> Of(
            NotificationType type, Func<TournamentSlot, bool> applies, Func<TournamentSlot, DateTime> time) =>
            slots.Where(applies).OrderBy(time)
                .Select(slot => new Reminder(type, time(slot)) { Data = slot.name.Text, ChannelSuffix = slot.tournamentId });
    }

    private static IEnumerable<Reminder> Chests(List<TimeBasedChestInMenu> chests, DateTime now)
    {
        if (chests.Exists(chest => chest.opening && chest.remaining <= now))
            yield return new(CollectBattleRewardChest, now + ChestNudge);
        if (chests.Find(chest => chest.opening && chest.remaining > now) is { } opening)
            yield return new(FinishBattleRewardChest, opening.remaining);
        // Falls at the same moment as the collect reminder above, which comes first and so wins
        // when both apply.
        if (chests.Exists(chest => !chest.opening))
            yield return new(StartBattleRewardChest, now + ChestNudge);
    }

    private static IEnumerable<Reminder> Renewals(Data data, DateTime now)
    {
        var player = data.SPlayerData.PlayerData;
        if (player.UnlockedEvents.ModeSwitching && player.Modes.ExpireTimeSpan > now)
            yield return new(ModeChange, player.Modes.ExpireTimeSpan);
        if (data.SShop.Shop.DailyOfferPacks.ExpireTime > now)
            yield return new(DailyShopOffer, data.SShop.Shop.DailyOfferPacks.ExpireTime);

        var tokens = data.SBattlePass.BattlePass.PassTokenFiller;
        // Ends the whole iterator, so a renewal added below this line would be skipped when tokens
        // are full.
        if (tokens.Available == tokens.Max)
            yield break;
        // Counts the fills still needed once the next one, due at tokens.TimeSpan, has come. With
        // 30 of 100 tokens, 50 are missing after it; 50 / 20 = 2.5 rounds up to 3, so the reminder
        // falls 432 minutes after the next fill. With 20 or fewer missing, it falls on that fill
        // itself.
        var fillsAfterNext = Math.Ceiling(Math.Max(0, tokens.Max - tokens.Available - TokensPerFill) / (double)TokensPerFill);
        yield return new(FullPassToken, tokens.TimeSpan + fillsAfterNext * FillInterval) { LargeIcon = "iconpasstoken" };
    }
}
