using Roriv.Server.Offers;

namespace Roriv.Server.Accounts;

public sealed partial class Player
{
    /// <summary>By the bundle's id.</summary>
    public Dictionary<string, BundleTally> BundlesBought { get; init; } = [];

    /// <summary>The general bundles that were last rolled for him, by id.</summary>
    public Dictionary<string, BundleDeal> WeeklyBundles { get; init; } = [];
}
