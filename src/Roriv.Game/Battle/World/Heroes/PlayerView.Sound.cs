namespace Roriv.Game.Battle;

public enum VibrationType { None, Pop, Peek, Nope, Default, Costume }

// His sounds and voice, and what the player feels of him.
public sealed partial class PlayerView
{
    private const string DeathSound = "SFX_CapsuleExplode";
    private const string LowHealthSound = "SFX_LowHealth";
    private const string VeryLowHealthSound = "SFX_VerylowHealth";
    private const float LoadSoundDelay = 0.5f;
    private const float playerVolume = 0.7f;
    private const float enemyVolume = 0.5f;

    /// <summary>How much of the volume is lost over <see cref="maxDistance"/> cells.</summary>
    private const float balanceVolume = 0.4f;

    private const float maxDistance = 20;

    private float speaksUntil;
    private int highestHealth;
    private int lastHealthValue;

    /// <summary>His own take of a sound, or else the common one, the quieter the farther he is from the player's hero.</summary>
    public void PlayAudioSFX(string name)
    {
        foreach (var own in asset.audioList)
        {
            if (own.audioName != name)
                continue;
            PlayAudioSFX(own);
            return;
        }

        PlayAudioSFX(AudioManager.Instance.GetAudioClip(name));
    }

    public void PlayAudioSFX(Audio? audio)
    {
        if (audio?.GetClip() is not { } clip)
            return;
        var distance = Vector2.Distance((Battle.MainPlayer ?? player).Node.Position, player.Node.Position);
        var volume = (player.isMainPlayer ? playerVolume : enemyVolume) - balanceVolume * Math.Min(distance / maxDistance, 1);
        AudioManager.Instance.PlayAudioClipAsSFX(clip, loop: false, volume * audio.volume, audio.pitch);
    }

    /// <summary>Only the player's own hero speaks, and he drops a line rather than talk over another.</summary>
    public void PlayAudioDialogue(string name, float delay = 0)
    {
        if (player.isMainPlayer && !OldNews.IsTold)
            player.After(delay, () => Speak(asset.dialogueList.Find(line => line.audioName == name)));
    }

    public void PlayLoadSound()
    {
        if (asset.playingOnLoadAudioName != "")
            player.After(LoadSoundDelay, () => PlayAudioSFX(asset.playingOnLoadAudioName));
    }

    public void PlayLowHealth()
    {
        var health = player.playerStateManager.isAlive ? player.playerData.health : 0;
        var hasChanged = health != lastHealthValue;
        (lastHealthValue, highestHealth) = (health, Math.Max(highestHealth, health));
        if (!player.isMainPlayer || !hasChanged || health == 0)
            return;

        var percent = health * 100 / highestHealth;
        if (percent <= 15)
        {
            PlayOwnSound(VeryLowHealthSound);
            AudioManager.Instance.Stop(LowHealthSound);
        }
        else if (percent < 30)
        {
            PlayOwnSound(LowHealthSound);
        }
    }

    public void PlayRageFull() => PlayOwnSound("SFX_Fill_Rage");

    public void PlayIncreaseFuse() => AudioManager.Sfx("SFX_CollectGem");

    public void PlayVibration(VibrationType type, int milliseconds = 0)
    {
        if (!player.isMainPlayer || type == VibrationType.None)
            return;
        Vibration.Instance.Vibrate(type switch
        {
            VibrationType.Pop => 0.05f,
            VibrationType.Peek => 0.1f,
            VibrationType.Nope => 0.2f,
            VibrationType.Costume => milliseconds / 1000f,
            _ => 0.4f,
        });
    }

    protected override void OnDestroyed()
    {
        if (!player.isMainPlayer)
            return;
        foreach (var name in (string[])[LowHealthSound, VeryLowHealthSound, "SFX_Healing", "SFX_Alive"])
            AudioManager.Existing?.Stop(name);
    }

    private void PlayOwnSound(string name)
    {
        if (player.isMainPlayer)
            AudioManager.Sfx(name);
    }

    private void StopLowHealthSounds()
    {
        if (!player.isMainPlayer)
            return;
        AudioManager.Instance.Stop(LowHealthSound);
        AudioManager.Instance.Stop(VeryLowHealthSound);
    }

    private void Speak(AudioDialogue? line)
    {
        if (line is not { playAudios.Count: > 0 } || Clock.Time < speaksUntil || line.percentToPlay < Chance.Range(0, 100))
            return;
        var clip = Chance.Pick(line.playAudios);
        speaksUntil = Clock.Time + clip.Length;
        AudioManager.Instance.Play(AudioType.Dialogue, "Dialogue", line.audioName, clip, loop: false, line.volume, line.pitch);
    }
}
