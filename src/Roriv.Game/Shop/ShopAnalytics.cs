using Roriv.Game.Rewards;

namespace Roriv.Game.Shop;

/// <summary>Reports what the shop takes and gives.</summary>
internal static class ShopAnalytics
{
    public static void Count(params IEnumerable<object> name) =>
        AnalyticsManager.Instance.SendAnalyticEvent([.. name.Select(part => $"{part}")], value: 1);

    public static void Sink(GAResourceEventCurrencyType currency, int? amount, string itemId) =>
        AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Sink, $"{currency}", amount ?? 0, itemId, "Consume");

    /// <summary>Only currencies and cards are reported.</summary>
    public static void Source(BaseRewardModel reward, string itemId, string itemType = "Consume")
    {
        GAResourceEventCurrencyType? currency = reward switch
        {
            GoldRewardModel => GAResourceEventCurrencyType.Coin,
            GemRewardModel => GAResourceEventCurrencyType.Gem,
            RewardTokenRewardModel => GAResourceEventCurrencyType.RewardToken,
            HeroPowerPointRewardModel or ChoosablePowerPointRewardModel => GAResourceEventCurrencyType.HeroCard,
            ItemPowerPointRewardModel or ChoosableItemPowerPointRewardModel => GAResourceEventCurrencyType.ItemCard,
            _ => null,
        };
        if (currency is not null)
            AnalyticsManager.Instance.SendResourceEvent(
                ResourceFlowType.Source, $"{currency}", RewardAmount.Of(reward) ?? 0, itemId, itemType);
    }

    /// <summary>The gold and the cards in a chest or a mystery box.</summary>
    public static void Contents(BaseRewardModel container, string itemId, string itemType = "Consume")
    {
        var details = (container as ChestRewardModel)?.Value.Details ?? (container as MysteryBoxRewardModel)?.Value.Details ?? [];
        foreach (var inside in details.Where(inside => inside is not (GemRewardModel or RewardTokenRewardModel)))
            Source(inside, itemId, itemType);
    }
}
