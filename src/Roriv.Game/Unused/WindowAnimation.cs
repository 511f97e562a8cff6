namespace Roriv.Game.Unused;

/// <summary>
/// A window in the lobby's scenery that opens now and then, by the flag "play" of its animator, and lets light in.
/// </summary>
public sealed class WindowAnimation(Animator anim, params Graphic[] windowsBlueShadows) : Component
{
    private const float SwingSeconds = 0.5f;
    private const float FadeSeconds = 1;

    /// <summary>Seconds for which it stays shut.</summary>
    public float firstDelay = 20;

    /// <summary>Seconds for which it stays open.</summary>
    public float secondDelay = 12;

    protected override void OnEnabled()
    {
        FadeShades(0, seconds: 0);
        StartRoutine(Cycle());
    }

    protected override void OnDisabled()
    {
        StopAllRoutines();
        FadeShades(0, seconds: 0);
    }

    private IEnumerator<Wait> Cycle()
    {
        while (true)
        {
            yield return Wait.Seconds(firstDelay);
            AudioManager.Sfx("SFX_Apearing_Bubble_Background");
            After(secondDelay, () => AudioManager.Sfx("SFX_Fading_Bubble_Background"));
            yield return Wait.For(Swing(open: true));
            yield return Wait.Seconds(secondDelay);
            yield return Wait.For(Swing(open: false));
        }
    }

    private IEnumerator<Wait> Swing(bool open)
    {
        anim.SetFlag("play", open);
        yield return Wait.Seconds(SwingSeconds);
        FadeShades(open ? 1 : 0, FadeSeconds);
    }

    private void FadeShades(float alpha, float seconds)
    {
        foreach (var shade in windowsBlueShadows)
        {
            Tween.KillAll(shade);
            shade.FadeTo(alpha, seconds).Eased(Ease.Linear);
        }
    }
}
