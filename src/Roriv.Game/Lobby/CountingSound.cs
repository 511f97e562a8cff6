namespace Roriv.Game.Lobby;

/// <summary>The sound that is heard while a number runs.</summary>
public static class CountingSound
{
    private const float CountSeconds = 0.5f;

    /// <summary>Runs a label from the number that it shows to a balance: upwards with the sound, downwards in red.</summary>
    public static void RunCounter(this Component counter, Label value, int balance, string sound)
    {
        if (!int.TryParse(value.Text, out var shown))
            return;

        if (balance < shown)
            value.Color = Palette.Pomegranate.Light;
        else
            counter.PlayCounting(sound, CountSeconds);

        value.CountUp(shown, balance, CountSeconds).OnComplete(() => value.Color = Palette.Cream);
    }

    /// <summary>Shows a balance at once. A run that is under way towards an older one ends on this.</summary>
    public static void WriteCounter(this Label value, int balance)
    {
        value.Text = $"{balance}";
        foreach (var run in Tween.Of(value))
            run.OnComplete(() => value.Text = $"{balance}");
    }

    /// <summary>
    /// It stops after that time even if its counter has gone by then, as when a battle starts. It does not loop: a count is
    /// hardly longer than its sound, so the next round would be cut off as a stray tick.
    /// </summary>
    public static void PlayCounting(this Component counter, string sound, float seconds)
    {
        if (!counter.Exists)
            return;

        var audio = AudioManager.Instance;
        audio.Play(AudioType.SFX, sound);
        Tween.After(seconds, () => audio.Stop(AudioType.SFX, sound)).For(audio);
    }
}
