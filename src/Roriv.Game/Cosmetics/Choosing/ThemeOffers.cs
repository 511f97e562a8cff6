namespace Roriv.Game.Cosmetics.Choosing;

/// <summary>Where a theme can be had.</summary>
internal static class ThemeOffers
{
    private static BattlePass Pass => Data.Instance.SBattlePass.BattlePass;

    public static bool IsBattlePassReward(int id) => Find(Pass.CurrentBattlePass.AllRewards, id) is not null;

    public static bool IsCalendarEventReward(int id) =>
        Data.Instance.CalendarEventData is { HasActiveEvent: true, EventData: { } running }
        && Find(running.ShopItems.Select(item => item.reward), id) is not null;

    /// <summary>The shop's bundle that sells this theme alone, and so sets its price.</summary>
    public static BundlePacks? BundleOf(int id) => Data.Instance.SShop.Shop.BundlePacks
        .Find(bundle => bundle.Formation == Formation.OneItem && Find(bundle.Rewards.Take(1), id) is not null);

    /// <summary>Leads to the theme on the pass's road, or to the shop while the player lacks the line that it lies on.</summary>
    public static void OpenBattlePass(int id)
    {
        AudioManager.Sfx("SFX_Correct_Button");
        var (road, held) = (Pass.CurrentBattlePass, Pass.Current.SubscriptionType);
        var reachable = Find(road.premiumRewards, id) is { } premium
            ? held != SubscriptionType.Free ? premium : null
            : held == SubscriptionType.PremiumPlus ? Find(road.premiumPlusRewards, id) : null;
        if (reachable is not null)
            Open("BattlePass", reachable);
        else
            Open("Shop", new OpenShopData { fixOnTargetState = true, fixOnTargetType = nameof(ShopTabType.BattlePass) });
    }

    public static void OpenCalendarEventPage() => Open("CalendarEvent", RewardsType.LobbyTheme);

    private static void Open(string page, object data) => PageManager.Instance.ShowPageByName(page, saveLast: true, data);

    private static BaseRewardModel? Find(IEnumerable<BaseRewardModel?> rewards, int id) =>
        rewards.FirstOrDefault(reward => reward is LobbyThemeRewardModel theme && theme.Value.Id == id);
}
