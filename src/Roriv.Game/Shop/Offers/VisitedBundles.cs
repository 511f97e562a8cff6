namespace Roriv.Game.Shop.Offers;

/// <summary>The bundles whose cards have been on screen. All others are marked as new.</summary>
internal static class VisitedBundles
{
    private const string Key = "BundleVisitedId";

    public static bool AnyIsNew(params IEnumerable<BundlePacks> bundles) => bundles.ExceptBy(Load(), bundle => bundle.Id).Any();

    public static void Add(string bundleId)
    {
        SaveManager.Save<List<string>>(Key, [.. Load(), bundleId]);
        EventManager.Instance.SendGlobalEvent("ResetTabsNotification");
    }

    private static List<string> Load() => SaveManager.Load<List<string>>(Key) ?? [];
}
