using Roriv.Server.Catalogues;
using Roriv.Server.Offers;
using Roriv.Server.Rewards;

namespace Roriv.Server.Tournaments;

/// <summary>A cup whose rounds follow each other for ever.</summary>
/// <param name="Id">Begins the ids of its rounds and the names of its pictures.</param>
/// <param name="Rivals">How many residents take part.</param>
/// <param name="BestRival">The score with which the best of them ends.</param>
internal sealed record Series(
    string Id, Localized Name, GameMode Mode, TimeSpan Length, Price EntranceFee, int Rivals, int BestRival, RewardBand[] Rewards)
{
    /// <summary>Without it, hearts can only be waited for.</summary>
    public Price? ChargingFee { get; init; }

    /// <summary>Its next round is listed as coming.</summary>
    public bool AnnouncesNext { get; init; }

    /// <summary>Only for accounts with a phone number.</summary>
    public bool NeedsPhone { get; init; }

    public Localized? Story { get; init; }
    public PhysicalPrize[] Lottery { get; init; } = [];
    public BundleDeal[] Bundles { get; init; } = [];

    public Round RoundAt(DateTimeOffset time) => new(this, Cycle.At(time, Length));
}

/// <summary>A range of places with both its ends. An end of 0 is the last place.</summary>
internal abstract record Band(int StartPlace, int EndPlace)
{
    public bool Holds(int rank) => rank >= StartPlace && (EndPlace == 0 || rank <= EndPlace);
}

/// <summary>What everyone in the band gets. The client shows the first reward alone, so they are all of one kind.</summary>
internal sealed record RewardBand(int StartPlace, int EndPlace, Reward[] Rewards) : Band(StartPlace, EndPlace);

/// <summary>A thing that one of the band gets.</summary>
internal sealed record PhysicalPrize(int StartPlace, int EndPlace, Localized Name, string Picture) : Band(StartPlace, EndPlace);
