namespace Roriv.Server.Rewards;

/// <summary>Where a payout came from and what it cost, for the reward log. A bare place stands for a free one.</summary>
/// <param name="Currency">Its number on the wire.</param>
/// <param name="Amount">What was really taken: for credits their number, not the product's name.</param>
public readonly record struct Origin(Place Place, int Currency = 0, int Amount = 0)
{
    public static implicit operator Origin(Place place) => new(place);

    public static Origin ForGems(Place place, int gems) => new(place, Currency: 1, gems);
}
