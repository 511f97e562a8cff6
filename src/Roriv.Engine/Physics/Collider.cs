namespace Roriv.Engine.Physics;

/// <summary>
/// A shape that casts can hit and that reports what overlaps it. It follows its node's place, turn and scale, lies on the
/// node's layer, and pushes nothing.
/// </summary>
public abstract class Collider : Component
{
    private Outline? fixedOutline;

    /// <summary>Another collider began to overlap this one. Raised once a frame, before the frame hooks.</summary>
    public event Action<Collider>? Entered;

    /// <summary>
    /// The overlap ended. When one side is disabled or destroyed, that is reported inside the call that did it.
    /// </summary>
    public event Action<Collider>? Exited;

    /// <summary>The shape's middle, from the node's pivot.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>The layers whose colliders it reports.</summary>
    public LayerMask Meets { get; set; } = LayerMask.All;

    /// <summary>It does not move or change while it is enabled, as a wall, so its shape is worked out only once.</summary>
    public bool IsFixed { get; set; }

    internal List<Collider> Touching { get; } = [];

    internal bool IsWatched => Entered is not null || Exited is not null;

    internal Outline Outline => IsFixed ? fixedOutline ??= Trace(Node.LocalToWorld) : Trace(Node.LocalToWorld);

    public bool Contains(Vector2 worldPoint) => Outline.Contains(worldPoint);

    public Vector2 ClosestPoint(Vector2 worldPoint) => Outline.ClosestPoint(worldPoint);

    protected override void OnEnabled()
    {
        fixedOutline = null;
        TriggerWorld.Current.Add(this);
    }

    protected override void OnDisabled() => TriggerWorld.Current.Remove(this);

    internal void Enter(Collider other)
    {
        Touching.Add(other);
        Log.Guard(Entered, other);
    }

    internal void Exit(Collider other)
    {
        if (Touching.Remove(other))
            Log.Guard(Exited, other);
    }

    private protected abstract Outline Trace(in Matrix3x2 toWorld);

    private protected static Vector2 ScaleOf(in Matrix3x2 toWorld) => new(toWorld.X.Length(), toWorld.Y.Length());
}

/// <summary>A round collider. It stays round on a stretched node, by the larger scale.</summary>
public sealed class CircleCollider(float radius = 0.5f) : Collider
{
    public float Radius { get; set; } = radius;

    private protected override Outline Trace(in Matrix3x2 toWorld)
    {
        var scale = ScaleOf(toWorld);
        return Outline.Circle(Vector2.Transform(Offset, toWorld), Radius * Math.Max(scale.X, scale.Y));
    }
}

/// <summary>A rectangular collider.</summary>
public sealed class BoxCollider(float width = 1, float height = 1) : Collider
{
    public Vector2 Size { get; set; } = new(width, height);

    private protected override Outline Trace(in Matrix3x2 toWorld)
    {
        var right = toWorld.X == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(toWorld.X);
        return new(Vector2.Transform(Offset, toWorld), Vector2.Abs(Size) * ScaleOf(toWorld) / 2, right, 0);
    }
}
