using nkast.Aether.Physics2D.Dynamics;
using nkast.Aether.Physics2D.Dynamics.Contacts;
using nkast.Aether.Physics2D.Dynamics.Joints;
using Metres = nkast.Aether.Physics2D.Common.Vector2;

namespace Roriv.Engine.Physics;

/// <summary>Two bodies have met, at that speed in metres a second.</summary>
public readonly record struct Collision(Vector2 RelativeVelocity, Vector2 Normal);

/// <summary>Moves and turns its node, which is a child of a <see cref="BodyWorld"/>'s, by weight and impacts.</summary>
public sealed class RigidBody : Component
{
    private BodyWorld? space;
    private Body body = null!;
    private Collision? collision;

    /// <summary>Raised after the step in which it happened, so a handler may add and destroy bodies.</summary>
    public event Action<Collision>? Collided;

    /// <summary>A ball has a radius, and any other body a <see cref="Box"/>.</summary>
    public float Radius { get; init; }

    /// <summary>As seen from the node's pivot.</summary>
    public Rect Box { get; init; }

    public float Mass { get; init; } = 1;

    /// <summary>The share of its speed that it keeps in a bounce.</summary>
    public float Bounciness { get; init; }

    /// <summary>How quickly it stops moving and turning by itself.</summary>
    public float Damping { get; init; }

    /// <summary>It hangs from its node's pivot, swings this many degrees either way, and passes through other bodies.</summary>
    public float? HingeLimit { get; init; }

    /// <summary>Nothing moves it, as a wall.</summary>
    public bool IsKinematic
    {
        get;
        set
        {
            field = value;
            if (space is not null)
                (body.BodyType, body.Awake) = (Kind, true);
        }
    }

    public Vector2 Velocity
    {
        get => new(body.LinearVelocity.X, body.LinearVelocity.Y);
        set => body.LinearVelocity = new(value.X, value.Y);
    }

    private BodyType Kind => IsKinematic ? BodyType.Static : BodyType.Dynamic;

    /// <summary>A blow at its centre of mass.</summary>
    public void Push(Vector2 impulse)
    {
        body.Awake = true;
        body.ApplyLinearImpulse(new Metres(impulse.X, impulse.Y));
    }

    /// <summary>Sets it down elsewhere without sweeping the way there.</summary>
    public void Place(Vector2 position)
    {
        Node.Position = position;
        (body.Position, body.Awake) = (space!.ToMetres(position), true);
    }

    protected override void OnCreated()
    {
        space = Node.GetInParent<BodyWorld>()
            ?? throw new InvalidOperationException($"{Node.Path} lies in no {nameof(BodyWorld)}.");
        space.Bodies.Add(this);
        body = space.World.CreateBody(space.ToMetres(Node.Position), float.DegreesToRadians(Node.Rotation), Kind);
        (body.LinearDamping, body.AngularDamping) = (Damping, Damping);

        var (radius, size) = (space.ToMetres(Radius), space.ToMetres(Box.Size));
        var shape = Radius > 0
            ? body.CreateCircle(radius, Mass / (MathF.PI * radius * radius))
            : body.CreateRectangle(size.X, size.Y, Mass / (size.X * size.Y), space.ToMetres(Box.Center));
        (shape.Restitution, shape.Friction) = (Bounciness, 0.5f);
        shape.OnCollision = NoteCollision;
        if (HingeLimit is { } limit)
            Hang(space.World, shape, float.DegreesToRadians(limit));
    }

    protected override void OnDestroyed()
    {
        if (space?.Bodies.Remove(this) == true)
            space.World.Remove(body);
    }

    internal void FollowStep()
    {
        if (IsKinematic)
            return;
        (Node.Position, Node.Rotation) = (space!.ToUnits(body.Position), float.RadiansToDegrees(body.Rotation));
        if (collision is not { } met)
            return;
        collision = null;
        Log.Guard(Collided, met);
    }

    private void Hang(World world, Fixture shape, float limit)
    {
        shape.CollidesWith = Category.None;
        var hinge = new RevoluteJoint(world.CreateBody(body.Position), body, Metres.Zero, Metres.Zero) { LimitEnabled = true };
        hinge.SetLimits(-limit, limit);
        world.Add(hinge);
    }

    private bool NoteCollision(Fixture own, Fixture other, Contact contact)
    {
        contact.GetWorldManifold(out var normal, out _);
        var relative = own.Body.LinearVelocity - other.Body.LinearVelocity;
        collision = new(new(relative.X, relative.Y), new(normal.X, normal.Y));
        return true;
    }
}
