namespace Roriv.Game.Lobby;

/// <summary>The sound that loops while a number runs.</summary>
public static class CountingSound
{
    /// <summary>It stops after that time even if its counter has gone by then, as when a battle starts.</summary>
    public static void LoopSound(this Component counter, string sound, float seconds)
    {
        if (!counter.Exists)
            return;

        var audio = AudioManager.Instance;
        audio.Play(AudioType.SFX, sound, loop: true);
        Tween.After(seconds, () => audio.Stop(AudioType.SFX, sound)).For(audio);
    }
}
