namespace Roriv.Game.Services.Analytics;

/// <summary>The attribution service as a backend: it is started and listened to, and takes no events.</summary>
public sealed class MetrixAnalytics() : BaseAnalytic(AnalyticType.MetrixAnalytics)
{
    public AttributionListeners Listeners { get; } = new();

    public override void Init(AnalyticTypeConfig config) =>
        IsReady = Listeners.Start(config.appId, MarketplaceManager.Instance.GetCurrentMarketPlaceType().ToString());
}
