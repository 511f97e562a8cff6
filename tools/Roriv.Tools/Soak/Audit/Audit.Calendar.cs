using Roriv.Game.Events.Calendar.Seasons;
using Account = Roriv.Server.Accounts.Player;

namespace Roriv.Tools.Soak;

internal static partial class Audit
{
    private static CalendarEventData? RunningEvent =>
        Data.Instance.CalendarEventData is { HasActiveEvent: true, EventData: var running } ? running : null;

    /// <summary>The client asks for the keys and slots that have come back only while the event's page is open.</summary>
    private static bool KnowsOfRefills => RunningEvent?.NextKeyAvailableTime > Clock.Now.AddSeconds(10);

    private static IEnumerable<string> EventOnClient()
    {
        if (RunningEvent is not { } run)
            yield break;

        yield return EventGoods(run.PurchasedItems);
        yield return EventStock(
            run.ResourceA, run.ResourceB, run.Boxes, run.UsedSlots, run.KeyPackSmallPurchaseCount, run.KeyPackBigPurchaseCount);
        if (KnowsOfRefills)
            yield return Refills(run.KeyCount, run.FreeSlots);
    }

    private static IEnumerable<string> EventOnServer(Account player)
    {
        if (RunningEvent is null || player.Calendar is not { Run: { } run } record)
            yield break;

        yield return EventGoods(OwnedGoods(player, EventSeason.All.First(season => season.Id == RunningEvent.SeasonId)));
        yield return EventStock(record.ResourceA, record.ResourceB,
            run.Boxes, run.LastBox?.Id ?? 0, run.SmallPacks, run.BigPacks);
        if (KnowsOfRefills)
            yield return Refills(run.Keys, run.FreeSlots);
    }

    private static IEnumerable<string> OwnedGoods(Account player, EventSeason season) => new Dictionary<string, bool>
    {
        ["skin"] = player.Skins.GetValueOrDefault(season.Skin.HeroId)?.Contains(season.Skin.SkinId) == true,
        ["avatar"] = player.Profile.Avatars.Owned.Contains(season.AvatarId),
        ["banner"] = player.Profile.Banners.Owned.Contains(season.BannerId),
        ["theme"] = player.Profile.LobbyThemes.Owned.Contains(season.ThemeId),
    }.Where(good => good.Value).Select(good => $"{season.Name}-{good.Key}");

    private static string EventGoods(IEnumerable<string> ids) => $"event goods {string.Join(' ', ids.Order())}";

    private static string EventStock(int tulips, int lanterns, int boxes, int opened, int smallPacks, int bigPacks) =>
        $"{tulips} tulips + {lanterns} lanterns + {boxes} boxes, after {opened} boxes and {smallPacks} + {bigPacks} packs";

    private static string Refills(int keys, int slots) => $"{keys} keys + {slots} free slots";
}
