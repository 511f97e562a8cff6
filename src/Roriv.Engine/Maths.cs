namespace Roriv.Engine;

/// <summary>
/// The arithmetic that games need beyond <see cref="MathF"/>. Angles are degrees, counter-clockwise from the right.
/// </summary>
public static class Maths
{
    public static float Clamp01(float value) => Math.Clamp(value, 0, 1);

    /// <summary>Stays between <paramref name="from"/> and <paramref name="to"/>; <c>float.Lerp</c> does not.</summary>
    public static float Lerp(float from, float to, float share) => float.Lerp(from, to, Clamp01(share));

    public static Vector2 Lerp(Vector2 from, Vector2 to, float share) => Vector2.Lerp(from, to, Clamp01(share));

    /// <summary>How far <paramref name="value"/> lies along the way, from 0 to 1; 0 when the way has no length.</summary>
    public static float InverseLerp(float from, float to, float value) => from == to ? 0 : Clamp01((value - from) / (to - from));

    public static float MoveTowards(float from, float to, float step) => from + Math.Clamp(to - from, -step, step);

    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float step) => from + (to - from).ClampedTo(step);

    /// <summary>The share of a remaining distance to cover in this frame, the same at every frame rate.</summary>
    public static float Damping(float sharpness, float seconds) => 1 - MathF.Exp(-sharpness * seconds);

    /// <summary>To the nearest, halves to even.</summary>
    public static int RoundToInt(float value) => (int)MathF.Round(value);

    public static Vector2 Direction(float degrees)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return new(cos, sin);
    }

    public static float Angle(this Vector2 vector) => float.RadiansToDegrees(MathF.Atan2(vector.Y, vector.X));

    public static Vector2 Rotated(this Vector2 vector, float degrees)
    {
        var turn = Direction(degrees);
        return new(vector.X * turn.X - vector.Y * turn.Y, vector.X * turn.Y + vector.Y * turn.X);
    }

    /// <summary>Of length 1, or zero for a vector that is too short to have a direction.</summary>
    public static Vector2 Normalized(this Vector2 vector) => vector.Length() > 1e-5f ? Vector2.Normalize(vector) : Vector2.Zero;

    public static Vector2 ClampedTo(this Vector2 vector, float length) =>
        vector.Length() > length ? vector.Normalized() * length : vector;

    /// <summary>A transformation that flattens everything has no inverse: nothing then maps to a real point.</summary>
    public static Matrix3x2 Inverted(this Matrix3x2 matrix)
    {
        Matrix3x2.Invert(matrix, out var inverse);
        return inverse;
    }
}
