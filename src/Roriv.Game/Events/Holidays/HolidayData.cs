using Roriv.Rules.Calendar;

namespace Roriv.Game.Events.Holidays;

/// <summary>The holiday's days and its egg, and where the server's date stands in it.</summary>
public sealed class HolidayData
{
    private static readonly HolidayBundleType[] Days =
    [
        HolidayBundleType.Common, HolidayBundleType.Common, HolidayBundleType.Rare, HolidayBundleType.Common,
        HolidayBundleType.Common, HolidayBundleType.Rare, HolidayBundleType.Epic,
    ];

    public readonly Holiday holiday = new()
    {
        holidayConfigs = [.. Days.Select((type, i) => new HolidayConfig(i + 1, $"holiday-day-{i + 1}", type))],
    };

    public readonly HolidayEggData holidayEggData = new();

    public static HolidayData Current => VisualDataMenu.Instance.HolidayData;

    /// <summary>Nothing can be said of the holiday before the date and the shop have come.</summary>
    public static bool HasData => Data.Instance is { SPlayerData.HasData: true, SShop.HasData: true };

    public static DateTime Now => Data.Instance.SPlayerData.PlayerData.ServerNow;

    /// <summary>The days that <see cref="holiday"/> names. Without a year of its own it is the calendar's current one.</summary>
    public HolidayDates Dates => holiday.startYear == 0
        ? HolidayDates.At(Now)
        : new(holiday.startYear, holiday.startMonth, holiday.startDay, holiday.expireDay);

    public DateTime NewYear => new HolidayDates(Dates.Year, 1, 1, 1).Start;

    public bool IsBeforeItsYear => Now < NewYear;

    public bool IsOn => Now >= Dates.Start && Now < Dates.End;

    /// <summary>When this machine's clock will stand where the server's shows that time.</summary>
    public static DateTime OnLocalClock(DateTime serverTime) => Clock.Now + (serverTime - Now);

    public bool HasBegun(HolidayConfig day) => Now >= Dates.StartOf(day.day);
}
