using Roriv.Game.Rewards;

namespace Roriv.Game.Inbox.Bundles;

/// <summary>Reports the gold and cards that come out of a bundle as bought.</summary>
internal static class BundleAnalytics
{
    public static void Report(BaseRewardModel claimed, List<BaseRewardModel> paid)
    {
        if (claimed is ChestRewardModel)
        {
            foreach (var content in paid.SelectMany(reward => reward is ChestRewardModel chest ? chest.Value.Details : [reward]))
                Send(content, "BundleChest");
        }
        else if (paid.Count > 0)
        {
            Send(claimed, "Bundle");
        }
    }

    private static void Send(BaseRewardModel reward, string itemId)
    {
        GAResourceEventCurrencyType? currency = reward.Type switch
        {
            RewardsType.Gold => GAResourceEventCurrencyType.Coin,
            RewardsType.HeroPowerPoint => GAResourceEventCurrencyType.HeroCard,
            RewardsType.ItemPowerPoint => GAResourceEventCurrencyType.ItemCard,
            _ => null,
        };
        var amount = reward.GetValue();
        if (currency is not null)
            AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Source, $"{currency}", amount, itemId, "Purchase");
    }
}
