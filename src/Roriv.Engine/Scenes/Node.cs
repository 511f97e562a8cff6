namespace Roriv.Engine.Scenes;

/// <summary>
/// A place in the tree, with children and components. A new node is outside the tree and asleep, so a whole view can be
/// put together and wired before any hook runs; adding it to a living node wakes it inside that call.
/// </summary>
public sealed partial class Node(string name = "") : IElement
{
    private readonly List<Node> children = [];
    private readonly List<Component> components = [];
    private bool isRoot;

    public string Name { get; set; } = name;
    public string Tag { get; set; } = "";

    /// <summary>The layer, 0 to 31, that casts and triggers select by.</summary>
    public int Layer { get; set; }

    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;
    public bool Exists { get; private set; } = true;

    /// <summary>This node's own switch.</summary>
    public bool ActiveSelf { get; private set; } = true;

    /// <summary>It is in the tree, and it and all its ancestors are switched on.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>The place among its siblings. Later ones are drawn over earlier ones.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            InvalidateLayout();
        }
    }

    /// <summary>The names from the top down to this node, for messages.</summary>
    public string Path => Parent is null or { isRoot: true } ? Name : Name == "" ? Parent.Path : $"{Parent.Path}/{Name}";

    Node IElement.Node => this;

    /// <summary>Makes <paramref name="child"/> the last child, with its local position unchanged, and returns it.</summary>
    public T Add<T>(T child) where T : IElement
    {
        child.Node.SetParent(this);
        return child;
    }

    /// <summary>Puts a component on this very node and returns it. Its own <c>Build</c> is not used.</summary>
    public T Attach<T>(T component) where T : Component
    {
        component.SitOn(this);
        components.Add(component);
        if (component is ILayoutContent content)
            layoutContent = content;
        InvalidateLayout();
        component.Wake();
        component.SyncEnabled();
        return component;
    }

    /// <summary>No parent means the top of the active scene.</summary>
    public void SetParent(Node? parent, bool keepWorldPosition = false)
    {
        parent ??= Stage.SceneRoot;
        if (!Exists || parent == Parent)
            return;
        if (parent.IsWithin(this))
            throw new InvalidOperationException($"{Path} cannot be put inside itself.");
        if (!parent.Exists)
        {
            Destroy();
            return;
        }

        var world = keepWorldPosition ? LocalToWorld : default;
        Detach();
        Parent = parent;
        parent.children.Add(this);
        if (keepWorldPosition)
            SetWorldTransform(world);
        InvalidateLayout();
        RefreshActivity();
    }

    public void SetActive(bool active)
    {
        if (ActiveSelf == active)
            return;
        ActiveSelf = active;
        InvalidateLayout();
        RefreshActivity();
    }

    public void BringToFront() => SiblingIndex = int.MaxValue;

    /// <summary>Takes it out of the scene, so that loading another scene does not destroy it.</summary>
    public void KeepAcrossScenes() => SetParent(Stage.Root, keepWorldPosition: Parent is not null);

    /// <summary>It is absent at once; the destroyed hooks run at the end of the frame. A second call does nothing.</summary>
    public void Destroy()
    {
        if (!Exists)
            return;
        Detach();
        MarkDestroyed();
        RefreshActivity();
    }

    public void DestroyChildren()
    {
        // The children of a destroyed node went with it, and stay in its list.
        while (Exists && children.Count > 0)
            children[0].Destroy();
    }

    /// <summary>True for the ancestor itself too.</summary>
    public bool IsWithin(Node ancestor) => this == ancestor || (Parent?.IsWithin(ancestor) ?? false);

    public override string ToString() => Path;

    internal static Node CreateRoot() => new() { isRoot = true, ActiveInTree = true };

    internal void Remove(Component component)
    {
        components.Remove(component);
        if (ReferenceEquals(layoutContent, component))
            layoutContent = null;
    }

    private void Detach()
    {
        Parent?.children.Remove(this);
        Parent?.InvalidateLayout();
        (Parent, Slot) = (null, null);
    }

    private void MarkDestroyed()
    {
        Exists = false;
        foreach (var component in components)
            component.MarkDestroyed();
        foreach (var child in children)
            child.MarkDestroyed();
    }

    /// <summary>The whole branch changes first, then all created hooks run, then the enabled or disabled ones.</summary>
    private void RefreshActivity()
    {
        if (ActiveInTree == ShouldBeActive)
            return;
        var hooks = Runtime.Local<Hooks>();
        var affected = hooks.RentList();
        SpreadActivity(affected);
        foreach (var component in affected)
            component.Wake();
        foreach (var component in affected)
            component.SyncEnabled();
        hooks.Return(affected);
    }

    private bool ShouldBeActive => Exists && ActiveSelf && Parent is { ActiveInTree: true };

    private void SpreadActivity(List<Component> affected)
    {
        if (ActiveInTree == ShouldBeActive)
            return;
        ActiveInTree = !ActiveInTree;
        foreach (var component in components)
        {
            affected.Add(component);
            if (!ActiveInTree)
                component.StopAllRoutines();
        }

        foreach (var child in children)
            child.SpreadActivity(affected);
    }
}
