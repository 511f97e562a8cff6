namespace Roriv.Rules.Grid;

/// <summary>How the ball rolls, slows and bounces. Unlike a bullet it is advanced step by step from its own last state.</summary>
public static class BallFlight
{
    public const float Radius = 0.3f;

    /// <summary>How far the ball rolls from a kick and from a kick with the ultimate; the aim strips are this long.</summary>
    public const float KickRange = 7;

    public const float PowerKickRange = 12;

    private const int MaxCollisions = 255;

    /// <param name="friction">Speed lost each second.</param>
    public static (Vector2 Position, Vector2 Velocity) SimulateMove(
        BattleGrid grid, Vector2 startPosition, Vector2 velocity, float deltaTime, float friction)
    {
        var speed = velocity.Length();
        var direction = velocity.Direction();
        var position = startPosition;
        for (var collisions = 0; deltaTime > 0 && collisions < MaxCollisions; collisions++)
        {
            var hit = grid.CollisionTime_CircleToBlock(RaycastType.ball, position, direction, Radius, speed, deltaTime);
            var time = hit.IsHit ? hit.Time : deltaTime;
            position += direction * speed * time;
            speed = MathF.Max(speed - time * friction, 0);
            deltaTime -= time;
            if (hit.IsHit)
                direction = hit.Reflect(direction);
        }

        return (position, direction * speed);
    }
}
