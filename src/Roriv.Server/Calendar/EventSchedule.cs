using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Matches;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Calendar;

/// <summary>Begins a player's runs, brings his keys and slots back, and posts his gift at the end.</summary>
internal sealed class EventSchedule(EventRules rules, ServerSettings settings)
{
    /// <summary>His part in the event that is on now, begun if need be. None between events, and for a newcomer.</summary>
    public EventRun? Running(Request request)
    {
        var (player, now) = (request.Player, request.Now);
        var cycle = Cycle.At(now, rules.Period);
        var endsAt = cycle.EndsAt - rules.Period + rules.Length;
        if (!settings.Happenings.HasFlag(Happenings.CalendarEvent) || now >= endsAt || player.AwaitsWelcomeGift)
            return null;

        return player.Calendar.Run?.Number == cycle.Number ? player.Calendar.Run : player.Calendar.Run = new EventRun
        {
            Number = cycle.Number,
            EndsAt = endsAt,
            NextRefill = Cycle.At(now, rules.RefillEvery).EndsAt,
            Keys = rules.Start.Keys,
            FreeSlots = rules.Start.Slots,
            Boxes = rules.Start.Boxes,
            LastBox = player.Calendar.Run?.LastBox,
        };
    }

    public Occasion? Admit(Request request) =>
        Running(request) is { } run ? new EventBattle(rules.SeasonOf(run.Number).Mode, run.Number) : null;

    public void CatchUp(Player player, DateTimeOffset now)
    {
        if (player.Calendar.Run is not { } run)
            return;

        for (; run.NextRefill <= now && run.NextRefill < run.EndsAt; run.NextRefill += rules.RefillEvery)
        {
            run.Keys += run.Keys < rules.Most.Keys ? 1 : 0;
            run.FreeSlots += run.FreeSlots < rules.Most.Slots ? 1 : 0;
        }

        if (now < run.EndsAt || !run.HasFought || run.HasGift)
            return;

        run.HasGift = true;
        var gold = Reward.Gold(rules.Gift.Gold + rules.Gift.GoldPerBox * run.Boxes);
        player.Inbox.PostGift(rules.SeasonOf(run.Number).Name, rules.Gift.Text, now, gold);
    }
}
