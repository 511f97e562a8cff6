using Roriv.Engine.Tweens;

namespace Roriv.Engine.Rigs;

/// <summary>What an animation can change in a bone. Every value is an offset from the drawing, so 0 is at rest.</summary>
public enum Dial
{
    /// <summary>In the drawing's units, to the right.</summary>
    X,

    /// <summary>In the drawing's units, upwards.</summary>
    Y,

    /// <summary>Degrees, counter-clockwise.</summary>
    Turn,

    /// <summary>0.1 is a tenth taller and as much narrower; below 0 it squashes.</summary>
    Stretch,

    /// <summary>0.1 is a tenth larger; -1 is gone.</summary>
    Grow,

    /// <summary>1 makes the bone and those below it invisible.</summary>
    Fade,

    /// <summary>On the target of a figure's <see cref="Aiming"/>: how fully it is aimed at, from 0 to 1.</summary>
    Aim,
}

/// <summary>A value at a share of an animation's length, and how it is approached.</summary>
public readonly record struct RigKey(double At, double Value, Ease Ease = Ease.InOutSine)
{
    public static implicit operator RigKey((double At, double Value) key) => new(key.At, key.Value);

    public static implicit operator RigKey((double At, double Value, Ease Ease) key) => new(key.At, key.Value, key.Ease);
}

/// <summary>
/// A motion of named bones, which fits any figure: bones that a figure lacks are passed over. Times are shares of the
/// length. Motions add up, within one animation and across tracks, so a recoil plays on top of a walk.
/// </summary>
public sealed class RigAnimation(string name, double seconds)
{
    public string Name => name;

    public float Duration => (float)seconds;

    internal List<(string Bone, Dial Dial, Func<float, float> ValueAt)> Curves { get; } = [];

    internal List<(string Bone, float From, float Until, string Look)> Looks { get; } = [];

    internal List<(float At, string Name)> Events { get; } = [];

    /// <summary>It starts and ends at rest, unless there are keys at 0 and 1.</summary>
    public RigAnimation Keys(string bone, Dial dial, params RigKey[] keys)
    {
        RigKey[] all = [(0, 0), .. keys, (1, 0)];
        return Curve(bone, dial, share => Interpolate(all, share));
    }

    /// <summary>A sine wave, behind by <paramref name="lag"/> of a cycle.</summary>
    public RigAnimation Sway(string bone, Dial dial, double amount, int cycles = 1, double lag = 0) =>
        Curve(bone, dial, share => (float)(amount * Math.Sin(Math.Tau * (share * cycles - lag))));

    /// <summary>Arches that touch rest between them, as a bouncing ball does.</summary>
    public RigAnimation Hops(string bone, Dial dial, double amount, int count = 1) =>
        Curve(bone, dial, share => (float)(amount * Math.Abs(Math.Sin(Math.PI * share * count))));

    /// <summary>A trembling that begins at one time and has died away at another.</summary>
    public RigAnimation Shake(string bone, Dial dial, double amount, int cycles, double from = 0, double until = 1) =>
        Curve(bone, dial, share =>
        {
            var done = Math.Clamp((share - from) / (until - from), 0, 1);
            return (float)(amount * (1 - done) * Math.Sin(Math.Tau * done * cycles));
        });

    public RigAnimation Hold(string bone, Dial dial, double value) => Curve(bone, dial, _ => (float)value);

    /// <summary>Shows one of the bone's looks for a time. Where two overlap, the later one and the higher track win.</summary>
    public RigAnimation Look(string bone, string look, double from = 0, double until = 1)
    {
        Looks.Add((bone, (float)from, (float)until, look));
        return this;
    }

    public RigAnimation Event(double at, string eventName)
    {
        Events.Insert(Events.Count(other => other.At <= (float)at), ((float)at, eventName));
        return this;
    }

    private RigAnimation Curve(string bone, Dial dial, Func<float, float> valueAt)
    {
        Curves.Add((bone, dial, valueAt));
        return this;
    }

    private static float Interpolate(RigKey[] keys, float share)
    {
        var next = 1;
        while (keys[next].At < share)
            next++;
        var (from, to) = (keys[next - 1], keys[next]);
        var done = to.At > from.At ? (share - from.At) / (to.At - from.At) : keys[next].At == 0 ? 1 : 0;
        return (float)double.Lerp(from.Value, to.Value, to.Ease.At((float)done));
    }
}
