namespace Roriv.Server.PiggyBank;

/// <summary>A player's piggy bank: gems that battles put aside, to be bought once there are enough.</summary>
public sealed class Piggy
{
    public int Gems { get; set; }

    /// <summary>Set once it holds enough to be bought. What isn't bought by then is gone.</summary>
    public DateTimeOffset? ExpiresAt { get; set; }

    public DateTimeOffset LockedUntil { get; set; }
}

/// <summary>How the piggy bank fills.</summary>
/// <param name="Min">From so many gems on it can be bought.</param>
/// <param name="Rest">How long it stays locked after an offer has ended.</param>
/// <param name="Product">Its name among the cash products.</param>
internal sealed record PiggyRules(
    int Min, int Max, int VictoryGems, int OtherGems, TimeSpan Offer, TimeSpan Rest, string Product);
