namespace Roriv.Game.Framework.Singletons;

/// <summary>A plain service of which the running game has one, made on first use.</summary>
public abstract class Singleton<T>
    where T : Singleton<T>, new()
{
    private bool created;

    public static T Instance => State.instance ?? Create();

    private static SingletonState<T> State => Runtime.Local<SingletonState<T>>();

    /// <summary>Ends this instance; the next use makes a new one.</summary>
    public void Destroy()
    {
        if (!created)
            return;
        OnDestroySingleton();
        created = false;
        State.instance = null;
    }

    protected virtual void OnCreateSingleton() { }

    protected virtual void OnDestroySingleton() { }

    private static T Create()
    {
        Logger.Log($"Singleton {typeof(T).FullName} Created Right Now");
        var instance = State.Take(new T());
        instance.created = true;
        instance.OnCreateSingleton();
        return instance;
    }
}

/// <summary>What the running game knows of one kind of singleton.</summary>
internal sealed class SingletonState<T>
    where T : class
{
    public readonly List<T> all = [];
    public T? instance;
    public bool isQuiting;

    public T Take(T newInstance)
    {
        all.Add(newInstance);
        return instance = newInstance;
    }
}
