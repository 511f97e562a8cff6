namespace Roriv.Server.Pass;

/// <summary>A player's battle pass in one season.</summary>
public sealed class PassProgress
{
    /// <summary>Null until the progress has been tied to the running season.</summary>
    public int? Season { get; set; }

    public Subscription Subscription { get; set; }
    public int Tier { get; set; }

    /// <summary>Towards the next tier.</summary>
    public int Tokens { get; set; }

    public HashSet<int> FreeClaimed { get; init; } = [];
    public HashSet<int> PaidClaimed { get; init; } = [];

    /// <summary>How often the repeating last tier was reached and not claimed.</summary>
    public int LastTierRewards { get; set; }

    internal HashSet<int> ClaimedOn(Subscription line) => line == Subscription.Free ? FreeClaimed : PaidClaimed;

    internal void AddTokens(int count, PassRules rules)
    {
        Tokens += count;
        while (Tier < rules.TopTier && Tokens >= rules.Tiers[Tier + 1].Tokens)
            Tokens -= rules.Tiers[++Tier].Tokens;

        if (Tier < rules.TopTier)
            return;

        LastTierRewards += Tokens / rules.LastTier.Tokens;
        Tokens %= rules.LastTier.Tokens;
    }
}

/// <summary>What limits and boosts the pass tokens of battles. It outlasts the seasons.</summary>
public sealed class TokenMeter
{
    /// <summary>The token-earning battles that were used and haven't come back yet.</summary>
    public int Used { get; set; }

    public DateTimeOffset NextRefillAt { get; set; }

    /// <summary>So many of the next battle tokens count double.</summary>
    public int Doubler { get; set; }
}
