using Roriv.Rules.Calendar;
using Roriv.Server.Offers;
using Roriv.Server.Requests;
using Roriv.Server.Shop;

namespace Roriv.Server.Calendar;

/// <summary>The holiday's gifts in the order of their days, and the offer in the egg.</summary>
internal sealed record HolidayRules(BundleDeal[] Days, string EggId, BundleDeal Egg);

/// <summary>Shelves each of them once in a holiday. A day that is still to come is listed, but not handed out.</summary>
internal sealed class HolidayBundles(HolidayRules rules, BundleSales sales, ServerSettings settings) : IBundleShelf
{
    public IEnumerable<ShelvedBundle> OnSale(Request request)
    {
        if (!settings.Happenings.HasFlag(Happenings.Holiday))
            return [];

        var now = request.Now.UtcDateTime;
        var dates = HolidayDates.At(now);
        var days = rules.Days.SelectMany((deal, i) =>
            Shelve($"holiday-day-{i + 1}", deal).Select(bundle => bundle with { IsLocked = now < dates.StartOf(i + 1) }));
        return request.Player.AwaitsWelcomeGift ? days : days.Concat(Shelve(rules.EggId, rules.Egg));

        IEnumerable<ShelvedBundle> Shelve(string id, BundleDeal deal) => sales.Shelve(
            request, id, deal with { AutoDisplay = false }, new DateTimeOffset(dates.End, TimeSpan.Zero),
            round: DateOnly.FromDateTime(dates.Start).DayNumber);
    }
}
