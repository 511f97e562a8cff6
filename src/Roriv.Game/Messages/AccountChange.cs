namespace Roriv.Game.Messages;

/// <summary>What becomes of a change while another of its kind is under way.</summary>
public enum WhenBusy { Refuse, Queue, Replace }

/// <summary>
/// A request that changes the account. It belongs to the connection, not to the page that asks: it is sent again after a
/// reconnection, takes one answer, and has that answer stored even when the page is gone. Make a new one for each asking.
/// </summary>
/// <param name="asker">The page or widget that would show the answer.</param>
/// <param name="request">The request's name, which is also its kind: one of a kind is under way at a time.</param>
/// <param name="send">Must send the same every time, so let it read locals, not fields.</param>
public sealed class AccountChange(Component asker, string request, Func<bool> send)
{
    private readonly ChangeLane lane = SocketIOController.Instance.LaneOf(request);
    private Action? subscribe;
    private Action? unsubscribe;

    /// <summary>Seconds between repeats. Without it the request goes out once on each connection.</summary>
    public float? RepeatEvery { get; set; }

    /// <summary>Seconds after which it fails if it is still unanswered.</summary>
    public float? GiveUpAfter { get; init; }

    /// <summary>Seconds that it waits after the last change of its kind, lest the server take it for a repeat.</summary>
    public float HoldBack { get; init; }

    /// <summary>False where the server can't tell a repeat: losing the connection under it is then a failure.</summary>
    public Func<bool> SurvivesReconnection { get; init; } = () => true;

    public WhenBusy WhenBusy { get; init; }

    /// <summary>
    /// It ended without taking an answer: given up, unreadable, or refused with a status that no listener took.
    /// This runs while the asker exists, also when it is hidden.
    /// </summary>
    public Action? Failed { get; init; }

    internal bool HasListeners => subscribe is not null;

    /// <summary>A change of that kind has been started and has not ended.</summary>
    public static bool IsUnderWay(string request) => SocketIOController.Instance.LaneOf(request).IsBusy;

    /// <summary>Listens until the change ends. The listener calls <see cref="Take"/> if the answer is its own.</summary>
    public AccountChange On<TCallback>(CallbackOf<SocketIOController, TCallback> callback, TCallback listener)
        where TCallback : Delegate
    {
        var socket = SocketIOController.Instance;
        subscribe += () => callback(socket) = (TCallback)Delegate.Combine(callback(socket), listener);
        unsubscribe += () => callback(socket) = (TCallback?)Delegate.Remove(callback(socket), listener);
        return this;
    }

    /// <summary>Sends it at once if its turn has come. False when it is refused because its kind is busy.</summary>
    public bool Start()
    {
        if (lane.IsBusy && WhenBusy == WhenBusy.Refuse)
            return false;
        subscribe?.Invoke();
        lane.Add(this);
        return true;
    }

    /// <summary>Ends the change with the answer being heard, unless that is owed to an earlier one.</summary>
    /// <param name="store">Always runs, so it must not touch the view.</param>
    /// <param name="show">Runs next if the asker is on screen.</param>
    /// <param name="unseen">Runs in its place if not, as for rewards that their show would have applied.</param>
    public void Take(Action? store = null, Action? show = null, Action? unseen = null)
    {
        if (!lane.TryTake(this))
            return;
        store?.Invoke();
        (asker.IsOnScreen() ? show : unseen)?.Invoke();
    }

    internal bool Send() => send();

    internal void StopListening() => unsubscribe?.Invoke();

    internal void ReportFailure()
    {
        if (asker.Exists)
            Log.Guard(Failed);
    }
}
