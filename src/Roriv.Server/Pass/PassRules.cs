using Roriv.Server.Rewards;

namespace Roriv.Server.Pass;

/// <summary>The passes a player may hold, and the lines of rewards that they open. They travel by name.</summary>
public enum Subscription
{
    Free,
    Premium,
    PremiumPlus,
}

/// <summary>The battle pass that every season runs.</summary>
/// <param name="Tiers">From tier 0, which everyone has reached.</param>
/// <param name="DeluxeTokens">The tokens that come with the PremiumPlus pass.</param>
internal sealed record PassRules(
    PassTier[] Tiers,
    LastTier LastTier,
    MeterRules Meter,
    int DeluxeTokens,
    int PremiumWorthiness,
    int PremiumPlusWorthiness)
{
    public int TopTier => Tiers.Length - 1;
}

/// <summary>One tier: the tokens it takes from the tier before, a free reward, and one for the holders of a pass.</summary>
internal sealed record PassTier(int Tokens, Reward Free, Reward Paid, Subscription PaidLine = Subscription.Premium)
{
    public Reward? RewardOn(Subscription line) => line == Subscription.Free ? Free : line == PaidLine ? Paid : null;
}

/// <summary>After the top tier, every so many tokens bring this reward again.</summary>
internal sealed record LastTier(int Tokens, Reward Reward);

/// <summary>Only so many battles in a row pay tokens; one more comes back at each refill.</summary>
internal sealed record MeterRules(int Battles, TimeSpan Refill, int VictoryTokens, int OtherTokens);
