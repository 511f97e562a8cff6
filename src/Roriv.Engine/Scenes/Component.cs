namespace Roriv.Engine.Scenes;

/// <summary>
/// Behaviour on a node. Attach it to a node that exists, or just use it as an element: the first use of
/// <see cref="Node"/> then calls <see cref="Build"/>, which makes the component's own view and wires its fields.
/// </summary>
public abstract partial class Component : IElement
{
    private Node? node;
    private bool isBuilding;
    private bool isCreated;

    public Node Node => node ?? BuildOwnNode();

    public bool Exists { get; private set; } = true;

    /// <summary>A disabled component gets no frame hooks and draws nothing; its routines and calls go on.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            SyncEnabled();
        }
    } = true;

    /// <summary>Between its enabled and its disabled hook.</summary>
    public bool IsActiveAndEnabled { get; private set; }

    internal bool HadFirstFrame { get; private set; }

    /// <summary>The frame lists that hold it, as bits of <see cref="Hook"/>.</summary>
    internal int ListedHooks { get; set; }

    /// <summary>The node, without building one: for setters that may run in an object initialiser.</summary>
    protected Node? NodeIfBuilt => node;

    public static implicit operator Node(Component component) => component.Node;

    /// <summary>Destroys this component only; <c>Node.Destroy()</c> ends the whole object.</summary>
    public void Remove()
    {
        node?.Remove(this);
        MarkDestroyed();
        StopAllRoutines();
        SyncEnabled();
    }

    /// <summary>The view that this component sits on. It must not use <see cref="Node"/>, which is what it returns.</summary>
    protected virtual Node Build() => new();

    /// <summary>Once, when its node is first active in the tree.</summary>
    protected virtual void OnCreated() { }

    protected virtual void OnEnabled() { }

    /// <summary>Once, before its first other frame hook.</summary>
    protected virtual void OnFirstFrame() { }

    /// <summary>Every <see cref="Clock.FixedDeltaTime"/> seconds, before the frame hook.</summary>
    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    /// <summary>After timers and animation.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisabled() { }

    /// <summary>At the end of the frame in which it was destroyed, if it was ever created.</summary>
    protected virtual void OnDestroyed() { }

    /// <summary>The game went to the background or came back.</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>The same news as <see cref="OnPause"/>. The window's keyboard focus is an input event instead.</summary>
    protected virtual void OnFocus(bool focused) { }

    protected virtual void OnQuit() { }

    internal void SitOn(Node host) =>
        node = node is null ? host : throw new InvalidOperationException($"{GetType().Name} already sits on {node.Path}.");

    internal void Wake()
    {
        if (isCreated || !Exists || node is not { ActiveInTree: true })
            return;
        isCreated = true;
        Log.Guard(static component => component.OnCreated(), this);
    }

    internal void SyncEnabled()
    {
        var shouldRun = isCreated && Exists && Enabled && node!.ActiveInTree;
        if (shouldRun == IsActiveAndEnabled)
            return;
        IsActiveAndEnabled = shouldRun;
        if (shouldRun)
            Runtime.Local<Hooks>().Enlist(this);
        Log.Guard<Component>(
            shouldRun ? static component => component.OnEnabled() : static component => component.OnDisabled(), this);
    }

    internal void MarkDestroyed()
    {
        if (!Exists)
            return;
        Exists = false;
        if (isCreated)
            Runtime.Local<Hooks>().AddDestroyed(this);
    }

    internal void Run(Hook hook)
    {
        switch (hook)
        {
            case Hook.FirstFrame when !HadFirstFrame:
                HadFirstFrame = true;
                OnFirstFrame();
                break;
            case Hook.FixedStep:
                OnFixedStep();
                break;
            case Hook.Frame:
                OnFrame();
                break;
            case Hook.LateFrame:
                OnLateFrame();
                break;
        }
    }

    /// <summary>Most components use no frame hook, and should cost nothing in a frame.</summary>
    internal bool Overrides(Hook hook)
    {
        Action body = hook switch
        {
            Hook.FirstFrame => OnFirstFrame,
            Hook.FixedStep => OnFixedStep,
            Hook.Frame => OnFrame,
            _ => OnLateFrame,
        };
        return body.Method.DeclaringType != typeof(Component);
    }

    internal void ReportDestroyed()
    {
        Log.Guard(static component => component.OnDestroyed(), this);
        while (cleanUps is not null && cleanUps.TryPop(out var cleanUp))
            Log.Guard(cleanUp);
    }

    internal void ReportBackground(bool inBackground)
    {
        OnFocus(!inBackground);
        OnPause(inBackground);
    }

    internal void ReportQuit() => OnQuit();

    private Node BuildOwnNode()
    {
        if (isBuilding)
            throw new InvalidOperationException($"{GetType().Name} uses its Node while building it.");
        isBuilding = true;
        var view = Build();
        if (view.Name == "")
            view.Name = GetType().Name;
        view.Attach(this);
        return view;
    }
}
