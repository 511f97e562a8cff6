namespace Roriv.Game.Session.Models;

/// <summary>A holiday with a bundle for each day. Its dates are of the Persian calendar, both ends included.</summary>
public sealed partial class Holiday
{
    public List<HolidayConfig> holidayConfigs = [];
    public int startDay;
    public int startMonth;
    public int startYear;
    public int expireDay;
    public float availableEffectDuration = 0.5f;
    public float availableEffectDelay = 0.25f;
}

/// <summary>The bundle of one day, counted from 1.</summary>
public sealed record HolidayConfig(int day, string bundleId, HolidayBundleType type);

/// <summary>How fine a holiday's bundle is.</summary>
public enum HolidayBundleType
{
    Common,
    Rare,
    Epic,
}

/// <summary>An offer hidden behind some taps, each within so many seconds of the last.</summary>
public sealed class HolidayEggData
{
    public string holidayOfferBundleId = "easteregg-1403";
    public int clickOnEggCount = 5;
    public int clickOnEggInterval = 15;
}
