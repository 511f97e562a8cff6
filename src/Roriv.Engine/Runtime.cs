using System.Runtime.CompilerServices;

namespace Roriv.Engine;

/// <summary>
/// One running game. The host (a window or a test) makes it, provides the platform's services and steps it.
/// All state of engine and game hangs off it, so disposing it forgets everything. A thread sees one at a time: the last that
/// was made there, unless several take turns by <see cref="Enter"/> and <see cref="Leave"/>.
/// </summary>
public sealed class Runtime : IDisposable
{
    /// <summary>A longer frame (a dragged window, a debugger) counts as this long, so that nothing jumps.</summary>
    public const float LongestFrame = 0.25f;

    [ThreadStatic]
    private static Runtime? current;

    private static int slots;

    private readonly List<Action>[] phases = [.. Enum.GetValues<FramePhase>().Select(_ => new List<Action>())];
    private readonly Stack<Action> forgetters = new();
    private object?[] services = new object?[256];
    private readonly SynchronizationContext? outerContext = SynchronizationContext.Current;
    private readonly MainThread mainThread = new();
    private bool hasQuit;

    public Runtime(TimeProvider time, Random random)
    {
        Enter();
        Provide(time);
        Provide(random);
    }

    /// <summary>Raised when the game asks to end; the host then leaves its loop.</summary>
    public event Action? QuitRequested;

    public static Runtime Current => current ?? throw new InvalidOperationException("No game is running.");

    public static bool IsRunning => current is not null;

    public bool InBackground { get; private set; }

    /// <summary>This game's only <typeparamref name="T"/>, made on first use. It takes the place of static state.</summary>
    public static T Local<T>() where T : class, new() => OptionalService<T>() ?? Provide(new T());

    /// <summary>Registers a service for this game. A disposable one is disposed with the game.</summary>
    public static T Provide<T>(T service) where T : class
    {
        var game = Current;
        if (Slot<T>.Index >= game.services.Length)
            Array.Resize(ref game.services, 2 * Slot<T>.Index);
        game.services[Slot<T>.Index] = service;
        game.forgetters.Push(() =>
        {
            (service as IDisposable)?.Dispose();
            game.services[Slot<T>.Index] = null;
        });
        return service;
    }

    public static T Service<T>() where T : class =>
        OptionalService<T>() ?? throw new InvalidOperationException($"The host provides no {typeof(T).Name}.");

    public static T? OptionalService<T>() where T : class
    {
        var services = current?.services;
        var index = Slot<T>.Index;
        return services is not null && index < services.Length ? Unsafe.As<T?>(services[index]) : null;
    }

    /// <summary>Runs <paramref name="work"/> in that phase of every frame, for as long as this game runs.</summary>
    public static void On(FramePhase phase, Action work) => Current.phases[(int)phase].Add(work);

    public static void RequestQuit() => Current.QuitRequested?.Invoke();

    /// <summary>Makes this the game that the thread sees. Any other must have left.</summary>
    public void Enter()
    {
        if (current is not null && current != this)
            throw new InvalidOperationException("Another game is still running on this thread.");
        current = this;
        SynchronizationContext.SetSynchronizationContext(mainThread);
    }

    /// <summary>Makes room on the thread for another game, and stands still until the next <see cref="Enter"/>.</summary>
    public void Leave()
    {
        if (current != this)
            return;
        SynchronizationContext.SetSynchronizationContext(outerContext);
        current = null;
    }

    /// <summary>Runs <paramref name="work"/> on the main thread at the next frame's start. Safe from any thread.</summary>
    public void Post(Action work) => mainThread.Post(static state => ((Action)state!)(), work);

    /// <summary>Runs one frame of that length, without drawing it.</summary>
    public void Step(float seconds)
    {
        SynchronizationContext.SetSynchronizationContext(mainThread);
        var (clock, hooks, scheduler) = (Local<FrameClock>(), Local<Hooks>(), Local<Scheduler>());
        clock.BeginFrame(Math.Clamp(seconds, 0, LongestFrame));

        Local<SceneTree>().ChangeSceneIfDue();
        hooks.RunFirstFrames();
        mainThread.RunPosted();
        Run(FramePhase.Network);
        Run(FramePhase.Input);
        while (clock.TakeFixedStep())
        {
            hooks.Run(Hook.FixedStep);
            Run(FramePhase.FixedStep);
        }

        Run(FramePhase.Physics);
        hooks.Run(Hook.Frame);
        scheduler.RunTimers();
        Run(FramePhase.Animation);
        hooks.Run(Hook.LateFrame);
        Run(FramePhase.Late);
        scheduler.Resume(WaitKind.EndOfFrame);
        hooks.RunDestroyed();
        Stage.Root.SettleLayout();
    }

    /// <summary>Reports that the window was minimised or the machine slept, or that the game is back.</summary>
    public void SetBackground(bool inBackground)
    {
        if (InBackground == inBackground)
            return;
        InBackground = inBackground;
        Hooks.Broadcast(component => component.ReportBackground(inBackground));
    }

    /// <summary>Ends the game in good order: quit hooks, then destroyed hooks. Disposing without it is like a crash.</summary>
    public void Quit()
    {
        if (hasQuit)
            return;
        hasQuit = true;
        Hooks.Broadcast(component => component.ReportQuit());
        Stage.Root.DestroyChildren();
        Local<Hooks>().RunDestroyed();
    }

    public void Dispose()
    {
        if (current != this)
            return;
        while (forgetters.TryPop(out var forget))
            Log.Guard(forget);
        Leave();
    }

    private void Run(FramePhase phase)
    {
        var works = phases[(int)phase];
        for (var i = 0; i < works.Count; i++)
            Log.Guard(works[i]);
    }

    /// <summary>Where every game keeps its <typeparamref name="T"/>. This is read thousands of times in a frame.</summary>
    private static class Slot<T> where T : class
    {
        public static readonly int Index = Interlocked.Increment(ref slots) - 1;
    }
}
