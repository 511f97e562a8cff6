namespace Roriv.Engine.Scenes;

/// <summary>The tree of the running game: one scene, and the objects kept across scenes.</summary>
public static class Stage
{
    public static Node Root => Tree.Root;

    public static Node SceneRoot => Tree.SceneRoot;

    /// <summary>The name of the loaded scene; empty before the first.</summary>
    public static string ActiveScene => Tree.SceneRoot.Name;

    private static SceneTree Tree => Runtime.Local<SceneTree>();

    /// <summary>A scene is a function that makes its objects, anew at every load.</summary>
    public static void Define(string scene, Func<IEnumerable<IElement>> build) => Tree.Scenes[scene] = build;

    /// <summary>The scene changes before the next frame.</summary>
    public static void Load(string scene) => Tree.Request(new SceneLoad(scene, isInstant: true));

    /// <summary>Like <see cref="Load"/>, but the change can be held back.</summary>
    public static SceneLoad LoadAsync(string scene) => Tree.Request(new SceneLoad(scene, isInstant: false));

    /// <summary>Keeps this scene: a load that is under way is dropped, and further ones are ignored.</summary>
    public static void Lock() => Tree.Lock();

    /// <summary>Runs an action whose loads count although the scene may be locked.</summary>
    public static void Unlocked(Action? action)
    {
        var wasLocked = Tree.IsLocked;
        Tree.IsLocked = false;
        Log.Guard(action);
        Tree.IsLocked |= wasLocked;
    }

    /// <summary>Puts it at the top of the active scene and returns it.</summary>
    public static T Add<T>(T element) where T : IElement => SceneRoot.Add(element);

    public static T? Find<T>(bool includeInactive = false) where T : class => Root.GetInChildren<T>(includeInactive);

    public static IEnumerable<T> FindAll<T>(bool includeInactive = false) where T : class =>
        Root.GetAllInChildren<T>(includeInactive);
}

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    internal const float Ready = 0.9f;

    internal SceneLoad(string scene, bool isInstant) => (Scene, Progress) = (scene, isInstant ? Ready : 0);

    public string Scene { get; }

    /// <summary>While false, <see cref="Progress"/> stops at 0.9 and the old scene stays.</summary>
    public bool AllowActivation { get; set; } = true;

    public float Progress { get; internal set; }

    public bool IsDone => Progress >= 1;
}
