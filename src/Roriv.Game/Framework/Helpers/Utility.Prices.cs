namespace Roriv.Game.Framework.Helpers;

// Balances, exchange rates and discounts.
public sealed partial class Utility
{
    public bool HasEnoughResource(CurrencyType currency, int value) => BalanceOf(currency) >= value;

    /// <summary>
    /// The gems that make up the player's gold to <paramref name="value"/>, or that skip as many seconds of a chest's wait.
    /// Without a usable rate it is 0; the server then names the price.
    /// </summary>
    public int GetExChangeGemValue(ExchangeType currency, int value) => currency switch
    {
        ExchangeType.Gold when RateOf(row => row is { baseType: ExchangeType.Gem, goalType: ExchangeType.Gold }) is { } perGem =>
            (int)MathF.Ceiling((value - Data.Instance.SPlayerProfile.player.gold) / perGem),
        ExchangeType.ChestTime when RateOf(row => row.baseType == ExchangeType.ChestTime) is { } gemsPerSecond =>
            (int)MathF.Ceiling(gemsPerSecond * value),
        _ => 0,
    };

    /// <summary>The price before a discount, as it is shown struck through beside an offer.</summary>
    /// <param name="offValue">The discount in per cent, or else the factor by which the price was higher.</param>
    /// <param name="isSku">It is a price in real money, which has two decimals.</param>
    public string RoundPrice(float offPriceValue, float offValue, bool isPercent, bool roundState, bool isSku, int roundNumber)
    {
        var price = isPercent ? offPriceValue * 100 / (100 - offValue) : offPriceValue * offValue;
        if (roundNumber < 1 || !float.IsFinite(price))
        {
            price = 0;
        }
        else if (roundState)
        {
            var rest = price % roundNumber;
            price += rest < roundNumber / 2f ? -rest : roundNumber - rest;
        }

        return isSku ? $"{(double)price:0.00}" : $"{(double)(roundState ? price : MathF.Ceiling(price)):0}";
    }

    /// <summary>Reports a player's first purchase with credits, by the day since he joined.</summary>
    public void SendFirstPurchaseAnalytics(CurrencyType currency, int paidPurchaseCount)
    {
        var joined = Data.Instance.SPlayerProfile.player.profile.profileData.JoinDate;
        if (currency == CurrencyType.SKU && paidPurchaseCount == 1)
            AnalyticsManager.Design("FirstPurchase", $"Day{(Clock.Now - joined).Days + 1}");
    }

    private static int? BalanceOf(CurrencyType currency) => currency switch
    {
        CurrencyType.Gold => Data.Instance.SPlayerProfile.player.gold,
        CurrencyType.Gem => Data.Instance.SPlayerProfile.player.gem,
        CurrencyType.RewardToken => Data.Instance.SPlayerProfile.player.rewardToken,
        CurrencyType.CalendarEventResourceA => Data.Instance.CalendarEventData.EventData?.ResourceA,
        CurrencyType.CalendarEventResourceB => Data.Instance.CalendarEventData.EventData?.ResourceB,
        CurrencyType.CalendarEventKey => Data.Instance.CalendarEventData.EventData?.KeyCount,
        _ => null,
    };

    private static float? RateOf(Predicate<ExChangeModel> isWanted) =>
        Data.Instance.ExChangeData.exChangeData.Find(isWanted)?.goalValue is > 0 and var rate ? rate : null;
}
