namespace Roriv.Game.Services.Analytics;

/// <summary>The game-analytics service, which has design, progression and resource events of its own.</summary>
public sealed class GameAnalytic() : BaseAnalytic(AnalyticType.GameAnalytics)
{
    private const string Design = "Design";

    public override void Init(AnalyticTypeConfig config)
    {
        Call("Start", "", ("currencies", config.availableResourceCurrencies), ("itemTypes", config.availableResourceItemTypes));
        IsReady = true;
    }

    public override void SendAnalyticEvent(IReadOnlyList<string> name) => Call(Design, Join(name));

    public override void SendAnalyticEvent(IReadOnlyList<string> name, float parameterValue) =>
        Call(Design, Join(name), ("value", parameterValue));

    public override void SendAnalyticEvent(string name, string parameterName, object parameterValue)
    {
        if (parameterValue is string text)
            Call(Design, Join([name, parameterName, text]));
        else
            Call(Design, Join([name, parameterName]), ("value", parameterValue));
    }

    public override void SendProgressionEvent(ProgressionStatus status, IReadOnlyList<string> name, int score) =>
        SendProgressionStages(status, [string.Join('_', name)], score);

    public override void SendProgressionStages(ProgressionStatus status, IReadOnlyList<string> stages, int score) =>
        Call("Progression", Join([status.ToString(), .. stages]), ("status", (int)status), ("score", score));

    public override void SendResourceEvent(ResourceEvent flow)
    {
        List<(string, object?)> values = [("flow", (int)flow.status), ("amount", flow.amount)];
        if (flow.customFields != null)
            values.AddRange(("fields", flow.customFields), ("mergeFields", flow.mergeFields));
        Call("Resource", Join([flow.status.ToString(), flow.currency, flow.itemType, flow.itemId]), values);
    }

    private static string Join(IEnumerable<string> parts) => string.Join(':', parts);
}
