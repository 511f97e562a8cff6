namespace Roriv.Engine.Tweens;

/// <summary>Moves the running game's tweens once a frame, oldest first, so that the latest to touch a value wins.</summary>
internal sealed class TweenRunner
{
    private readonly List<Tween> tweens = [];

    public TweenRunner() => Runtime.On(FramePhase.Animation, Advance);

    public static TweenRunner Current => Runtime.Local<TweenRunner>();

    public void Add(Tween tween) => tweens.Add(tween);

    /// <summary>The tweens of one moment: callbacks may start others while it is gone through.</summary>
    public List<Tween> Snapshot() => tweens.FindAll(static tween => tween is { IsAlive: true, IsNested: false });

    private void Advance()
    {
        for (int i = 0, count = tweens.Count; i < count; i++)
            Advance(tweens[i]);
        tweens.RemoveAll(static tween => !tween.IsAlive || tween.IsNested);
    }

    private static void Advance(Tween tween)
    {
        try
        {
            if (tween.IsOrphaned)
                tween.Kill();
            else if (tween is { IsPlaying: true, IsNested: false })
                tween.Advance(Clock.DeltaTime);
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            tween.Kill();
        }
    }
}
