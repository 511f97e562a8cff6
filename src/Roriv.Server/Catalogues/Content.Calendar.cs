using Roriv.Server.Calendar;

namespace Roriv.Server.Catalogues;

internal sealed partial class Content
{
    public EventRules Events { get; } = Read<EventRules>(folder, "calendar-events");

    public HolidayRules Holiday { get; } = Read<HolidayRules>(folder, "holiday");
}
