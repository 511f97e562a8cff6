using nkast.Aether.Physics2D.Dynamics;
using Metres = nkast.Aether.Physics2D.Common.Vector2;

namespace Roriv.Engine.Physics;

/// <summary>
/// The space in which the <see cref="RigidBody"/>s below its node fall, bounce and swing. It is that node's own space, so
/// it can be scaled and shaken as a whole, and it stands still while it is hidden.
/// </summary>
/// <param name="unitsPerMetre">Places and sizes are in the node's units; speeds and impulses are in metres.</param>
public sealed class BodyWorld(float unitsPerMetre = 1) : Component
{
    private const float Gravity = 9.81f;

    internal World World { get; } = new(new Metres(0, -Gravity));

    internal List<RigidBody> Bodies { get; } = [];

    internal float ToMetres(float length) => length / unitsPerMetre;

    internal Metres ToMetres(Vector2 point) => new(point.X / unitsPerMetre, point.Y / unitsPerMetre);

    internal Vector2 ToUnits(Metres point) => new Vector2(point.X, point.Y) * unitsPerMetre;

    protected override void OnFixedStep()
    {
        World.Step(Clock.FixedDeltaTime);
        for (var i = 0; i < Bodies.Count; i++)
            Bodies[i].FollowStep();
    }
}
