namespace Roriv.Engine.Time;

/// <summary>The one source of time in engine and game.</summary>
public static class Clock
{
    public const float FixedDeltaTime = 1f / 120;

    /// <summary>The length of this frame in seconds.</summary>
    public static float DeltaTime => Runtime.Local<FrameClock>().DeltaTime;

    /// <summary>Seconds of game time since the start; it stands still within a frame.</summary>
    public static float Time => (float)PreciseTime;

    /// <inheritdoc cref="Time"/>
    public static double PreciseTime => Runtime.Local<FrameClock>().Time;

    public static long Frame => Runtime.Local<FrameClock>().Frame;

    /// <summary>The wall clock, which also runs while the game is in the background.</summary>
    public static DateTime UtcNow => Runtime.Service<TimeProvider>().GetUtcNow().UtcDateTime;

    /// <summary>Tells how long something took, even if somebody has set the computer's clock meanwhile.</summary>
    public static TimeSpan Uptime => Runtime.Service<TimeProvider>().GetElapsedTime(startingTimestamp: 0);

    public static DateTime Now =>
        DateTime.SpecifyKind(Runtime.Service<TimeProvider>().GetLocalNow().DateTime, DateTimeKind.Local);

    /// <summary>Ends on the main thread, whatever has become of the caller's node. No time at all is over at once.</summary>
    public static Task Delay(float seconds, CancellationToken cancellation = default) =>
        seconds <= 0 ? Task.CompletedTask : Await(Wait.Seconds(seconds), cancellation);

    /// <summary>Asks at once and then once a frame.</summary>
    public static Task Until(Func<bool> condition, CancellationToken cancellation = default) =>
        Await(Wait.Until(condition), cancellation);

    private static Task Await(Wait wait, CancellationToken cancellation)
    {
        var completion = new TaskCompletionSource();
        Runtime.Local<Scheduler>().Start(Steps(), owner: null);
        return completion.Task;

        IEnumerator<Wait> Steps()
        {
            using (cancellation.Register(() => completion.TrySetCanceled(cancellation)))
                yield return wait;
            completion.TrySetResult();
        }
    }
}
