namespace Roriv.Game.Services.Analytics;

/// <summary>What brought the player to the game.</summary>
public sealed record Attribution(string Ad, string AdSet, string Campaign, string Source, string Status);

/// <summary>An outside service that finds out what brought the player, and tells the listeners.</summary>
public interface IAttributionService
{
    void Start(string appId, string storeName, AttributionListeners listeners);
}

/// <summary>What the attribution service reports. The service raises these; the game may add to them.</summary>
public sealed class AttributionListeners
{
    public Action<Attribution> OnAttributionChanged = attribution => Log.Info($"OnAttributionChangedListener - {attribution}");
    public Action<string> OnDeeplinkResponse = link => Log.Info($"OnDeeplinkResponseListener - Deeplink: {link}");
    public Action<string> OnUserId = id => Log.Info($"OnUserIdListener - UserId: {id}");
    public Action<string> OnSessionId = id => Log.Info($"OnSessionIdListener - SessionId: {id}");
    public Action<int> OnSessionNumber = number => Log.Info($"OnSessionNumberListener - SessionNumber: {number}");

    /// <summary>Starts the service for these listeners; false without an application id or when the service fails.</summary>
    public bool Start(string appId, string storeName)
    {
        if (appId == "")
            return false;
        try
        {
            (Runtime.OptionalService<IAttributionService>() ?? new UnlinkedService()).Start(appId, storeName, this);
            return true;
        }
        catch (Exception failure)
        {
            Log.Warning($"The attribution service failed to start for {appId} in {storeName}: {failure.Message}");
            return false;
        }
    }

    /// <summary>Notes that it was started and never reports anything.</summary>
    private sealed class UnlinkedService : IAttributionService
    {
        public void Start(string appId, string storeName, AttributionListeners listeners)
        {
            var values = new Dictionary<string, object?> { ["store"] = storeName, ["openDeferredDeeplinks"] = true };
            IAnalyticsOutlet.Current.Send(new(nameof(TrackerType.Metrix), "Start", appId, values));
        }
    }
}
