namespace Roriv.Game.Session;

/// <summary>Knows which store this build is made for, and holds the build's settings.</summary>
public sealed class MarketplaceManager : MonoSingleton<MarketplaceManager>
{
    public MarketplaceData marketPlaceData { get; } = new(MarketplaceType.MyKet, new(), new());

    public MarketplaceConfig marketplaceConfig => marketPlaceData.marketplaceConfig;

    public MarketplaceType marketPlaceType => marketPlaceData.type;

    public MarketplaceConfig GetCurrentMarketplaceConfig() => marketplaceConfig;

    public MarketplaceType GetCurrentMarketPlaceType() => marketPlaceType;

    public MarketplaceData GetCurrentMarketPlaceData() => marketPlaceData;
}
