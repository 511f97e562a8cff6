namespace Roriv.Game.Framework;

/// <summary>Something that is reached through a holder, and may want to know the component that uses it.</summary>
public interface IRef<out T>
{
    T Ref();

    T Ref(Component pMono);
}

/// <summary>A field whose object is made only when it is first used.</summary>
public sealed class RefMaker<T> : IRef<T>
    where T : IRef<T>, new()
{
    public IRef<T>? _refHolder { get; set; }

    private IRef<T> _ref => _refHolder ??= new T();

    public T Ref() => _ref.Ref();

    public T Ref(Component pMono) => _ref.Ref(pMono);
}
