namespace Roriv.Game.Services.Analytics;

public enum AnalyticType { FirebaseAnalytics, GameAnalytics, MetrixAnalytics }

public enum ProgressionStatus { Undefined, Start, Complete, Fail }

/// <summary>A source is a gain of the player's, a sink a payment.</summary>
public enum ResourceFlowType { Undefined, Source, Sink }

/// <summary>One backend that this build uses, with the settings that its kind needs.</summary>
public sealed class AnalyticTypeConfig
{
    public AnalyticType type;

    /// <summary>The build's application id at the attribution service.</summary>
    public string appId = "";

    /// <summary>What resource events may name at the game-analytics service.</summary>
    public List<string> availableResourceCurrencies = [];

    /// <inheritdoc cref="availableResourceCurrencies"/>
    public List<string> availableResourceItemTypes = [];
}

public sealed record AnalyticData(AnalyticType type, BaseAnalytic analytic);

/// <summary>A currency that came or went. The item id says where from or to.</summary>
public sealed record ResourceEvent(
    ResourceFlowType status, string currency, float amount, string itemType, string itemId,
    IReadOnlyDictionary<string, object?>? customFields = null, bool mergeFields = false);
