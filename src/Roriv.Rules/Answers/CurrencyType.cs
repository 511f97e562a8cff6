namespace Roriv.Rules.Answers;

/// <summary>What a price can be paid in.</summary>
public enum CurrencyType
{
    Gold,
    Gem,
    RewardToken,

    /// <summary>Credits, as many as the product costs that the price names.</summary>
    SKU,
    Cash,
    CalendarEventResourceA,
    CalendarEventResourceB,
    CalendarEventKey,
}
