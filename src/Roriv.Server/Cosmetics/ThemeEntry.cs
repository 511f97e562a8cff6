using Roriv.Server.Catalogues;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Cosmetics;

/// <summary>A lobby theme of the catalogue.</summary>
/// <param name="Price">None for a theme that can only be won.</param>
/// <param name="Reward">What its hidden actions earn once a day.</param>
/// <param name="BundleId">The shop's bundle that they open instead.</param>
internal sealed record ThemeEntry(
    Localized Name, Price? Price = null, Reward? Reward = null, string BundleId = "", bool HasMusic = false, bool Active = true)
{
    public object ToWire() => new
    {
        Name,
        Active,
        Salable = Price != null,
        BundleId,
        Reward = Reward?.ToWire() ?? Answer.Empty,
        Price = Price ?? Price.InGems(0),
        HasReward = Reward != null || BundleId != "",
        HasMusic,
    };
}
