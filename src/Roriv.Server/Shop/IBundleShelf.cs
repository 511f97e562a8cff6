using Roriv.Server.Payments;
using Roriv.Server.Requests;

namespace Roriv.Server.Shop;

/// <summary>A feature that sells bundles through the shop's catalogue.</summary>
internal interface IBundleShelf
{
    /// <summary>What this player can buy now. Whatever isn't listed is refused.</summary>
    IEnumerable<ShelvedBundle> OnSale(Request request);
}

/// <summary>One entry of the catalogue's "BundlePacks".</summary>
/// <param name="Description">As it is sent.</param>
internal sealed record ShelvedBundle(string Id, object Description, Ware Ware)
{
    /// <summary>It is listed ahead of its time, and refused until then.</summary>
    public bool IsLocked { get; init; }
}
