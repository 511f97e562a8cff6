namespace Roriv.Game.Framework.Singletons;

/// <summary>
/// A component of which its scene has one. It can be reached from the moment it is made, and ends with the scene.
/// </summary>
public abstract class SceneSingleton<T> : Component
    where T : SceneSingleton<T>
{
    protected SceneSingleton() => Runtime.Local<Slot>().Newest = (T)this;

    public static T Instance => Existing ?? throw new InvalidOperationException($"The scene has no {typeof(T).Name}.");

    public static T? Existing => Runtime.Local<Slot>().Newest is { Exists: true } newest ? newest : null;

    private sealed class Slot
    {
        public T? Newest;
    }
}
