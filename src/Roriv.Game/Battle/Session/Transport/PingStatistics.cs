namespace Roriv.Game.Battle;

/// <summary>Collects the round trips of a battle's first seconds and reports them once to analytics.</summary>
public sealed class PingStatistics
{
    private const int JitterSamples = 5;
    private const int NoMinimum = 10000;

    private static readonly TimeSpan Window = TimeSpan.FromSeconds(20);

    private readonly List<int> samples = [];
    private DateTime? openedAt;
    private bool isClosed;

    private bool IsCollecting => openedAt is not null && !isClosed;

    /// <summary>The first call starts the window.</summary>
    public void Open() => openedAt ??= Clock.UtcNow;

    /// <summary>The battle is over, and nothing will be reported.</summary>
    public void Abandon() => isClosed = true;

    public void Add(int milliseconds)
    {
        if (!IsCollecting)
            return;

        samples.Add(milliseconds);
        if (Clock.UtcNow - openedAt > Window)
            Report();
    }

    public void Report()
    {
        if (!IsCollecting)
            return;

        isClosed = true;
        Send("Minimum", samples.Append(NoMinimum).Min());
        Send("Maximum", samples.Append(0).Max());
        Send("Average", (int)samples.DefaultIfEmpty().Average());

        var first = samples.Take(JitterSamples);
        var changes = first.Zip(first.Skip(1), (one, next) => Math.Abs(one - next)).ToList();
        if (changes.Count > 0)
            Send("Jitter", (int)changes.Average());
    }

    private static void Send(string measure, int milliseconds) =>
        AnalyticsManager.Instance.SendAnalyticEvent(["Ping", measure], milliseconds);
}
