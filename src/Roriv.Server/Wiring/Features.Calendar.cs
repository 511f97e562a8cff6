using Roriv.Server.Calendar;

namespace Roriv.Server.Wiring;

internal sealed partial class Features
{
    private EventSchedule EventSchedule => field ??= new(ground.Content.Events, ground.Settings);

    private void AddCalendar()
    {
        MatchRequests.AdmitToCalendarEvent = EventSchedule.Admit;
        new EventRequests(ground.Content, EventSchedule, Till, Giver, ground.Addresses, ground.Random).Register(Router);
        Shop.Shelves.Add(new HolidayBundles(ground.Content.Holiday, BundleSales, ground.Settings));
    }
}
