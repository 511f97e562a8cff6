/*
 * Wires the calendar events into match admission, the router and the shop's shelves. AddShop must
 * have run before, since the holiday bundles go on its shelves.
 */
using Roriv.Server.Calendar;
using Roriv.Server.Matches;
using Roriv.Server.Rewards;

namespace Roriv.Server;

internal sealed partial class Features
{
    /// <summary>
    /// Built on first use and then kept, so admission, requests and CatchUp share one schedule.
    /// </summary>
    private EventSchedule EventSchedule => field ??= new(ground.Content.Events, ground.Settings);

    private void AddCalendar(MatchRequests matches, RewardGiver giver)
    {
        matches.AdmitToCalendarEvent = EventSchedule.Admit;
        new EventRequests(ground.Content, EventSchedule, Till, giver, ground.Addresses, ground.Random).Register(Router);
        Shop.Shelves.Add(new HolidayBundles(ground.Content.Holiday, BundleSales, ground.Settings));
    }
}
