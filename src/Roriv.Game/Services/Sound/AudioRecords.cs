using Roriv.Engine.Sound;

namespace Roriv.Game.Services.Sound;

public enum AudioType { Music, SFX, Dialogue, Reporter }

public enum AudioCount { Single, Multiple }

/// <summary>All sounds of one type.</summary>
public sealed class AudioCategory
{
    public AudioType type;
    public List<AudioCollection> audioCollections = [];
}

/// <summary>Sounds that go to one mixer group, and that may lower other groups while they play.</summary>
public sealed class AudioCollection
{
    public string tag = "";
    public bool runInBaseAudio;
    public AudioData audioData = new();
    public AudioMixerGroup? audioMixer;
    public bool impactOnMixers;
    public List<ImpactMixer> impactMixers = [];

    public Audio? Find(string name) => audioData.audios.Find(audio => audio.audioName == name);
}

public sealed class AudioData
{
    public List<Audio> audios = [];
}

/// <summary>A sound by name: one clip, or several of which one is picked each time.</summary>
public sealed class Audio
{
    public string audioName = "";
    public AudioCount audioCount;
    public AudioClip? audioClip;
    public List<AudioClip> audioClips = [];
    public float volume = 1;
    public float pitch = 1;

    public AudioClip? GetClip() =>
        audioCount == AudioCount.Single ? audioClip : audioClips.Count > 0 ? Chance.Pick(audioClips) : null;
}

/// <summary>A sound that plays on a source of its own.</summary>
public sealed record RuntimeAudio(string audioName, AudioSource audioSource, AudioCollection collection);

/// <summary>The level, in decibels, of a sound type that is switched on.</summary>
public sealed class AudioVolume
{
    public AudioType type;
    public int baseVolume;
}
