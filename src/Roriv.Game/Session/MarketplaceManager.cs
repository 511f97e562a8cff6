namespace Roriv.Game.Session;

/// <summary>Knows which store this build is made for, and holds the build's settings.</summary>
public sealed partial class MarketplaceManager : MonoSingleton<MarketplaceManager>
{
    public MarketplaceData marketPlaceData { get; } =
        new(BuildSettings.Current.Marketplace.marketplaceType, BuildSettings.Current.Marketplace, BuildSettings.Current.Store);

    public Marketplace marketplace => field ??= new(marketplaceConfig);

    public MarketplaceConfig marketplaceConfig => marketPlaceData.marketplaceConfig;

    public MarketplaceType marketPlaceType => marketPlaceData.type;

    public Marketplace GetCurrentMarketplace() => marketplace;

    public MarketplaceType GetCurrentMarketPlaceType() => marketPlaceType;

    /// <summary>The metrics service is only started; no event goes to it.</summary>
    protected override void OnCreateSingleton()
    {
        if (marketPlaceData.storeConfig.metricsKey is { Length: > 0 } key)
            IAnalyticsOutlet.Current.Send(new("Metrics", "Start", key, new Dictionary<string, object?>()));
    }
}
