namespace Roriv.Engine.Scenes;

/// <summary>The state behind <see cref="Stage"/>. Scenes change only between frames.</summary>
internal sealed class SceneTree
{
    private SceneLoad? pending;

    public SceneTree() => SceneRoot = Root.Add(new Node());

    public Dictionary<string, Func<IEnumerable<IElement>>> Scenes { get; } = [];
    public Node Root { get; } = Node.CreateRoot();
    public Node SceneRoot { get; private set; }

    /// <summary>Requests are ignored. It ends with the scene.</summary>
    public bool IsLocked { get; set; }

    /// <summary>The latest request wins: a restart must not wait behind a load that is held back.</summary>
    public SceneLoad Request(SceneLoad load)
    {
        if (!Scenes.ContainsKey(load.Scene))
            throw new ArgumentException($"There is no scene \"{load.Scene}\".");
        if (!IsLocked)
            pending = load;
        return load;
    }

    public void Lock() => (pending, IsLocked) = (null, true);

    public void ChangeSceneIfDue()
    {
        if (pending is not { } load)
            return;
        if (load.Progress < SceneLoad.Ready || !load.AllowActivation)
        {
            load.Progress = SceneLoad.Ready;
            return;
        }

        pending = null;
        Log.Guard(Enter, load.Scene);
        load.Progress = 1;
    }

    private void Enter(string scene)
    {
        SceneRoot.Destroy();
        Runtime.Local<Hooks>().RunDestroyed();
        IsLocked = false;

        // The new scene wakes all at once, so that its objects find each other in their created hooks.
        SceneRoot = new Node(scene);
        foreach (var element in Scenes[scene]())
            SceneRoot.Add(element);
        SceneRoot.SetActive(false);
        Root.Add(SceneRoot).SiblingIndex = 0;
        SceneRoot.SetActive(true);
        Log.Info($"Scene {scene}");
    }
}
