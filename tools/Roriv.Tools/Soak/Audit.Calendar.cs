namespace Roriv.Tools.Soak;

// The goods are audited with the other skins and themes, except for the avatars and banners.
internal static partial class Audit
{
    private static CalendarEventData? RunningEvent =>
        Data.Instance.CalendarEventData is { HasActiveEvent: true, EventData: var running } ? running : null;

    /// <summary>The client asks for the keys and slots that have come back only while the event's page is open.</summary>
    private static bool KnowsOfRefills => RunningEvent?.NextKeyAvailableTime > Clock.Now.AddSeconds(10);

    private static IEnumerable<string> EventOnClient()
    {
        var player = Data.Instance.SPlayerProfile.player;
        yield return EventLooks(player.avatrs, player.banners);
        if (RunningEvent is not { } run)
            yield break;

        yield return EventStock(
            run.ResourceA, run.ResourceB, run.Boxes, run.UsedSlots, run.KeyPackSmallPurchaseCount, run.KeyPackBigPurchaseCount);
        if (KnowsOfRefills)
            yield return Refills(run.KeyCount, run.FreeSlots);
    }

    private static IEnumerable<string> EventOnServer(Server.Accounts.Player player)
    {
        yield return EventLooks(player.Profile.Avatars.Owned, player.Profile.Banners.Owned);
        if (RunningEvent is null || player.Calendar is not { Run: { } run } record)
            yield break;

        yield return EventStock(record.ResourceA, record.ResourceB,
            run.Boxes, run.LastBox?.Id ?? 0, run.SmallPacks, run.BigPacks);
        if (KnowsOfRefills)
            yield return Refills(run.Keys, run.FreeSlots);
    }

    private static string EventLooks(IEnumerable<int> avatars, IEnumerable<int> banners) =>
        $"avatars {string.Join(' ', avatars.Order())} and banners {string.Join(' ', banners.Order())}";

    private static string EventStock(int tulips, int lanterns, int boxes, int opened, int smallPacks, int bigPacks) =>
        $"{tulips} tulips + {lanterns} lanterns + {boxes} boxes, after {opened} boxes and {smallPacks} + {bigPacks} packs";

    private static string Refills(int keys, int slots) => $"{keys} keys + {slots} free slots";
}
