namespace Roriv.Engine.Tweens;

/// <summary>A number that follows keys over time: <c>new Curve((0, 0), (0.3f, 1, Ease.OutQuad), (1, 0))</c>.</summary>
public sealed class Curve(params Key<float>[] keys)
{
    /// <summary>From 0 up to 1.</summary>
    public static Curve Rising { get; } = new((0, 0), (1, 1));

    /// <summary>From 1 down to 0.</summary>
    public static Curve Falling { get; } = new((0, 1), (1, 0));

    /// <summary>From 0 to 1 and back, like the height of a thrown ball.</summary>
    public static Curve Arc { get; } = new((0, 0), (0.5f, 1, Ease.OutQuad), (1, 0, Ease.InQuad));

    /// <summary>Quickly up to 1, a while there, then down to 0.</summary>
    public static Curve Swell { get; } = new((0, 0), (0.15f, 1, Ease.OutQuad), (0.6f, 1), (1, 0));

    public float At(float time) => keys.At(time, float.Lerp);
}
