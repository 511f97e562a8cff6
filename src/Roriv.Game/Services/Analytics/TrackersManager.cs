namespace Roriv.Game.Services.Analytics;

public enum TrackerType { Metrix }

/// <summary>A tracker of this build, and the stores whose builds may start it.</summary>
public sealed class TrackerConfig
{
    public TrackerType type;
    public string appId = "";
    public List<MarketplaceType> availableInMarkets = [];
}

/// <summary>Reports the installation to the attribution service.</summary>
public sealed class MetrixTracker : Component
{
    public AttributionListeners Listeners { get; } = new();

    public void Init(TrackerConfig config, string storeName) => Listeners.Start(config.appId, storeName);
}

/// <summary>Starts the trackers that are meant for this build's store.</summary>
public sealed class TrackersManager : MonoSingleton<TrackersManager>
{
    public readonly List<TrackerType> trackersType = [];
    public readonly List<MetrixTracker> trackers = [];

    protected override void OnCreateSingleton()
    {
        var market = MarketplaceManager.Instance.GetCurrentMarketPlaceType();
        foreach (var config in BuildSettings.Current.Trackers.Where(config => config.availableInMarkets.Contains(market)))
        {
            var tracker = Node.Add(new MetrixTracker());
            tracker.Init(config, market.ToString());
            trackersType.Add(config.type);
            trackers.Add(tracker);
        }
    }
}
