using Roriv.Server.Accounts;
using Roriv.Server.Logs;
using Roriv.Server.Matches;
using Roriv.Server.Storage;

namespace Roriv.Server.Calendar;

/// <summary>A battle in one run of an event. A victory before its end turns a free slot into a box.</summary>
internal sealed record EventBattle(GameMode Mode, int Run) : Occasion(Mode)
{
    public override bool ReplacesChest(Player player, SettledSeat seat, DateTimeOffset now) =>
        RunOf(player) is { FreeSlots: > 0 } run && now < run.EndsAt && ModeRules.Of(Mode).IsVictory(seat.Place);

    public override PlayerRewards Award(Store store, Player player, SettledSeat seat, PlayerRewards earned, DateTimeOffset now)
    {
        if (seat.Outcome.Deserted || RunOf(player) is not { } run)
            return earned;

        run.HasFought = true;
        if (!ReplacesChest(player, seat, now))
            return earned;

        run.FreeSlots--;
        run.Boxes++;
        return earned with { HasCalendarEventBox = true };
    }

    private EventRun? RunOf(Player player) => player.Calendar.Run is { } run && run.Number == Run ? run : null;
}
