namespace Roriv.Game.Rewards;

public enum GAResourceEventCurrencyType { Coin, HeroCard, ItemCard, Gem, Token, Attempt, RewardToken }

/// <summary>Reports what was gained, and from where.</summary>
internal static class RewardAnalytics
{
    /// <summary>For a reward that was not in a chest. Without a label of its own, only some places are reported.</summary>
    public static void ReportReward(
        BaseRewardModel reward, BaseClaimModel? claim, GAResourceEventCurrencyType currency, int count, string? label = null)
    {
        if (claim is not null && !reward.isFromChest && (label ?? LabelOf(claim.placeType)) is { } itemId)
            Send(currency, count, itemId);
    }

    public static void ReportContent(BaseRewardModel content, BaseClaimModel? claim)
    {
        GAResourceEventCurrencyType? currency = content.Type switch
        {
            RewardsType.Gold => GAResourceEventCurrencyType.Coin,
            RewardsType.Gem or RewardsType.CalendarEventResourceA or RewardsType.CalendarEventResourceB =>
                GAResourceEventCurrencyType.Gem,
            RewardsType.HeroPowerPoint => GAResourceEventCurrencyType.HeroCard,
            RewardsType.ItemPowerPoint => GAResourceEventCurrencyType.ItemCard,
            _ => null,
        };
        if (currency is not null && claim is { placeType: not Place.Shop })
            Send(currency.Value, RewardAmount.Of(content) ?? 0, LabelOf(claim.placeType) is { } place ? $"{place}Chest" : "");
    }

    private static string? LabelOf(Place place) => place switch
    {
        Place.TrophyRoad or Place.FreeBattlePass or Place.PremiumBattlePass => $"{place}",
        Place.BattleReward => "Battle",
        Place.Tournament => "TournamentLeaderBoard",
        _ => null,
    };

    private static void Send(GAResourceEventCurrencyType currency, int count, string itemId) =>
        AnalyticsManager.Instance.SendResourceEvent(ResourceFlowType.Source, $"{currency}", count, itemId, "Reward");
}
