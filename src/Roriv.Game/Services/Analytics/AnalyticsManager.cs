using Targets = System.Collections.Generic.IReadOnlyList<Roriv.Game.Services.Analytics.AnalyticType>;

namespace Roriv.Game.Services.Analytics;

/// <summary>Hands what the player does to the build's analytics backends: to those that a call names, else to all.</summary>
public sealed class AnalyticsManager : MonoSingleton<AnalyticsManager>
{
    public readonly List<AnalyticData> analytics = [];

    private readonly List<AnalyticType> analyticTypes = [];

    /// <summary>The short way to send a design event: <c>Design("UI_Shop", "Chest", id, "Successful")</c>.</summary>
    public static void Design(params IEnumerable<object> name) => Instance.SendAnalyticEvent([.. name.Select(part => $"{part}")]);

    public void SendAnalyticEvent(IReadOnlyList<string> name, Targets? analyticTypes = null)
    {
        if (name.Count > 0)
            Forward(analyticTypes, backend => backend.SendAnalyticEvent(name));
    }

    public void SendAnalyticEvent(IReadOnlyList<string> name, float value, Targets? analyticTypes = null)
    {
        if (name.Count > 0)
            Forward(analyticTypes, backend => backend.SendAnalyticEvent(name, value));
    }

    public void SendAnalyticEvent(string name, Targets? analyticTypes = null) => SendAnalyticEvent([name], analyticTypes);

    /// <summary>The value is a text or a number.</summary>
    public void SendAnalyticEvent(
        string name, string parameterName, IConvertible parameterValue, Targets? analyticTypes = null) =>
        Forward(analyticTypes, backend => backend.SendAnalyticEvent(name, parameterName, parameterValue));

    public void SendProgressionEvent(
        ProgressionStatus status, IReadOnlyList<string> name, int score, Targets? analyticTypes = null)
    {
        if (name.Count > 0)
            Forward(analyticTypes, backend => backend.SendProgressionEvent(status, name, score));
    }

    public void SendProgressionEvent(
        ProgressionStatus status, string progression01, string progression02, string progression03, int score,
        Targets? analyticTypes = null) =>
        Forward(analyticTypes, backend =>
            backend.SendProgressionStages(status, [progression01, progression02, progression03], score));

    /// <summary>An amount of 0 is not sent.</summary>
    public void SendResourceEvent(
        ResourceFlowType status, string currency, float amount, string itemId, string itemType, Targets? analyticTypes = null)
    {
        if (amount != 0)
            SendResourceEvent(new(status, currency, amount, itemType, itemId), analyticTypes);
    }

    public void SendResourceEvent(ResourceEvent flow, Targets? analyticTypes = null) =>
        Forward(analyticTypes, backend => backend.SendResourceEvent(flow));

    protected override void OnCreateSingleton()
    {
        foreach (var config in BuildSettings.Current.Analytics)
        {
            analyticTypes.Add(config.type);
            try
            {
                var backend = CreateBackend(config.type);
                backend.Init(config);
                analytics.Add(new(config.type, backend));
            }
            catch (Exception failure)
            {
                Log.Warning($"The analytics backend {config.type} is left out: {failure.Message}");
            }
        }
    }

    private static BaseAnalytic CreateBackend(AnalyticType type) => type switch
    {
        AnalyticType.FirebaseAnalytics => new FirebaseAnalytic(),
        AnalyticType.GameAnalytics => new GameAnalytic(),
        AnalyticType.MetrixAnalytics => new MetrixAnalytics(),
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    private void Forward(Targets? targets, Action<BaseAnalytic> send)
    {
        foreach (var type in targets is { Count: > 0 } ? targets : analyticTypes)
        {
            if (analytics.Find(live => live.type == type)?.analytic is { IsReady: true } backend)
                send(backend);
        }
    }
}
