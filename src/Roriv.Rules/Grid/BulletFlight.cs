namespace Roriv.Rules.Grid;

/// <summary>
/// How one kind of bullet flies: straight, lobbed or bouncing. A flight is always replayed from its last reported point.
/// </summary>
/// <param name="BounceCount">Only compared with 1, never counted down: the server says when a bullet ends.</param>
/// <param name="MaxCollisionCount">At 0 the bullet rests at its first wall.</param>
public readonly record struct BulletFlight(
    float Radius, int BounceCount, int MaxCollisionCount, bool PassBlocks, bool MovementAtAltitude)
{
    private const int MaxCollisions = 255;

    /// <summary>
    /// The bullet's state deltaTime after it left startPosition. Growth is the factor on its size at the top of a lob.
    /// </summary>
    public (Vector2 Position, Vector2 Velocity, float Growth) SimulateMove(
        BattleGrid grid, Vector2 startPosition, Vector2 velocity, float deltaTime, float lifeTime)
    {
        if (PassBlocks)
        {
            var height = MovementAtAltitude && lifeTime > 0 ? Altitude(deltaTime / lifeTime) : 0;
            var lift = new Vector2(0, 0.5f * (velocity * lifeTime).Length() * height);
            return (startPosition + velocity * deltaTime + lift, velocity, 1 + 0.5f * height);
        }

        var speed = velocity.Length();
        var direction = velocity.Direction();
        var position = startPosition;
        for (var collisions = 0; deltaTime > 0 && collisions < MaxCollisions; collisions++)
        {
            var hit = grid.CollisionTime_CircleToBlock(RaycastType.bullet, position, direction, Radius, speed, deltaTime);
            position += direction * speed * (hit.IsHit ? hit.Time : deltaTime);
            if (hit.IsHit && BounceCount >= 1)
                direction = hit.Reflect(direction);
            if (!hit.IsHit || MaxCollisionCount == 0)
                break;

            deltaTime -= hit.Time;
        }

        return (position, direction * speed, 1);
    }

    private static float Altitude(float progress) => MathF.Sin(MathF.Sin(MathF.PI * Math.Clamp(progress, 0, 1)));
}
