namespace Roriv.Engine;

/// <summary>
/// Takes slow work off the game's thread. Where the host provides none, as in tests, work is done on the spot, so that every
/// run is the same.
/// </summary>
/// <param name="start">Has a piece of work done on some other thread.</param>
/// <param name="watch">Times what stays on the game's thread.</param>
public sealed class Workers(Action<Action> start, TimeProvider watch)
{
    public static Workers OnThreadPool => new(work => Task.Run(work), TimeProvider.System);

    internal static bool AreProvided => Runtime.OptionalService<Workers>() is not null;

    internal static TimeProvider Watch => Runtime.OptionalService<Workers>()?.OwnWatch ?? Runtime.Service<TimeProvider>();

    private TimeProvider OwnWatch => watch;

    /// <summary>The work must not touch the running game.</summary>
    public static Task<T> Run<T>(Func<T> work)
    {
        var task = new Task<T>(work);
        if (Runtime.OptionalService<Workers>() is { } workers)
            workers.Start(() => task.RunSynchronously(TaskScheduler.Default));
        else
            task.RunSynchronously(TaskScheduler.Default);
        return task;
    }

    private void Start(Action work) => start(work);
}
