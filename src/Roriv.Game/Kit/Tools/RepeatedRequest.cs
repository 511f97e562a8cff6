namespace Roriv.Game;

/// <summary>
/// A request that is sent again and again until its answer stops it. It goes on while its owner is hidden and ends with
/// its owner. Starting it anew replaces what it was sending.
/// </summary>
public sealed class RepeatedRequest
{
    private Component? owner;
    private Action? send;

    /// <summary>It has been started and not yet answered.</summary>
    public bool IsPending => owner.IsAlive();

    /// <summary>Without an interval it is repeated at the game's usual one.</summary>
    public void Start(Component sender, Action request, float? interval = null, float firstDelay = 0)
    {
        Stop();
        (owner, send) = (sender, request);
        sender.Repeat(Send, firstDelay, interval ?? Data.Instance.socketRequestInterval);
    }

    /// <summary>
    /// False when it was not pending: a slow server answers every repetition, and only the first answer is news.
    /// </summary>
    public bool Stop()
    {
        var wasPending = IsPending;
        owner?.CancelCall(Send);
        (owner, send) = (null, null);
        return wasPending;
    }

    private void Send() => send?.Invoke();
}
