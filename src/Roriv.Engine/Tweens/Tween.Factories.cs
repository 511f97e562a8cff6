using Roriv.Engine.Drawing;

namespace Roriv.Engine.Tweens;

// Motions of plain values. Those of nodes and graphics are extension methods in Motions and Fades.
public abstract partial class Tween
{
    public static Sequence Sequence() => new();

    /// <summary>Hands every step between two numbers to <paramref name="apply"/>.</summary>
    public static Tween Value(float from, float to, float seconds, Action<float> apply) => Value(() => from, apply, to, seconds);

    /// <summary>Moves a number from wherever it is when the motion starts.</summary>
    public static Tween Value(Func<float> read, Action<float> write, float to, float seconds) =>
        new ValueTween(null, () => new(read(), 0, 0, 0), value => write(value.X), new(to, 0, 0, 0), seconds);

    public static Tween Value(Func<Vector2> read, Action<Vector2> write, Vector2 to, float seconds) =>
        new ValueTween(null, () => new(read(), 0, 0), value => write(new(value.X, value.Y)), new(to, 0, 0), seconds);

    public static Tween Value(Func<Color> read, Action<Color> write, Color to, float seconds)
    {
        return new ValueTween(null, () => Channels(read()), value => write(ColorOf(value)), Channels(to), seconds);

        static Vector4 Channels(Color color) => new(color.R, color.G, color.B, color.A);
        static Color ColorOf(Vector4 channels) => new(channels.X, channels.Y, channels.Z, channels.W);
    }

    /// <summary>Counts in whole steps. It ends on exactly <paramref name="to"/>, however large.</summary>
    public static Tween Count(int from, int to, float seconds, Action<int> apply) =>
        Value(0, 1, seconds, share => apply((int)Math.Round(double.Lerp(from, to, share))));

    /// <summary>A timer that can be killed and completed like any motion.</summary>
    public static Tween After(float seconds, Action action) => Sequence().Wait(seconds).OnComplete(action);

    /// <summary>
    /// Kills every motion of a target; a node stands for its components too. In a sequence that also moves other things,
    /// only the target's parts stop.
    /// </summary>
    public static void KillAll(object target)
    {
        foreach (var tween in TweenRunner.Current.Snapshot())
        {
            if (tween.BelongsTo(target))
                tween.Kill();
            else
                (tween as Sequence)?.KillPartsOf(target);
        }
    }

    /// <summary>The running motions of a target, oldest first.</summary>
    public static IEnumerable<Tween> Of(object target) =>
        TweenRunner.Current.Snapshot().Where(tween => tween.BelongsTo(target) && tween.IsAlive);
}
