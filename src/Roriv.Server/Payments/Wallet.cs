using Roriv.Server.Catalogues;
using Roriv.Server.Rewards;

namespace Roriv.Server.Payments;

/// <summary>What a player has paid lately, so that a repeat can be told from a new purchase.</summary>
public sealed class Wallet
{
    /// <summary>The latest purchases with credits, the oldest first.</summary>
    public List<Sale> WithToken { get; init; } = [];

    public Sale? LastWithoutToken { get; set; }

    /// <summary>How often he has paid with credits.</summary>
    public int PaidPurchases { get; set; }

    /// <summary>The last day whose credits he has had; none until the day after he joined.</summary>
    public int? CreditDay { get; set; }
}

/// <summary>A purchase that went through.</summary>
/// <param name="AskedAt">When its request last arrived.</param>
public sealed record Sale(string Item, string Token, DateTimeOffset AskedAt, Handover Handover);

/// <summary>What a purchase brought.</summary>
/// <param name="BundleId">The bundle that it put in the inbox, if the rewards are still to be claimed from there.</param>
public sealed record Handover(IReadOnlyList<Reward> Rewards, string? BundleId = null);

/// <summary>Something that a player can buy now.</summary>
/// <param name="Deliver">Hands it over. It runs after the price has been taken.</param>
/// <param name="Place">Under which the reward log lists it.</param>
internal sealed record Ware(Price Price, Func<Handover> Deliver, Place Place = Place.Shop);
