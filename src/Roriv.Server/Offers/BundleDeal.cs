using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Offers;

/// <summary>Several rewards for one price. Give it as many groups of rewards as its formation has slots.</summary>
public sealed record BundleDeal(Localized Name, Formation Formation, Price Price, Reward[] Rewards)
{
    /// <summary>How often one player can buy it; 0 for no limit.</summary>
    public int Limit { get; init; } = 1;

    /// <summary>A file of the server's pictures.</summary>
    public string? Background { get; init; }

    /// <summary>Such as "30%" or "3X", for goods that the shop has no price for. Without it, it is worked out.</summary>
    public string? Claim { get; init; }

    /// <summary>False keeps it off the offer tab, for a feature that shows it itself.</summary>
    public bool AutoDisplay { get; init; } = true;
}

/// <summary>How often a player has bought a bundle in one round of its sale.</summary>
public sealed record BundleTally(int Round, int Count);
