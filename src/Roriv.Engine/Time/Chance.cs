namespace Roriv.Engine.Time;

/// <summary>The one source of chance in engine and game. It is seeded, so a run can be repeated.</summary>
public static class Chance
{
    public static Random Source => Runtime.Service<Random>();

    /// <summary>From 0 to just below 1.</summary>
    public static float Value => Source.NextSingle();

    public static Vector2 InsideUnitCircle => Maths.Direction(Range(0f, 360f)) * MathF.Sqrt(Value);

    public static float Range(float min, float max) => float.Lerp(min, max, Value);

    /// <summary>From <paramref name="min"/> to just below <paramref name="max"/>; an empty range gives its start.</summary>
    public static int Range(int min, int max) => max <= min ? min : Source.Next(min, max);

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];
}
