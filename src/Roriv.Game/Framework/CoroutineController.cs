namespace Roriv.Game.Framework;

/// <summary>One routine that can be started, stopped and restarted, on the first component that asks for it.</summary>
public sealed class CoroutineController : IRef<CoroutineController>
{
    private Component? _baseMono;
    private Routine? _coroutine;

    public CoroutineController Ref() => this;

    public CoroutineController Ref(Component pMono)
    {
        _baseMono ??= pMono;
        return this;
    }

    /// <summary>Does nothing while the last routine still runs or the host is switched off.</summary>
    public CoroutineController Start(IEnumerator<Wait> routine)
    {
        if (_coroutine is not { IsRunning: true })
            _coroutine = _baseMono?.StartRoutine(routine);
        return this;
    }

    public CoroutineController Stop()
    {
        _coroutine?.Stop();
        return this;
    }

    public CoroutineController Restart(IEnumerator<Wait> routine) => Stop().Start(routine);
}
