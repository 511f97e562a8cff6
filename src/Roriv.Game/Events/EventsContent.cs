/*
 * Registers factories under the names by which content is requested: one page controller for each
 * season's label, and the holiday's two pages under their PageName. Nothing is built here; each
 * factory call makes a new object.
 */
using Roriv.Game.Events.Calendar.Seasons;
using Roriv.Game.Events.Holidays;

namespace Roriv.Game.Events;

/// <summary>The calendar event's seasons and the holiday's pages.</summary>
public static class EventsContent
{
    public static void Define()
    {
        foreach (var season in EventSeason.All)
            AssetCatalogue.Define(EventSeason.LabelOf(season.Id), () => new CalendarEventPageController(season));
        PageTemplates.Define(HolidayDailyBundleManager.PageName, () => new HolidayDailyBundleManager());
        PageTemplates.Define(HolidayBundlePopUpController.PageName, () => new HolidayBundlePopUpController());
    }
}
