using System.Collections;
using Roriv.Game.Services.Analytics;

namespace Roriv.Playtesting;

// The lists here only grow, across restarts too; clear one to look at what comes next.
public sealed partial class Playtest
{
    private readonly List<string> errors = [];
    private readonly List<string> allowedErrors = [];

    /// <summary>Every line that client and server have logged.</summary>
    public List<string> LogLines { get; } = [];

    /// <summary>The names of the clips that were started, whether or not their channel was muted.</summary>
    public List<string> Sounds { get; } = [];

    public List<ServiceCall> AnalyticsCalls { get; } = [];

    /// <summary>
    /// The names of the analytics events: "Splash:Start", "Complete:Tutorial:3" (status, then stages) or
    /// "Sink:Gem:ItemType:ItemId". Their amounts and scores are in <see cref="AnalyticsCalls"/>.
    /// </summary>
    public IReadOnlyList<string> Analytics =>
        [.. AnalyticsCalls.Where(call => call.Operation != "Start").Select(call => call.Name)];

    /// <summary>From now on an error that contains this text is expected. It is still in <see cref="LogLines"/>.</summary>
    public Playtest Allow(string error)
    {
        allowedErrors.Add(error);
        return this;
    }

    /// <summary>Empties all these lists and those of the wires, for a game that runs very long.</summary>
    public Playtest ForgetHistory()
    {
        List<IList> lists = [LogLines, Sounds, AnalyticsCalls, Wires.Requests, Wires.Answers, Wires.Fetched];
        lists.ForEach(list => list.Clear());
        return this;
    }

    internal void Record(LogLevel level, string message)
    {
        lock (LogLines)
        {
            LogLines.Add(message);
            if (level == LogLevel.Error && !allowedErrors.Exists(message.Contains))
                errors.Add(message);
        }
    }

    private void FailOnErrors()
    {
        if (errors.Count == 0)
            return;
        var message = string.Join('\n', errors.Distinct().Take(5));
        errors.Clear();
        throw Failure(message);
    }

    /// <summary>A failure that also says where the game stands.</summary>
    public PlaytestFailure Failure(string message)
    {
        List<string> lines = [Name == null ? message : $"{Name}: {message}"];
        if (Runtime.IsRunning)
        {
            lines.Add($"At {Clock.Time:0.00} s in the scene {Scene}, on the page {TopPage ?? "(none)"}.");
            lines.Add($"Clickable: {string.Join(", ", Clickable.Select(node => node.Name).Distinct().Take(60))}");
            lines.Add($"Texts: {string.Join(" | ", Texts.Take(60))}");
        }

        lines.AddRange(["The log ends with:", .. LogLines.TakeLast(8).Select(line => "  " + line.Split('\n')[0])]);
        return new PlaytestFailure(string.Join('\n', lines));
    }

    private sealed class AnalyticsRecorder(List<ServiceCall> calls) : IAnalyticsOutlet
    {
        public void Send(ServiceCall call) => calls.Add(call);
    }
}
