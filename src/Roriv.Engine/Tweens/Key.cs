namespace Roriv.Engine.Tweens;

/// <summary>
/// A value at a time, and the ease by which it is reached from the key before. Written as a tuple: <c>(0.2f, 1)</c> or
/// <c>(0.2f, 1, Ease.OutBack)</c>.
/// </summary>
public readonly record struct Key<T>(float Time, T Value, Ease Ease = Ease.Linear)
{
    public static implicit operator Key<T>((float Time, T Value) key) => new(key.Time, key.Value);

    public static implicit operator Key<T>((float Time, T Value, Ease Ease) key) => new(key.Time, key.Value, key.Ease);
}

/// <summary>Reads values between keys.</summary>
public static class Keys
{
    /// <summary>The value at a time. Before the first key and after the last one, their values hold.</summary>
    public static T At<T>(this Key<T>[] keys, float time, Func<T, T, float, T> mix)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Max(next - 1, 0)].Value;

        var (from, to) = (keys[next - 1], keys[next]);
        return mix(from.Value, to.Value, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }
}
