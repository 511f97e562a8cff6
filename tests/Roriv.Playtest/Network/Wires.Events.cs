using Roriv.Engine.Net;
using Roriv.Server.Hosting;

namespace Roriv.Playtesting;

public sealed partial class Wires
{
    private static readonly TimeSpan LongestAnswer = TimeSpan.FromSeconds(2);
    private static readonly string[] NeedNoAnswer = ["AckSignal", "AckSignals"];

    private readonly List<Line> lines = [];
    private readonly Dictionary<string, int> losses = [];
    private readonly Dictionary<string, string> cannedAnswers = [];
    private readonly Dictionary<string, TimeSpan> unanswered = [];

    /// <summary>Every event that the client has sent, but for its pings.</summary>
    public List<WireEvent> Requests { get; } = [];

    /// <summary>Every event that has reached the client, but for the answers to its pings.</summary>
    public List<WireEvent> Answers { get; } = [];

    /// <summary>The URL of every event connection that the client has tried.</summary>
    public IEnumerable<Uri> Connections => lines.Select(line => line.Channel.Url);

    /// <summary>How often each request reaches the server.</summary>
    public int RequestCopies { get; set; } = 1;

    /// <summary>The client's requests of that name so far.</summary>
    public IReadOnlyList<WireEvent> Sent(string name) => Requests.FindAll(request => request.Name == name);

    /// <summary>The next requests or answers of that name vanish; with 0 times, no more do.</summary>
    public void Lose(string name, int times = int.MaxValue) => losses[name] = times;

    /// <summary>From now on that request is answered with this JSON, and the server never sees it. None ends that.</summary>
    public void Answer(string request, string? json)
    {
        if (json == null)
            cannedAnswers.Remove(request);
        else
            cannedAnswers[request] = json;
    }

    /// <summary>Sends the client an event as if from the server.</summary>
    public void Push(string name, string json = "{}") => ToClient(lines[^1], WireEvent.Frame(name, json));

    /// <summary>Closes the event connection under the client, which then connects again by itself.</summary>
    public void HangUp() => lines.ForEach(line =>
    {
        line.Channel.State = ChannelState.Closed;
        line.Connection?.End();
    });

    private void Connect(MemoryChannel channel)
    {
        var line = new Line(channel);
        lines.Add(line);
        channel.Sent += frame => ToServer(line, frame);
        channel.Disposed += () => CarryUp(line, () => line.Connection?.End());
        CarryUp(line, () =>
        {
            if (channel.State != ChannelState.Opening)
                return;
            if (!IsCut)
                line.Connection = server.Value.Open(channel.Url.Query, frame => ToClient(line, frame), Close);
            channel.State = line.Connection == null ? ChannelState.Closed : ChannelState.Open;
        });

        void Close()
        {
            unanswered.Clear();
            CarryDown(line, () => channel.State = ChannelState.Closed);
        }
    }

    private void ToServer(Line line, string frame)
    {
        var request = WireEvent.Read(frame);
        if (request is { Name: not "SendPing" })
            Requests.Add(request);
        if (IsLost(request))
            return;
        for (var copy = 0; copy < (request == null ? 1 : RequestCopies); copy++)
            CarryUp(line, () => Serve(line, frame, request));
    }

    private void Serve(Line line, string frame, WireEvent? request)
    {
        if (request != null && cannedAnswers.TryGetValue(request.Name, out var json))
        {
            ToClient(line, WireEvent.Frame(request.Name + "Complete", json));
            return;
        }

        // Whatever the server says in the same breath counts as the answer, whichever name it has.
        var framesBefore = line.FramesDown;
        line.Connection?.Receive(frame);
        if (request == null || NeedNoAnswer.Contains(request.Name) || line.Connection is not { IsOpen: true })
            return;
        if (line.FramesDown == framesBefore)
            unanswered.TryAdd(request.Name, Now);
        else
            unanswered.Remove(request.Name);
    }

    private void ToClient(Line line, string frame)
    {
        line.FramesDown++;
        var answer = WireEvent.Read(frame);
        unanswered.Remove(answer?.Name.Replace("Complete", "") ?? "");
        if (IsLost(answer))
            return;
        CarryDown(line, () =>
        {
            if (answer is { Name: not "Pong" })
                Answers.Add(answer);
            line.Channel.Deliver(frame);
        });
    }

    private bool IsLost(WireEvent? passing) =>
        IsCut || (passing != null && losses.GetValueOrDefault(passing.Name) > 0 && losses[passing.Name]-- > 0);

    private void CarryUp(Line line, Action arrive) => Carry(line.LastUp = Later(line.LastUp, NextArrival()), arrive);

    private void CarryDown(Line line, Action arrive) => Carry(line.LastDown = Later(line.LastDown, NextArrival()), arrive);

    private static TimeSpan Later(TimeSpan a, TimeSpan b) => a > b ? a : b;

    private void ReportUnanswered()
    {
        foreach (var (name, since) in unanswered)
        {
            if (Now - since > LongestAnswer && unanswered.Remove(name))
                Log.Error($"The server gave no answer to {name}.");
        }
    }

    /// <summary>One event connection, with the arrival times that keep its frames in order.</summary>
    private sealed class Line(MemoryChannel channel)
    {
        public MemoryChannel Channel => channel;
        public Connection? Connection { get; set; }
        public TimeSpan LastUp { get; set; }
        public TimeSpan LastDown { get; set; }
        public int FramesDown { get; set; }
    }
}
