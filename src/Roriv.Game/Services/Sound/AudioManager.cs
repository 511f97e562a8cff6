/*
 * Plays sounds by name or straight from a clip. A named sound passes MayPlay, is looked up in the
 * collections of its type and goes through PlayThrough, which ducks other channels, picks the
 * source and records the play. Base music shares the one source baseAudio, so a new tune replaces
 * the old; other named plays get a node each and stay in playingAudio until Release. PlayAudioClip
 * and PlayOn skip names, records and ducking. audioSourceDictionary keeps the latest source of a
 * name, which both stopping and the one-play limit read.
 */
using Roriv.Engine.Sound;

namespace Roriv.Game.Services.Sound;

/// <summary>Plays every sound of the game by type and name. A volume or pitch of 0 means the sound's own.</summary>
public sealed partial class AudioManager : MonoSingleton<AudioManager>
{
    public const float FadeSeconds = 1;

    public readonly AudioMixer masterMixer = new();
    public readonly List<AudioCategory> audioCategories;
    public readonly AudioSource baseAudio = new();
    public readonly int audioMixerMuteValue = (int)AudioMixer.Muted;
    public readonly List<RuntimeAudio> playingAudio = [];
    public readonly List<string> onePlayPerMomentAudioNameList = [.. SoundCatalogue.OnePlayPerMoment];

    /// <summary>
    /// Each play overwrites the entry of its name and none is removed, so read it through SourceOf,
    /// which drops sources that no longer exist.
    /// </summary>
    private readonly Dictionary<string, AudioSource> audioSourceDictionary = [];
    /// <summary>
    /// Set when base music starts and kept after it stops. Stop(string) compares with it, as base
    /// music is never in playingAudio.
    /// </summary>
    private string? baseAudioName;

    /// <summary>
    /// Field initialisers run before this body, so masterMixer exists when the catalogue adds its
    /// groups to it.
    /// </summary>
    public AudioManager() => audioCategories = SoundCatalogue.Create(masterMixer);

    private IEnumerable<AudioCollection> AllCollections => audioCategories.SelectMany(category => category.audioCollections);

    /// <summary>The short way to play a sound effect once.</summary>
    public static void Sfx(string audioName) => Instance.Play(AudioType.SFX, audioName);

    /// <summary>The volume is a factor on the sound's own.</summary>
    public void Play(AudioType type, string audioName, bool loop = false, float volume = 0, float pitch = 0)
    {
        if (!MayPlay(type, audioName))
            return;
        var isKnown = false;
        foreach (var collection in CollectionsOf(type))
        {
            if (collection.Find(audioName) is not { } audio || audio.GetClip() is not { } clip)
                continue;
            isKnown = true;
            // GetClip may pick a random variant; storing it here is how PlayThrough gets that
            // pick.
            audio.audioClip = clip;
            PlayThrough(collection, audio, loop, volume, pitch);
            // A sound with variants goes on to the type's other collections and plays in each that
            // holds the name.
            if (audio.audioCount == AudioCount.Single)
                break;
        }

        if (!isKnown)
            Log.Error($"Missing sound {audioName} of the type {type}.");
    }

    /// <summary>
    /// Plays a clip under a name. The volume is both the sound's own and the factor on it, so 0.5 is heard as 0.25.
    /// </summary>
    public void Play(
        AudioType type, string collectionTag, string audioName, AudioClip? clip, bool loop, float volume, float pitch)
    {
        var collection = CollectionsOf(type).Find(each => each.tag == collectionTag);
        if (clip == null || collection == null || !MayPlay(type, audioName))
            return;
        // This Audio joins no collection, yet PlayThrough records its name, so Stop(string) can
        // find it.
        var audio = new Audio { audioName = audioName, audioClip = clip, volume = volume, pitch = pitch };
        PlayThrough(collection, audio, loop, volume, pitch);
    }

    /// <summary>Plays the name once under the first type that holds it.</summary>
    public void PlayOneShotAudio(string audioName)
    {
        var holder = audioCategories.Find(category => Holder(category.audioCollections, audioName) != null);
        // Without a holder, SFX is only a fallback that lets Play log the missing name.
        Play(holder?.type ?? AudioType.SFX, audioName);
    }

    /// <summary>
    /// Plays a clip that no name can stop. A looping one goes on until the returned source's node is destroyed.
    /// </summary>
    public AudioSource PlayAudioClip(AudioClip? clip, AudioMixerGroup? group, bool loop, float volume, float pitch)
    {
        var source = AddSource(clip?.Name ?? "");
        PlayOn(source, clip, group, loop, volume, pitch);
        // Nothing else tracks this source, so a one-shot destroys its own node once it no longer
        // plays.
        if (!loop)
            source.After(Wait.Until(() => !source.IsPlaying), source.Node.Destroy);
        return source;
    }

    public AudioSource PlayAudioClipAsSFX(AudioClip? clip, bool loop = false, float volume = 1, float pitch = 1) =>
        PlayAudioClip(clip, GetOutputAudioMixer(AudioType.SFX), loop, volume, pitch);

    /// <summary>Plays a clip through a source that its owner keeps.</summary>
    public static void PlayOn(
        AudioSource source, AudioClip? clip, AudioMixerGroup? group, bool loop, float volume, float pitch)
    {
        // The rule for SFX holds whatever the group. When it refuses, the source keeps its old
        // clip and settings.
        if (MayBegin(AudioType.SFX))
            Start(source, clip, group, loop, volume, pitch);
    }

    /// <summary>
    /// A change made during ducking outlasts it: with BaseMusic ducked to -24 and set to -10 here,
    /// ImpactMixer.Revert sees a level other than -24 and leaves it.
    /// </summary>
    public void SetMixerChannelGain(string chanelName, float value) => masterMixer.Fade(chanelName, value, FadeSeconds);

    public Audio? GetAudioClip(string audioName) => Holder(AllCollections, audioName)?.Find(audioName);

    public AudioMixerGroup GetOutputAudioMixer(AudioType type) =>
        CollectionsOf(type).Find(collection => collection.audioMixer != null)?.audioMixer ?? masterMixer.Master;

    protected override void OnCreateSingleton() => Node.Add(new Node("BaseAudio")).Attach(baseAudio);

    private static AudioCollection? Holder(IEnumerable<AudioCollection> collections, string audioName) =>
        collections.FirstOrDefault(collection => collection.Find(audioName) != null);

    private static bool MayBegin(AudioType type) => type == AudioType.Music || !OldNews.IsTold;

    private static void Start(AudioSource source, AudioClip? clip, AudioMixerGroup? group, bool loop, float volume, float pitch)
    {
        (source.Clip, source.Output, source.Loop, source.Volume, source.Pitch) = (clip, group, loop, volume, pitch);
        source.Play();
    }

    private List<AudioCollection> CollectionsOf(AudioType type) =>
        audioCategories.Find(category => category.type == type)?.audioCollections ?? [];

    private bool MayPlay(AudioType type, string audioName)
    {
        if (!MayBegin(type))
            return false;

        // The English build has no voice lines.
        if (type == AudioType.Dialogue && BuildSettings.Current.Store.defaultLanguageType == LanguageType.English)
            return false;
        // A listed name waits until its latest source is gone: with a clip of 0.4 seconds, a
        // second start after 0.1 is refused without a log entry.
        return !onePlayPerMomentAudioNameList.Contains(audioName) || SourceOf(audioName) == null;
    }

    private AudioSource? SourceOf(string audioName) =>
        audioSourceDictionary.GetValueOrDefault(audioName) is { Exists: true } source ? source : null;

    private AudioSource AddSource(string name) => Node.Add(new Node(name)).Attach(new AudioSource());

    private void PlayThrough(AudioCollection collection, Audio audio, bool loop, float volume, float pitch)
    {
        // Release undoes this, but only for plays recorded below, so a collection that runs in
        // base audio must not duck.
        if (collection.impactOnMixers)
            collection.impactMixers.ForEach(impact => impact.Apply(masterMixer));
        var source = collection.runInBaseAudio ? baseAudio : AddSource(audio.audioName);
        if (collection.runInBaseAudio)
            baseAudioName = audio.audioName;
        audioSourceDictionary[audio.audioName] = source;
        // An own volume of 0.8 with a factor of 0.5 gives 0.4, and with 0 stays 0.8. A pitch
        // replaces the sound's own instead of scaling it.
        var level = volume == 0 ? audio.volume : audio.volume * volume;
        Start(source, audio.audioClip, collection.audioMixer, loop, level, pitch == 0 ? audio.pitch : pitch);
        if (collection.runInBaseAudio)
            return;

        var playing = new RuntimeAudio(audio.audioName, source, collection);
        playingAudio.Add(playing);
        // A looping play stays recorded, with its ducking, until a stop method ends it.
        if (!loop)
            ReleaseAfterClip(playing);
    }
}
