using Roriv.Engine.Tweens;

namespace Roriv.Engine.Clips;

/// <summary>One value that a clip moves.</summary>
internal interface ITrack
{
    /// <summary>Notes the value as it is, for <see cref="Restore"/>.</summary>
    void Remember();

    void Restore();

    void Show(float time);
}

/// <summary>A value that follows keys. Without a way to read it, it stays as the clip left it.</summary>
internal sealed class Track<T>(Func<T>? read, Action<T> write, Key<T>[] keys, Func<T, T, float, T> mix) : ITrack
{
    private T rest = default!;

    public void Remember()
    {
        if (read is not null)
            rest = read();
    }

    public void Restore()
    {
        if (read is not null)
            write(rest);
    }

    public void Show(float time) => write(keys.At(time, mix));
}
