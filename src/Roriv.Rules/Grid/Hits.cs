namespace Roriv.Rules.Grid;

/// <summary>Who is moving, which decides what stops him.</summary>
public enum RaycastType
{
    playerMove = 0,
    playerForceWithDestroy = 1,
    bullet = 2,
    ball = 3,
}

/// <summary>The side of the mover that met the wall.</summary>
public enum CollisionSide
{
    None = 0,
    Left = 1,
    Right = 2,
    Bottom = 3,
    Top = 4,
}

/// <summary>Where a ray met a wall or the border.</summary>
public readonly record struct RayHit(float Distance, Vector2 Point, CollisionSide Side)
{
    public static RayHit None { get; } = new(-1, Vector2.Zero, CollisionSide.None);

    public bool IsHit => Side != CollisionSide.None;
}

/// <summary>When a moving body meets a wall or the border.</summary>
/// <param name="Point">Where the body's ray met it.</param>
public readonly record struct SweepHit(float Time, CollisionSide Side, Vector2 Point = default)
{
    public static SweepHit None { get; } = new(-1, CollisionSide.None);

    public bool IsHit => Side != CollisionSide.None;

    public bool IsSideways => Side is CollisionSide.Left or CollisionSide.Right;

    /// <summary>The direction after bouncing off this wall.</summary>
    public Vector2 Reflect(Vector2 direction) =>
        IsSideways ? direction with { X = -direction.X } : direction with { Y = -direction.Y };
}
