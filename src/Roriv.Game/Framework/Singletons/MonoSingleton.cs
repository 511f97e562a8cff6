namespace Roriv.Game.Framework.Singletons;

/// <summary>
/// A service that is a component: found in the scene or else built on first use, and then kept across scenes.
/// A subclass that overrides the created, quit or destroyed hook calls the base first.
/// </summary>
public abstract class MonoSingleton<T> : Component
    where T : MonoSingleton<T>, new()
{
    private bool created;

    /// <summary>
    /// While the game quits nothing is made any more, and the ended instance is handed out, so that a destroyed hook can
    /// unsubscribe without asking first.
    /// </summary>
    public static T Instance
    {
        get
        {
            lock (State)
            {
                if (!State.isQuiting)
                    return Existing ?? Adopt(Stage.Find<T>() ?? Stage.Root.Add(new T()));
                Logger.LogWarning($"MonoSingleton {typeof(T).FullName} Already Destroyed");
                return State.all[^1];
            }
        }
    }

    /// <summary>The instance if there is a living one. It makes none, and there is none once the game quits.</summary>
    public static T? Existing => State is { isQuiting: false, instance: { Exists: true } instance } ? instance : null;

    /// <summary>Every instance there has been, oldest first.</summary>
    public static IReadOnlyList<T> allMonoSingletons => State.all;

    private static SingletonState<T> State => Runtime.Local<SingletonState<T>>();

    /// <summary>The next use makes a new instance at once; this one's destruction hook runs at the end of the frame.</summary>
    public void Destroy() => Node.Destroy();

    protected virtual void OnCreateSingleton() { }

    protected virtual void OnDestroySingleton() { }

    protected override void OnCreated() => Node.Name = (Existing ?? Adopt((T)this)).Node.Name;

    protected override void OnQuit()
    {
        End();
        State.isQuiting = true;
    }

    protected override void OnDestroyed() => End();

    private static T Adopt(T instance)
    {
        // A new component adopts itself in its created hook, before the call that made it gets here.
        if (instance.created)
            return instance;

        Logger.Log($"MonoSingleton {typeof(T).FullName} Created Right Now");
        State.Take(instance).created = true;
        instance.Node.KeepAcrossScenes();
        instance.OnCreateSingleton();
        return instance;
    }

    private void End()
    {
        if (!created)
            return;
        created = false;
        OnDestroySingleton();
    }
}
