using Roriv.Game.Services.Notifications;

namespace Roriv.Game.Services.Analytics;

/// <summary>The mobile analytics service, which knows only named events with parameters.</summary>
public sealed class FirebaseAnalytic() : BaseAnalytic(AnalyticType.FirebaseAnalytics)
{
    private const int SessionMinutes = 30;

    public override void Init(AnalyticTypeConfig config)
    {
        Call("Start", "", ("collectionEnabled", true), ("sessionTimeoutMinutes", SessionMinutes));
        IsReady = true;
        FirebaseNotification.Instance.Init();
    }

    public override void SendAnalyticEvent(IReadOnlyList<string> name) => Event(Join(name));

    public override void SendAnalyticEvent(IReadOnlyList<string> name, float parameterValue) =>
        Event(Join(name), ("_", (int)parameterValue));

    public override void SendAnalyticEvent(string name, string parameterName, object parameterValue) =>
        Event(name, (parameterName, parameterValue));

    public override void SendProgressionEvent(ProgressionStatus status, IReadOnlyList<string> name, int score) =>
        Event($"{Join(name)}_{status}_{score}");

    public override void SendProgressionStages(ProgressionStatus status, IReadOnlyList<string> stages, int score) =>
        Event($"{status}:{string.Join(':', stages)}:{score}");

    public override void SendResourceEvent(ResourceEvent flow) =>
        Event($"{flow.status}_{flow.currency}_{flow.amount}_{flow.itemType}_{flow.itemId}");

    private static string Join(IEnumerable<string> parts) => string.Join('_', parts);

    private void Event(string name, params IEnumerable<(string, object?)> parameters) => Call("Event", name, parameters);
}
