namespace Roriv.Engine.Tweens;

/// <summary>
/// Motions, waits and calls on one timeline. Add its parts first, then the settings of the whole:
/// <c>Tween.Sequence().Append(a).Join(b).Wait(1).Call(Done).Looped()</c>.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<(float Start, Tween Tween)> parts = [];
    private readonly List<Tween> targeted = [];
    private float lastStart;
    private float cursor;

    internal Sequence()
        : base(null, 0) => Eased(Ease.Linear);

    /// <summary>Adds a motion at the end.</summary>
    public Sequence Append(Tween tween) => Insert(lastStart = Duration, tween);

    /// <summary>Adds a motion that starts together with the one appended last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    /// <summary>Adds a pause at the end.</summary>
    public Sequence Wait(float seconds)
    {
        lastStart = Duration;
        Duration += Math.Max(seconds, 0);
        return this;
    }

    /// <summary>Adds a call at the end.</summary>
    public Sequence Call(Action action) => Append(After(0, action));

    /// <summary>Adds a motion at a time from the start.</summary>
    public Sequence Insert(float time, Tween tween)
    {
        tween.IsNested = true;
        tween.Postpone();
        parts.Insert(parts.FindLastIndex(part => part.Start <= time) + 1, (time, tween));
        Duration = Math.Max(Duration, time + tween.Length);
        if (tween.Target is not null)
        {
            // While all parts move one thing, killing that thing's motions means the whole sequence.
            var owner = (tween.Target as IElement)?.Node ?? tween.Target;
            Target = targeted.Count == 0 || Target == owner ? owner : null;
            targeted.Add(tween);
        }
        return this;
    }

    internal override bool IsOrphaned =>
        base.IsOrphaned || (targeted.Count > 0 && targeted.TrueForAll(static tween => tween.IsOrphaned));

    internal void KillPartsOf(object target)
    {
        foreach (var (_, tween) in parts)
        {
            if (tween.BelongsTo(target))
                tween.Kill();
            else
                (tween as Sequence)?.KillPartsOf(target);
        }
    }

    private protected override void Show(float progress, int laps)
    {
        var time = Math.Clamp(progress, 0, 1) * Duration;
        var backwards = time < cursor;
        cursor = time;

        // Parts that move the same value must be undone in the opposite order of their doing.
        for (var i = 0; i < parts.Count && IsAlive; i++)
        {
            var (start, tween) = parts[backwards ? parts.Count - 1 - i : i];
            tween.Seek(time - start, laps);
        }
    }

    private protected override void ShowStart(int laps)
    {
        cursor = 0;
        for (var i = parts.Count - 1; i >= 0; i--)
            parts[i].Tween.Reset(laps);
    }
}
