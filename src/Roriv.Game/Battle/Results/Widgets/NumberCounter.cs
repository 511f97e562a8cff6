namespace Roriv.Game.Battle;

/// <summary>The audible counting of the result pages.</summary>
public abstract class NumberCounter : Component
{
    public const float CountSeconds = 0.7f;

    private const string Tick = "SFX_NumberCounter";

    /// <summary>Runs evenly from one number to another, and ticks whenever it has changed.</summary>
    protected Tween Count(int from, int to, Action<int> show)
    {
        var current = from;
        return Tween.Count(from, to, CountSeconds, number =>
        {
            if (number != current)
                AudioManager.Sfx(Tick);
            show(current = number);
        }).Eased(Ease.Linear).For(this);
    }

    protected override void OnDestroyed() => AudioManager.Existing?.Stop(AudioType.SFX, Tick);
}
