namespace Roriv.Game.Messages;

// The account's changes live here, so that they outlast their pages and scenes.
public sealed partial class SocketIOController
{
    /// <summary>The connection is open, again as a rule. What others did while it was down has brought no signal.</summary>
    public Action? Reconnected;

    /// <summary>By the name of their answer. A change's failure may add a lane, so they are walked by index.</summary>
    private readonly OrderedDictionary<string, ChangeLane> lanes = [];

    internal ChangeLane LaneOf(string request)
    {
        var answer = $"{request}Complete";
        return lanes.GetValueOrDefault(answer) ?? (lanes[answer] = new());
    }

    /// <summary>A new start-up may be another player's, who must not inherit a purchase.</summary>
    private void StartChanges()
    {
        ForEachLane(static lane => lane.Clear());
        lanes.Clear();
        socket!.Connected += () => ForEachLane(static lane => lane.Reconnect());
        socket.Connected += () => Reconnected?.Invoke();
    }

    private void ForEachLane(Action<ChangeLane> action)
    {
        for (var i = 0; i < lanes.Count; i++)
            action(lanes.GetAt(i).Value);
    }
}
