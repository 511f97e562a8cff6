using Roriv.Engine.Sound;

namespace Roriv.Game.Battle;

/// <summary>The few voices that all bullets share, so that a hail of them is neither deafening nor costly.</summary>
public sealed class BulletSounds : Component
{
    private const float playerVolume = 0.7f, enemyVolume = 0.5f;

    /// <summary>A sound this many cells from the player's hero is quieter by <see cref="balanceVolume"/>.</summary>
    private const float maxDistance = 20;
    private const float balanceVolume = 0.4f;

    private readonly AudioSource[] voices = [.. Enumerable.Range(0, 8).Select(_ => new AudioSource())];
    private int last;

    /// <param name="position">On the map.</param>
    public void Play(string? sound, Vector2 position, byte ownerId, float pitch)
    {
        if (sound is null)
            return;

        var clip = AudioClip.Load(sound);
        var myPid = Data.Instance.SBattleData.myPid;
        var distance = Vector2.Distance(position, BattleManager.Instance.MainPlayer?.Node.Position ?? position);
        last = (last + 1) % voices.Length;
        var voice = voices[last];
        var volume = (ownerId == myPid ? playerVolume : enemyVolume) - balanceVolume * Math.Min(distance / maxDistance, 1);
        AudioManager.PlayOn(voice, clip, voice.Output, loop: false, volume, pitch);
    }

    protected override Node Build() => Group(voices);

    protected override void OnCreated()
    {
        foreach (var voice in voices)
            voice.Output = AudioManager.Instance.GetOutputAudioMixer(AudioType.SFX);
    }
}
