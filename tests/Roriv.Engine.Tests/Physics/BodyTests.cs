/*
 * Drops a ball on a floor in a BodyWorld and checks its impact speeds, its resting height and its
 * fall once the floor is destroyed.
 */
using Roriv.Engine.Physics;

namespace Roriv.Engine.Tests.Physics;

public sealed class BodyTests : EngineTest
{
    [Fact]
    public void A_ball_bounces_on_a_floor_until_it_rests_and_falls_on_when_the_floor_is_gone()
    {
        var ball = new RigidBody { Radius = 50, Bounciness = 0.5f };
        var floor = Group().With(new RigidBody { Box = new(-500, -100, 1000, 100), IsKinematic = true });
        Stage.Add(Group(floor, Group().At(0, 550).With(ball)).With(new BodyWorld(unitsPerMetre: 100)));
        List<float> speeds = [];
        ball.Collided += collision => speeds.Add(collision.RelativeVelocity.Length());

        Seconds(5);
        // The ball's lower edge falls 500 units, or 5 m, so it lands at √(2 × 9.81 × 5) ≈ 9.9 m/s;
        // the bounciness of 0.5 halves that for the second impact.
        Assert.InRange(speeds[0], 9.6f, 10.2f);
        Assert.InRange(speeds[1], 4.6f, 5.2f);
        Assert.InRange(ball.Node.Y, 48, 53);

        floor.Destroy();
        Seconds(1);
        Assert.True(ball.Node.Y < -100);
    }
}
