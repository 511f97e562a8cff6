using System.Runtime.CompilerServices;

namespace Roriv.Engine.Tweens;

/// <summary>What a motion does when it repeats.</summary>
public enum LoopType
{
    Restart,

    /// <summary>Every second lap runs backwards.</summary>
    Yoyo,

    /// <summary>Every lap goes on from where the last one ended.</summary>
    Incremental,
}

/// <summary>
/// A motion over time. It starts by itself with the next frame, goes on while its target is switched off, and ends silently
/// when the target is destroyed. Set it up in one chain: <c>node.ScaleTo(1, 0.2f).Eased(Ease.OutBack).OnComplete(Done)</c>.
/// </summary>
public abstract partial class Tween
{
    /// <summary>The number of laps of a motion that never ends.</summary>
    public const int Forever = -1;

    private Ease ease = Ease.OutQuad;
    private int loops = 1;
    private LoopType loopType;
    private float delay;
    private Action? started, updated, completed;
    private TaskCompletionSource? ended;

    private protected Tween(object? target, float seconds)
    {
        Target = target;
        Duration = Math.Max(seconds, 0);
        TweenRunner.Current.Add(this);
    }

    /// <summary>The node, component or other object under which the motion can be killed or completed.</summary>
    public object? Target { get; private protected set; }

    /// <summary>Seconds of one lap.</summary>
    public float Duration { get; private protected set; }

    /// <summary>False once it has completed or was killed.</summary>
    public bool IsAlive { get; private set; } = true;

    public bool IsPlaying => IsAlive && !IsPaused;

    public bool IsPaused { get; private set; }

    /// <summary>Without this call a motion slows down towards its end (<see cref="Ease.OutQuad"/>).</summary>
    public Tween Eased(Ease ease) => Set(ref this.ease, ease);

    /// <summary>Waits once before the first lap. The start value is read when the wait is over.</summary>
    public Tween Delayed(float seconds)
    {
        if (seconds > 0)
            Postpone();
        return Set(ref delay, Math.Max(seconds, 0));
    }

    public Tween Looped(int laps = Forever, LoopType type = LoopType.Restart)
    {
        loopType = type;
        return Set(ref loops, laps == 0 ? 1 : laps);
    }

    /// <summary>Ties the motion to a target: it is killed and completed with it, and ends when it is destroyed.</summary>
    public Tween For(object target)
    {
        Target = target;
        return this;
    }

    public Tween OnStart(Action? action) => Set(ref started, started + action);

    public Tween OnUpdate(Action? action) => Set(ref updated, updated + action);

    public Tween OnComplete(Action? action) => Set(ref completed, completed + action);

    /// <summary>A sequence of this motion and then another.</summary>
    public Sequence Then(Tween next) => Sequence().Append(this).Append(next);

    /// <summary>A sequence in which this motion and another run side by side.</summary>
    public Sequence With(Tween other) => Sequence().Append(this).Join(other);

    public Tween Pause()
    {
        IsPaused = true;
        return this;
    }

    /// <summary>Goes on from where it was paused.</summary>
    public Tween Play()
    {
        IsPaused = false;
        return this;
    }

    /// <summary>Stops where it is. The completion action does not run.</summary>
    public void Kill()
    {
        IsAlive = false;
        ended?.TrySetResult();
    }

    /// <summary>Jumps to the end and runs the completion action. An endless motion has no end and goes on.</summary>
    public void Complete()
    {
        if (IsAlive && loops > 0)
            Seek(double.MaxValue, 0);
    }

    /// <summary>Puts the value back where it started and pauses there.</summary>
    public void Rewind()
    {
        if (IsAlive)
            Reset(0);
        Pause();
    }

    /// <summary>Lets <c>await</c> go on when the motion has ended, by completing or otherwise.</summary>
    public TaskAwaiter GetAwaiter() => (IsAlive ? (ended ??= new()).Task : Task.CompletedTask).GetAwaiter();

    private Tween Set<T>(ref T setting, T value)
    {
        setting = value;
        return this;
    }
}
