using System.Globalization;

namespace Roriv.Rules.Calendar;

/// <summary>The days of one holiday in a month of the Persian calendar, both ends included.</summary>
public readonly record struct HolidayDates(int Year, int Month, int StartDay, int ExpireDay)
{
    private const int Week = 7, LastStartDay = 22;

    private static readonly PersianCalendar Persian = new();

    /// <summary>Midnight before its first day.</summary>
    public DateTime Start => Persian.ToDateTime(Year, Month, StartDay, 0, 0, 0, 0);

    /// <summary>Midnight after its last day.</summary>
    public DateTime End => Start.AddDays(ExpireDay - StartDay + 1);

    /// <summary>Each month has four holidays: three of a week, and one to its end.</summary>
    public static HolidayDates At(DateTime serverDate)
    {
        var (year, month) = (Persian.GetYear(serverDate), Persian.GetMonth(serverDate));
        int start = Math.Min(LastStartDay, (Persian.GetDayOfMonth(serverDate) - 1) / Week * Week + 1);
        return new(year, month, start, start == LastStartDay ? Persian.GetDaysInMonth(year, month) : start + Week - 1);
    }

    /// <summary>When a day begins. They count from 1.</summary>
    public DateTime StartOf(int day) => Start.AddDays(day - 1);
}
