namespace Roriv.Game.Battle;

// What is told too late, after the line or the window has been away.
public sealed partial class UDPClient
{
    private const float NewsSeconds = 1;

    /// <summary>The battle time of the latest snapshot, and when it came.</summary>
    private (float BattleTime, DateTime At) told;

    /// <summary>What came while the game was away is old by now, and the server repeats all that still matters.</summary>
    protected override void OnPause(bool isPaused)
    {
        for (var waiting = isPaused ? 0 : socket?.Available ?? 0; waiting > 0; waiting--)
            socket!.TryReceive(out _);
    }

    private void AnnounceEvents(List<StatusEvent> events)
    {
        var now = told.BattleTime + (float)(Clock.UtcNow - told.At).TotalSeconds;
        var missed = events.FindLastIndex(happened => now - happened.eventTime > NewsSeconds) + 1;
        if (missed > 0)
            OldNews.Tell(() => ReceiveEventsComplete?.Invoke(events[..missed]));
        if (missed < events.Count)
            ReceiveEventsComplete?.Invoke(events[missed..]);
    }
}
