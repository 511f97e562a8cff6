/*
 * Swings a Vector2 around the value it had when the motion began. The constructor builds a curve
 * of factors from 0 back to 0. Begin stores the rest, and Show adds the punch times the current
 * factor to it.
 */
namespace Roriv.Engine.Tweens;

/// <summary>Knocks a value away from its rest and lets it swing back, each swing weaker than the last.</summary>
internal sealed class PunchTween : Tween
{
    private readonly Func<Vector2> read;
    private readonly Action<Vector2> write;
    private readonly Vector2 punch;
    private readonly Curve swings;
    private Vector2 rest;

    public PunchTween(
        object target, Func<Vector2> read, Action<Vector2> write, Vector2 punch, float seconds, int vibrato, float elasticity)
        : base(target, seconds)
    {
        (this.read, this.write, this.punch) = (read, write, punch);
        // With a single swing the only key after the start would be the final 0, and nothing would
        // move.
        swings = Swings(Math.Max(2, (int)(vibrato * seconds)), elasticity);
        Eased(Ease.Linear);
    }

    private protected override void Begin() => rest = read();

    private protected override void Show(float progress, int laps) => write(rest + punch * swings.At(progress));

    private static Curve Swings(int count, float elasticity)
    {
        var keys = new Key<float>[count + 1];
        for (var swing = 1; swing <= count; swing++)
        {
            // For a count of 4 the strengths are 1, 0.75, 0.5 and 0, at times 0.1, 0.3, 0.6 and 1,
            // so later swings also take longer.
            var strength = swing == count ? 0 : 1 - (swing - 1f) / count;
            var side = swing % 2 == 1 ? 1 : -elasticity;
            var time = swing * (swing + 1f) / (count * (count + 1f));
            keys[swing] = (time, strength * side, Ease.OutQuad);
        }
        return new Curve(keys);
    }
}
