using Roriv.Game.Inbox;

namespace Roriv.Game.Cosmetics.Choosing;

/// <summary>Where a theme can be had.</summary>
internal static class ThemeOffers
{
    public static bool IsBattlePassReward(int id) => SourcesOf(id).IsBattlePassReward;

    public static bool IsCalendarEventReward(int id) => SourcesOf(id).IsCalendarEventReward;

    /// <summary>The shop's bundle that sells this theme alone, and so sets its price.</summary>
    public static BundlePacks? BundleOf(int id) => Data.Instance.SShop.Shop.BundlePacks
        .Find(bundle => bundle.Formation == Formation.OneItem && IsTheme(bundle.Rewards.FirstOrDefault(), id));

    public static bool WaitsInInbox(int id) => InboxWatch.Holds(reward => IsTheme(reward, id));

    public static RewardSources SourcesOf(int id) => new(RewardsType.LobbyTheme, reward => IsTheme(reward, id));

    private static bool IsTheme(BaseRewardModel? reward, int id) => reward is LobbyThemeRewardModel theme && theme.Value.Id == id;
}
