namespace Roriv.Game.Services.Analytics;

/// <summary>Translates the game's events into the calls of one outside service. What it does not override is not sent.</summary>
public abstract class BaseAnalytic(AnalyticType type)
{
    /// <summary>Until then every event is dropped.</summary>
    public bool IsReady { get; protected set; }

    public abstract void Init(AnalyticTypeConfig config);

    public virtual void SendAnalyticEvent(IReadOnlyList<string> name) { }

    public virtual void SendAnalyticEvent(IReadOnlyList<string> name, float parameterValue) { }

    public virtual void SendAnalyticEvent(string name, string parameterName, object parameterValue) { }

    public virtual void SendProgressionEvent(ProgressionStatus status, IReadOnlyList<string> name, int score) { }

    /// <summary>A progression event of two or three stages, which services keep apart.</summary>
    public virtual void SendProgressionStages(ProgressionStatus status, IReadOnlyList<string> stages, int score) { }

    public virtual void SendResourceEvent(ResourceEvent flow) { }

    protected void Call(string operation, string name, params IEnumerable<(string Key, object? Value)> values) =>
        IAnalyticsOutlet.Current.Send(new(type.ToString(), operation, name, values.ToDictionary()));
}
