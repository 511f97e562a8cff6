namespace Roriv.Rules.Grid;

/// <summary>Vector sums that both sides must do alike.</summary>
public static class Vectors
{
    /// <summary>The vector at length 1, or zero when it is too short to have a direction.</summary>
    public static Vector2 Direction(this Vector2 vector)
    {
        var length = vector.Length();
        return length > 1e-5f ? vector / length : Vector2.Zero;
    }

    public static bool IsStill(this Vector2 velocity) => velocity.LengthSquared() < 1e-10f;
}
